// Why one plays on an island, and how it ends: points and their road, quests, and the way home.
#include "IslandGame.h"

#include "board/Deeds.h"
#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/items/ParkedRewards.h"
#include "engine/core/Clock.h"
#include "events/core/PasiveEventOneTimeOffer.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/PlayerPrefbsHelper.h"
#include "island/events/ActiveEventHelper.h"
#include "island/events/ActiveEventManager.h"
#include "island/events/ActiveEventOverPopUp.h"
#include "island/events/ActiveEventRewardRoadPopUp.h"
#include "island/events/EventCompletedPopUp.h"
#include "island/events/EventOverTimerPopUp.h"
#include "island/quests/ActiveEventOfferView.h"
#include "progression/quests/QuestManager.h"
#include "services/store/StoreService.h"
#include "tutorial/TutorialManager.h"

// Starts each test on the island with the lessons behind it and no window open. The helpers close
// windows, earn points and quests without playing for them, and count what waits at home, so that
// a test can compare what was won with what arrived.
struct IslandRoadTest : IslandGame {
	std::string id;

	void SetUp() override {
		IslandGame::SetUp();
		Arrive();
		TutorialManager::Instance()->MakeTutorialPlayed();
		Reopen();
		// Kept as text, since the event that the island holds may be another one, or none, later
		// in the test.
		id = ActiveEventDataManager::Instance()->event.DataSaveKey();
		CloseAll();
	}
	// Looked up at each call, because a restart makes new events. It is null when the event is no
	// longer kept.
	ActiveEvent* Event() const { return ActiveEventManager::Instance()->GetEvent(id); }
	// The button is named after what follows the last dash: for "Island-1" it is "ActiveEvent 1".
	// Without a dash, the search's result plus one wraps to 0 and the whole id is used.
	bool HasButton() const { return Hud::Place("ActiveEvent " + id.substr(id.rfind('-') + 1)) != nullptr; }
	template <class View> static bool IsOpen() {
		// The view is null if the present scene has none of this kind.
		const View* view = GameplayUIManager::GetView<View>();
		return view && view->IsActive();
	}
	// The second that follows also lets the next window in the queue open, so calling this with
	// nothing open is of use too.
	void CloseLast() {
		if (!BaseView::openView.empty())
			BaseView::openView.back()->Hide();
		game.Run(1);
	}
	void CloseAll() {
		// A window that waits in the queue isn't open yet, so both are asked for. The bound keeps
		// windows that reopen from holding up the test.
		for (int i = 0; i < 40 && (!BaseView::openView.empty() || BaseView::IsViewInQueue()); ++i)
			CloseLast();
	}
	// Closes what comes before the wanted window and leaves that one open. If it hasn't come after
	// sixty rounds, the answer is false.
	template <class View> bool CloseUntil() {
		for (int i = 0; i < 60 && !IsOpen<View>(); ++i)
			CloseLast();
		return IsOpen<View>();
	}
	void Make(const std::string& item) {
		const auto place = ResourceManager::Instance()->FindItem(item);
		// Only the news of the deed is sent, and no item is put on the board, so Count doesn't
		// change.
		Deeds::onDeed({Deed::ItemMade, place->id, place->level, 1, AreaManager::Instance()->GetUnlockCell().front()});
		game.Run(0.1f);
	}
	static void Play(const QuestConfig& quest, int count) {
		// Quests that name a deed are moved on by that deed, the others directly by their type.
		if (const auto deed = EnumNamed<Deed::Kind>(quest.deed))
			Deeds::onDeed({*deed, quest.itemID, quest.itemLevel, count});
		else
			QuestManager::Instance()->UpdateQuest(quest.questType, count, quest.itemID, quest.itemLevel);
	}
	static void CompleteQuests() {
		QuestManager* quests = QuestManager::Instance();
		while (!quests->IsAllQuestComplete()) {
			// A copy, since completing the quest changes the list that it comes from.
			const QuestConfig quest = *quests->CurrentQuestConfig().front();
			const int before = quests->CompleteQuestCount();
			Play(quest, quest.targetCount);
			// A quest that doesn't complete would keep this loop going for good. ASSERT leaves the
			// function, which is why it has to return void.
			ASSERT_GT(quests->CompleteQuestCount(), before) << quest.questID;
		}
	}
	// A stage and the gift for all quests, before which the game is killed. Answers the coins by then.
	int EarnAndGoHome() {
		// Exactly the points of the first stage, so that just one is won.
		Event()->AddPoints(Event()->Progress().eventRewardConfigs[0].starPoint, {});
		CompleteQuests();
		Reopen({}, true);
		// Read after the restart and before the gift has been given, so its coins come on top of
		// this.
		const int coins = DataManager::Coin().Value();
		TravelTo(home);
		CloseAll();
		return coins;
	}
	// One minute past the end, so that the event is surely over and not just ending.
	TimeSpan UntilEnd() const { return Event()->dates.endDate - Clock::Now() + TimeSpan::FromMinutes(1); }
	// That wait for the player at home, or have come there.
	static size_t AtHome() {
		// Rewards move from the parked ones into bubbles when the player comes home. Counting both
		// gives the same number before and after, and a reward that is lost or doubled shows.
		size_t count = ParkedRewards::GetAllRewardBySceneName(home).size();
		if (Here() == home)
			for (const RewardBubble* bubble : RewardBubbleHelper::Instance()->Bubbles())
				count += bubble->pendingRewards.size();
		return count;
	}
	// Whatever comes is closed, until the island has.
	void GoHome() {
		// The farewell has a timer that runs for minutes, so each round closes the windows and
		// lets a minute go by.
		for (int i = 0; i < 60 && Here() != home; ++i) {
			CloseAll();
			game.Leave(TimeSpan::FromMinutes(1));
			game.RunUntil([] { return !Travel::IsUnderWay(); });
		}
		WaitForBoard(game);
	}
};

