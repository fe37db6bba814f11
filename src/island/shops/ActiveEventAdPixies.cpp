/*
 * Limits an island's ad pixies to two in a session and six in a day, and draws their gifts. The
 * session's count lives in this object, the day's count and its end are saved.
 */
#include "island/shops/ActiveEventAdPixies.h"

#include "board/items/ResourceManager.h"
#include "engine/core/Random.h"
#include "framework/HasEnded.h"
#include "framework/Period.h"
#include "island/events/ActiveEventAnalyticEventHelper.h"
#include "island/shops/ActiveEventPixiHelper.h"
#include "production/pixies/AdPixiRewardView.h"

static constexpr int maxAdPixiPerSession = 2, maxAdPixiPerDay = 6;
static constexpr TimeSpan resetAdPixi = TimeSpan::FromHours(24);

// The saved number isn't cleared when the day ends; it just no longer counts.
int ActiveEventAdPixies::WatchedToday() const {
	return HasEnded(*adPixiResetTime, resetAdPixi) ? 0 : *adPixiPerDay;
}

std::vector<RewardConfig> ActiveEventAdPixies::GetAdPixiRewardData() const {
	// No gifts means that no ad pixie is on offer.
	if (adPixiPerSession >= maxAdPixiPerSession || WatchedToday() >= maxAdPixiPerDay)
		return {};
	return Random::PickRandom(ActiveEventPixiHelper::DrawGifts("ad pixie"), AdPixiRewardView::slotCount);
}

void ActiveEventAdPixies::WatchedAd(const RewardConfig& reward) {
	ActiveEventAnalyticEventHelper::Report("AdsData", "EventAdPixi", ResourceManager::Instance()->GetReportName(reward.itemID, reward.level));
	++adPixiPerSession;
	const int today = WatchedToday();
	// The first one starts a new day. With 6 saved from a day that has ended, today is 0, a new
	// end is set and 1 is saved. Without the new end, the count would go on reading as 0.
	if (today == 0)
		adPixiResetTime.Set(Period::For(resetAdPixi).end);
	adPixiPerDay.Set(today + 1);
}
