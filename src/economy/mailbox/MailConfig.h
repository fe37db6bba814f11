// A mail to the player. Those for everybody stand in the record "MailConfig", those for one player in their account. What
// is in it are parts of four kinds, shown in their order.
#pragma once

#include "board/items/RewardConfig.h"
#include "engine/store/OrderedMap.h"

enum class MailSlotType { ItemReward, CurrencyReward, OnlyText, UpdateMail };
ENUM_NAMES(MailSlotType, ItemReward, CurrencyReward, OnlyText, UpdateMail)

struct CurrencyMailComponentData {
	std::vector<RewardConfig> rewardConfigs;
};
JSON_FIELDS(CurrencyMailComponentData, rewardConfigs)

// All that any of the kinds says.
struct MailComponentData {
	int ItemId = -1, ItemLevel = 0;
	std::string Description;
	std::vector<RewardConfig> rewardConfigs;
	// News of the game: where to read on.
	std::string Url, UpdateMessage;
	CurrencyMailComponentData CurrencyMailRewards;
};
JSON_FIELDS(MailComponentData, ItemId, ItemLevel, Description, rewardConfigs, Url, UpdateMessage, CurrencyMailRewards)

struct MailConfig {
	bool isPersonalMail = false;
	int Id = 0;
	// Tells mails apart, also equal ones and those without a number.
	std::string key;
	// It is there between these two moments.
	DateTime StartDate, EndDate;
	// Of its entry in the list, and over its content.
	std::string ButtonDescription, Title;
	OrderedMap<MailSlotType, MailComponentData> MailBoxBaseConfigs;

	// Those that have no key yet get one: equal mails in the same order the same.
	static void GiveKeys(std::vector<MailConfig>& mails);

	// In the order of its parts.
	std::vector<RewardConfig> Rewards() const;
	bool IsUpdateMail() const { return MailBoxBaseConfigs.contains(MailSlotType::UpdateMail); }
	bool IsMailActive(DateTime now) const { return StartDate < now && now < EndDate; }
};
JSON_FIELDS(MailConfig, isPersonalMail, Id, key, StartDate, EndDate, ButtonDescription, Title, MailBoxBaseConfigs)

struct MailRemoteConfid {
	std::vector<MailConfig> MailConfigs;
};
JSON_FIELDS(MailRemoteConfid, MailConfigs)
