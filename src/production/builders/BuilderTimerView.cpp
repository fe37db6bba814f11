/*
 * Shows remaining seconds in a bubble, as text and as a bar.
 */
#include "production/builders/BuilderTimerView.h"

#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/Extension.h"

void BuilderTimerView::Build() {
	Ui bubble(AddBubble({230, 110}));
	timerText = bubble.Text("", TextRole::Small).Size(200, 50).At(Anchor::Top, {0, 8});
	fillBar = bubble.Bar(BarRole::Time).Size(190, 34).At(Anchor::Bottom, {0, -14});
}

void BuilderTimerView::Show(int remain, int total) {
	// 30 of 120 fills a quarter; a total of 0 gives an empty bar instead of a division by zero.
	fillBar->SetValue(total > 0 ? float(remain) / float(total) : 0);
	timerText->SetText(fmt::format("{} {}", Constant::TimerIcon, Extension::FormateTimeSpan(TimeSpan::FromSeconds(remain))));
	Show();
}
