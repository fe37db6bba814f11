// The ads of one type that wait to be shown. Each unit brings one ad at a time, which promises what it will pay; the best
// one is shown first. A unit without an ad is asked again, after a pause that grows while the service has none.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Signal.h"
#include "engine/store/Json.h"

#include <string>

enum class AdType { RewardedAd, InterstitialAd, BannerAd };
ENUM_NAMES(AdType, RewardedAd, InterstitialAd, BannerAd)

// A place at the ad service that is filled with one ad after the other.
struct AdUnit {
	std::string id;
	std::string network;
	// In US dollars, for one ad.
	double revenue = 0;
	// How long the ad runs.
	int seconds = 5;
};
JSON_FIELDS(AdUnit, id, network, revenue, seconds)

class AdStock : public Component {
public:
	AdStock(AdType type, const std::vector<AdUnit>& units);

	const AdType type;
	Signal<> onLoad;

	// Asks for an ad of every unit that has none.
	void Load();
	// Null if no ad is ready.
	const AdUnit* Best() const;
	double BestRevenue() const { return Best() ? Best()->revenue : 0; }
	// The ad is about to be shown, and the unit is free for the next one.
	void Take(const std::string& unitId);

private:
	struct Place {
		AdUnit unit;
		bool isReady = false, isAsked = false;
		float pause = 1;
	};
	void Ask(Place& place);

	std::vector<Place> places;
};
