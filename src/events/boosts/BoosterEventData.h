// One of the seven boosts, as content/events/boosts.json has it: it runs on some days of every week, which the calendar
// draws, and whenever it was bought. Boosts.h tells what each of them does.
#pragma once

#include "engine/store/Json.h"
#include "framework/Boosts.h"
#include "framework/Period.h"

struct BoosterEventData {
	int eventID = 0;
	// In the calendar and for reports.
	std::string eventName;
	bool IsEnable = true;
	// The stored level, one below the one that the player sees.
	int minLevel = 0;
	// Terms; {0} is what the boost is worth.
	std::string mainTitle, shortDiscription, longDiscription;
	std::string iconSprite;
	// Who tells about it.
	std::string characterImageName;
	// One after the other, from 0 for Sunday on.
	std::vector<int> daysOfWeek;

	// Of its own kind; those of the others have no meaning.
	int reduceTimeInPercentage = 40, coinValuePerGems = 5, energyCount = 2, numberOfPixies = 2,
		timeReductionInPercentage = 40, energyDiscountInPercentage = 20, keyDropChancesInPercentage = 50,
		pixiesCount = 3, ingredientPerPixies = 1;
	// What building times become that aren't just shortened, in seconds.
	std::map<int, int> fastbuildTimeReduceMapping;

	Boosts::Id Id() const { return Boosts::Id(eventID); }
	int Worth() const;

	// The days of a week on which it runs: those of now, or the next ones. Not set if it has none.
	Period WeekAt(DateTime time) const;
	// When a run ends that is bought at that time. It isn't used up on the days on which the boost runs anyway.
	DateTime EndOfBought(DateTime from, TimeSpan length) const;
	// When it ends, by its days or as it was bought, whichever is later. Not set if it doesn't run.
	DateTime EndAt(DateTime now, DateTime boughtEnd) const;
};
JSON_FIELDS(BoosterEventData, eventID, eventName, IsEnable, minLevel, mainTitle, shortDiscription, longDiscription,
			iconSprite, characterImageName, daysOfWeek, reduceTimeInPercentage, coinValuePerGems, energyCount,
			numberOfPixies, timeReductionInPercentage, energyDiscountInPercentage, keyDropChancesInPercentage,
			pixiesCount, ingredientPerPixies, fastbuildTimeReduceMapping)
