// Knows the event islands and which of them is there now. Its islands stand in the travel window while they are announced or
// open.
#pragma once

#include "framework/data/Saved.h"
#include "island/events/ActiveEventRemoteAssetData.h"

#include <optional>

struct ActiveEventHelper {
	static std::vector<std::string> SceneNames();
	// With their present dates.
	static std::vector<ActiveEventRemoteAssetData> Events();
	// The one that runs there, or ended last. None if the scene is no island.
	static std::optional<ActiveEventRemoteAssetData> GetEvent(const std::string& sceneName);

	// That were forgotten before the player was paid.
	static std::vector<ActiveEventRemoteAssetData> Unpaid();
	// Clears away the roads of islands that left more than a year ago and owe nothing.
	static void ForgetPast();

	// The ids of events that began too early for this player, who never sees them.
	static Saved<std::vector<std::string>> Missed() { return Saved<std::vector<std::string>>("EventNotNeedToStart", ofPlayer); }

	// Also for players who could see them later: islands are for those who know the main board.
	static bool CanEventStart();
	// The game may open there again.
	static bool IsActiveSceneAvailable(const std::string& sceneName);
};
