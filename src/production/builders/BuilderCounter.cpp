/*
 * Shows free and total builders on a button and leads to the offer for more. It keeps no numbers
 * of its own: signals from WorkerHelper and the currency call Write, which reads everything anew.
 * The time label and the badge have signals of their own.
 */
#include "production/builders/BuilderCounter.h"

#include "engine/ui/Ui.h"
#include "framework/Extension.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/data/DataManager.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "production/builders/ExtraBuilderView.h"
#include "production/builders/WorkerHelper.h"

static constexpr float badgeSeconds = 40;

void BuilderCounter::OnCreate() {
	Button::OnCreate();
	SetSize({216, 76});
	Ui ui(*this);
	text = ui.Text("", TextRole::Counter).Size(90, 60).At(Anchor::Center, {8, 0});
	Icon* icon = ui.Icon("builder body").Size(92, 92).At(Anchor::Left, {-12, -4});
	timeText = ui.Text("", TextRole::Light).Size(150, 40).At(Anchor::Bottom, {10, 38}).Hidden();
	// Kept as the object of the disc, so that switching it off in Write hides the plus on it as
	// well.
	plus = &ui.Icon("circle").Size(48, 48).At(Anchor::Right, {6, 0}).Do([](Icon& disc) { disc.tint = Theme::good; })->Object();
	Ui(*plus).Icon("plus").Size(34, 34);
	badge = ui.Add<ExclamationMarkAnimationView>("Badge").At(Anchor::TopRight, {30, -44}).LetsTouchThrough();
	badge->GoOutWith(*this);
	Hud::SetPlace("builder", icon->Object());

	// Used without a check here and in Write and Press, so the scene must have its WorkerHelper
	// before this button is created.
	WorkerHelper* builders = WorkerHelper::Instance();
	builders->onValueChange.Add(this, [this](int) { Write(); });
	builders->onExtraWorkerTimerChange.Add(this, &BuilderCounter::ShowTime);
	builders->onShowRedIcon.Add(this, &BuilderCounter::ShowRedIcon);
	DataManager::Level().onCurrencyChange.Add(this, [this](int) { Write(); });
	onClick.Add(this, &BuilderCounter::Press);
	// Fills in the text at once; otherwise it would stay empty until the first signal.
	Write();
}

void BuilderCounter::Draw(DrawList& list) {
	DrawSurface(list, Theme::Surface(Look::Counter));
}

void BuilderCounter::Write() {
	const WorkerHelper& builders = *WorkerHelper::Instance();
	text->SetText(fmt::format("{}/{}", builders.AvailableWorker(), builders.GetWorkerCount()));
	plus->SetActive(builders.CanBuyExtraWorker());
}

// The label starts hidden and shows only while time is left; zero hides it again.
void BuilderCounter::ShowTime(TimeSpan left) {
	timeText->Object().SetActive(left > TimeSpan{});
	timeText->SetText(Extension::FormateTimeSpanForDaysInTwoDigit(left));
}

void BuilderCounter::ShowRedIcon() {
	badge->ShowRedNotificationIcon(1);
	After(Object(), badgeSeconds, [this] { badge->ShowRedNotificationIcon(0); });
}

// The order decides the answer: who has bought already is told so first, then who can't buy gets
// the hint, and only the rest see the offer.
void BuilderCounter::Press() {
	if (WorkerHelper::Instance()->IsExtraWorkerBuy())
		return ToastMessageView::Tell("Already Purchased!");
	if (!WorkerHelper::Instance()->CanBuyExtraWorker())
		return ToastMessageView::Tell("Each gnome works on one thing at a time.");
	if (auto* offer = GameplayUIManager::Instance()->GetView<ExtraBuilderView>())
		offer->ShowView();
}
