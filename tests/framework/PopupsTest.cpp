// The popups that every feature uses to ask, tell and notify.
#include "engine/app/HeadlessGame.h"
#include "engine/ui/Ui.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/InfoView.h"
#include "framework/views/MessageView.h"
#include "framework/views/QuitView.h"
#include "framework/views/ToastMessageView.h"

#include <gtest/gtest.h>

class PopupsTest : public testing::Test {
protected:
	HeadlessGame game;
	SceneObject& canvas = *NewObject("Canvas", [](SceneObject& canvas) { canvas.AddComponent<Canvas>(); });

	// Creates a view on the canvas and initialises it, which has to happen before Show. The toast
	// test creates its view directly, without this step.
	template <class View> View* Add() {
		View* view = BaseView::Create<View>(canvas);
		view->Init();
		return view;
	}
	// Joins the label texts with a bar after each, so one comparison covers the wording, the order
	// and the absence of further labels.
	template <class View> std::string Texts(View* view) const {
		std::string texts;
		view->Object().template ForEachComponent<Label>([&](Label& label) { texts += label.Text() + "|"; });
		return texts;
	}
	// The queue and the list of open views are static and would otherwise carry over from one test
	// to the next.
	void SetUp() override { BaseView::ResetViews(); }
};

TEST_F(PopupsTest, AMessageShowsJustTheButtonsOfTheCallInTheirOrder) {
	MessageView* view = Add<MessageView>();
	view->Show("One", "first", false, {{MessageView::GreenButton, "Yes"}});
	// The first message is still open, so this one waits, with its own buttons, until the first is
	// answered.
	view->Show("Two", "second", false, {{MessageView::BlueButton, "Later"}, {MessageView::RedButton, "Never"}});
	game.Run(1);
	EXPECT_EQ(Texts(view), "One|first|Yes|");
	game.Tap("GreenButton");
	game.Run(2);
	EXPECT_EQ(Texts(view), "Two|second|Later|Never|");
}

TEST_F(PopupsTest, APricedButtonActsOnlyWhenItIsPaid) {
	MessageView* view = Add<MessageView>();
	int done = 0;
	const MessageView::Choice choice{.buttonType = MessageView::GreenButton, .label = "Go", .action = [&] { ++done; }, .gemsCount = 10};
	DataManager::Gems().SetValue(5);
	view->Show("Price", "", false, {choice});
	// Five gems do not pay for ten: the tap must neither take gems nor run the action nor close
	// the message.
	game.Run(1);
	game.Tap("GreenButton");
	EXPECT_EQ(done, 0);
	EXPECT_EQ(DataManager::Gems().Value(), 5);
	EXPECT_FALSE(view->HideCalled()) << "it must stay open";

	DataManager::Gems().SetValue(10);
	// The same open message is tapped again, now with just enough gems, so the price is taken once
	// and nothing is left.
	game.Tap("GreenButton");
	game.Run(1);
	EXPECT_EQ(done, 1);
	EXPECT_EQ(DataManager::Gems().Value(), 0);
	EXPECT_FALSE(view->IsActive());
}

TEST_F(PopupsTest, AMessageThatClosesWithoutAnAnswerRunsItsOwnActionOnce) {
	MessageView* view = Add<MessageView>();
	int closed = 0;
	// Each way to close is paired with how often the closing action must run: once for the close
	// button, a tap outside and a call of Hide, but not at all for a real answer.
	const std::vector<std::pair<int, std::function<void()>>> ways{{1, [&] { game.Tap("Close"); }},
																  {1, [&] { game.Tap(Vec2{540, 1800}); }},
																  {1, [&] { view->Hide(); }},
																  {0, [&] { game.Tap("RedButton"); }}};
	for (const auto& [expected, close] : ways) {
		closed = 0;
		view->Show("", "", false, {{MessageView::RedButton, "No"}}, [&] { ++closed; });
		game.Run(1);
		close();
		game.Run(1);
		EXPECT_FALSE(view->IsActive());
		EXPECT_EQ(closed, expected);
	}
	// Shown without a closing action. The counter stands at 0 after the last way above, so an
	// action left over from an earlier message would show up here.
	view->Show("", "", false, {{MessageView::RedButton, "No"}});
	game.Run(1);
	game.Tap("Close");
	game.Run(1);
	EXPECT_EQ(closed, 0);
}

