/*
 * Shows the time and price of a job in a bubble and passes on the choice between two ways to get
 * it done. Offer has to come before Show, since ShowTime uses the job without a check. While the
 * popup is open, the text is put together anew on each frame.
 */
#include "production/timers/ItemTimeDetailView.h"

#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/views/Localized.h"
#include "production/TimedJob.h"
#include "production/builders/WorkerHelper.h"

void ItemTimeDetailView::Build() {
	Ui bubble(AddBubble({280, 190}));
	bubble.Object().frame->blocksTouch = true;
	timerText = bubble.Text("", TextRole::Small).Size(250, 50).At(Anchor::Top, {0, 12});
	bubble.Row(12).At(Anchor::Bottom, {0, -14}).With([this](Ui row) {
		timerButton = row.Button("Build").Do(Localized::Add).Size(200, 96).OnClick(this, [this] {
			Hide();
			onTimerButton();
		});
		// This one goes straight to the job, while the other button only raises onTimerButton and
		// leaves the start to the listener.
		instantBuilderButton = row.Button("", ButtonRole::Premium).Named("Instant Builder").Size(100, 96).OnClick(this, [this] {
			Hide();
			job->UseInstantWorker();
		});
		Ui(*instantBuilderButton).Icon("golden hammer").Size(76, 76).At(Anchor::Center, {0, -4});
	});
}

void ItemTimeDetailView::Offer(TimedJob& newJob, int newEnergy) {
	job = &newJob;
	energy = newEnergy;
	const auto close = [this] {
		// The job goes on ticking long after the popup is gone, so a closed one must not be hidden
		// again.
		if (IsActive())
			Hide();
	};
	job->onTick.Add(this, [close](TimeSpan) { close(); });
	job->onDone.Add(this, close);
}

void ItemTimeDetailView::Show() {
	BaseItemPopup::Show();
	const WorkerHelper* builders = WorkerHelper::Instance();
	const bool needsInstantBuilder = builders && builders->AvailableWorker() == 0 && builders->InstantWorkerCount() > 0;
	instantBuilderButton->Object().SetActive(needsInstantBuilder);
	timerButton->SetSize({needsInstantBuilder ? 150.f : 220.f, 96});
	ShowTime();
}

// A boost may begin or end while it is open.
void ItemTimeDetailView::OnFrame() {
	BaseItemPopup::OnFrame();
	ShowTime();
}

void ItemTimeDetailView::ShowTime() {
	const std::string full = Extension::FormateTimeSpanForDaysInTwoDigit(job->time),
					  now = Extension::FormateTimeSpanForDaysInTwoDigit(job->FullTime());
	// The texts are compared, not the times: 600 seconds cut to 300 show the old time struck
	// through before the new one, but a difference that the format doesn't show leaves a single
	// time.
	const std::string price = energy > 0 ? fmt::format("  {}{}", Constant::EnergyIcon, energy) : "";
	timerText->SetText(Constant::TimerIcon + (now == full ? full : fmt::format("<s>{}</s> {}", full, now)) + price);
}