TEST_F(IslandRoadTest, WhatIsMadeAndFoundThereBringsPointsAndEachStagePaysOnce) {
	Make("Coconuts 3");
	const int first = Event()->Progress().curruntPoint;
	EXPECT_GT(first, 0);
	Clear();
	BaseCell* cell = Put("Sea Stars 0");
	game.Run(1);
	cell->Item()->OnItemClicked();
	game.Run(1);
	// A star of the lowest level is worth ten points.
	EXPECT_EQ(Event()->Progress().curruntPoint, first + 10);
	EXPECT_EQ(Count("Sea Stars 0"), 0);

	// Over two stages at once.
	const int gems = DataManager::Gems().Value(), energy = Energy().Value();
	// A copy, to compare with after the progress has moved on.
	const RewardStages stages = Event()->Progress().eventRewardConfigs;
	const int energyOfBoth = stages[0].rewardEnergyCount + stages[1].rewardEnergyCount;
	const int gemsOfBoth = stages[0].rewardGemCountCount + stages[1].rewardGemCountCount;
	// A stage's points are counted from the start of the road. Adding only the difference lands
	// exactly on the second stage and passes the first on the way.
	Event()->AddPoints(stages[1].starPoint - Event()->Progress().curruntPoint, {});
	EXPECT_EQ(Energy().Value(), energy + energyOfBoth);
	EXPECT_EQ(DataManager::Gems().Value(), gems + gemsOfBoth);
	Reopen({}, true);
	// With two stages done, the third is the current one.
	EXPECT_EQ(Event()->Progress().GetCurrentIndex(), 3);
	// Both were paid at once, and the restart after the kill doesn't pay them again.
	EXPECT_EQ(DataManager::Gems().Value(), gems + gemsOfBoth);

	// At home, the same deeds bring nothing, and the road can be seen and paid.
	TravelTo(home);
	CloseAll();
	const int points = Event()->Progress().curruntPoint;
	// Deeds on the home board don't count for the island, although its event is still running.
	Make("Coconuts 5");
	EXPECT_EQ(Event()->Progress().curruntPoint, points);
	EXPECT_TRUE(Event()->GiveRemainRewards({}));
	// The gems and the energy were paid on the island; what is left for home are the items of both
	// stages.
	EXPECT_EQ(AtHome(), size_t(stages[0].normalRewardsize + stages[1].normalRewardsize));
}

