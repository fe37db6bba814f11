#include "production/builders/BuilderCounter.h"

#include "engine/ui/Ui.h"
#include "framework/Hud.h"
#include "production/builders/WorkerHelper.h"

void BuilderCounter::OnCreate() {
	Panel::OnCreate();
	SetSize({190, 76});
	Ui ui(*this);
	text = ui.Text("", TextRole::Counter).Size(90, 60).At(Anchor::Center, {20, 0});
	Icon* icon = ui.Icon("builder body").Size(92, 92).At(Anchor::Left, {-12, -4});
	Hud::SetPlace("builder", icon->Object());
	WorkerHelper::Instance()->onValueChange.Add(this, &BuilderCounter::Write);
	Write(WorkerHelper::Instance()->AvailableWorker());
}

void BuilderCounter::Write(int available) {
	text->SetText(fmt::format("{}/{}", available, WorkerHelper::Instance()->GetWorkerCount()));
}
