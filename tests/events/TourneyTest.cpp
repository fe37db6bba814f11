/*
 * Plays weekend contests in a test game and follows them from the first points through the end to
 * the payment of places and the change of league. The fixture opens on the Friday, Earn adds
 * points, and restarts or clock changes carry the game past the end, where closing one result
 * window brings up the next. Purse and Given are read before and after a step, so that the checks
 * show what was paid and that it is not paid twice. Some tests do without this fixture and look at
 * the rivals, the content or another board.
 */
#include "EventBoard.h"

#include "board/Deeds.h"
#include "board/hud/PlayerProfileManager.h"
#include "engine/core/Clock.h"
#include "events/tourney/LeaderBoardLeaugeChangeView.h"
#include "events/tourney/LeaderBoardLeaugeInfoView.h"
#include "events/tourney/LeaderBoardManager.h"
#include "events/tourney/LeaderBoardOverPopUp.h"
#include "events/tourney/LeaderBoardRewardPopup.h"
#include "events/tourney/LeaderBoardRewardRoadPopUp.h"
#include "framework/Hud.h"
#include "framework/effects/VFXView.h"

// The game begins on a Monday at nine; a tourney runs from Friday to Sunday.
struct TourneyTest : EventBoard {
	TourneyTest()
		: EventBoard(14, [](SceneObject& scene) {
			  AddEvents(scene);
			  GameplayUIManager::Add<VFXView>(scene);
		  }) {
		// Monday plus four days is Friday, 8 May 2026, the first day of the contest. That is where
		// the id 20260508 in the tests comes from.
		Restart(TimeSpan::FromDays(4));
		CloseAll();
	}
	void Restart(TimeSpan away = {}) {
		EventBoard::Restart(away);
		StartEvents();
		game.Run(1.5f);
	}

	static LeaderBoardManager& Manager() { return *LeaderBoardManager::Instance(); }
	// Null when no contest runs for the player. A finished one is reached through GetLeaderBoard
	// and its id.
	static LeaderBoardEvent* Tourney() { return Manager().GetCurrentRunningLeaderBoard(); }
	static int StageStar(size_t stage) { return Tourney()->Progress().eventRewardConfigs[stage].starPoint; }
	void Earn(int points) {
		Tourney()->AddPoint(points, {});
		game.Run(0.5f);
	}
	// The tests rely on this order: index 0 is gems and index 2 is energy.
	static std::array<int, 3> Purse() {
		return {DataManager::Gems().Value(), DataManager::Coin().Value(), DataManager::Energy().Value()};
	}
};

TEST(TourneyOthers, PlayAtTheirHoursWheneverThePlayerLooks) {
	const DateTime start(2026, 5, 8);
	const Period tourney{start, start + TimeSpan::FromDays(3)};
	// Three sessions a day, at 9, 12 and 20 o'clock, each worth 10 points in the numbers below.
	// Over three days that makes 90 at most.
	const LeaderBoardSessions sessions{{9, {10, 11}}, {12, {10, 11}}, {20, {10, 11}}};
	struct Look {
		double hour;
		int points;
	};
	// Hours count from the start. 58.5 is the third day at 10:30, so six sessions of two full days
	// and one more give 70. At 61.1, shortly after 13:00, the noon session is in as well, which
	// makes 80.
	const std::vector<std::vector<Look>> cases{
			{{8, 0}, {21, 30}},
			{{58.5, 70}, {61.1, 80}},
			// Looking again and again changes nothing.
			{{20.1, 30}, {20.5, 30}, {20.9, 30}},
			{{21.5, 30}, {32, 30}},
			// Who was just playing went on for a while.
			{{20.25, 30}, {32, 40}},
			// Long after the end.
			{{1, 0}, {500, 90}, {900, 90}},
			// The clock was ahead, and was put back.
			{{40, 50}, {10, 50}, {61.1, 80}},
	};
	for (size_t i = 0; i < cases.size(); ++i) {
		LeaderBoardBotPlayer bot;
		for (const auto& [hour, points] : cases[i]) {
			bot.PlayUntil(start + TimeSpan::FromHours(hour), tourney, sessions, 1);
			EXPECT_EQ(bot.lastPoint, points) << "case " << i << " at " << hour;
		}
	}
}

