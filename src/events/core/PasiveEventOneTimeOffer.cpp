/*
 * Shows one missed stage with its price in gems, and its pass reward beside it if the player has
 * the pass. The buy button only runs the first operation and leaves the view open, so the player
 * can try again if it wasn't paid. When the view has gone, both operations are dropped and the
 * closing one runs.
 */
#include "events/core/PasiveEventOneTimeOffer.h"

#include "events/core/RoadSlot.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/widgets/PriceButton.h"

void PasiveEventOneTimeOffer::Build() {
	BuildPopup(860, 900, "So Close").With([this](Ui panel) {
		panel.Text("This was next on your road. Take it along after all?").Do(Localized::Add).Size(700, 130).At(Anchor::Top, {0, 110});
		panel.Row(50).At(Anchor::Center, {0, 20}).With([this](Ui row) {
			normal = row.Add<RoadSlot>("Reward", false, 280.f);
			ticket = row.Add<RoadSlot>("PassReward", true, 280.f);
		});
		buyButton = panel.Add<PriceButton>("Buy").Size(440, 140).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, [this] {
			if (okAction)
				okAction();
		});
	});
}

void PasiveEventOneTimeOffer::Show(const EventRewardConfig& stage, bool isTicketBuy, std::function<void()> newOkAction,
								   std::function<void()> newCloseAction) {
	const auto fill = [](RoadSlot& slot, const RewardConfig& saved, int size) {
		const RewardConfig reward = EventReward::Resolved(saved);
		slot.Show({reward.GetRewardSprite(), EventReward::CountText(reward, size)});
		// The slots are kept from one showing to the next. Without this, a tap would also tell the
		// names of earlier rewards.
		slot.onClick.RemoveAll(&slot);
		slot.onClick.Add(&slot, [reward] { EventReward::TellName(reward); });
	};
	Show([&, this] {
		okAction = std::move(newOkAction);
		closeAction = std::move(newCloseAction);
		fill(*normal, stage.normalRewardData, stage.normalRewardsize);
		fill(*ticket, stage.ticketRewardData, stage.ticketRewardsize);
		ticket->Object().SetActive(isTicketBuy);
		buyButton->SetPrice(DataManager::Gems(), stage.rewardBuyPriceInGem);
	});
}

void PasiveEventOneTimeOffer::OnViewHideDone() {
	// Both are emptied before the closing operation runs, as that may show this view again with
	// new ones.
	okAction = {};
	if (const auto action = std::exchange(closeAction, {}))
		action();
}
