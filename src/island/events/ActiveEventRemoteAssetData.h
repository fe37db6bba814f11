// An event island as content/islands.json describes it, and its dates as the calendar has them. A new island is one more
// entry there, a board, chains and pictures; no code.
//
//	"Coral Bay": {"sceneName": "ActiveEventScene-0", "eventName": "Coral Bay", "board": "coral bay", ...}
#pragma once

#include "engine/store/Json.h"
#include "events/core/EventDates.h"

struct ActiveEventRemoteAssetData {
	std::string sceneName;
	// Its title.
	std::string eventName;
	// A picture of the place.
	std::string popupBackGround;
	// Its map in boards/, its collection book, what the friends there say and ask for, and its reward road; see ActiveEventData.
	std::string board, book, stories, quests, road;
	// What its market, its special chests and its balloons sell.
	std::string market, specialChests, balloons;
	// One of content/offers.json, for whoever runs short of the island's energy.
	int energyOffer = 0;
	// The cap, and the seconds for one.
	int energy = 30, energySeconds = 120;
	// The chains whose levels are its trading houses.
	std::vector<std::string> tradingHouses;
	// Chains that the main board has, too.
	std::vector<std::string> mainGameItem;

	// From the calendar. Progress is kept by their id, so that each time the island comes back, it is new.
	EventDates dates;
	// The live team may call this time by another name.
	std::string dataSaveKey;

	// The event's id everywhere, and the start of all its keys in the store.
	std::string DataSaveKey() const;
	// It is of interest to this player now.
	bool IsCurrent() const;
};
JSON_FIELDS(ActiveEventRemoteAssetData, sceneName, eventName, popupBackGround, board, book, stories, quests, road, market,
			specialChests, balloons, energyOffer, energy, energySeconds, tradingHouses, mainGameItem)
