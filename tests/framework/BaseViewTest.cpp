/*
 * Checks how views share the screen: managed ones wait in a queue and open as others close, forced
 * ones open at once, and animated ones hold input off until they have arrived. The lists of open
 * and blocking views are static, so they are shared by all views and outlive a test. Most tests
 * call Show and Hide on three views and compare the letters of those that are active.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollList.h"
#include "engine/ui/Ui.h"
#include "framework/Hud.h"
#include "framework/views/BaseView.h"
#include "framework/views/PopUpAnimation.h"
#include "framework/views/Question.h"

#include <gtest/gtest.h>

// The number makes each instantiation a type of its own, so three views that behave alike are
// still different views to BaseView::Create.
template <int number> class TestView : public BaseView {
public:
	TestView() { manageQueue = true; }
};
using ViewA = TestView<0>;
using ViewB = TestView<1>;
using ViewC = TestView<2>;

class BaseViewTest : public testing::Test {
protected:
	HeadlessGame game;
	// Members are initialised in the order they are declared, so the canvas has to stand before
	// the three views that Add hangs on it.
	SceneObject& canvas = *NewObject("Canvas", [](SceneObject& canvas) { canvas.AddComponent<Canvas>(); });
	ViewA* a = Add<ViewA>();
	ViewB* b = Add<ViewB>();
	ViewC* c = Add<ViewC>();

	template <class View> View* Add() {
		View* view = BaseView::Create<View>(canvas);
		view->Init();
		return view;
	}
	// Runs after the views were added and before the test body, so each test begins with lists
	// that hold nothing from earlier.
	void SetUp() override { BaseView::ResetViews(); }
	// The letters of the views that are on the screen.
	std::string Open() const { return std::string(a->IsActive() ? "A" : "") + (b->IsActive() ? "B" : "") + (c->IsActive() ? "C" : ""); }
};

TEST_F(BaseViewTest, ManagedViewsOpenOneAfterAnotherWithTheirOwnContent) {
	std::string filled;
	a->Show([&] { filled += "a"; });
	b->Show([&] { filled += "b"; });
	c->Show([&] { filled += "c"; });
	EXPECT_EQ(Open(), "A");
	EXPECT_EQ(filled, "a");
	a->Hide();
	EXPECT_EQ(Open(), "B");
	b->Hide();
	EXPECT_EQ(Open(), "C");
	EXPECT_EQ(filled, "abc");
	EXPECT_TRUE(BaseView::IsViewInQueue());
	c->Hide();
	EXPECT_FALSE(BaseView::IsViewInQueue());
}

TEST_F(BaseViewTest, HigherPriorityLeavesTheQueueFirst) {
	b->queuePriority = 2;
	a->queuePriority = 1;
	// The same view as a: its second Show comes while it is open and has to queue another entry
	// instead of being dropped.
	ViewA* closing = a;
	closing->Show();
	a->Show();
	c->Show();
	b->Show();
	std::string order;
	// An open view counts as queued, so the loop makes four passes. They add B with priority 2, A
	// with 1, C with none set, and at last an empty text.
	while (BaseView::IsViewInQueue()) {
		BaseView* open = BaseView::openView.front();
		open->Hide();
		order += Open();
	}
	EXPECT_EQ(order, "BAC");
}

TEST_F(BaseViewTest, ClosingAForcedViewKeepsWhoWaits) {
	a->Show();
	b->Show();
	c->Show({}, true);
	EXPECT_EQ(Open(), "AC");
	// B may not follow A here, because the forced C is still open; it comes when C closes.
	a->Hide();
	EXPECT_EQ(Open(), "C");
	c->Hide();
	EXPECT_EQ(Open(), "B");
	b->Hide();
	EXPECT_EQ(Open(), "");
}

TEST_F(BaseViewTest, AnEntryThatCannotOpenDoesNotBlockTheQueue) {
	a->Show();
	b->Show();
	c->Show();
	// B counts as open since the scene was built.
	b->Object().SetActive(true);
	b->Init();
	// B's entry is next but can't open, as B is active already. The same Hide has to go on to C,
	// or C would wait for a closing that never comes.
	a->Hide();
	EXPECT_EQ(Open(), "BC");
}

TEST_F(BaseViewTest, TheQueueWaitsWhileItIsHeldOrAnythingIsOpen) {
	BaseView::HoldQueue(true);
	a->Show();
	EXPECT_EQ(Open(), "");
	BaseView::HoldQueue(false);
	EXPECT_EQ(Open(), "A");
	a->Hide();

	b->manageQueue = false;
	b->Show();
	a->Show();
	EXPECT_EQ(Open(), "B");
	BaseView::HoldQueue(true);
	// Closing B would normally let A in. While the queue is held A stays in it, and releasing the
	// hold opens it without another Show or Hide.
	b->Hide();
	EXPECT_EQ(Open(), "");
	BaseView::HoldQueue(false);
	EXPECT_EQ(Open(), "A");
}

TEST_F(BaseViewTest, WhatTheQueueIsHeldForDoesntKeepTheFingerWaiting) {
	BaseView::HoldQueue(true);
	// A is shown from inside a click and opens in spite of the hold, while B, shown by the test
	// itself, waits until the hold ends.
	Ui(canvas).Button("Shop").Do([this](Button& button) { button.onClick.Add(a, [this] { a->Show(); }); });
	b->Show();
	game.Run();
	game.Tap("Shop");
	EXPECT_EQ(Open(), "A");
	a->Hide();
	EXPECT_EQ(Open(), "");
	BaseView::HoldQueue(false);
	EXPECT_EQ(Open(), "B");
}

struct TestQuestion : BaseView, Question {
	TestQuestion() { manageQueue = true; }
	bool IsStillWanted() const override { return isThere; }
	bool isThere = true;
};

TEST_F(BaseViewTest, AQuestionWaitsOnceAndOnlyWhileItsReasonLasts) {
	auto* question = Add<TestQuestion>();
	// In both rounds the later Show replaces the earlier one, so just one content is filled in. In
	// the second round that content is still filled, but the question doesn't open and B takes its
	// place; hiding the closed question must then do no harm.
	for (const bool isThere : {true, false}) {
		std::string asked;
		question->isThere = isThere;
		a->Show();
		question->Show([&] { asked += "first"; });
		question->Show([&] { asked += "last"; });
		b->Show();
		a->Hide();
		EXPECT_EQ(asked, "last");
		EXPECT_EQ(question->IsActive(), isThere);
		question->Hide();
		EXPECT_EQ(Open(), "B");
		b->Hide();
	}
	EXPECT_FALSE(BaseView::IsViewInQueue());
}

TEST_F(BaseViewTest, TheBoardIsCoveredFromTheFirstToTheLastStep) {
	// B is open without blocking touches, so it stands in openView but not in blockView. Closing A
	// empties blockView, yet isViewOpen stays true for B's sake.
	b->blockRayCast = false;
	a->Show({}, true);
	b->Show({}, true);
	EXPECT_EQ(BaseView::openView, (std::vector<BaseView*>{a, b}));
	EXPECT_EQ(BaseView::blockView, std::vector<BaseView*>{a});
	EXPECT_TRUE(BaseView::isViewOpen);
	a->Hide();
	EXPECT_TRUE(BaseView::isViewOpen);
	b->Hide();
	EXPECT_FALSE(BaseView::isViewOpen);
	EXPECT_TRUE(BaseView::blockView.empty());
}

TEST_F(BaseViewTest, ADestroyedViewLeavesAllLists) {
	a->Show();
	// A is open and B waits, so both the list of open views and the queue have someone to lose.
	b->Show();
	a->Object().Destroy();
	b->Object().Destroy();
	game.Run();
	EXPECT_TRUE(BaseView::openView.empty());
	EXPECT_FALSE(BaseView::IsViewInQueue());
}

TEST_F(BaseViewTest, AnAnimatedViewTakesNoCallsAndNoTouchesUntilItHasArrived) {
	a->viewAnimation = a->Object().AddComponent<PopUpAnimation>("Popup");
	int shown = 0, hidden = 0;
	const auto isHeld = [] { return InputHold::IsHeld(InputHold::Everything); };
	BaseView::onViewShow.Add(&canvas, [&](BaseView*) { ++shown; });
	BaseView::onViewHide.Add(&canvas, [&](BaseView*) { ++hidden; });

	a->Show({}, true);
	// Comes while the view is still arriving and is ignored: it still arrives, and shown becomes
	// 1.
	a->Hide();
	EXPECT_TRUE(isHeld());
	EXPECT_EQ(shown, 0);
	game.RunUntil([&] { return shown == 1; });
	EXPECT_FALSE(isHeld());

	a->Hide();
	// The same on the way out: this Show is dropped, so the view stays closed and shown remains 1.
	a->Show({}, true);
	game.RunUntil([&] { return hidden == 1; });
	game.Run(1);
	EXPECT_EQ(Open(), "");
	EXPECT_EQ(shown, 1);
	EXPECT_FALSE(isHeld());

	// What else holds input off isn't given back by a view, nor kept by one that goes.
	InputHold flight(InputHold::Board);
	b->Show({}, true);
	EXPECT_TRUE(isHeld());
	// B has no animation, so it holds nothing itself; what IsHeld finds is the flight's hold on
	// the board.
	EXPECT_FALSE(InputHold::IsHeld(InputHold::Views));
	flight.Release();
	a->Show({}, true);
	// Destroyed halfway through its arrival, the view has to give its hold back. The flight's was
	// released before, so a hold left over could only be the view's.
	a->Object().Destroy();
	game.Run();
	EXPECT_FALSE(isHeld());
}

TEST_F(BaseViewTest, TheMainScreenMakesRoomForBigViews) {
	SceneObject* screen = canvas.AddChild("MainScreen", [](SceneObject& object) {
		object.frame = std::make_unique<Frame>();
		object.AddComponent<Hud>();
	});
	a->fadesHud = c->fadesHud = true;
	b->Show({}, true);
	game.Run(0.5f);
	EXPECT_EQ(screen->frame->alpha, 1);
	a->Show({}, true);
	// Touches pass at once, while the fade to 0 still takes its time. Closing the last big view
	// likewise restores blocksTouch before alpha is back at 1.
	EXPECT_FALSE(screen->frame->blocksTouch);
	game.Run(0.5f);
	EXPECT_EQ(screen->frame->alpha, 0);
	// The next one needs the room as well.
	b->Hide();
	c->Show();
	a->Hide();
	EXPECT_EQ(Open(), "C");
	EXPECT_FALSE(screen->frame->blocksTouch);
	c->Hide();
	EXPECT_TRUE(screen->frame->blocksTouch);
	game.Run(0.5f);
	EXPECT_EQ(screen->frame->alpha, 1);
}

class ViewWithLists : public BaseView {
public:
	// The lists have no content, so their edges are unclamped to let them keep an offset such as
	// 300.
	void OnCreate() override {
		for (ScrollList** list : {&atStart, &atPlace}) {
			*list = Ui(*this).List(Axis::Horizontal, 0).Size(100, 100);
			(*list)->edge = ScrollList::Unclamped;
		}
	}
	void OnShowStart() override {
		BaseView::OnShowStart();
		atPlace->SetOffset(300);
	}
	ScrollList *atStart = nullptr, *atPlace = nullptr;
};

TEST_F(BaseViewTest, ListsBeginAtTheirStartOrWhereTheViewPutsThem) {
	auto* view = Add<ViewWithLists>();
	view->viewAnimation = view->Object().AddComponent<PopUpAnimation>("Popup");
	// The second round is the real test: both lists were left at 50, and have to be back at 0 and
	// 300 after the next opening.
	for (int i = 0; i < 2; ++i) {
		view->Show({}, true);
		game.Run(1);
		EXPECT_EQ(view->atStart->Offset(), 0);
		EXPECT_EQ(view->atPlace->Offset(), 300);
		view->atStart->SetOffset(50);
		view->atPlace->SetOffset(50);
		view->Hide();
		game.Run(1);
	}
}

class PanelOne : public SubView {};
class PanelTwo : public PanelOne {};

TEST_F(BaseViewTest, PanelsAreFoundByTheirExactType) {
	PanelTwo* two = a->AddSubView<PanelTwo>(a->Object());
	// A PanelTwo is also a PanelOne by inheritance, but the lookup doesn't count that: it finds
	// nothing, and ShowView for PanelOne leaves the panel closed.
	EXPECT_EQ(a->GetView<PanelOne>(), nullptr);
	a->ShowView<PanelOne>();
	EXPECT_FALSE(two->IsActive());
	a->ShowView<PanelTwo>();
	EXPECT_TRUE(two->IsActive());
	a->HideAllSubView();
	EXPECT_FALSE(two->IsActive());
}
