#include "production/pixies/AdPixies.h"

#include "board/items/ResourceManager.h"
#include "engine/core/Random.h"
#include "engine/draw/BoardCamera.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "production/pixies/AdPixi.h"
#include "services/ads/AdManager.h"

static const std::string dataKey = "Ad_PIXI_Data";

void AdPixies::OnStart() {
	remoteConfig = FirebaseRemoteConfig::GetRemoteData("MainGameAdPixiConfig", remoteConfig);
	saveData = FromText(PlayerPrefbsHelper::GetString(dataKey), saveData);
	SendInWaves();
}

Routine AdPixies::SendInWaves() {
	const int unlockLevel = 3;
	for (;;) {
		co_await Seconds(Random::Range(90.f, 180.f));
		if (DataManager::Level().Value() >= unlockLevel && !Object().GetComponentInChildren<AdPixi>())
			CreateAdPixi();
	}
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

bool AdPixies::IsAllowed(const RewardConfig& reward) const {
	const int given = saveData.endTime > TimeManager::Now() ? Count(saveData.itemIdLevelWithCounts, reward, 0) : 0;
	return given == 0 || given < Count(remoteConfig.itemIdLevelWithCountRemoteConfig, reward, std::numeric_limits<int>::max());
}

std::vector<RewardConfig> AdPixies::GetAdPixiRewardData() const {
	if (!remoteConfig.isEnable)
		return {};
	std::vector<const RewardData*> sets;
	while (const RewardData* set = ResourceManager::Instance()->GetRewardData(fmt::format("ad pixie {}", sets.size())))
		sets.push_back(set);
	for (const RewardData* set : Random::PickRandom(sets, sets.size()))
		if (const auto rewards = set->GetRewards();
			!rewards.empty() && std::ranges::all_of(rewards, [this](const RewardConfig& reward) { return IsAllowed(reward); }))
			return rewards;
	return {};
}

void AdPixies::WatchedAd(const RewardConfig& reward) {
	if (saveData.endTime <= TimeManager::Now()) {
		saveData.endTime = TimeManager::Now() + TimeSpan::FromSeconds(remoteConfig.resetTimeInSeconds);
		saveData.itemIdLevelWithCounts.clear();
	}
	++saveData.itemIdLevelWithCounts[reward.itemID][reward.level];
	PlayerPrefbsHelper::SetString(dataKey, ToText(saveData));
}

void AdPixies::CreateAdPixi() {
	if (!AdManager::Instance() || !AdManager::Instance()->IsRewardVideoAvailable())
		return;
	if (const auto rewards = GetAdPixiRewardData(); !rewards.empty())
		Send(rewards);
}

Routine AdPixies::Send(std::vector<RewardConfig> rewards) {
	co_await Seconds(Random::Range(0.5f, 2.f));
	Object().AddChild("AdPixi", [&](SceneObject& object) {
		// It comes in from the left of what the player sees.
		const BoardCamera& camera = BoardCamera::Main();
		object.position = camera.CanvasToGround({-120, camera.canvasSize.y * Random::Range(0.3f, 0.65f)});
		object.AddComponent<AdPixi>()->direction = camera.Right();
	})->GetComponent<AdPixi>()->Init(std::move(rewards));
}
