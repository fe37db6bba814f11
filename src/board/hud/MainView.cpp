/*
 * Assembles the screen around a board: the Hud with its buttons, the managers for feasts, bubbles,
 * effects and decorations, and the popups. AddMainView runs through it once for a scene. What is
 * added here is what other code later asks GameplayUIManager for, such as the AreaToastMessageView
 * that BigMoments writes its ribbons on.
 */
#include "board/hud/MainView.h"

#include "board/cells/HowToGetKeysView.h"
#include "board/cells/MapGemsBuyView.h"
#include "board/hands/MergePopup.h"
#include "board/hands/RemoveConformationView.h"
#include "board/hands/SuperMergeView.h"
#include "board/hud/BigMoments.h"
#include "board/hud/CommunityView.h"
#include "board/hud/CreditView.h"
#include "board/hud/DeveloperItemsView.h"
#include "board/hud/LevelUpView.h"
#include "board/hud/PlayerProfileView.h"
#include "board/hud/ProfilePictureSelectionPopup.h"
#include "board/hud/RemoveUsePopUp.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/hud/ShovelButton.h"
#include "board/hud/TopbarView.h"
#include "board/hud/YourRewardPopUp.h"
#include "board/items/AreaToastMessageView.h"
#include "board/items/DecorationManager.h"
#include "board/items/OpenChestPopup.h"
#include "board/travel/TravelView.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/data/DataManager.h"
#include "framework/effects/BubbleFxView.h"
#include "framework/effects/VFXManager.h"
#include "framework/effects/VFXView.h"
#include "framework/views/DeveloperView.h"
#include "framework/views/MessageView.h"
#include "framework/views/QuitView.h"
#include "services/RateUsPopUp.h"
#include "services/backend/AccountViews.h"
#include "services/backend/LoginManager.h"
#include "services/backend/LoginView.h"

// Who begins anew may have played before.
static bool IsRestoreOffered() {
	// All four must hold: the feature is on, this is the main board, the stored level is still 0,
	// the first one, and no Google login exists.
	return FirebaseRemoteConfig::IsFeatureEnable("RestoreProgressEnable") && GameMode::Current().kind == GameMode::MainBoard &&
		   DataManager::Level().Value() == 0 && !LoginManager::IsLoggedIn(LoginType::Google);
}

void AddMainView(SceneObject& scene) {
	Hud* hud = Hud::Build(scene);
	hud->Add<ShovelButton>(Hud::BottomRight, "shovel", 100);
	TravelView::AddButton(*hud);
	// This button opens DeveloperView, which is added further down under the same condition. The
	// two conditions have to stay alike.
	if (DataManager::developmentBuild)
		hud->Add<HudButton>(Hud::Left, "developer", 1000, "🛠️")->onClick.Add(hud, [] {
			GameplayUIManager::Instance()->ShowView<DeveloperView>();
		});
	// Decided when the screen is built; a button that is not offered now is not added later.
	if (IsRestoreOffered())
		hud->Add<HudButton>(Hud::Left, "restore", 0, "garden from the clouds")->onClick.Add(hud, [] { LoginView::Open(true); });
	// The offer is checked again at each change of level. When the level goes from 0 to 1 it no
	// longer holds, and the button goes. Place may find no button, if it was never added or is
	// already gone, and then nothing happens.
	DataManager::Level().onCurrencyChange.Add(hud, [](int) {
		if (SceneObject* restore = Hud::Place("restore"); restore && !IsRestoreOffered())
			restore->Destroy();
	});
	// Each of these gets a child object of its own, while DecorationManager sits on the scene
	// itself.
	scene.AddChild("TopBar", [](SceneObject& topBar) { topBar.AddComponent<TopbarView>(); });
	scene.AddChild("BigMoments", [](SceneObject& moments) { moments.AddComponent<BigMoments>(); });
	scene.AddChild("RewardBubbles", [](SceneObject& bubbles) { bubbles.AddComponent<RewardBubbleHelper>(); });
	scene.AddChild("Effects", [](SceneObject& effects) { effects.AddComponent<VFXManager>(); });
	scene.AddComponent<DecorationManager>();

	// A view left out of this list can't be found through GetView. Callers such as Tell in
	// BigMoments then skip their message without a word, so a missing entry is easy to overlook.
	GameplayUIManager::Add<RemoveConformationView, RemoveUsePopUp, MergePopup, SuperMergeView, OpenChestPopup, AreaToastMessageView,
						   MapGemsBuyView, HowToGetKeysView, PlayerProfileView, ProfilePictureSelectionPopup, CommunityView,
						   CreditView, TravelView, RateUsPopUp, YourRewardPopUp, LevelUpView, MessageView, QuitView, VFXView, BubbleFxView>(scene);
	AddAccountViews(scene);
	if (DataManager::developmentBuild)
		GameplayUIManager::Add<DeveloperView, DeveloperItemsView>(scene);
}