TEST_F(TourneyTest, EnoughPointsLeadIntoTheListOfPlaces) {
	ASSERT_TRUE(Tourney());
	EXPECT_EQ(Tourney()->dates.eventID, 20260508);
	// Five short of the 50 that lead into the list, so no window may open by itself. The 10 points
	// added later pass the mark and bring it up.
	Earn(45);
	game.Run(3);
	EXPECT_TRUE(game.Shows("45/50"));
	EXPECT_FALSE(Tourney()->IsUserParticipants());
	EXPECT_TRUE(BaseView::openView.empty());
	Tourney()->ShowLeaderBoardRewardRoad();
	game.Run(2);
	Picture("tourney-entry.png");
	EXPECT_FALSE(game.Shows(PlayerProfileManager::Username()));
	CloseAll();

	Earn(10);
	game.Run(4);
	Picture("tourney-first.png");
	EXPECT_TRUE(IsOpen<LeaderBoardRewardRoadPopUp>());
	EXPECT_TRUE(game.Shows(PlayerProfileManager::Username()));
	// What the chest of a place holds.
	game.Tap("Place/Chest");
	game.Run(0.5f);
	Picture("tourney-preview.png");
	EXPECT_TRUE(game.IsVisible("Place/Rewards"));
	// The player's own line stays in sight.
	game.Drag(Vec2{500, 1600}, Vec2{500, 1100}, 0.2f);
	game.Run(2);
	Picture("tourney-pinned.png");
	EXPECT_TRUE(game.IsVisible("OwnAbove"));
	CloseAll();
	Picture("tourney-button.png");

	const std::vector<LeaderBoardPlayer> players = Tourney()->GetLeaderBoardPlayer();
	EXPECT_GE(players.size(), 25u);
	EXPECT_EQ(std::ranges::count_if(players, &LeaderBoardPlayer::isUser), 1);
	// Points must fall down the list. Equal neighbours are allowed, as only a rise breaks this
	// order.
	EXPECT_TRUE(std::ranges::is_sorted(players, std::greater(), &LeaderBoardPlayer::points));
	std::set<std::string> names;
	for (const LeaderBoardPlayer& player : players)
		names.insert(player.name);
	EXPECT_EQ(names.size(), players.size());
}

TEST_F(TourneyTest, CountsWhatIsDoneOnTheBoardAndKeepsItsRoadAndRivals) {
	ASSERT_EQ(Tourney()->dates.kind, "DigResource");
	// Only the energy counts for this kind: its 7 are added, and the item made afterwards adds
	// nothing.
	Deeds::onDeed({Deed::EnergyWorkedOff, -1, 0, 7, TestBoard::Cell(0, 0)});
	Deeds::onDeed({Deed::ItemMade, 1, 4, 1, TestBoard::Cell(0, 0)});
	const int points = Tourney()->Progress().curruntPoint;
	EXPECT_EQ(points, 7);
	// A copy, so that the state before the restart can still be compared after it.
	const LeaderBoardRewardProgressData before = Tourney()->Progress();
	Restart();
	const LeaderBoardRewardProgressData& after = Tourney()->Progress();
	EXPECT_EQ(after.curruntPoint, points);
	EXPECT_EQ(ToText(after.eventRewardConfigs), ToText(before.eventRewardConfigs));
	EXPECT_EQ(after.leaderBoardPlayerData.Get(3)->boatNameId, before.leaderBoardPlayerData.Get(3)->boatNameId);
}

TEST_F(TourneyTest, AClaimGivesAllThatWasReachedOnce) {
	// Just enough for stage 2, so stages 0 to 2 are all waiting for the one tap.
	Earn(StageStar(2));
	game.Run(4);
	const size_t items = Given();
	const std::array<int, 3> purse = Purse();
	game.Tap("Land/Reward");
	// A tenth of a second is enough, because the rewards are booked with the tap and not at the
	// end of an animation.
	game.Run(0.1f);
	const size_t given = Given();
	EXPECT_GT(given, items);
	EXPECT_GT(Purse()[2], purse[2]);
	EXPECT_FALSE(Tourney()->Progress().IsRewardRemainClaim());
	const std::array<int, 3> paid = Purse();
	Tourney()->GiveReward({});
	CloseAll();
	Restart();
	Tourney()->GiveReward({});
	EXPECT_EQ(Given(), given);
	EXPECT_EQ(Purse(), paid);
}

