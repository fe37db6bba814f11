/*
 * Reads offers.json on first use, checks it, and answers lookups by id and by weekday.
 */
#include "economy/offers/OfferConfig.h"

#include "engine/store/ContentFile.h"

#include <set>

static std::vector<OfferConfig> Read() {
	ContentFile file("offers.json");
	auto offers = file.Read<std::vector<OfferConfig>>();
	std::set<int> ids;
	for (size_t i = 0; i < offers.size(); ++i) {
		file.Expect(ids.insert(offers[i].offerId).second, fmt::format("[{}].offerId", i), "another one for each offer");
		file.Expect(!offers[i].packs.empty(), fmt::format("[{}].packs", i), "at least one");
	}
	return offers;
}

const std::vector<OfferConfig>& OfferConfig::All() {
	static const std::vector<OfferConfig> offers = Read();
	return offers;
}

const OfferConfig* OfferConfig::Find(int offerId) {
	const auto found = std::ranges::find(All(), offerId, &OfferConfig::offerId);
	return found == All().end() ? nullptr : &*found;
}

DateTime OfferConfig::WeekEndEnd(DateTime now) const {
	// Counts the listed days from today to the last. With days 6 and 0, Saturday adds two days to
	// its own midnight and Sunday adds one, so both give Monday 00:00.
	const auto today = std::ranges::find(days, now.DayOfWeek());
	return today == days.end() ? DateTime() : now.Date() + TimeSpan::FromDays(double(days.end() - today));
}