TEST_F(IslandRoadTest, AtTheEndAllIsPaidAndThePlayerComesHome) {
	// Enough to pay for the stage that is offered at the farewell.
	DataManager::Gems().SetValue(500);
	Event()->AddPoints(Event()->Progress().eventRewardConfigs[0].starPoint, {});
	CloseAll();
	// The end comes while the player stands on the island.
	game.Leave(UntilEnd());
	game.Run(3);
	ASSERT_TRUE(IsOpen<ActiveEventRewardRoadPopUp>());
	const int points = Event()->Progress().curruntPoint;
	// After the end, deeds bring no more points.
	Make("Coconuts 5");
	EXPECT_EQ(Event()->Progress().curruntPoint, points);

	// The next stage is for sale, and stays bought.
	ASSERT_TRUE(CloseUntil<PasiveEventOneTimeOffer>());
	game.Tap("PasiveEventOneTimeOffer/Buy");
	// Killed with no run after the tap, so the purchase must have been saved at once.
	Reopen({}, true);
	ASSERT_EQ(Here(), coralBay);
	// One stage was earned and one bought, which makes the third the current one.
	EXPECT_EQ(Event()->Progress().GetCurrentIndex(), 3);
	const size_t won = size_t(Event()->Progress().eventRewardConfigs[0].normalRewardsize + Event()->Progress().eventRewardConfigs[1].normalRewardsize);

	ASSERT_TRUE(CloseUntil<EventOverTimerPopUp>());
	EXPECT_TRUE(Event()->Progress().isEventOver);
	// The player is still on the island, so these are parked for home.
	EXPECT_EQ(AtHome(), won);
	// Longer than the farewell's timer runs, after which the last window comes.
	game.Leave(TimeSpan::FromMinutes(6));
	game.Run(2);
	ASSERT_TRUE(CloseUntil<EventCompletedPopUp>());
	game.Tap("Fly home");
	game.RunUntil([] { return Here() == home && !Travel::IsUnderWay(); });
	WaitForBoard(game);
	// On arrival the same number is found: the rewards have moved into bubbles and not multiplied.
	EXPECT_EQ(AtHome(), won);
	EXPECT_FALSE(HasButton());
	Reopen();
	EXPECT_EQ(Here(), home);
	EXPECT_EQ(AtHome(), won);
}

TEST_F(IslandRoadTest, AKillAnywhereInTheFarewellPaysOnceAndLeadsHome) {
	const RewardStages stages = Event()->Progress().eventRewardConfigs;
	Event()->AddPoints(stages[2].starPoint, {});
	size_t won = 0;
	// Rewards in a currency aren't kept for home as items, so they don't add to the number
	// expected there.
	for (int stage = 0; stage < 3; ++stage)
		won += stages[size_t(stage)].normalRewardData.isCurruncyReward ? 0 : size_t(stages[size_t(stage)].normalRewardsize);
	// The event ends while the game is closed.
	Reopen(UntilEnd(), true);
	ASSERT_EQ(Here(), coralBay);
	// Each round gets one window further before the kill: one is closed in the first, two in the
	// second, up to five. It stops as soon as a start leads home.
	for (int windows = 0; windows < 5 && Here() == coralBay; ++windows) {
		for (int i = 0; i <= windows; ++i)
			CloseLast();
		Reopen({}, true);
	}
	GoHome();
	// However often the farewell was broken off, the sum is that of a single payment.
	EXPECT_EQ(AtHome(), won);
	EXPECT_FALSE(ActiveEventHelper::IsActiveSceneAvailable(coralBay));
}

TEST_F(IslandRoadTest, WhoWonNothingFindsNoIslandAfterTheEnd) {
	// The last board was the island's, but with no stage won there is nothing to go back for.
	Reopen(UntilEnd());
	EXPECT_EQ(Here(), home);
	EXPECT_FALSE(HasButton());
	// From a window that was open since yesterday.
	Travel::To(coralBay);
	// The trip is refused at once and doesn't begin.
	EXPECT_FALSE(Travel::IsUnderWay());
	game.Run(3);
	EXPECT_EQ(Here(), home);
}

