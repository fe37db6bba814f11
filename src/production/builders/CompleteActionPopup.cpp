#include "production/builders/CompleteActionPopup.h"

#include "framework/Boosts.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/GameMode.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "services/analytics/AnalyticsEventManager.h"

static constexpr TimeSpan freeTime = TimeSpan::FromSeconds(30);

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

void CompleteActionPopup::Show(const Job& newJob) {
	Show([this, newJob] {
		job = newJob;
		counting.Stop();
		counting = Count();
	});
}

void CompleteActionPopup::Hide() {
	counting.Stop();
	PopupView::Hide();
}

TimeSpan CompleteActionPopup::TimeLeft() const {
	return job.endTime - TimeManager::Now();
}

bool CompleteActionPopup::IsFree() const {
	return job.showFree && TimeLeft() <= freeTime;
}

Routine CompleteActionPopup::Count() {
	while (TimeLeft() > TimeSpan{}) {
		ShowState();
		co_await Seconds(1);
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
	timerText->SetText(Extension::FormateTimeSpanForDaysInTwoDigit(TimeLeft()));
	const int gems = Extension::GetGemsCount(TimeLeft());
	okButton->SetText(IsFree()		  ? Localized::Translate(LocalizationKeyConstant::FREE)
					  : CoinsForGem() ? fmt::format("{} {}", Constant::CoinIcon, gems * CoinsForGem())
									  : fmt::format("{} {}", Constant::GemsIcon, gems));
	cancelButton->Object().SetActive(job.cancelAction && !IsFree());
}

void CompleteActionPopup::OnOkButton() {
	const auto finish = [this](const Action& action) {
		if (action)
			action();
		Hide();
	};
	if (TimeLeft() <= freeTime)
		return finish(job.showFree ? job.skipAction : job.okAction);

	const int gems = Extension::GetGemsCount(TimeLeft());
	const Vec3 from = okButton->Object().WorldPosition();
	if (CoinsForGem())
		return DataManager::Coin().Add(-gems * CoinsForGem(), [&] { finish(job.okAction); }, from);
	DataManager::Gems().Add(-gems, [&] {
		finish(job.okAction);
		if (GameMode::Current().kind != GameMode::MapGame)
			AnalyticsEventManager::LogResourceEvent(false, "Gems", float(gems),
													GameMode::Current().kind == GameMode::Island ? "skipEvent" : "skip",
													job.isSourceItem ? "source" : "building");
	}, from);
}

void CompleteActionPopup::OnCancelButton() {
	if (job.cancelAction)
		job.cancelAction();
	Hide();
}
