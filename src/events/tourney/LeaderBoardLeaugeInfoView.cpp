/*
 * Lists the leagues as cards with what the first place wins in each, and marks the player's own.
 * Build makes the cards once and remembers in slots the parts that depend on the player.
 * OnShowStart sets these on each showing, since the league may have changed in between.
 */
#include "events/tourney/LeaderBoardLeaugeInfoView.h"

#include "events/tourney/LeaderBoardManager.h"
#include "framework/Constant.h"
#include "framework/views/Localized.h"

void LeaderBoardLeaugeInfoView::Build() {
	BuildPopup(860, 1350, "Leagues").With([this](Ui panel) {
		list = panel.List(Axis::Vertical, 18).Size(780, 1130).At(Anchor::Top, {0, 110}).With([this](Ui column) {
			// Counts down to put the highest league on top, and includes both TotalLeauge and 0,
			// so TotalLeauge is used as an index and not as a number of leagues.
			for (int league = LeaderBoardManager::TotalLeauge(); league >= 0; --league) {
				const LeaderBoardLeaugeConfig& config = LeaderBoardDataAsset::Get().League(league);
				Slot slot;
				slot.card = column.Panel(Look::Card).Named("League").Size(740, 210).With([&](Ui card) {
					Icon* rays = card.Icon("rays").Size(300, 300).At(Anchor::Center, {-246, 0});
					rays->tint = Color::Hex(0xffd45c);
					TurnTo(rays->Object(), 360, 16).With(Ease::Linear).Repeat();
					slot.partical = &rays->Object();
					card.Icon(config.icon).Size(200, 200).At(Anchor::Left, {24, 0});
					card.Text(config.name, TextRole::Heading).Do(Localized::Add).Size(450, 60).At(Anchor::TopRight, {-30, 22});
					// Place 0 is the first. A league without rewards in the content would show the
					// 120 energy that GetRankReward falls back to.
					const LeaderBoardRankRewardDataConfig best = LeaderBoardDataAsset::Get().GetRankReward(league, 0);
					card.Icon("gold prize chest").Size(84, 84).At(Anchor::TopRight, {-396, 80});
					card.Text(fmt::format("{} {}  {} {}  {} {}", Constant::GemsIcon, best.gemCount, Constant::CoinIcon, best.coinCount,
										  Constant::EnergyIcon, best.energyCount), TextRole::Body)
							.Size(370, 50).At(Anchor::TopRight, {-20, 98});
					Label* here = card.Text("Your league", TextRole::Body).Do(Localized::Add).Size(450, 44).At(Anchor::BottomRight, {-30, -8});
					slot.currentLeaugeText = &here->Object();
				});
				// Goes to the front because the cards are made from the top down. With leagues 2,
				// 1 and 0 made in turn, slots[0] ends up as league 0, and OnShowStart can compare
				// the index with the player's league.
				slots.insert(slots.begin(), slot);
			}
		});
		bottomText = panel.Text("", TextRole::Body).Size(740, 60).At(Anchor::Bottom, {0, -30});
	});
}

void LeaderBoardLeaugeInfoView::OnShowStart() {
	PopupView::OnShowStart();
	const LeaderBoardManager& manager = *LeaderBoardManager::Instance();
	for (size_t i = 0; i < slots.size(); ++i) {
		const bool isHere = int(i) == manager.PlayerCurruntLeauge();
		slots[i].partical->SetActive(isHere);
		slots[i].currentLeaugeText->SetActive(isHere);
		// The others get the default tint back, or a league the player has left would stay marked.
		slots[i].card->tint = isHere ? Color::Hex(0xffe680) : Color();
		if (isHere)
			list->ShowRow(slots[i].card->Object());
	}
	bottomText->SetText(manager.GetCurrentRunningLeaderBoard() ? "" : Localized::Translate("Next Contest starting soon..."));
}