TEST_F(IslandRoadTest, AtHomeAFriendCallsForALastVisit) {
	Event()->AddPoints(Event()->Progress().eventRewardConfigs[0].starPoint, {});
	CloseAll();
	// Where energy has filled up meanwhile, which the window marks.
	game.Tap("travel");
	game.Run(1);
	// The button carries the name of the scene it leads to.
	game.Tap("Go GamePlay");
	game.RunUntil([] { return Here() == home && !Travel::IsUnderWay(); });
	WaitForBoard(game);
	CloseAll();
	// The end comes at home this time, so the player is asked to come over.
	game.Leave(UntilEnd());
	game.Run(3);
	ASSERT_TRUE(CloseUntil<ActiveEventOverPopUp>());
	game.Run(1);
	game.Tap("Off to the island!");
	game.RunUntil([] { return Here() == coralBay && !Travel::IsUnderWay(); });
	WaitForBoard(game);
	game.Run(2);
	// The last visit begins with the road and what was won on it.
	EXPECT_TRUE(IsOpen<ActiveEventRewardRoadPopUp>());
	GoHome();
	// The two items of the first stage.
	EXPECT_EQ(AtHome(), 2u);
}

// The end came while the game was closed at home: one farewell, and whoever doesn't go gets all there, the gift for the quests too.
TEST_F(IslandRoadTest, WhoStaysAtHomeIsPaidThereOnce) {
	const int coins = EarnAndGoHome();
	Reopen(UntilEnd() + TimeSpan::FromDays(2));
	std::vector<std::string> opened = CloseWhatOpens(game, 90);
	EXPECT_EQ(std::ranges::count(opened, "ActiveEventOverPopUp"), 1) << fmt::format("{}", fmt::join(opened, ", "));
	EXPECT_EQ(std::ranges::count(opened, "EventOverTimerPopUp"), 0);
	// The coins of the gift for the quests, which hadn't been given before the kill.
	EXPECT_EQ(DataManager::Coin().Value(), coins + 150);
	// Two items from the stage and one from the gift.
	EXPECT_EQ(AtHome(), 3u);
	EXPECT_FALSE(HasButton());
	EXPECT_FALSE(ActiveEventHelper::IsActiveSceneAvailable(coralBay));
	// A second start must neither call again nor pay again.
	Reopen();
	opened = CloseWhatOpens(game, 30);
	EXPECT_EQ(std::ranges::count(opened, "ActiveEventOverPopUp"), 0);
	EXPECT_EQ(AtHome(), 3u);
	EXPECT_FALSE(HasButton());

	const std::string road = id + "_rewardRoadData";
	// The record outlives the payment, so that a clock set back can't bring the same rewards
	// twice. It is dropped only long afterwards.
	EXPECT_TRUE(PlayerPrefbsHelper::HasKey(road));
	Reopen(TimeSpan::FromDays(400));
	EXPECT_FALSE(PlayerPrefbsHelper::HasKey(road));
}

// When the island is long forgotten, and the player taps on without a pause.
TEST_F(IslandRoadTest, WhoComesHomeMuchLaterIsPaid) {
	Event()->AddPoints(Event()->Progress().eventRewardConfigs[0].starPoint, {});
	TravelTo(home);
	CloseAll();
	// Killed on the way out, and back more than a year after the end.
	Reopen(UntilEnd() + TimeSpan::FromDays(400), true);
	// The event is still kept because it owes something.
	ASSERT_TRUE(Event());
	// Taps come every 0.3 seconds and a window is closed after each fifth, until the rewards are
	// there or 200 taps have passed.
	for (int tap = 0; tap < 200 && AtHome() == 0; ++tap) {
		game.Tap(Vec2{540, 60});
		game.Run(0.3f);
		if (tap % 5 == 4)
			CloseLast();
	}
	EXPECT_EQ(AtHome(), 2u);
	Reopen({}, true);
	CloseWhatOpens(game, 20);
	// What was paid stays, and isn't added to by the next start.
	EXPECT_EQ(AtHome(), 2u);
	EXPECT_FALSE(HasButton());
}

