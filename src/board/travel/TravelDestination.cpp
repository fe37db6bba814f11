/*
 * Collects the places of all registered sources and answers questions about one place by its
 * sceneName. All calls every source anew, so its list reflects the present state, and the map's
 * ascending keys put lower orders first.
 */
#include "board/travel/TravelDestination.h"

#include "board/items/ParkedRewards.h"
#include "framework/CrossSceneNotificationManager.h"
#include "framework/SceneManager.h"

#include <map>

static std::map<int, std::function<TravelDestination::List()>> places;

void TravelDestination::Register(int order, std::function<List()> ask) {
	// A second registration under the same order replaces the first, so each source needs a number
	// of its own.
	places[order] = std::move(ask);
}

TravelDestination::List TravelDestination::All() {
	List all;
	for (const auto& [order, ask] : places)
		for (TravelDestination& place : ask())
			all.push_back(std::move(place));
	return all;
}

bool TravelDestination::IsHere() const {
	return SceneManager::CurrentScene() == sceneName;
}

bool TravelDestination::IsAnythingWaiting() const {
	using Elsewhere = CrossSceneNotificationManager;
	return Elsewhere::IsEnergyFull(sceneName) || Elsewhere::IsChestAvailable(sceneName) || Elsewhere::IsSpinAvailable(sceneName) ||
		   !Parked().empty();
}

std::vector<RewardConfig> TravelDestination::Parked() const {
	return ParkedRewards::GetAllRewardBySceneName(sceneName, title);
}
