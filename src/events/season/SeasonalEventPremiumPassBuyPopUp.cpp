/*
 * Shows what the season's pass brings and starts its purchase. Build lays out the fixed parts once
 * and keeps pointers to those that change; AddBenefit makes the two cards for the daily chest and
 * the energy. Show fills them from the given season and remembers it, so that OnBuyButtonClick
 * knows whose pass to buy.
 */
#include "events/season/SeasonalEventPremiumPassBuyPopUp.h"

#include "board/items/ResourceManager.h"
#include "events/core/RoadSlot.h"
#include "events/season/SeasonalEvent.h"
#include "events/season/SeasonalEventData.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"

// Two benefit cards of 430 with 20 between them fill it exactly. Five reward slots of 164 with
// gaps of 14 take 5 * 164 + 4 * 14 = 876.
static constexpr float room = 880;

void SeasonalEventPremiumPassBuyPopUp::Build() {
	BuildPopup(room + 2 * Theme::margin, 1340, "Season Pass").With([this](Ui panel) {
		panel.Icon("rays").Size(560, 560).At(Anchor::Top, {0, -20})->tint = Color::Hex(0xffd45c, 0.6f);
		chestImage = panel.Icon("").Size(320, 320).At(Anchor::Top, {0, 100});
		panel.Icon("golden ticket").Size(170, 170).Turned(-12).At(Anchor::Top, {-190, 240});
		panel.Row(20).At(Anchor::Top, {0, 436}).With([this](Ui row) {
			daily = AddBenefit(row);
			energy = AddBenefit(row);
		});
		panel.Text("Twice the rewards: all of these join your road, also those you have passed already.", TextRole::Body)
				.Do(Localized::Add).Size(room, 100).At(Anchor::Top, {0, 640});
		rewards = &static_cast<Stack*>(panel.Grid(5, 14).At(Anchor::Top, {0, 760}))->Object();
		buyButton = panel.Button("", ButtonRole::Premium).Named("Buy").Size(480, 140).At(Anchor::Bottom, {0, -Theme::margin})
							.OnClick(this, &SeasonalEventPremiumPassBuyPopUp::OnBuyButtonClick);
	});
}

SeasonalEventPremiumPassBuyPopUp::Benefit SeasonalEventPremiumPassBuyPopUp::AddBenefit(Ui row) {
	Benefit benefit{};
	row.Panel(Look::Card).Size(430, 184).With([&](Ui card) {
		benefit.picture = card.Icon("").Size(140, 140).At(Anchor::Left, {16, 0});
		benefit.text = card.Text("", TextRole::Body).Size(240, 150).At(Anchor::Right, {-18, 0});
	});
	return benefit;
}

void SeasonalEventPremiumPassBuyPopUp::Show(SeasonalEvent& newSeason) {
	Show([this, &newSeason] {
		season = &newSeason;
		const SeasonalEventData& data = newSeason.data;
		chestImage->SetPicture(ResourceManager::Instance()->GetItemRender(data.ChestId(), 1));
		daily.picture->SetPicture(EventReward::Resolved(RewardConfigWithSize::Parse(data.dailyPremiumFreeReward)->rewardConfig).GetRewardSprite());
		daily.text->SetText(Localized::Translate("A chest each day"));
		energy.picture->SetPicture("energy");
		energy.text->SetText(Localized::Translate("Room for {0} energy"), {std::to_string(DataManager::Energy().seasonalEventDefaultEnergy)});
		buyButton->SetText(newSeason.PassPrice());
		// The popup is built once but shown again and again; without this the slots of the last
		// opening would stay beside the new ones.
		rewards->DestroyChildren();
		for (const EventRewardConfig& stage : newSeason.Progress().eventRewardConfigs) {
			// Resolved once, so that the picture, the count and the name told on a tap speak of
			// the same reward. The click handler keeps its own copy, since this one ends with the
			// loop's turn.
			const RewardConfig reward = EventReward::Resolved(stage.ticketRewardData);
			RoadSlot* slot = Ui(*rewards).Add<RoadSlot>("Reward", true, 164.f);
			slot->Show({reward.GetRewardSprite(), EventReward::CountText(reward, stage.ticketRewardsize)});
			slot->onClick.Add(slot, [reward] { EventReward::TellName(reward); });
		}
	});
}

void SeasonalEventPremiumPassBuyPopUp::OnBuyButtonClick() {
	// A second tap while the popup is already closing must not start another purchase.
	if (HideCalled())
		return;
	if (season)
		season->BuyPass();
	Hide();
}
