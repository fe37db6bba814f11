/*
 * Turns the time left into an amount and a currency, and lets a caller show or pay it. The
 * constructor fixes both, so a SkipPrice doesn't follow the clock: whoever shows it for longer has
 * to make a new one. Finish makes its own at the moment of the call, pays it, reports spent gems
 * and ends the job.
 */
#include "production/builders/SkipPrice.h"

#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "framework/Boosts.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/widgets/PriceButton.h"
#include "production/TimedJob.h"
#include "services/analytics/AnalyticsEventManager.h"
#include "services/backend/PlayfabPlayerStatisticsManager.h"

SkipPrice::SkipPrice(TimeSpan left) {
	// Not zero while the golden timer runs; it then both selects coins and serves as the rate for
	// one gem.
	const int coinsForGem = Boosts::Worth(Boosts::GoldenTimer);
	currency = coinsForGem ? &DataManager::Coin() : &DataManager::Gems();
	// Up to freeTime the amount stays 0. Beyond it, a wait worth 12 gems costs 600 coins at a rate
	// of 50; a rate of 0 is raised to 1, which leaves 12 gems.
	if (left > TimedJob::freeTime)
		amount = Extension::GetGemsCount(left) * std::max(1, coinsForGem);
}

bool SkipPrice::IsInGems() const {
	// A free skip is not in gems, even though its currency may be, so Finish doesn't report it as
	// gems spent.
	return amount > 0 && currency == &DataManager::Gems();
}

void SkipPrice::ShowOn(PriceButton& button, const std::string& text) const {
	button.SetPrice(*currency, amount, 0, text.empty() ? text : Localized::Translate(text));
}

void SkipPrice::Pay(Vec3 from, const std::function<void()>& action) const {
	amount > 0 ? currency->Add(-amount, action, from) : action();
}

static void Report(const TimedJob& job, int gems, const std::string& reason) {
	PlayfabPlayerStatisticsManager::AddPlayerState(PlayerStatisticsNameConstant::BuildCompleteGem);
	const BaseItem& item = job.Item();
	const std::string name = ResourceManager::Instance()->GetReportName(item.itemID, item.level);
	AnalyticsEventManager::LogEventOf("GemSpeedup", name, reason + std::to_string(gems));
	AnalyticsEventManager::Firebase_AUD_Event("Aud_Gems_spent_speed_up");
	AnalyticsEventManager::LogGemsHere(false, gems, "skip", job.GetRules().isSource ? "source" : "building");
}

void SkipPrice::Finish(TimedJob& job, Vec3 from, const std::function<void()>& finished, const std::string& reason) {
	const SkipPrice price(job.TimeLeft());
	price.Pay(from, [&] {
		if (price.IsInGems())
			Report(job, price.amount, reason);
		// Comes after the report, so that nothing it changes on the item can alter the reported
		// name and level.
		job.Finish();
		finished();
	});
}
