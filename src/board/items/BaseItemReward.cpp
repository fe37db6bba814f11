#include "board/items/BaseItemReward.h"

static std::map<std::string, BaseItemReward::Make>& Kinds() {
	static std::map<std::string, BaseItemReward::Make> kinds;
	return kinds;
}

void BaseItemReward::Register(const std::string& kind, Make make) {
	Kinds()[kind] = std::move(make);
}

std::unique_ptr<BaseItemReward> BaseItemReward::Create(const std::string& kind, const Json& settings) {
	const auto found = Kinds().find(kind);
	return found == Kinds().end() ? nullptr : found->second(settings);
}

std::vector<std::string> BaseItemReward::GetRewardRender() const {
	std::vector<std::string> pictures;
	for (const auto& entry : GetRewardProbabilityConfig().rewardWithProbabilities)
		pictures.push_back(entry.rewardConfig.GetRewardSprite());
	return pictures;
}