TEST_F(TourneyTest, ResultsArePaidOnceAfterAnEndWhileTheGameWasClosed) {
	Earn(5000);
	CloseAll();
	const size_t items = Given();
	const std::array<int, 3> purse = Purse();
	Restart(TimeSpan::FromDays(14));
	EXPECT_EQ(Purse()[0], purse[0]);
	WaitForCall();
	ASSERT_TRUE(IsOpen<LeaderBoardLeaugeChangeView>());
	EXPECT_TRUE(game.Shows("League Up"));
	CloseLast();
	EXPECT_TRUE(IsOpen<LeaderBoardRewardRoadPopUp>());
	CloseLast();
	EXPECT_TRUE(IsOpen<LeaderBoardRewardPopup>());
	CloseLast();
	EXPECT_TRUE(BaseView::openView.empty());
	EXPECT_EQ(Manager().PlayerCurruntLeauge(), 1);
	const LeaderBoardRankRewardDataConfig reward = LeaderBoardDataAsset::Get().GetRankReward(1, 0);
	EXPECT_EQ(Purse()[0], purse[0] + reward.gemCount);
	EXPECT_GT(Given(), items);
	const std::array<int, 3> paid = Purse();
	const size_t given = Given();
	Restart();
	game.Run(8);
	CloseAll();
	EXPECT_EQ(Purse()[0], paid[0]);
	EXPECT_EQ(Given(), given);
	EXPECT_EQ(Manager().PlayerCurruntLeauge(), 1);
	EXPECT_FALSE(Manager().GetLeaderBoard(20260508));
}

// However long it is over, and though the player never stops tapping nor opens a button.
TEST_F(TourneyTest, ResultsComeToWhoeverTapsOn) {
	for (const double days : {3., 45., 500.}) {
		const int id = Tourney()->dates.eventID, league = Manager().PlayerCurruntLeauge();
		Earn(5000);
		CloseAll();
		Restart(TimeSpan::FromDays(days));
		const int gems = Purse()[0];
		for (int tap = 0; tap < 30 && BaseView::openView.empty(); ++tap) {
			game.Tap(Vec2{540, 1700});
			game.Run(0.2f);
		}
		EXPECT_TRUE(IsOpen<LeaderBoardLeaugeChangeView>()) << days;
		// The gems are there with the first window already, so a game killed at this point has
		// nothing left to pay later.
		EXPECT_GT(Purse()[0], gems) << days;
		EXPECT_EQ(Manager().PlayerCurruntLeauge(), league + 1);
		// Killed before the other windows.
		const int paid = Purse()[0];
		Restart();
		game.Run(7);
		EXPECT_TRUE(BaseView::openView.empty()) << days;
		EXPECT_EQ(Purse()[0], paid);
		EXPECT_FALSE(Hud::Place(fmt::format("Tourney {}", id))) << days;
		// To the next one.
		for (int day = 0; day < 9 && !Tourney(); ++day)
			Restart(TimeSpan::FromDays(1));
		CloseAll();
		ASSERT_TRUE(Tourney());
	}
}

// However late the player comes back; and what a wrong clock ended goes on, without another chest.
TEST_F(TourneyTest, ResultsWaitAndAWrongClockPaysThemOnce) {
	Earn(StageStar(1));
	CloseAll();
	// Both moments are noted now, because Tourney is null once the contest has ended.
	const DateTime now = Clock::Now(), end = Tourney()->dates.endDate;
	const int gems = Purse()[0];
	Restart(TimeSpan::FromDays(60));
	WaitForCall();
	ASSERT_TRUE(IsOpen<LeaderBoardLeaugeChangeView>());
	CloseAll();
	game.Run(11);
	const int paid = Purse()[0], league = Manager().PlayerCurruntLeauge();
	EXPECT_GT(paid, gems);

	Restart(now - Clock::Now());
	CloseAll();
	ASSERT_TRUE(Tourney());
	EXPECT_FALSE(Tourney()->Progress().IsRewardRemainClaim());
	// Earning just the difference brings the total to stage 2, one stage above what has been paid.
	Earn(StageStar(2) - StageStar(1));
	CloseAll();
	const size_t given = Given();
	Restart(end - Clock::Now() + TimeSpan::FromDays(1));
	WaitForCall();
	EXPECT_FALSE(IsOpen<LeaderBoardLeaugeChangeView>());
	CloseAll();
	// Only the newly reached stage is paid. The gems for the place and the league were settled at
	// the false end and must stay as they are.
	EXPECT_GT(Given(), given);
	EXPECT_EQ(Purse()[0], paid);
	EXPECT_EQ(Manager().PlayerCurruntLeauge(), league);
}

