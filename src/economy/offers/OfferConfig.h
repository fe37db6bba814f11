// An offer of the store that runs for a while, as content/offers.json describes it. Which kind it is follows from what it
// says: days of the week, a span of dates, or nothing, when something in the game starts it.
//
//	{"offerId": 8, "offerName": "WeekendPicnic", "title": "Weekend Picnic", "friend": "basil", "words": "...",
//	 "days": [6, 0], "packs": [{"productId": "wendlow.offer.picnic", "gemsValue": 80}]}
#pragma once

#include "economy/purchases/StorePack.h"

struct OfferConfig {
	int offerId = 0;
	// For analytics.
	std::string offerName;
	// Terms.
	std::string title, words;
	// Who recommends it, and what its button shows.
	std::string friendPicture = "clover", picture = "🎁";
	// One of them is chosen.
	std::vector<StorePack> packs;
	// Comes free with a bought one.
	std::optional<StorePack> freePack;
	// Over once it was bought.
	bool isOneTimeOffer = true;
	// Following one another; 0 is Sunday.
	std::vector<int> days;
	// Midnights between which it runs.
	DateTime start, end;

	static const std::vector<OfferConfig>& All();
	// None if there is no such offer.
	static const OfferConfig* Find(int offerId);

	bool IsWeekEndOffer() const { return !days.empty(); }
	// Midnight after the last of its days; not set if it isn't on today.
	DateTime WeekEndEnd(DateTime now) const;
};
JSON_FIELDS(OfferConfig, offerId, offerName, title, words, friendPicture, picture, packs, freePack, isOneTimeOffer, days, start, end)
