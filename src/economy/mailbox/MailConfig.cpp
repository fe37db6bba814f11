/*
 * Gives mails their keys and collects the rewards from their parts.
 */
#include "economy/mailbox/MailConfig.h"

#include <set>

void MailConfig::GiveKeys(std::vector<MailConfig>& mails) {
	std::set<std::string> taken;
	for (const MailConfig& mail : mails)
		taken.insert(mail.key);
	for (MailConfig& mail : mails) {
		if (!mail.key.empty())
			continue;
		const size_t content = std::hash<std::string>()(ToText(mail));
		// The empty key was put into taken above, so the first insert fails and a key gets made.
		// With content ab, two equal mails become ab-1 and ab-2.
		for (int number = 1; !taken.insert(mail.key).second; ++number)
			mail.key = fmt::format("{:x}-{}", content, number);
	}
}

std::vector<RewardConfig> MailConfig::Rewards() const {
	std::vector<RewardConfig> rewards;
	for (const auto& [slot, part] : MailBoxBaseConfigs) {
		if (slot == MailSlotType::ItemReward)
			rewards.push_back({.itemID = part.ItemId, .level = part.ItemLevel, .probability = 100});
		const auto& more = slot == MailSlotType::UpdateMail ? part.CurrencyMailRewards.rewardConfigs : part.rewardConfigs;
		// Parts of the kind OnlyText pay nothing.
		if (slot == MailSlotType::UpdateMail || slot == MailSlotType::CurrencyReward)
			rewards.insert(rewards.end(), more.begin(), more.end());
	}
	return rewards;
}
