/*
 * Plays lost and regained connections against InternetManager and watches the view that asks for a
 * retry. Two static switches make up the outside world: deviceOnline is what the device reports,
 * checkService is whether a check gets its answer. A failed check opens the view and keeps its
 * callback waiting; a retry that succeeds calls those who wait and closes the view.
 */
#include "framework/InternetManager.h"
#include "engine/app/HeadlessGame.h"
#include "engine/ui/Canvas.h"
#include "framework/GlobalUIManager.h"
#include "framework/views/NoInternetView.h"

#include <gtest/gtest.h>

struct InternetManagerTest : testing::Test {
	HeadlessGame game;
	InternetManager* internet = nullptr;
	NoInternetView* view = nullptr;

	InternetManagerTest() {
		InternetManager::checkService = {};
		InternetManager::deviceOnline = true;
		NewObject("Views", [this](SceneObject& canvas) {
			canvas.AddComponent<Canvas>();
			view = BaseView::Create<NoInternetView>(canvas);
			canvas.AddComponent<GlobalUIManager>();
		});
	}
	// Both switches are static, so they are put back for whatever test runs next.
	~InternetManagerTest() override {
		InternetManager::checkService = {};
		InternetManager::deviceOnline = true;
	}

	void StartInternetManager() {
		NewObject("Internet", [this](SceneObject& object) {
			// With Manual the manager counts as loaded only when it says so itself, which here
			// needs a check that succeeds.
			object.AddComponent<ManagerInstanceLoader>(LoadingType::Manual);
			internet = object.AddComponent<InternetManager>();
		});
	}
};

TEST_F(InternetManagerTest, StartUpWaitsBehindTheViewUntilARetrySucceeds) {
	InternetManager::checkService.offline = true;
	StartInternetManager();
	for (int retry = 0; retry < 2; ++retry) {
		game.Run(1);
		EXPECT_TRUE(view->IsActive());
		EXPECT_FALSE(internet->IsLoaded());
		game.Tap("Retry");
	}
	game.Run(1);
	EXPECT_TRUE(view->IsActive());

	InternetManager::checkService.offline = false;
	game.Tap("Retry");
	game.Run(1);
	EXPECT_FALSE(view->IsActive());
	EXPECT_TRUE(internet->IsLoaded());
}

TEST_F(InternetManagerTest, EveryoneWhoWaitsIsCalled) {
	StartInternetManager();
	game.Run(1);
	InternetManager::deviceOnline = false;
	// One failure for each of the two checks below, so both callbacks have to wait for the retry.
	InternetManager::checkService.failNext = 2;
	int calls = 0;
	// The first one fails again at once, while the view is still closing.
	internet->CheckNetConnection([&] {
		++calls;
		internet->WaitForRetry([&] { ++calls; });
	});
	internet->CheckNetConnection([&] { ++calls; });
	game.Run(1);
	EXPECT_EQ(calls, 0);
	game.Tap("Retry");
	game.Run(1);
	// The retry calls both waiters, but the first has queued another callback meanwhile. That one
	// must neither run in this round nor get lost, so the view stays until the second retry.
	EXPECT_EQ(calls, 2);
	EXPECT_TRUE(view->IsActive());
	game.Tap("Retry");
	game.Run(1);
	EXPECT_EQ(calls, 3);
	EXPECT_FALSE(view->IsActive());
}

TEST_F(InternetManagerTest, ALostConnectionIsNoticedWithinOneInterval) {
	StartInternetManager();
	game.Run(1);
	internet->StartInternetCheckingInRepeat();
	InternetManager::checkService.offline = true;
	game.Run(internet->internetCheckingInterval * 2);
	// While the device reports a connection, the repeated check doesn't open the view, even though
	// the service is out of reach.
	EXPECT_FALSE(view->IsActive());
	// The second loss shows that the checking goes on after a recovery.
	for (int loss = 0; loss < 2; ++loss) {
		InternetManager::deviceOnline = false;
		InternetManager::checkService.offline = true;
		game.Run(internet->internetCheckingInterval + 1);
		EXPECT_TRUE(view->IsActive());
		InternetManager::deviceOnline = true;
		InternetManager::checkService.offline = false;
		game.Tap("Retry");
		game.Run(1);
		EXPECT_FALSE(view->IsActive());
	}
}

TEST_F(InternetManagerTest, NoAnswerInFiveSecondsIsAFailure) {
	StartInternetManager();
	game.Run(1);
	InternetManager::checkService.delay = 8;
	std::vector<bool> answers;
	internet->CheckNetConnection([&](bool reached) { answers.push_back(reached); });
	game.Run(4.5f);
	EXPECT_TRUE(answers.empty());
	game.Run(6);
	// Exactly one answer: the reply that would come after 8 seconds must not call the callback a
	// second time.
	EXPECT_EQ(answers, std::vector{false});
}
