/*
 * Reads an island's road file once, checks it and keeps it for the rest of the run. Of is the way
 * in and calls Load for a road it has not met yet. The offer's rewards stay as text and are parsed
 * when they are needed.
 */
#include "island/events/ActiveEventData.h"

#include "board/items/ResourceManager.h"
#include "island/events/ActiveEventRemoteAssetData.h"

std::vector<RewardConfigWithSize> ActiveEventOfferDataConfig::Read(const std::vector<std::string>& rewards) {
	std::vector<RewardConfigWithSize> read;
	for (const std::string& text : rewards)
		if (const auto reward = RewardConfigWithSize::Parse(text))
			read.push_back(*reward);
	return read;
}

// Spreads sizes out into single rewards: a size of 3 becomes three equal entries in a row.
std::vector<RewardConfig> ActiveEventOfferDataConfig::All(const std::vector<std::string>& rewards) {
	std::vector<RewardConfig> all;
	for (const auto& [reward, size] : Read(rewards))
		all.insert(all.end(), size_t(size), reward);
	return all;
}

void ActiveEventOfferDataConfig::Give(const std::vector<std::string>& rewards, Vec2 from) {
	EventReward::Give(All(rewards), from);
}

static ActiveEventData Load(const ActiveEventRemoteAssetData& island) {
	ContentFile file(island.road);
	auto data = file.Read<ActiveEventData>();
	data.eventName = island.eventName;
	data.Check(file, "");
	// Read passes over text it can't parse without a word, so mistakes in the file are brought up
	// here.
	for (const auto* rewards : {&data.offer.freeReward, &data.offer.purchaseReward})
		for (const std::string& reward : *rewards)
			file.Expect(RewardConfigWithSize::Parse(reward).has_value(), "offer", "a reward such as \"2 Chests 1\", not " + reward);
	for (const auto* items : {&data.information.primary, &data.information.secondary, &data.information.main})
		for (const std::string& item : *items)
			file.Expect(ResourceManager::Instance()->FindItem(item).has_value(), "information", "name and level of a chain, not " + item);
	return data;
}

const ActiveEventData& ActiveEventData::Of(const ActiveEventRemoteAssetData& island) {
	// Entries of a std::map stay where they are when others are added, so the references handed
	// out, such as ActiveEvent::data, remain valid.
	static std::map<std::string, ActiveEventData> all;
	const auto known = all.find(island.road);
	return known != all.end() ? known->second : all.emplace(island.road, Load(island)).first->second;
}
