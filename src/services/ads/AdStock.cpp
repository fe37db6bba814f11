/*
 * Keeps one place per ad unit filled: Load sends a request for each empty one, and Ask repeats it
 * until the service delivers. AdManager shows the unit from Best and empties its place with Take.
 */
#include "services/ads/AdStock.h"

#include "engine/core/Tween.h"
#include "services/ads/AdManager.h"

AdStock::AdStock(AdType type, const std::vector<AdUnit>& units) : type(type) {
	// Filled only here, because Ask keeps references to the elements, which a growing vector would
	// break.
	for (const AdUnit& unit : units)
		places.push_back({unit});
}

void AdStock::Load() {
	for (Place& place : places)
		if (!place.isReady && !place.isAsked)
			Ask(place);
}

void AdStock::Ask(Place& place) {
	place.isAsked = true;
	AdManager::service.Answer(WhileAlive(this, [this, &place](bool loaded) {
		if (!loaded) {
			const float longestPause = 64;
			// isAsked stays set during the pause, so Load can't start a second request. Pauses run
			// 1, 2, 4 and so on up to 64.
			After(Object(), place.pause, [this, &place] { Ask(place); });
			place.pause = std::min(place.pause * 2, longestPause);
			return;
		}
		place.isAsked = false;
		place.isReady = true;
		place.pause = 1;
		onLoad();
	}));
}

const AdUnit* AdStock::Best() const {
	const Place* best = nullptr;
	for (const Place& place : places)
		if (place.isReady && (!best || place.unit.revenue > best->unit.revenue))
			best = &place;
	return best ? &best->unit : nullptr;
}

void AdStock::Take(const std::string& unitId) {
	for (Place& place : places)
		if (place.unit.id == unitId)
			place.isReady = false;
}