TEST_F(PopupsTest, InformationThatWaitsKeepsItsOwnText) {
	InfoView* view = Add<InfoView>();
	std::string done;
	view->Show("A", "first", false, [&] { done += "a"; });
	view->Show("B", "second", false, [&] { done += "b"; });
	game.Run(1);
	EXPECT_EQ(Texts(view), "A|first|OK|");
	game.Tap("OK");
	// The action runs within the tap itself, before another frame passes and before the second
	// text takes the place of the first.
	EXPECT_EQ(done, "a");
	game.Run(2);
	EXPECT_EQ(Texts(view), "B|second|OK|");
	game.Tap("OK");
	EXPECT_EQ(done, "ab");
}

TEST_F(PopupsTest, ATapBesideAPopupClosesItUnlessTheTutorialRuns) {
	NewObject("Data", [](SceneObject& object) { object.AddComponent<DataManager>(); });
	// Both flags are set, so the tap outside is ignored until the tutorial is recorded as played.
	GameMode::Current().hasTutorial = TutorialProgress::isRunning = true;
	QuitView* view = Add<QuitView>();
	view->Show("Quit", "", [] {});
	game.Run(1);
	game.Tap(Vec2{540, 1800});
	game.Run(1);
	EXPECT_TRUE(view->IsActive());

	// The running flag stays as it is. The saved record alone is enough to let the next tap close
	// the popup.
	GameMode::Current().record->SaveTutorialDataToLocalData({.isTutorialPlayed = true});
	game.Tap(Vec2{540, 1800});
	game.Run(1);
	EXPECT_FALSE(view->IsActive());
}

TEST_F(PopupsTest, ToastsGlideFadeAndMakeRoomForNewOnes) {
	ToastMessageView* view = BaseView::Create<ToastMessageView>(canvas);
	// The loop includes its upper bound, so it shows one toast more than initObjects: five, as the
	// texts below tell.
	for (int i = 0; i <= view->initObjects; ++i)
		view->Show("Toast " + std::to_string(i), 1, false);
	EXPECT_EQ(Texts(view), "Toast 0|Toast 1|Toast 2|Toast 3|Toast 4|");
	// Toasts stay out of the queue and the list of open views, so they never hold up a popup.
	EXPECT_FALSE(BaseView::IsViewInQueue());
	EXPECT_TRUE(BaseView::openView.empty());

	const SceneObject& toast = *view->Object().Children().back();
	game.engine->Draw();
	// The toast lives for one second: at 0.78 it is still opaque, at 0.90 about half faded, and by
	// 1.1 it is gone.
	game.Run(0.78f);
	EXPECT_EQ(toast.frame->alpha, 1);
	game.Run(0.12f);
	EXPECT_NEAR(toast.frame->alpha, 0.5f, 0.2f);
	EXPECT_EQ(toast.position.Flat(), view->endPos);
	for (size_t i = 1; i < view->Object().Children().size(); ++i) {
		const SceneObject &older = *view->Object().Children()[i - 1], &newer = *view->Object().Children()[i];
		EXPECT_GT(older.frame->realSize.y, 50);
		// The newest toast stands at the end position, and each older one must end before the next
		// begins, so that none overlap.
		EXPECT_LT(older.position.y + older.frame->realSize.y, newer.position.y) << i;
	}
	game.Run(0.2f);
	EXPECT_EQ(Texts(view), "");
	view->Show("Again", 1, false);
	view->Show("Again", 1, false);
	// A text that is already on the screen is not shown a second time.
	EXPECT_EQ(Texts(view), "Again|");
}
