/*
 * Builds the base scene in three parts: a canvas with the global views, a hidden child for each
 * step of StartUp(), and a ManagerLoader that is given the loaders of all those children. A child
 * carries the manager itself and a ManagerInstanceLoader with its loading type. While the loader
 * works through them, its progress moves the first part of the loading bar. The last step,
 * BoardOpener, leaves for a board, whose own steps move the rest.
 */
#include "app/IntroScene.h"

#include "board/items/LevelRewards.h"
#include "board/items/ResourceManager.h"
#include "board/travel/Travel.h"
#include "economy/purchases/IAPManager.h"
#include "engine/ui/Canvas.h"
#include "events/boosts/BoosterEventManager.h"
#include "events/boosts/BoosterEventShopManager.h"
#include "events/season/SeasonalEventManager.h"
#include "framework/DeviceManager.h"
#include "framework/GlobalUIManager.h"
#include "framework/InternetManager.h"
#include "framework/LanguageSelectionHelper.h"
#include "framework/ManagerLoader.h"
#include "framework/SavedGameWatch.h"
#include "framework/SceneManager.h"
#include "framework/SoundManager.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "framework/views/InGameLoadingView.h"
#include "framework/views/InfoView.h"
#include "framework/views/LanguageSelectionView.h"
#include "framework/views/LoadingView.h"
#include "framework/views/NoInternetView.h"
#include "framework/views/SceneLoadingView.h"
#include "framework/views/ToastMessageView.h"
#include "services/ForceUpdateView.h"
#include "services/MaintenanceBreakView.h"
#include "services/ReviewAndHelpManager.h"
#include "services/TermsOfServiceManager.h"
#include "services/TermsOfServiceView.h"
#include "services/ads/AdManager.h"
#include "services/ads/AdView.h"
#include "services/analytics/AdjustManager.h"
#include "services/analytics/AnalyticsEventManager.h"
#include "services/analytics/SessionManager.h"
#include "services/assets/AddressableManager.h"
#include "services/backend/LoginManager.h"
#include "services/backend/PlayfabManager.h"
#include "services/backend/PlayfabPlayerStatisticsManager.h"
#include "services/notifications/LocalPushNotificationManager.h"
#include "services/remoteconfig/FirebaseManager.h"
#include "services/store/StoreView.h"

// Opens the board that was left last. All others are ready by then. From the first board on, the network is watched.
class BoardOpener : public Component {
public:
	void OnCreate() override {
		SceneManager::Instance()->LoadLastLoadedScene([] { InternetManager::Instance()->StartInternetCheckingInRepeat(); });
	}
};

// The type of the manager lives on in add alone. So steps for quite different classes fit into one
// vector.
struct StartUpStep {
	std::string name;
	LoadingType loadingType;
	void (*add)(SceneObject& object);
};

// The lambda captures nothing, and must not, since add is a plain function pointer. The class name
// becomes the name of the child object.
template <class T> static StartUpStep Step(LoadingType loadingType) {
	return {ClassName(typeid(T)), loadingType, [](SceneObject& object) { object.AddComponent<T>(); }};
}
template <class T> static StartUpStep Start() { return Step<T>(LoadingType::Auto); }
// Those after it wait until it reports itself ready.
template <class T> static StartUpStep StartAndWait() { return Step<T>(LoadingType::Manual); }

// The order here is the order in which the objects are made and handed to ManagerLoader. A new
// manager goes after those it needs and before BoardOpener, because the boards use the managers
// while they are built: the map game takes its record from MetaDataManager, and the main board's
// first steps use DataManager.
static std::vector<StartUpStep> StartUp() {
	return {
			Start<SceneManager>(),
			Start<SoundManager>(),
			Start<DeviceManager>(),
			StartAndWait<InternetManager>(),
			StartAndWait<FirebaseManager>(),
			StartAndWait<TermsOfServiceManager>(),
			StartAndWait<MaintenanceManager>(),
			Start<TimeManager>(),
			Start<DataManager>(),
			Start<MetaDataManager>(),
			Start<LanguageSelectionHelper>(),
			StartAndWait<LoginManager>(),
			Start<AnalyticsEventManager>(),
			Start<AdjustManager>(),
			Start<SessionManager>(),
			Start<PlayfabManager>(),
			Start<PlayfabPlayerStatisticsManager>(),
			StartAndWait<AddressableManager>(),
			Start<AdManager>(),
			StartAndWait<IAPManager>(),
			Start<LocalPushNotificationManager>(),
			Start<ReviewAndHelpManager>(),
			Start<ResourceManager>(),
			Start<SeasonalEventManager>(),
			Start<LevelRewards>(),
			Start<Travel>(),
			Start<BoosterEventShopManager>(),
			Start<BoosterEventManager>(),
			Start<BoardOpener>(),
	};
}

// Of the loading bar; the board has the rest.
static constexpr float partOfManagers = 0.6f;

void BuildIntroScene(SceneObject& scene) {
	// Also after a restart, what is made while the game runs belongs to this scene.
	scene.SetSiblingIndex(0);

	scene.AddChild("GlobalViews", [](SceneObject& canvas) {
		canvas.AddComponent<Canvas>(100);
		BaseView::Create<SceneLoadingView>(canvas);
		BaseView::Create<LoadingView>(canvas);
		BaseView::Create<InGameLoadingView>(canvas);
		BaseView::Create<NoInternetView>(canvas);
		BaseView::Create<LanguageSelectionView>(canvas);
		BaseView::Create<StoreView>(canvas);
		BaseView::Create<InfoView>(canvas);
		BaseView::Create<TermsOfServiceView>(canvas);
		BaseView::Create<MaintenanceBreakView>(canvas);
		BaseView::Create<ForceUpdateView>(canvas);
		BaseView::Create<AdView>(canvas);
		BaseView::Create<ToastMessageView>(canvas);
		// Joins the same object after the views. Code elsewhere reaches them through it, as the
		// progress handler below does with LoadingView.
		canvas.AddComponent<GlobalUIManager>();
		canvas.AddComponent<SavedGameWatch>();
	});

	// Pointers to components that sit on the hidden children, in the order of StartUp().
	std::vector<ManagerInstanceLoader*> managers;
	for (const StartUpStep& step : StartUp()) {
		SceneObject* object = scene.AddHiddenChild(step.name);
		// The manager is on the object before its loader joins it.
		step.add(*object);
		managers.push_back(object->AddComponent<ManagerInstanceLoader>(step.loadingType));
	}
	scene.AddChild("ManagerLoader", [&](SceneObject& object) {
		auto* loader = object.AddComponent<ManagerLoader>();
		loader->managers = managers;
		// A part of 0.5 puts the bar at 0.3, and a part of 1 at 0.6. GamePlaySceneInitializer goes
		// on from 0.7, so the bar doesn't fall back when the board takes over.
		loader->onProgress.Add(loader, [](float part) {
			GlobalUIManager::Instance()->GetView<LoadingView>()->SetLoadingBar(part * partOfManagers);
		});
	});
}
