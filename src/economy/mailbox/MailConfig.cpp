#include "economy/mailbox/MailConfig.h"

std::vector<RewardConfig> MailConfig::Rewards() const {
	std::vector<RewardConfig> rewards;
	for (const auto& [slot, part] : MailBoxBaseConfigs) {
		if (slot == MailSlotType::ItemReward)
			rewards.push_back({.itemID = part.ItemId, .level = part.ItemLevel, .probability = 100});
		const auto& more = slot == MailSlotType::UpdateMail ? part.CurrencyMailRewards.rewardConfigs : part.rewardConfigs;
		if (slot == MailSlotType::UpdateMail || slot == MailSlotType::CurrencyReward)
			rewards.insert(rewards.end(), more.begin(), more.end());
	}
	return rewards;
}
