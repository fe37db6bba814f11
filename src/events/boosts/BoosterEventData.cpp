#include "events/boosts/BoosterEventData.h"

int BoosterEventData::Worth() const {
	switch (Id()) {
	case Boosts::FastBuild:
		return reduceTimeInPercentage;
	case Boosts::GoldenTimer:
		return coinValuePerGems;
	case Boosts::Pixies:
		return energyCount;
	case Boosts::FastOrder:
		return timeReductionInPercentage;
	case Boosts::EnegryDiscount:
		return energyDiscountInPercentage;
	case Boosts::HarvestBoost:
		return keyDropChancesInPercentage;
	case Boosts::IngredientPixies:
		return ingredientPerPixies;
	}
	return 0;
}

Period BoosterEventData::WeekAt(DateTime time) const {
	if (daysOfWeek.empty())
		return {};
	const int daysSinceFirst = (time.DayOfWeek() - daysOfWeek.front() + 7) % 7;
	const DateTime start = time.Date() - TimeSpan::FromDays(daysSinceFirst);
	const Period days{start, start + TimeSpan::FromDays(double(daysOfWeek.size()))};
	const TimeSpan week = TimeSpan::FromDays(7);
	return days.Has(time) ? days : Period{days.start + week, days.end + week};
}

DateTime BoosterEventData::EndOfBought(DateTime from, TimeSpan length) const {
	for (DateTime time = from;;) {
		const Period days = WeekAt(time);
		const TimeSpan untilThen = std::max(days.start - time, TimeSpan{});
		if (!days.IsSet() || daysOfWeek.size() >= 7 || length <= untilThen)
			return time + length;
		length = length - untilThen;
		time = days.end;
	}
}

DateTime BoosterEventData::EndAt(DateTime now, DateTime boughtEnd) const {
	const Period days = WeekAt(now);
	const DateTime end = std::max(days.Has(now) ? days.end : DateTime(), boughtEnd);
	return end > now ? end : DateTime();
}
