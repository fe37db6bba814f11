/*
 * Offers ways to end a running TimedJob early: pay, watch an ad, or give it up. Show takes the job
 * and starts Count, which refreshes the panel about once a second and closes it when the job ends
 * by whatever means. The buttons act on the job itself, and each checks first that it is still
 * there.
 */
#include "production/builders/CompleteActionPopup.h"

#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/views/Localized.h"
#include "framework/widgets/PriceButton.h"
#include "production/TimedJob.h"
#include "production/builders/SkipPrice.h"
#include "services/ads/AdConfigManager.h"

static constexpr float height = 660, adRow = 160;

void CompleteActionPopup::Build() {
	BuildPopup(820, height, "Finish now?").With([this](Ui panel) {
		panelObject = &panel.Object();
		panel.Icon("⏳").Size(190, 190).At(Anchor::Top, {0, 130});
		timerText = panel.Text("", TextRole::Heading).Size(600, 80).At(Anchor::Top, {0, 335});
		adButton = panel.Button("", ButtonRole::Ad).Named("Ad").At(Anchor::Bottom, {0, -Theme::margin - adRow})
						   .OnClick(this, &CompleteActionPopup::OnAdButtonClick);
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) {
			cancelButton = row.Button("Stop", ButtonRole::Danger).Do(Localized::Add).Size(300, 136)
								   .OnClick(this, &CompleteActionPopup::OnCancelButton);
			okButton = row.Add<PriceButton>("Finish", ButtonRole::Primary).Size(300, 136).OnClick(this, &CompleteActionPopup::OnOkButton);
		});
	});
}

void CompleteActionPopup::Show(TimedJob& newJob) {
	// Held as a Ref and tested before use, since the item can vanish while the popup is open.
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
		// Waits a little past the end, 0.52 seconds with 0.5 left, and longer than the 0.01
		// TimedJob adds, so that the job's own countdown can finish first.
		co_await Seconds(std::min(1.f, float(job->TimeLeft().TotalSeconds()) + 0.02f));
	}
	// Never before it is open: it couldn't be closed then.
	while (HideCalled())
		co_await NextFrame();
	// The base version on purpose: the own Hide would stop counting, the very routine that runs
	// here.
	PopupView::Hide();
}

void CompleteActionPopup::ShowState() {
	timerText->SetText(Extension::FormateTimeSpanForDaysInTwoDigit(job->TimeLeft()));
	SkipPrice(job->TimeLeft()).ShowOn(*okButton);
	cancelButton->Object().SetActive(job->CanGiveUp() && !job->IsFree());
	adButton->Object().SetActive(HasAd());
	// Makes room for the ad button: 660 high without it, 820 with it.
	panelObject->frame->size.y = height + (HasAd() ? adRow : 0);
	if (!HasAd())
		return;
	// 600 seconds reads as -10m; zero means that the ad ends the job, so the button says that
	// instead.
	const int seconds = AdConfigManager::Instance()->GetBuildingSubtractTime(job->TimeLeft());
	adButton->SetText(seconds ? fmt::format("{} -{}m", Constant::VideoIcon, seconds / 60)
							  : Localized::Translate(LocalizationKeyConstant::FINISH_NOW));
}

// Uses job unchecked, so callers must know that it is there.
bool CompleteActionPopup::HasAd() const {
	const AdConfigManager* ads = AdConfigManager::Instance();
	return ads && job->GetRules().hasAd && !job->IsFree() && ads->IsAdAvailableOnBuilding(job->TimeLeft());
}

void CompleteActionPopup::OnAdButtonClick() {
	if (!job || !job->IsRunning() || !HasAd())
		return;
	const std::string name = ResourceManager::Instance()->GetReportName(job->Item().itemID, job->Item().level);
	// The job and the popup are held separately: either may be gone when the ad ends, and the
	// other is still served. No seconds means that the job finishes.
	AdConfigManager::Instance()->ShowBuildingAd(job->TimeLeft(), name, [helped = job, popup = Ref(this)](int seconds) {
		if (helped)
			seconds > 0 ? helped->Shorten(TimeSpan::FromSeconds(seconds)) : helped->Finish();
		if (popup)
			popup->Hide();
	});
}

void CompleteActionPopup::OnOkButton() {
	if (!job || !job->IsRunning())
		return Hide();
	SkipPrice::Finish(*job, okButton->Object().WorldPosition(), [this] { Hide(); });
}

void CompleteActionPopup::OnCancelButton() {
	// GiveUp does nothing if the job has ended meanwhile; the popup closes either way.
	if (job)
		job->GiveUp();
	Hide();
}
