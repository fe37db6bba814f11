// A board to which the player can travel, as the travel window shows it. The floors that bring boards tell of theirs:
//
//	TravelDestination::Register(10, [] { return std::vector<TravelDestination>{...}; });
#pragma once

#include "board/items/RewardConfig.h"
#include "framework/Period.h"

#include <functional>
#include <string>
#include <vector>

struct TravelDestination {
	using List = std::vector<TravelDestination>;

	std::string sceneName;
	// A term.
	std::string title;
	std::string picture;
	// Of a place that isn't always there: it is announced before, and gone after it. Not set: always there.
	Period period{};
	// What the player must do first, in their language. Empty: nothing.
	std::string lock{};
	// A term: what one does there, in a few words.
	std::string about{};

	bool IsHere() const;
	bool IsAnnounced() const { return period.IsSet() && !period.HasStarted(); }
	bool CanTravel() const { return !IsHere() && !IsAnnounced() && lock.empty(); }
	// Energy that is full again, parked rewards, a free chest or a free spin.
	bool IsAnythingWaiting() const;
	// What is parked for it.
	std::vector<RewardConfig> Parked() const;

	// Asked whenever the places are shown; lower orders come first.
	static void Register(int order, std::function<List()> ask);
	static List All();
};