// The calendar has forgotten it by then.
TEST_F(TourneyTest, ALateResultStaysUntilItsPlacesWereShown) {
	Earn(5000);
	CloseAll();
	Restart(TimeSpan::FromDays(45));
	WaitForCall();
	ASSERT_TRUE(IsOpen<LeaderBoardLeaugeChangeView>());
	// The waits stretch out the time between the windows. The finished contest must outlast them,
	// or the list of places would have nothing to show.
	game.Run(15);
	CloseLast();
	game.Run(15);
	Picture("tourney-late.png");
	EXPECT_TRUE(IsOpen<LeaderBoardRewardRoadPopUp>());
	EXPECT_TRUE(game.Shows(PlayerProfileManager::Username()));
	EXPECT_TRUE(Manager().GetLeaderBoard(20260508));
	CloseAll();
	game.Run(11);
	EXPECT_FALSE(Manager().GetLeaderBoard(20260508));
}

// The best chests hold many things.
TEST_F(TourneyTest, AllThatIsInTheChestFitsTheScreen) {
	for (const size_t count : {3u, 8u, 11u, 15u}) {
		std::vector<RewardConfig> rewards;
		// One reward from each chain that exists and is not of the map. Other ids are passed over
		// until the count is reached.
		for (int id = 0; rewards.size() < count; ++id)
			if (const ItemContainer* chain = ResourceManager::Instance()->GetItemContainer(id); chain && !chain->isOfMap)
				rewards.push_back({.itemID = id});
		Window<LeaderBoardRewardPopup>().ShowView(0, 0, rewards);
		game.Run(2);
		Window<LeaderBoardRewardPopup>().OnBackgroundClick();
		game.Run(5);
		Picture(fmt::format("tourney-chest-{}.png", count).c_str());
		const SceneObject* things = game.Find("LeaderBoardRewardPopup/Rewards");
		ASSERT_TRUE(things);
		size_t shown = 0;
		for (const auto& thing : things->Children()) {
			const Frame& place = Canvas::Place(*thing);
			EXPECT_GE(place.Center().x - place.realSize.x / 2, 0);
			EXPECT_LE(place.Center().x + place.realSize.x / 2, 1080);
			// Below the ribbon.
			EXPECT_GE(place.Center().y - place.realSize.y / 2, 340);
			++shown;
		}
		// Without this count a missing thing would go unnoticed, since the loop looks only at
		// those that are there.
		EXPECT_EQ(shown, count);
		CloseAll();
	}
}

TEST_F(TourneyTest, EndsBeforeThePlayersEyesWhileItsWindowIsOpen) {
	Earn(60);
	game.Run(3);
	ASSERT_TRUE(IsOpen<LeaderBoardRewardRoadPopUp>());
	const int gems = Purse()[0];
	Clock::SetNow(Tourney()->dates.endDate - TimeSpan::FromSeconds(1));
	game.Run(3);
	EXPECT_TRUE(game.Shows("Event ended"));
	// The contest has ended, so it is fetched by its id. The index counts from 0 and the shown
	// place from 1.
	EXPECT_TRUE(game.Shows(fmt::format("Place {}", Manager().GetLeaderBoard(20260508)->Progress().curruntLeaderBoardRankIndex + 1)));
	Picture("tourney-over.png");
	const int paid = Purse()[0];
	CloseLast();
	ASSERT_TRUE(IsOpen<LeaderBoardLeaugeChangeView>());
	game.Run(2);
	Picture("tourney-league.png");
	CloseLast();
	ASSERT_TRUE(IsOpen<LeaderBoardRewardPopup>());
	Picture("tourney-chest.png");
	// The first tap beside it opens the chest.
	Window<LeaderBoardRewardPopup>().OnBackgroundClick();
	game.Run(3);
	Picture("tourney-chest-open.png");
	EXPECT_TRUE(IsOpen<LeaderBoardRewardPopup>());
	CloseAll();
	// Equal is allowed, since a place need not bring gems. What matters is that the windows that
	// follow add nothing to the amount already paid.
	EXPECT_GE(paid, gems);
	EXPECT_EQ(Purse()[0], paid);
	EXPECT_FALSE(Tourney());
}

// Any other board.
struct TourneyNewsTest : EventBoard {
	TourneyNewsTest() : EventBoard(14, AddEventNews) {}
};

