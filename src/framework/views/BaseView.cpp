/*
 * Opens and closes views one after another and keeps the shared lists of open, blocking and
 * waiting ones. Show either opens a view at once or puts it in the queue. Open and Hide hold all
 * input, run the view's animation if it has one, and finish in ShowDone or HideDone, which release
 * the input. HideDone then brings the next from the queue, so an animation that never calls back
 * would leave input held and the queue standing.
 */
#include "framework/views/BaseView.h"

#include "engine/ui/ScrollList.h"
#include "engine/ui/TapAnswer.h"
#include "framework/GameMode.h"
#include "framework/Hud.h"
#include "framework/views/PopUpAnimation.h"
#include "framework/views/Question.h"

BaseView::~BaseView() {
	// The lists hold plain pointers, which must not outlive the view.
	RemoveFromBlockView();
}

void BaseView::Init() {
	// A view that is active from the start counts as shown, so it can be hidden without a Show
	// before.
	canHide = IsActive();
	canShow = !canHide;
}

std::string BaseView::TypeName() const {
	return ClassName(typeid(*this));
}

void BaseView::Show(std::function<void()> action, bool isForceShow) {
	// The answer to a tap skips the queue, unless a blocking view is open.
	const bool isAsked = isForceShow || (TapAnswer::IsRunning() && blockView.empty());
	if (manageQueue && !isAsked) {
		// A view without an action, or a question, waits only once: the new request replaces the
		// old. Requests with actions stay side by side, as each has its own work to do. The entry
		// being shown is left alone.
		if (!action || dynamic_cast<const Question*>(this))
			std::erase_if(queueView, [this](const QueueViewConfig& entry) { return entry.view == this && !entry.open; });
		queueView.push_back({this, std::move(action)});
		if (!queueHeld && queueView.size() == 1 && openView.empty())
			ShowPendingViewOnInterActionStart();
		return;
	}
	if (!HideCalled())
		return ComeToFront();
	if (ShowCalled())
		return;
	if (action)
		action();
	Open();
}

// What lies over all views, such as flying coins, stays there.
void BaseView::ComeToFront() {
	// Taken out first, so that it stands in the list once, at the end.
	std::erase(openView, this);
	int front = Object().SiblingIndex();
	for (const BaseView* view : openView)
		if (view->Object().Parent() == Object().Parent())
			front = std::max(front, view->Object().SiblingIndex());
	Object().SetSiblingIndex(front);
	openView.push_back(this);
}

void BaseView::Open() {
	// Held until ShowDone, so that no tap reaches a view that is still moving.
	inputHold = InputHold(InputHold::Everything);
	ComeToFront();
	if (blockRayCast)
		blockView.push_back(this);
	Object().SetActive(true);
	if (fadesHud && Hud::Instance())
		Hud::Instance()->SetFaddIn(false);
	// Lists begin at their start, unless the view wants something else.
	Object().ForEachComponent<ScrollList>([](ScrollList& list) { list.SetOffset(0); });
	OnShowStart();
	if (!viewAnimation)
		return ShowDone();
	isAnimationInProgress = true;
	viewAnimation->ShowAnimation([this] { ShowDone(); });
}

void BaseView::ShowDone() {
	isAnimationInProgress = false;
	canShow = false;
	canHide = true;
	OnViewShowDone();
	inputHold.Release();
	onViewShow(this);
}

void BaseView::Hide() {
	if (HideCalled())
		return;
	// Before OnHideStart, which clears isViewOpen only when no view is left in the list.
	std::erase(openView, this);
	std::erase(blockView, this);
	inputHold = InputHold(InputHold::Everything);
	OnHideStart();
	if (!viewAnimation)
		return HideDone();
	isAnimationInProgress = true;
	viewAnimation->HideAnimation([this] { HideDone(); });
}

void BaseView::HideDone() {
	canShow = true;
	canHide = false;
	isAnimationInProgress = false;
	Object().SetActive(false);
	inputHold.Release();
	OnViewHideDone();
	// The entry goes before the queue moves on, or the same request would be shown again. Another
	// request for this view that still waits is kept.
	std::erase_if(queueView, [this](const QueueViewConfig& entry) { return entry.view == this && entry.open; });
	// The main screen comes back only when none of the views still open wants it faded.
	if (fadesHud && Hud::Instance() && std::ranges::none_of(openView, &BaseView::fadesHud))
		Hud::Instance()->SetFaddIn(true);
	ShowNextInQueue();
	// By now the next view may already be open; listeners can't take this call to mean that the
	// screen is free.
	onViewHide(this);
}

void BaseView::OnBackgroundClick() {
	if (!GameMode::Current().InMainTutorial())
		Hide();
}

void BaseView::OnShowStart() {
	isViewOpen = true;
}

void BaseView::OnHideStart() {
	if (openView.empty())
		isViewOpen = false;
}

void BaseView::HideAllSubView() {
	for (SubView* view : subViews)
		view->Hide();
}

void BaseView::RemoveFromBlockView() {
	std::erase(openView, this);
	std::erase(blockView, this);
	std::erase_if(queueView, [this](const QueueViewConfig& entry) { return entry.view == this; });
}

void BaseView::ResetViews() {
	// Forgets the views without hiding them: no animation runs and nobody is told.
	openView.clear();
	blockView.clear();
	queueView.clear();
	queueHeld = false;
	isViewOpen = false;
}

void BaseView::HoldQueue(bool hold) {
	// The tap that led to it has its answer.
	TapAnswer::End();
	queueHeld = hold;
	if (!hold)
		ShowNextInQueue();
}

void BaseView::ShowNextInQueue() {
	// Higher priority first. The sort is stable, so equal ones keep the order in which they were
	// asked for.
	std::stable_sort(queueView.begin(), queueView.end(), [](const QueueViewConfig& a, const QueueViewConfig& b) {
		return a.view->queuePriority > b.view->queuePriority;
	});
	ShowPendingViewOnInterActionStart();
}

void BaseView::ShowPendingViewOnInterActionStart() {
	// Opening a view fills openView and so ends the loop. It goes round again only after a request
	// that was dropped.
	while (!queueHeld && openView.empty() && !queueView.empty()) {
		BaseView* view = queueView.front().view;
		// A view that is on its way out comes back when it has gone.
		if (view->isAnimationInProgress)
			return;
		if (!view->canShow) {
			queueView.erase(queueView.begin());
			continue;
		}
		// Marked before the action runs, so that a request the action adds for the same view can't
		// remove this one.
		queueView.front().open = true;
		// The action may add to the queue.
		if (const std::function<void()> action = queueView.front().action)
			action();
		const auto* question = dynamic_cast<const Question*>(view);
		// Asked after the action, which may have changed the answer. A question no longer wanted
		// is dropped and the next gets its turn.
		if (!question || question->IsStillWanted())
			view->Open();
		else
			std::erase_if(queueView, [view](const QueueViewConfig& entry) { return entry.view == view && entry.open; });
	}
}
