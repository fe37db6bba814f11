#include "app/GamePlaySceneInitializer.h"

#include "board/cells/AreaManager.h"
#include "engine/store/StoredSettings.h"
#include "framework/GamePlaySettingManager.h"
#include "framework/GlobalUIManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/InfoView.h"
#include "framework/views/LoadingView.h"

struct StartStep {
	void (*start)();
	// The next steps wait for it.
	bool (*isReady)() = nullptr;
};

static constexpr StartStep steps[]{
		{GamePlaySettingManager::UpdateLoadingPicture},
		{[] { DataManager::Energy().Init(); }},
		// Whoever reacts to items on the board stands before this.
		{[] { AreaManager::Instance()->Init(); }},
};

// A new game began because the saved one could not be read. Its player hears of it once.
static void TellOfDamagedGame() {
	static std::filesystem::path told;
	const std::filesystem::path& kept = StoredSettings::Main().SetAsidePath();
	InfoView* info = GlobalUIManager::Instance()->GetView<InfoView>();
	if (kept == told || kept.empty() || !info)
		return;
	told = kept;
	info->Show("Saved game", "Your saved game could not be read. It is kept beside the new one that begins now.", true);
}

Routine GamePlaySceneInitializer::StartFeatures() {
	for (const StartStep& step : steps) {
		step.start();
		while (step.isReady && !step.isReady())
			co_await NextFrame();
	}
	isInit = true;
	GlobalUIManager::Instance()->HideView<LoadingView>();
	TellOfDamagedGame();
}