// All was paid at home, the gift for the quests too, however late that seemed to be.
TEST_F(IslandRoadTest, WhatAWrongClockEndedComesBackAndNothingIsPaidTwice) {
	const int coins = EarnAndGoHome();
	// The true time, to which the clock returns below.
	const DateTime now = Clock::Now();
	Reopen(UntilEnd() + TimeSpan::FromDays(40));
	CloseWhatOpens(game, 90);
	EXPECT_EQ(DataManager::Coin().Value(), coins + 150);
	EXPECT_EQ(AtHome(), 3u);

	// A negative time away, which puts the clock back to before the end.
	Reopen(now - Clock::Now());
	CloseAll();
	ASSERT_TRUE(HasButton());
	TravelTo(coralBay);
	ASSERT_EQ(Here(), coralBay);
	CloseAll();
	// The event runs again, but what was paid out under the wrong date counts as paid.
	EXPECT_TRUE(Event()->IsRunning());
	EXPECT_FALSE(Event()->HasReward());
	EXPECT_FALSE(ActiveEventOfferView::CanClaim());
	// Asked on the island, this counts parked rewards only. Those that were paid are already at
	// home, so there must be none.
	EXPECT_EQ(AtHome(), 0u);
}

TEST_F(IslandRoadTest, WhoHasJoinedMayGoUntilTheEnd) {
	TravelTo(home);
	// Just under three hours before the end, as UntilEnd adds a minute. A newcomer would no longer
	// be let in so late.
	Reopen(UntilEnd() - TimeSpan::FromHours(3));
	CloseAll();
	EXPECT_TRUE(HasButton());
	TravelTo(coralBay);
	EXPECT_EQ(Here(), coralBay);
}

TEST_F(IslandRoadTest, QuestsFollowOneAnotherAndTheLastOneBringsTheGift) {
	QuestManager* quests = QuestManager::Instance();
	const int all = quests->Book().totalQuest;
	for (int done = 0; done < all; ++done) {
		ASSERT_EQ(quests->CompleteQuestCount(), done);
		// Only one quest is open at a time, each following the one before.
		ASSERT_EQ(quests->CurrentQuestConfig().size(), 1u);
		const QuestConfig quest = *quests->CurrentQuestConfig().front();
		// One short of the target mustn't be enough. A target of 1 has no such step.
		if (quest.targetCount > 1) {
			Play(quest, quest.targetCount - 1);
			ASSERT_EQ(quests->CompleteQuestCount(), done);
		}
		EXPECT_FALSE(ActiveEventOfferView::CanClaim());
		Play(quest, 1);
	}
	const int coins = DataManager::Coin().Value();
	ASSERT_TRUE(CloseUntil<ActiveEventOfferView>());
	CloseAll();
	// Closing the gift's window is enough to receive it.
	EXPECT_EQ(DataManager::Coin().Value(), coins + 150);
	EXPECT_EQ(AtHome(), 1u);
	Reopen();
	EXPECT_TRUE(QuestManager::Instance()->CurrentQuestConfig().empty());
	// The window can be opened again, but it doesn't pay a second time.
	GameplayUIManager::ShowView<ActiveEventOfferView>();
	game.Run(1);
	CloseAll();
	EXPECT_EQ(DataManager::Coin().Value(), coins + 150);

	// With the whole road, too, there is nothing left to win: the farewell comes before the event's last day.
	Event()->AddPoints(Event()->Progress().eventRewardConfigs.back().starPoint, {});
	ASSERT_TRUE(CloseUntil<EventOverTimerPopUp>());
	GoHome();
	EXPECT_FALSE(ActiveEventHelper::IsActiveSceneAvailable(coralBay));
}

