/*
 * Moves the player to another scene in up to three steps: To accepts or refuses the trip, Fetch
 * downloads what is missing, and Fly shows the loading view with a balloon and swaps the scenes.
 * The flag isUnderWay is raised in Fetch and lowered in GiveUp or once the scene load reports
 * back, so no second trip starts in between.
 */
#include "board/travel/Travel.h"

#include "engine/ui/Ui.h"
#include "framework/GlobalUIManager.h"
#include "framework/SceneManager.h"
#include "framework/SoundManager.h"
#include "framework/views/LoadingView.h"
#include "framework/views/ToastMessageView.h"
#include "services/assets/AddressableManager.h"

// Until the loading view covers the board.
static constexpr float takeOffSeconds = 0.7f, flightSeconds = 3.4f;

void Travel::To(const std::string& sceneName) {
	Travel* travel = Instance();
	if (!travel || travel->isUnderWay || SceneManager::Instance()->LoadedScene() == sceneName)
		return;
	// An island may have gone while its window was open.
	SceneManager::IsAvailable(sceneName) ? travel->Fetch(sceneName) : travel->GiveUp();
}

void Travel::Fetch(const std::string& sceneName) {
	isUnderWay = true;
	AddressableManager& assets = *AddressableManager::Instance();
	AddressableManager::Keys keys = assets.remoteData.GetRemoteData(sceneName).GetRemoteAssetKey();
	// The lambdas copy sceneName and keys, because the answer may come after this call has
	// returned and its arguments are gone.
	assets.GetDownloadSize(keys, WhileAlive(this, [=, this](bool isKnown, int64_t bytes) {
		if (!isKnown)
			return GiveUp();
		if (bytes <= 0) {
			Fly(sceneName);
			return;
		}
		AddressableManager::Instance()->DownloadBundleData(keys, bytes, WhileAlive(this, [=, this] { Fly(sceneName); }),
														   WhileAlive(this, [this] { GiveUp(); }));
	}));
}

// To also calls this before any trip has begun; the flag is false then anyway.
void Travel::GiveUp() {
	isUnderWay = false;
	GlobalUIManager::GetView<LoadingView>()->Hide();
	ToastMessageView::Tell("This place can't be opened now");
}

// From the lower left over the whole sky.
static void AddBalloon(LoadingView& view) {
	SceneObject& balloon = Ui(view).Icon("travel balloon").Size(360, 360).At(Anchor::Center, {-760, 420})->Object();
	// Each step is computed from this fixed start instead of being added up. At t = 1 the balloon
	// is 1560 further right and about 846 higher.
	const Vec3 start = balloon.position;
	Animate(balloon, flightSeconds, [&balloon, start](float t) {
		balloon.position = start + Vec3(1560 * t, -880 * t - 120 * std::sin(t * 6));
		balloon.rotation = 7 * std::sin(t * 9);
	}).With(Ease::InOutSine);
	balloon.Destroy(flightSeconds);
}

// The name is taken by value: the coroutine still needs it after the wait, when the caller's
// string may be gone.
Routine Travel::Fly(std::string sceneName) {
	LoadingView& view = *GlobalUIManager::GetView<LoadingView>();
	view.Show(sceneName);
	view.SetLoadingBar(0);
	AddBalloon(view);
	SoundManager::PlaySfx(SFXType::Sweep);
	co_await Seconds(takeOffSeconds);
	view.SetLoadingBar(0.4f);
	SceneManager& scenes = *SceneManager::Instance();
	// The board that opens takes the loading view away.
	scenes.UnloadAndLoadScene(scenes.LoadedScene(), sceneName, WhileAlive(this, [this] { isUnderWay = false; }));
}
