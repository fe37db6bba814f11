/*
 * Twice a second a routine looks whether a board stands with no loading view over it, and only
 * then asks News for a message to show. News marks what it reads as told while it answers, so the
 * next round doesn't repeat it. It gives one message at a time: a failing save first, then an
 * unreadable game, then a damaged part.
 */
#include "framework/SavedGameWatch.h"

#include "engine/store/StoredSettings.h"
#include "framework/GlobalUIManager.h"
#include "framework/SceneManager.h"
#include "framework/data/ProgressDamage.h"
#include "framework/views/InfoView.h"
#include "framework/views/LoadingView.h"

// Outlasts a restart of the scenes.
static std::filesystem::path toldPath;
static bool isFailureTold = false;

// What the player hasn't heard yet; none if all is well.
static const char* News() {
	const StoredSettings& store = StoredSettings::Main();
	if (!store.IsFailing())
		isFailureTold = false;
	else if (!std::exchange(isFailureTold, true))
		return "Your game can't be saved now. Is the disk full? Please make some room: until then, nothing new is kept.";

	// Taken before the paths are compared: when both have happened, the message about the whole
	// game stands for both, and the damage isn't told afterwards.
	const bool isRecordDamaged = std::exchange(ProgressDamage::isNews, false);
	if (store.SetAsidePath() != std::exchange(toldPath, store.SetAsidePath()) && !toldPath.empty())
		return "Your saved game could not be read. It is kept beside the new one that begins now.";
	if (isRecordDamaged)
		return "A part of your saved game was damaged. You go on with all that could be read, and the old one is kept.";
	return nullptr;
}

Routine SavedGameWatch::Watch() {
	for (;;) {
		co_await Seconds(0.5f);
		const SceneManager* scenes = SceneManager::Instance();
		const GlobalUIManager* views = GlobalUIManager::Instance();
		if (!scenes || scenes->LoadedScene().empty() || !views || views->GetView<LoadingView>()->IsActive())
			continue;
		if (const char* news = News())
			views->GetView<InfoView>()->Show("Saved Game", news, true, {}, true);
	}
}
