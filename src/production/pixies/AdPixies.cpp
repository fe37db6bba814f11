/*
 * Adds a gift pixie to the waves that PixiHelper sends, as long as a reward ad is ready and some
 * set of gifts is within its limits. CreateAdPixi gets the set from GetAdPixiRewardData and puts
 * it on the pixie. Once the ad was watched, WatchedAd adds to the saved counts, which IsAllowed
 * reads for the next pixie.
 */
#include "production/pixies/AdPixies.h"

#include "board/CharacterChains.h"
#include "board/items/ResourceManager.h"
#include "board/items/WaitingReward.h"
#include "engine/core/Random.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/HasEnded.h"
#include "framework/TimeManager.h"
#include "production/pixies/AdPixi.h"
#include "production/pixies/PixiHelper.h"
#include "services/ads/AdManager.h"

void AdPixies::OnStart() {
	remoteConfig = FirebaseRemoteConfig::GetRemoteData("MainGameAdPixiConfig", remoteConfig);
	if (PixiHelper* waves = PixiHelper::Instance())
		waves->onWave.Add(this, &AdPixies::CreateAdPixi);
}

std::string AdPixies::Placement() {
	return GameMode::Current().kind == GameMode::MapGame ? "MetaAdPixi" : "AdPixi";
}

static int Count(const ItemCounts& counts, const RewardConfig& reward, int fallback) {
	const auto item = counts.find(reward.itemID);
	if (item == counts.end())
		return fallback;
	const auto level = item->second.find(reward.level);
	return level == item->second.end() ? fallback : level->second;
}

bool AdPixies::IsCounting() const {
	return !HasEnded(saveData->endTime, TimeSpan::FromSeconds(remoteConfig.resetTimeInSeconds));
}

bool AdPixies::IsAllowed(const RewardConfig& reward) const {
	// Counts of a period that is over are taken as 0 but not erased here. With a limit of 2, a
	// gift given once may come again and one given twice may not.
	const int given = IsCounting() ? Count(saveData->itemIdLevelWithCounts, reward, 0) : 0;
	return given == 0 || given < Count(remoteConfig.itemIdLevelWithCountRemoteConfig, reward, std::numeric_limits<int>::max());
}

std::vector<RewardConfig> AdPixies::GetAdPixiRewardData() const {
	if (!remoteConfig.isEnable)
		return {};
	std::vector<const RewardData*> sets;
	// Sets are numbered from 0 without gaps: the first number that isn't found ends the search.
	while (const RewardData* set = ResourceManager::Instance()->GetRewardData(fmt::format("ad pixie {}", sets.size())))
		sets.push_back(set);
	// A single gift over its limit rules out its whole set, and the next one is tried.
	for (const RewardData* set : Random::PickRandom(sets, sets.size()))
		if (const auto rewards = set->GetRewards();
			!rewards.empty() && std::ranges::all_of(rewards, [this](const RewardConfig& reward) { return IsAllowed(reward); }))
			return rewards;
	return {};
}

void AdPixies::WatchedAd(const RewardConfig& reward) {
	saveData.Change([&](AdPixiSaveDataConfig& given) {
		// The first gift after a period has ended opens a new one with empty counts, so this has
		// to come before the counting.
		if (!IsCounting())
			given = {TimeManager::Now() + TimeSpan::FromSeconds(remoteConfig.resetTimeInSeconds), {}};
		++given.itemIdLevelWithCounts[reward.itemID][reward.level];
	});
}

void AdPixies::CreateAdPixi() {
	if (!AdManager::Instance() || !AdManager::Instance()->IsRewardVideoAvailable())
		return;
	std::vector<RewardConfig> gifts = GetAdPixiRewardData();
	// It carries what it gives.
	for (RewardConfig& gift : gifts) {
		gift = WaitingReward(gift);
		CharacterChains::KeepUseful(gift);
	}
	// The list is captured by value, as the pixie is made after a wait, when the local one is
	// gone.
	if (!gifts.empty())
		PixiHelper::Instance()->CreatePixies(1, [gifts](SceneObject& object) {
			AdPixi* pixi = object.AddComponent<AdPixi>();
			pixi->rewards = gifts;
			return pixi;
		});
}