TEST_F(TourneyNewsTest, WhoIsOnAnotherBoardHearsOfTheEndOfATourney) {
	// 20 and 60 lie on either side of the 50 that make a participant. 60 comes last, so that its
	// window is there for the picture and the checks after the loop.
	for (const int points : {20, 60}) {
		LeaderBoardRewardProgressData progress;
		progress.curruntPoint = points;
		Saved<LeaderBoardRewardProgressData>("20260508_leaderBoardRewardRoadData", ofPlayer).Set(progress);
		// Ten seconds before Sunday ends, so the 15 that are run cross midnight.
		Clock::SetNow({2026, 5, 10, 23, 59, 50});
		Restart();
		game.Run(15);
		EXPECT_EQ(IsOpen<LeaderBoardOverPopUp>(), points >= 50);
	}
	Picture("tourney-news.png");
	// Nothing here closes the window: after about a minute it must have gone by itself.
	game.Run(62);
	EXPECT_FALSE(IsOpen<LeaderBoardOverPopUp>());
	// The game opens there again in the morning.
	Restart(TimeSpan::FromHours(9));
	game.Run(2);
	EXPECT_TRUE(IsOpen<LeaderBoardOverPopUp>());
}

TEST_F(TourneyTest, WhoNeverTookPartIsLeftAlone) {
	// Five hours before the end, a player without points finds no running contest any more,
	// although its dates still cover this moment.
	Clock::SetNow(Tourney()->dates.endDate - TimeSpan::FromHours(5));
	Restart();
	EXPECT_FALSE(Tourney());
	Restart(TimeSpan::FromDays(1));
	game.Run(8);
	EXPECT_FALSE(IsOpen<LeaderBoardLeaugeChangeView>());
	EXPECT_EQ(Manager().PlayerCurruntLeauge(), 0);
}

TEST_F(TourneyTest, ThePlaceDecidesAboutTheLeague) {
	using enum LeaderBoardManager::Move;
	const int highest = LeaderBoardManager::TotalLeauge();
	struct Case {
		int league, place;
		LeaderBoardManager::Move move;
		int next;
	};
	// Places count from 0. In the middle leagues 0 to 9 rise, 10 to 19 stay and 20 onwards fall.
	// Below the lowest league there is nothing, so a fall leaves the player at 0. Nobody rises
	// from the highest: place 5 stays there, while place 12 already falls.
	for (const auto& [league, place, move, next] : std::vector<Case>{{0, 0, Up, 1}, {1, 9, Up, 2}, {1, 10, Retained, 1}, {2, 19, Retained, 2},
																	  {2, 20, Down, 1}, {0, 24, Down, 0}, {highest, 5, Retained, highest},
																	  {highest, 12, Down, highest - 1}}) {
		Manager().SetLeauge(league);
		EXPECT_EQ(LeaderBoardManager::MoveOf(league, place), move) << league << " " << place;
		Manager().SetLeaugeForEndEvent(place);
		EXPECT_EQ(Manager().PlayerCurruntLeauge(), next) << league << " " << place;
	}
	EXPECT_EQ(LeaderBoardDataAsset::Get().GetRankReward(0, 15).energyCount, 120);
}

TEST_F(TourneyTest, TakesOverTheLeagueOfOlderGames) {
	// The entry that older games wrote. At the next start the manager takes its 3, and the entry
	// then reads -1, so it no longer holds a league.
	Saved<int>("leaderboardCurrentLeauge", ofPlayer).Set(3);
	Restart();
	EXPECT_EQ(Manager().PlayerCurruntLeauge(), 3);
	EXPECT_EQ(*Saved<int>("leaderboardCurrentLeauge", ofPlayer), -1);
	GameplayUIManager::ShowView<LeaderBoardLeaugeInfoView>();
	game.Run(1);
	Picture("tourney-leagues.png");
}

TEST(TourneyOthers, HaveNamesInEveryTourney) {
	TestBoard board{"..."};
	for (int tourney = 0; tourney < 5; ++tourney) {
		OrderedMap<int, LeaderBoardBotPlayer> others;
		// Begins with the name of an empty profile, so a rival without a name of its own fails
		// just as a duplicate does.
		std::set<std::string> names{LeaderBoardBotProfileConfig().name};
		for (int i = 0; i < int(LeaderBoardDataAsset::Get().players.size()); ++i) {
			// Since C++17 the right side of an assignment is evaluated first, so New sees only the
			// rivals made before and no empty one at i.
			others[i] = LeaderBoardBotPlayer::New(others);
			EXPECT_TRUE(names.insert(others[i].Profile().name).second);
		}
	}
}

TEST(TourneyContent, HasNoMistakes) {
	TestBoard board{"..."};
	// An empty set of kinds would have no mistakes to report either, so this is checked first.
	EXPECT_FALSE(LeaderBoardDataAsset::Get().kinds.empty());
	for (const std::string& mistake : ContentFile::Mistakes())
		EXPECT_FALSE(mistake.starts_with("events/")) << mistake;
}
