/*
 * Shows the pass rewards of all stages in a scrolling grid, with a button that carries the price.
 * Build makes the frame once; each Show sets title, price and operation and fills the grid anew. A
 * tap on the button runs the operation and then closes the view.
 */
#include "events/core/GoldenTicketBuyView.h"

#include "events/core/RoadSlot.h"
#include "framework/views/Localized.h"

static constexpr float room = 880;

void GoldenTicketBuyView::Build() {
	BuildPopup(room + 2 * Theme::margin, 1300).With([this](Ui panel) {
		panel.Icon("golden ticket").Size(250, 250).At(Anchor::Top, {-310, 90});
		panel.Text("Twice the rewards: all of these join your road, also those you have passed already.", TextRole::Body)
				.Do(Localized::Add).Size(580, 210).At(Anchor::Top, {130, 110});
		ScrollList* list = panel.List().Size(room, 660).At(Anchor::Top, {0, 370});
		rewards = &static_cast<Stack*>(Ui(list->Content()).Grid(4, 18))->Object();
		buyButton = panel.Button("", ButtonRole::Premium).Named("Buy").Size(480, 140).At(Anchor::Bottom, {0, -Theme::margin})
							.OnClick(this, &GoldenTicketBuyView::OnGemBuyButtonClick);
	});
}

void GoldenTicketBuyView::Show(const RewardStages& stages, const std::string& title, const std::string& price,
							   std::function<void()> newOkAction) {
	// The arguments are taken by reference, so this has to run before they are gone.
	Show([&, this] {
		okAction = std::move(newOkAction);
		titleText->SetText(Localized::Translate(title));
		buyButton->SetText(price);
		// The slots of the last showing go first, or they would stand before the new ones.
		rewards->DestroyChildren();
		for (const EventRewardConfig& stage : stages) {
			const RewardConfig reward = EventReward::Resolved(stage.ticketRewardData);
			RoadSlot* slot = Ui(*rewards).Add<RoadSlot>("Reward", true, 200.f);
			slot->Show({reward.GetRewardSprite(), EventReward::CountText(reward, stage.ticketRewardsize)});
			slot->onClick.Add(slot, [reward] { EventReward::TellName(reward); });
		}
	});
}

void GoldenTicketBuyView::OnGemBuyButtonClick() {
	// A second tap while the view closes mustn't pay again.
	if (HideCalled())
		return;
	okAction();
	Hide();
}
