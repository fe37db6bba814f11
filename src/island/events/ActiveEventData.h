// What an event island is about, from its file in content/island/: its reward road, what brings how many points, what friends
// give to whoever has done all quests there, and the card that explains its things.
#pragma once

#include "events/core/RoadEvent.h"

struct ActiveEventRemoteAssetData;

// Once all quests are done, one reward is free. The other one is for sale all the time. Written like the rewards of a road.
struct ActiveEventOfferDataConfig {
	// A term.
	std::string offerTitle;
	std::vector<std::string> freeReward, purchaseReward;
	// In gems; and how much more it is than the price would buy elsewhere.
	std::string freeWorthMessage, purchaseWorthMessage, morePercentage;
	std::string productId;

	static std::vector<RewardConfigWithSize> Read(const std::vector<std::string>& rewards);
	static std::vector<RewardConfig> All(const std::vector<std::string>& rewards);
	// Pays them from that point of the canvas. Items wait for the player at home.
	static void Give(const std::vector<std::string>& rewards, Vec2 from);
};
JSON_FIELDS(ActiveEventOfferDataConfig, offerTitle, freeReward, purchaseReward, freeWorthMessage, purchaseWorthMessage,
			morePercentage, productId)

// What leads to what there: items of the first steps, of those between, and what they are all for.
struct ActiveEventInformation {
	std::string characterName, message;
	std::vector<std::string> primary, secondary, main;
};
JSON_FIELDS(ActiveEventInformation, characterName, message, primary, secondary, main)

struct ActiveEventData : RoadEventContent {
	ActiveEventOfferDataConfig offer;
	ActiveEventInformation information;
	// Last words of the friend who walks on the road.
	std::string farewell;

	static const ActiveEventData& Of(const ActiveEventRemoteAssetData& island);
};
JSON_FIELDS(ActiveEventData, ROAD_CONTENT_FIELDS, offer, information, farewell)
