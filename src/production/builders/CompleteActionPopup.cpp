#include "production/builders/CompleteActionPopup.h"

#include "framework/Extension.h"
#include "framework/views/Localized.h"
#include "production/TimedJob.h"
#include "production/builders/SkipPrice.h"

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

void CompleteActionPopup::ShowState() {
	timerText->SetText(Extension::FormateTimeSpanForDaysInTwoDigit(job->TimeLeft()));
	okButton->SetText(SkipPrice::Text(job->TimeLeft()));
	cancelButton->Object().SetActive(job->CanGiveUp() && !job->IsFree());
}

void CompleteActionPopup::OnOkButton() {
	if (!job || !job->IsRunning())
		return Hide();
	SkipPrice::Pay(*job, okButton->Object().WorldPosition(), [this] { Hide(); });
}

void CompleteActionPopup::OnCancelButton() {
	if (job)
		job->GiveUp();
	Hide();
}
