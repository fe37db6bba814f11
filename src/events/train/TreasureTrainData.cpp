/*
 * Loads the trains and their wagons from a content file, and turns a wagon into rewards and the
 * text of its button. All reads and checks the file once, on its first call, and IdOf looks up
 * kinds in that result.
 */
#include "events/train/TreasureTrainData.h"

#include "board/items/ResourceManager.h"
#include "economy/purchases/IAPManager.h"
#include "framework/views/Localized.h"

std::vector<RewardConfig> TreasureTrainBoxConfig::Draw() const {
	std::vector<RewardConfig> all;
	// Fixed rewards come before the drawn ones. A text that does not parse adds nothing here; All
	// puts the same texts to the same parser while loading.
	for (const std::string& text : rewards)
		if (const auto reward = RewardConfigWithSize::Parse(text))
			for (const RewardConfig& one : EventReward::Resolved(reward->rewardConfig, reward->size))
				all.push_back(one);
	if (!rewardData.empty())
		for (const RewardConfig& one : RewardData::Draw(rewardData))
			all.push_back(one);
	return all;
}

std::string TreasureTrainBoxConfig::GetButtonText() const {
	if (claim == TrainClaim::Store)
		return IAPManager::PriceText(iapId);
	return (claim == TrainClaim::Ad ? "<sprite=5>" : "") + Localized::Translate("Free");
}

const OrderedMap<std::string, TreasureTrain>& TreasureTrainData::All() {
	static const auto trains = [] {
		ContentFile file("events/train.json");
		auto read = file.Read<OrderedMap<std::string, TreasureTrain>>();
		for (const auto& [kind, wagons] : read)
			for (size_t i = 0; i < wagons.size(); ++i) {
				const TreasureTrainBoxConfig& wagon = wagons[i];
				const std::string place = fmt::format("{}[{}]", kind, i);
				for (const std::string& reward : wagon.rewards)
					file.Expect(RewardConfigWithSize::Parse(reward).has_value(), place, "a reward, not " + reward);
				file.Expect(wagon.rewardData.empty() || ResourceManager::Instance()->GetRewardData(wagon.rewardData),
							place, "a reward table, not " + wagon.rewardData);
				// Holds for a store wagon with a product and for any other wagon without one. The
				// two other pairings fail.
				file.Expect((wagon.claim == TrainClaim::Store) != wagon.iapId.empty(), place,
							"a product where the store sells it");
			}
		return read;
	}();
	return trains;
}

// The position within All, so the third kind gets 2, and a kind put in before it would shift it.
// An unknown kind gives 0, like the first.
int TreasureTrainData::IdOf(const std::string& kind) {
	const auto found = All().find(kind);
	return found == All().end() ? 0 : int(found - All().begin());
}