TEST_F(IslandRoadTest, TheLiveTeamMayPlanTheFirstIslandAnewUnderAnotherName) {
	const DateTime now = Clock::Now();
	// A plan that has been running for two days and has two more to go, with a key that isn't
	// built like the islands' own.
	const Json plan = {{"sceneName", coralBay}, {"dataSaveKey", "Summer27"}, {"eventAnnouncementDate", now - TimeSpan::FromDays(3)},
					   {"startDate", now - TimeSpan::FromDays(2)}, {"endDate", now + TimeSpan::FromDays(2)}, {"dataEraseDate", now + TimeSpan::FromDays(9)}};
	FirebaseRemoteConfig::Instance()->defaultRemoteData["ActiveEvent"] = JsonText(Json::array({plan}));
	const auto events = ActiveEventHelper::Events();
	// The plan takes the place of the scene's own turn and isn't listed beside it.
	EXPECT_EQ(std::ranges::count(events, coralBay, &ActiveEventRemoteAssetData::sceneName), 1);
	EXPECT_EQ(events.front().DataSaveKey(), "Summer27");
	EXPECT_TRUE(events.front().dates.IsRunning());
	// What the game saves under that name is never taken for an island's.
	Json careless = plan;
	careless["dataSaveKey"] = "CurrencyCoin";
	FirebaseRemoteConfig::Instance()->defaultRemoteData["ActiveEvent"] = JsonText(Json::array({careless}));
	// This key is already in use for the coins, and saving the island's data there would overwrite
	// them. The scene's name is put in front to keep the two apart.
	EXPECT_EQ(ActiveEventHelper::Events().front().DataSaveKey(), std::string(coralBay) + "-CurrencyCoin");
	// The good plan is set again, as the checks below start from it.
	FirebaseRemoteConfig::Instance()->defaultRemoteData["ActiveEvent"] = JsonText(Json::array({plan}));

	// What can't be read changes nothing.
	const EventDates planned = events.front().dates;
	FirebaseRemoteConfig::Instance()->defaultRemoteData["ActiveEvent"] = R"([{"sceneName": "ActiveEventScene-0", "startDate": "soon"}])";
	// A date that can't be read mustn't slip through as a very early one.
	for (const ActiveEventRemoteAssetData& event : ActiveEventHelper::Events())
		EXPECT_GT(event.dates.startDate, DateTime(2026, 1, 1));
	FirebaseRemoteConfig::Instance()->defaultRemoteData["ActiveEvent"] = JsonText(Json::array({plan}));
	EXPECT_EQ(ActiveEventHelper::Events().front().dates, planned);

	// New from the first grain of sand on, under its own keys.
	TravelTo(home);
	// The island takes up its event on arrival, so the player has to leave and come again to meet
	// the new plan.
	TravelTo(coralBay);
	// With nothing added, the key is the bare beginning that all of the island's saved values
	// share.
	EXPECT_EQ(ActiveEventDataManager::Instance()->Key(""), "Summer27");
	EXPECT_EQ(ActiveEventManager::Instance()->GetEvent("Summer27")->Progress().curruntPoint, 0);
}

// The island is still there: its energy waits for the player.
TEST_F(IslandRoadTest, ASouvenirThatIsDeliveredAtHomeKeepsItsEnergyForTheIsland) {
	// The purchase is broken off after it was paid, so it is delivered only at a later start.
	StoreService::answer = StoreService::Interrupt;
	GameplayUIManager::ShowView<ActiveEventOfferView>();
	game.Run(1);
	game.Tap("ActiveEventOfferView/Buy");
	game.Run(1);
	// The answer is static and would stay for the next start and for other tests.
	StoreService::answer = StoreService::Buy;
	const int energy = Energy().Value(), energyAtHome = DataManager::Energy().Value(), coins = DataManager::Coin().Value();
	// Makes the next start open at home, although the player was on the island.
	SceneManager::SetCurrentScene(home);
	Reopen({}, true);
	game.Run(3);
	ASSERT_EQ(Here(), home);
	EXPECT_EQ(DataManager::Coin().Value(), coins + 500);
	// One more may have grown back by itself in the meantime; the souvenir's 40 would show.
	EXPECT_LE(DataManager::Energy().Value(), energyAtHome + 1);
	CloseAll();
	TravelTo(coralBay);
	game.Run(3);
	// The energy either still waits in a bubble or has already been added, depending on how far
	// the arrival has come.
	EXPECT_TRUE(game.Find<RewardBubble>() || Energy().Value() >= energy + 40);
}

TEST_F(IslandRoadTest, WhatWasPaidWhenTheIslandClosedIsGivenAtHome) {
	const int coins = DataManager::Coin().Value(), gems = DataManager::Gems().Value();
	StoreService::answer = StoreService::Interrupt;
	GameplayUIManager::ShowView<ActiveEventOfferView>();
	game.Run(1);
	game.Tap("ActiveEventOfferView/Buy");
	game.Run(1);
	StoreService::answer = StoreService::Buy;
	// The event ends between the payment and the delivery, so the island can no longer be the
	// place to receive it.
	Reopen(UntilEnd(), true);
	game.Run(3);
	EXPECT_EQ(Here(), home);
	EXPECT_EQ(DataManager::Coin().Value(), coins + 500);
	EXPECT_EQ(DataManager::Gems().Value(), gems + 60);
	// What isn't coins or gems comes as a single reward on the home board.
	EXPECT_EQ(AtHome(), 1u);
}
