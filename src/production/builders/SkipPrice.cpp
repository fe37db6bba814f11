#include "production/builders/SkipPrice.h"

#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "framework/Boosts.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "production/TimedJob.h"
#include "services/analytics/AnalyticsEventManager.h"
#include "services/backend/PlayfabPlayerStatisticsManager.h"

static int CoinsForGem() {
	return Boosts::Worth(Boosts::GoldenTimer);
}

std::string SkipPrice::Text(TimeSpan left) {
	const int gems = Extension::GetGemsCount(left);
	if (left <= TimedJob::freeTime)
		return Localized::Translate(LocalizationKeyConstant::FREE);
	return CoinsForGem() ? fmt::format("{} {}", Constant::CoinIcon, gems * CoinsForGem())
						 : fmt::format("{} {}", Constant::GemsIcon, gems);
}

static void Report(const TimedJob& job, int gems, const std::string& reason) {
	PlayfabPlayerStatisticsManager::AddPlayerState(PlayerStatisticsNameConstant::BuildCompleteGem);
	const BaseItem& item = job.Item();
	const std::string name = ResourceManager::Instance()->GetReportName(item.itemID, item.level);
	AnalyticsEventManager::LogEventOf("GemSpeedup", name, reason + std::to_string(gems));
	AnalyticsEventManager::Firebase_AUD_Event("Aud_Gems_spent_speed_up");
	if (GameMode::Current().kind != GameMode::MapGame)
		AnalyticsEventManager::LogResourceEvent(false, "Gems", float(gems),
												GameMode::Current().kind == GameMode::Island ? "skipEvent" : "skip",
												job.GetRules().isSource ? "source" : "building");
}

void SkipPrice::Pay(TimedJob& job, Vec3 from, const std::function<void()>& finished, const std::string& reason) {
	const auto finish = [&] {
		job.Finish();
		finished();
	};
	if (job.IsFree())
		return finish();
	const int gems = Extension::GetGemsCount(job.TimeLeft());
	if (CoinsForGem())
		return DataManager::Coin().Add(-gems * CoinsForGem(), finish, from);
	DataManager::Gems().Add(-gems, [&] {
		Report(job, gems, reason);
		finish();
	}, from);
}
