#include "production/builders/CompleteActionPopup.h"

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

void CompleteActionPopup::Build() {
	BuildPopup(820, 660, "Finish now?").With([this](Ui panel) {
		panel.Icon("⏳").Size(190, 190).At(Anchor::Top, {0, 130});
		timerText = panel.Text("", TextRole::Heading).Size(600, 80).At(Anchor::Top, {0, 335});
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) {
			cancelButton = row.Button("Stop", ButtonRole::Danger).Do(Localized::Add).Size(300, 136)
								   .OnClick(this, &CompleteActionPopup::OnCancelButton);
			okButton = row.Button("").Named("Finish").OnClick(this, &CompleteActionPopup::OnOkButton);
		});
	});
}

void CompleteActionPopup::Show(TimedJob& newJob) {
	Show([this, asked = Ref(&newJob)] {
		job = asked;
		counting.Stop();
		counting = Count();
	});
}

void CompleteActionPopup::Hide() {
	counting.Stop();
	PopupView::Hide();
}

Routine CompleteActionPopup::Count() {
	while (job && job->IsRunning()) {
		ShowState();
		co_await Seconds(std::min(1.f, float(job->TimeLeft().TotalSeconds()) + 0.02f));
	}
	// Never before it is open: it couldn't be closed then.
	while (HideCalled())
		co_await NextFrame();
	PopupView::Hide();
}

static int CoinsForGem() {
	return Boosts::Worth(Boosts::GoldenTimer);
}

void CompleteActionPopup::ShowState() {
	timerText->SetText(Extension::FormateTimeSpanForDaysInTwoDigit(job->TimeLeft()));
	const int gems = Extension::GetGemsCount(job->TimeLeft());
	okButton->SetText(job->IsFree()	  ? Localized::Translate(LocalizationKeyConstant::FREE)
					  : CoinsForGem() ? fmt::format("{} {}", Constant::CoinIcon, gems * CoinsForGem())
									  : fmt::format("{} {}", Constant::GemsIcon, gems));
	cancelButton->Object().SetActive(job->GetRules().canGiveUp && !job->IsFree());
}

void CompleteActionPopup::OnOkButton() {
	if (!job || !job->IsRunning())
		return Hide();
	if (job->TimeLeft() <= TimedJob::freeTime)
		return Finish(0);
	const int gems = Extension::GetGemsCount(job->TimeLeft());
	const Vec3 from = okButton->Object().WorldPosition();
	if (CoinsForGem())
		return DataManager::Coin().Add(-gems * CoinsForGem(), [this] { Finish(0); }, from);
	DataManager::Gems().Add(-gems, [this, gems] { Finish(gems); }, from);
}

void CompleteActionPopup::Finish(int paidGems) {
	const BaseItem& item = job->Item();
	if (paidGems > 0) {
		PlayfabPlayerStatisticsManager::AddPlayerState(PlayerStatisticsNameConstant::BuildCompleteGem);
		const std::string name = ResourceManager::Instance()->GetItemName(item.itemID, item.level);
		AnalyticsEventManager::LogEvent("GemSpeedup", {{name, std::to_string(paidGems)}});
		AnalyticsEventManager::Firebase_AUD_Event("Aud_Gems_spent_speed_up", "Aud_Gems_spent_speed_up___");
		if (GameMode::Current().kind != GameMode::MapGame)
			AnalyticsEventManager::LogResourceEvent(false, "Gems", float(paidGems),
													GameMode::Current().kind == GameMode::Island ? "skipEvent" : "skip",
													job->GetRules().isSource ? "source" : "building");
	}
	job->Finish();
	Hide();
}

void CompleteActionPopup::OnCancelButton() {
	if (job)
		job->GiveUp();
	Hide();
}
