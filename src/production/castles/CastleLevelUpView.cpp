/*
 * Fills a popup about a resting castle and keeps its clock and gem price current. Build lays out
 * the widgets, Show fills them for one castle and starts Count, and Count refreshes them each
 * second until the rest is over, then closes the popup. Closing it by Hide stops the count.
 */
#include "production/castles/CastleLevelUpView.h"

#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/GameplayUIManager.h"
#include "framework/views/Localized.h"
#include "framework/widgets/PriceButton.h"
#include "production/TimedJob.h"
#include "production/builders/SkipPrice.h"
#include "production/castles/CastleBeauty.h"
#include "production/castles/CastleRewardInfoView.h"
#include "production/castles/HowToUpgradeCastleView.h"
#include "production/castles/StarRow.h"

static constexpr float width = 940, room = width - 2 * Theme::margin;
static constexpr int starCount = 5;

void CastleLevelUpView::Build() {
	BuildPopup(width, 1390).With([this](Ui panel) {
		castleImage = panel.Icon("").Size(480, 480).At(Anchor::Top, {0, 62});
		stars = panel.Add<StarRow>("Stars", starCount, 92.f).At(Anchor::Top, {0, 540});
		panel.Row(18).At(Anchor::Top, {0, 660}).With([this](Ui row) {
			fillBar = row.Bar(BarRole::Progress).Size(520, 62);
			pointText = Ui(*fillBar).Text("", TextRole::Counter).Size(480, 50);
			row.Button("ℹ️", ButtonRole::Ghost).Named("How to upgrade").Size(110, 110).OnClick(this, [this] {
				// castle is empty until a castle has been shown, so the buttons test it before
				// they use it.
				if (auto* view = castle ? GameplayUIManager::Instance()->GetView<HowToUpgradeCastleView>() : nullptr)
					view->Show(*castle);
			});
		});
		panel.Panel(Look::Card).Size(room, 260).At(Anchor::Top, {0, 800}).With([this](Ui card) {
			card.Text("Next time it gives").Do(Localized::Add).Size(room - 240, 56).At(Anchor::TopLeft, {30, 18})->align = Align::Left;
			card.Button("🎁", ButtonRole::Secondary).Named("Rewards").Size(110, 110).At(Anchor::Right, {-22, 0}).OnClick(this, [this] {
				if (auto* view = castle ? GameplayUIManager::Instance()->GetView<CastleRewardInfoView>() : nullptr)
					view->Show(*castle);
			});
			rewards = &card.List(Axis::Horizontal, 14).Size(room - 190, 150).At(Anchor::BottomLeft, {26, -20})->Content();
		});
		timerText = panel.Text("", TextRole::Heading).Size(room, 70).At(Anchor::Top, {0, 1090});
		gemButton = panel.Add<PriceButton>("Finish").Size(420, 140).At(Anchor::Bottom, {0, -Theme::margin})
							.OnClick(this, &CastleLevelUpView::OnGemButtonClick);
	});
}

void CastleLevelUpView::Show(const CastleBeauty& newCastle) {
	// Carries a Ref instead of the bare reference and tests it inside, as the castle may be gone
	// when the filling runs.
	Show([this, asked = Ref(&newCastle)] {
		castle = asked;
		// Ends the count for the castle shown before, so two routines don't write to the same
		// timer and button.
		counting.Stop();
		if (!castle)
			return;
		titleText->SetText(Localized::Translate(ResourceManager::Instance()->GetItemName(castle->itemID, castle->level)));
		castleImage->SetPicture(castle->PictureName());
		stars->SetValue(castle->Stars());
		const int needed = castle->Star().upgradePoint;
		// Surplus points on the last star would overfill the bar, so 30 of 20 shows as 1. The
		// divisor is at least 1 against a config of 0.
		fillBar->SetValue(std::min(1.f, float(castle->CurrentPoint()) / float(std::max(1, needed))));
		pointText->SetText(castle->IsMaxLevel() ? Localized::Translate(LocalizationKeyConstant::MAXIMUM_LEVEL)
												: fmt::format("{}/{}", castle->CurrentPoint(), needed));
		ShowRewards();
		counting = Count();
	});
}

void CastleLevelUpView::ShowRewards() {
	// Relies on Show having tested castle. Without a reward table the list stays empty.
	rewards->DestroyChildren();
	if (const RewardData* table = ResourceManager::Instance()->GetRewardData(castle->RewardTable()))
		for (const std::string& picture : table->GetRewardsSprites())
			Ui(*rewards).Panel(Look::Slot).Size(140, 140).With([&](Ui slot) { slot.Icon(picture).Fill(16); });
}

Routine CastleLevelUpView::Count() {
	while (castle && castle->Rest().IsRunning()) {
		const TimeSpan left = castle->Rest().TimeLeft();
		timerText->SetText(Constant::TimerIcon + Extension::FormateTimeSpanForDaysInTwoDigit(left));
		// The price is worked out anew from the time left, so it keeps in step with the clock.
		SkipPrice(left).ShowOn(*gemButton);
		co_await Seconds(1);
	}
	while (HideCalled())
		co_await NextFrame();
	// Calls the base directly, because this class's Hide would stop counting, which is this very
	// routine while it is still running.
	PopupView::Hide();
}

void CastleLevelUpView::Hide() {
	counting.Stop();
	PopupView::Hide();
}

void CastleLevelUpView::OnGemButtonClick() {
	// The rest may have ended since the last tick; then there is nothing to pay for and the popup
	// just closes.
	if (castle && castle->Rest().IsRunning())
		SkipPrice::Finish(castle->Rest(), gemButton->Object().WorldPosition(), [this] { Hide(); }, "Craft");
	else
		Hide();
}
