/*
 * Lists the packs of the remote record in a scrolling popup and builds the rows anew at each
 * opening. ShowSlot notes which row to bring into view. Each row has a countdown whose end is
 * saved by product id, so it goes on across openings.
 */
#include "economy/offers/PermanentOfferView.h"

#include "economy/purchases/StorePackSlot.h"
#include "engine/core/Random.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/TimeManager.h"
#include "framework/views/Localized.h"
#include "framework/widgets/CountdownLabel.h"

void PermanentOfferView::Build() {
	BuildPopup(980, 1420, "Always Here for You").With([this](Ui panel) {
		list = panel.List().At(Anchor::Bottom, {0, -40}).Size(900, 1240);
	});
}

// Each pack counts down to an end after which it begins anew.
static void CountDown(CountdownLabel& label, const std::string& key) {
	auto end = FromText<DateTime>(PlayerPrefbsHelper::GetString(key));
	const DateTime now = TimeManager::Now();
	// An end more than 13 hours ahead is replaced like a passed one, as after a clock was set
	// back: with 20:00 saved and 05:00 now, 15 hours remain and a new end is drawn.
	if (end <= now || end > now + TimeSpan::FromHours(13)) {
		end = now + TimeSpan::FromHours(Random::Range(9, 14));
		PlayerPrefbsHelper::SetString(key, ToText(end));
	}
	label.CountTo(end);
}

void PermanentOfferView::ShowSlot(int index) {
	// Has to be set before Show, since OnShowStart reads it.
	slot = index;
	Show();
}

void PermanentOfferView::OnShowStart() {
	PopupView::OnShowStart();
	list->Content().DestroyChildren();
	const auto packs = FirebaseRemoteConfig::GetRemoteData("PermanentOffer", std::vector<StorePack>());
	std::vector<SceneObject*> rows;
	for (const StorePack& pack : packs) {
		const std::string name = fmt::format("PermanentOfferGems_{}_Coin_{}_Energy_{}", pack.gemsValue, pack.coinValue, pack.energyValue);
		StorePackSlot* card = Ui(list->Content()).Add<StorePackSlot>(pack.productId, pack, StorePack::ReportsOf(name), Vec2{870, 470});
		CountdownLabel* timer = Ui(*card).Add<CountdownLabel>("Timer", TextRole::Small).Size(200, 44).At(Anchor::BottomLeft, {30, -50});
		const std::string key = "PermanentOfferTime_" + pack.productId;
		// Restarts the countdown while the window stays open. The key is captured by value because
		// it ends with this pass of the loop.
		timer->onEnd.Add(timer, [timer, key] { CountDown(*timer, key); });
		CountDown(*timer, key);
		rows.push_back(&card->Object());
	}
	if (slot >= 0 && slot < int(rows.size()))
		list->ShowRow(*rows[size_t(slot)]);
	StorePack::Report("PermanentOffer", "Display");
}

void PermanentOfferView::OnHideStart() {
	PopupView::OnHideStart();
	StorePack::Report("PermanentOffer", "Closed");
}
