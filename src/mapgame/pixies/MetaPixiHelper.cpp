/*
 * Sends waves of gift pixies on a timer and chooses what they bring. OnStart loads the remote
 * settings, renews the daily count if its period is over, and starts the SendPixies loop once the
 * tutorial has been played. The limits aren't checked in that loop but in GetAdPixiRewardData,
 * which gives no rewards when one is reached. The counts rise in WatchedAd, so a pixie that is
 * merely seen uses up nothing.
 */
#include "mapgame/pixies/MetaPixiHelper.h"

#include "board/items/ResourceManager.h"
#include "engine/core/Random.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/HasEnded.h"
#include "framework/Period.h"
#include "framework/data/BoardRecord.h"
#include "mapgame/animals/AnimalCategory.h"
#include "services/analytics/AnalyticsEventManager.h"

// In one wave.
static constexpr int mostPixies = 10;
static constexpr const char* fixReward = "Wildlife Baskets 0";

void MetaPixiHelper::OnStart() {
	config = FirebaseRemoteConfig::GetRemoteData("MetaAdPixiRemoteDataConfig", config);
	// Remote numbers are capped: 25 would become 10.
	config.maxAdPixiCount = std::min(config.maxAdPixiCount, mostPixies);
	config.minAdPixiCount = std::min(config.minAdPixiCount, mostPixies);
	const TimeSpan day = TimeSpan::FromHours(config.resetHourForAdPixi);
	// Checked at the start and not again, so a visit that runs past the reset goes on with its old
	// count.
	if (HasEnded(*adPixiResetTime, day)) {
		adPixiResetTime.Set(Period::For(day).end);
		adPixiPerDay.Set(0);
	}
	if (GameMode::Current().IsTutorialPlayed())
		SendPixies();
}

// From the first on, and less than the second; equal ones give that number.
static int Between(int first, int second) {
	return second > first ? Random::Range(first, second) : first;
}

// With the defaults the first wave is due after 0 to 29 seconds, and the next turns follow 60
// seconds apart. A turn is skipped while a pixie is still there.
Routine MetaPixiHelper::SendPixies() {
	float wait = float(Between(config.minWaitInSecondForFirstPixi, config.maxWaitInSecondForFirstPixi));
	while (true) {
		co_await Seconds(wait);
		// At least 1 second, or a remote 0 would leave the loop without a pause.
		wait = float(std::max(1, config.newPixiSpawnTime));
		if (!PixiHelper::Instance()->IsAnyPixiThere())
			for (int left = Between(config.minAdPixiCount, config.maxAdPixiCount); left > 0; --left)
				CreateAdPixi();
	}
}

std::vector<RewardConfig> MetaPixiHelper::GetAdPixiRewardData() const {
	if (adPixiPerSession >= config.maxAdPixiPerSession || *adPixiPerDay >= config.maxAdPixiPerDay)
		return {};
	std::vector<int> plants = AnimalCategoryHelper::GetItemsByCatagory(AnimalCategory::Botany);
	// A plant counts as known when its level 0 has been discovered.
	std::erase_if(plants, [](int id) { return !GameMode::Current().record->discovery.IsItemDiscovered(id, 0); });
	std::vector<RewardConfig> rewards;
	for (const int id : Random::PickRandom(plants, 2))
		rewards.push_back({.itemID = id, .level = 0});
	if (const auto basket = ResourceManager::Instance()->FindItem(fixReward))
		rewards.push_back({.itemID = basket->id, .level = basket->level});
	return rewards;
}

void MetaPixiHelper::WatchedAd(const RewardConfig& reward) {
	++adPixiPerSession;
	adPixiPerDay.Change([](int& count) { ++count; });
	AnalyticsEventManager::LogEvent("ZivedeRuzizad_AdsPixie", {{"reset", ResourceManager::Instance()->GetReportName(reward.itemID, reward.level)}});
}
