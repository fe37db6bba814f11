/*
 * Plays seasons in a whole test game whose clock the tests set themselves, and checks what a
 * player keeps, earns or loses. The fixture adds an island to the board's map, and its Restart
 * stands for closing and reopening the game, with time passing in between or even running
 * backwards. The tests then feed in pieces, clovers or purchases, move the clock, and look at the
 * event's saved progress, the purse and the open windows. Events and board cells belong to the
 * running game, so they are fetched afresh after a restart.
 */
#include "EventBoard.h"

#include "board/Deeds.h"
#include "economy/energyshop/EnergyView.h"
#include "engine/core/Clock.h"
#include "engine/app/Engine.h"
#include "events/core/BoardPickup.h"
#include "events/core/EventCalendar.h"
#include "events/season/SeasonalEventCell.h"
#include "events/season/SeasonalEventCloverHelper.h"
#include "events/season/SeasonalEventData.h"
#include "events/season/SeasonalEventHelper.h"
#include "events/season/SeasonalEventManager.h"
#include "events/season/SeasonalEventPremiumPassBuyPopUp.h"
#include "events/season/SeasonalEventRewardRoadPopUp.h"
#include "framework/Hud.h"
#include "framework/Season.h"
#include "production/TimedJob.h"

#include <fstream>

// The game begins in the third week of a season. Beside the meadow lies an island with two squares in the mist.
struct SeasonTest : EventBoard {
	// Level 14 is past the level at which seasons begin, so an event runs from the start.
	// BeginnersSeasonTest passes 8 to look at the time before.
	explicit SeasonTest(int level = 14)
		: EventBoard(level, [](SceneObject& scene) {
			RegisterEventKinds();
			scene.AddComponent<SeasonalEventManager>();
			AddEvents(scene);
		}) {
		// The base constructor has already run when the area is added, so the restart at the end
		// is needed to bring the island onto the board. The row begins at column 6, which puts x
		// at 6 and y at 7.
		AreaMap isle = TestBoard::Area(SeasonalEventCell::areaId, {6, 0}, {"xy.."});
		isle.cells["x"] = {{"kind", "SeasonalEventCell"}, {"healCount", 4}, {"gift", "season item 1"}};
		isle.cells["y"] = {{"kind", "SeasonalEventCell"}, {"healCount", 9}};
		board.map.areas.push_back(isle);
		Restart();
	}
	// Hides the base class's Restart, so that events are started after every reopening and get two
	// seconds to settle. A negative span puts the clock back.
	void Restart(TimeSpan away = {}) {
		EventBoard::Restart(away);
		StartEvents();
		game.Run(2);
	}

	static SeasonalEvent* Current() { return SeasonalEventHelper::Instance()->GetActiveSeaSonalEvent(); }
	// The 6 must match the column where the constructor puts the island. The cast is unchecked, so
	// only 0 and 1 are valid: the squares after them are no season cells.
	static SeasonalEventCell& Land(int number) { return static_cast<SeasonalEventCell&>(*TestBoard::Cell(6 + number, 0)); }
	static BoardPickup* Clover() {
		const auto& clovers = SeasonalEventCloverHelper::Instance()->Object().Children();
		return clovers.empty() ? nullptr : clovers.back()->GetComponent<BoardPickup>();
	}
	// Writes into the collection directly, without a piece on the board, and for the items of the
	// season running now. Levels count from 0. The short run gives the event time to answer.
	void Find(int level) {
		DataManager::Instance()->discovery.AddToDiscovery(Season::itemId, level, {});
		game.Run(0.3f);
	}
};

TEST_F(SeasonTest, ThereIsAlwaysOneAndNoneComesTwice) {
	std::set<int> ids;
	for (int i = 0; i < 12; ++i) {
		const EventDates season = EventCalendar::Current("season");
		EXPECT_TRUE(season.IsRunning()) << season.eventID;
		EXPECT_TRUE(ids.insert(season.eventID).second);
		EXPECT_TRUE(SeasonalEventData::All().Get(season.kind));
		// Going exactly to the end leaves no room for a gap: the next season must be running at
		// that very moment.
		Clock::SetNow(season.endDate);
	}
}

// Seasons lasted five weeks once, and their ends weren't saved.
TEST_F(SeasonTest, ANewCalendarCutsNobodyOff) {
	const std::string lanterns = "LLLLLLL", berries = "BBBBBBB";
	PlanEvents("season", {{"L", "Lantern Festival"}, {"B", "Berry Fair"}}, {lanterns, lanterns, berries, berries, berries, berries, lanterns, lanterns});
	Clock::SetNow({2026, 5, 20});
	// By the new plan, 20 May belongs to the season of 18 May, but this record shows a pass bought
	// for the one of 20 April. That one has to go on until 25 May, five weeks after its start.
	DataManager::Instance()->SaveEntry("seasonalEventData", "20260420", {{"isPassBuy", true}});
	for (int start = 0; start < 2; ++start) {
		Restart();
		ASSERT_TRUE(Current());
		EXPECT_EQ(Current()->dates.eventID, 20260420);
		EXPECT_EQ(Current()->dates.endDate, DateTime(2026, 5, 25));
		EXPECT_TRUE(Season::isPassHeld);
	}
	CloseAll();
	Clock::SetNow(DateTime(2026, 5, 25) - TimeSpan::FromSeconds(2));
	game.Run(5);
	EXPECT_TRUE(IsOpen<SeasonalEventRewardRoadPopUp>());
	EXPECT_TRUE(game.Shows("Event ended"));
	CloseAll();
	Restart(TimeSpan::FromDays(1));
	ASSERT_TRUE(Current());
	EXPECT_EQ(Current()->dates.eventID, 20260518);
	EXPECT_GT(Current()->dates.endDate - Clock::Now(), TimeSpan::FromDays(10));
}

TEST_F(SeasonTest, CloversHealOneLandAfterTheOther) {
	CloseAll();
	EXPECT_TRUE(Land(0).IsBlock());
	int healed = 0;
	Deeds::onDeed.Add(&Land(0), [&](const Deed& deed) { healed += deed.kind == Deed::LandHealed; });
	// Ten clovers meet lands that need four and nine. The first takes 4 and opens, the other 6 go
	// to the second, which then lacks 9 - 6 = 3.
	SeasonalEventCloverHelper::Instance()->AddNewKeyObject({1, 0, 0}, 10);
	Clover()->onTap();
	// Too short for the clovers to arrive, so the check shows that the counts change with the tap
	// itself.
	game.Run(0.05f);
	const auto check = [] {
		EXPECT_EQ(Land(0).Missing(), 0);
		EXPECT_EQ(Land(1).Missing(), 3);
		EXPECT_FALSE(Clover());
	};
	check();
	// A sudden end before the clovers have arrived takes nothing away.
	Restart();
	check();
	EXPECT_FALSE(Land(0).IsBlock());
	EXPECT_TRUE(Land(1).IsBlock());
	ASSERT_TRUE(Land(0).HasItem());
	EXPECT_EQ(Land(0).Item()->MyItemID(), Season::itemId);

	CloseAll();
	Deeds::onDeed.Add(&Land(1), [&](const Deed& deed) { healed += deed.kind == Deed::LandHealed; });
	SeasonalEventCloverHelper::Instance()->AddNewKeyObject({1, 0, 0}, 3);
	Clover()->onTap();
	game.Run(4);
	EXPECT_EQ(healed, 1);
	EXPECT_EQ(Land(1).Missing(), 0);
	EXPECT_FALSE(Land(1).IsBlock());
}

TEST_F(SeasonTest, WhatTakesTimeLeavesItsCloverWhenItIsFinished) {
	// Goes on from season to season until the running one uses the Berries items, because the
	// level 6 placed below must be one that takes time to build.
	while (ResourceManager::Instance()->GetReportName(Season::itemId, 0) != "Berries_0")
		Restart(TimeSpan::FromDays(14));
	CloseAll();
	TestBoard::Cell(0, 1)->UpgradeItemLevel(6, Season::itemId, nullptr);
	EXPECT_FALSE(Clover());
	TestBoard::Cell(0, 1)->Item()->OnItemClicked();
	game.Run(1);
	game.Tap("Build");
	game.Run(1);
	// The work ends while the game is closed, so the clover has to be there at the next start.
	Restart(TimeSpan::FromHours(1));
	EXPECT_TRUE(Clover());
}

TEST_F(SeasonTest, MergesLeaveCloversThatStayWhereTheyWerePut) {
	CloseAll();
	TestBoard::Cell(0, 1)->UpgradeItemLevel(3, Season::itemId, nullptr);
	ASSERT_TRUE(Clover());
	Clover()->Object().position = {2, 0, -1};
	Clover()->onMoved();
	Restart();
	ASSERT_TRUE(Clover());
	EXPECT_EQ(Clover()->Object().position.x, 2);
	// Exactly one, as loading must not put a second clover beside the saved one.
	EXPECT_EQ((SeasonalEventCloverHelper::Instance()->Object().Children().size()), 1u);
}

TEST_F(SeasonTest, WhatBuildersFinishWhileTheGameIsClosedCounts) {
	while (Current()->dates.kind != "Berry Fair")
		Restart(TimeSpan::FromDays(7));
	CloseAll();
	constexpr int berryStall = 6;
	TestBoard::Cell(0, 1)->AddItem(Season::itemId, berryStall);
	TestBoard::Cell(0, 1)->Item()->GetComponent<TimedJob>()->Start();
	game.Run(0.5f);
	// A piece counts only when its work is done. Standing there unfinished is not enough.
	EXPECT_FALSE(SeasonalEventManager::Instance()->IsPieceFound(Current()->dates.eventID, berryStall));
	Restart(TimeSpan::FromHours(1));
	EXPECT_TRUE(SeasonalEventManager::Instance()->IsPieceFound(Current()->dates.eventID, berryStall));
}

// In its second round, an old one may still stand there.
TEST_F(SeasonTest, AnOldPieceHidesNoNewOne) {
	while (Current()->dates.kind != "Berry Fair")
		Restart(TimeSpan::FromDays(7));
	CloseAll();
	constexpr int berryStall = 6;
	const int pieces = Season::itemId;
	TestBoard::Cell(1, 1)->AddItem(pieces, berryStall);
	TestBoard::Cell(1, 1)->Item()->GetComponent<TimedJob>()->Start();
	game.Run(0.5f);
	while (Season::itemId != pieces || SeasonalEventManager::Instance()->IsPieceFound(Current()->dates.eventID, berryStall))
		Restart(TimeSpan::FromDays(14));
	CloseAll();
	const int id = Current()->dates.eventID;
	Restart();
	EXPECT_FALSE(SeasonalEventManager::Instance()->IsPieceFound(id, berryStall));
	TestBoard::Cell(0, 1)->AddItem(pieces, berryStall);
	TestBoard::Cell(0, 1)->Item()->GetComponent<TimedJob>()->Start();
	game.Run(0.5f);
	// An hour is enough for the work, as in the test before, so the piece started just now must
	// count.
	Restart(TimeSpan::FromHours(1));
	EXPECT_TRUE(SeasonalEventManager::Instance()->IsPieceFound(id, berryStall));
}

TEST_F(SeasonTest, PiecesOpenTheRoadInTheirOrder) {
	CloseAll();
	const int coins = DataManager::Coin().Value();
	Find(0);
	Find(2);
	// Points count the unbroken row from level 0. With 0 and 2 found, the row stops after 0 and
	// the value is 1. Once level 1 fills the gap, it jumps to 3.
	EXPECT_EQ(Current()->Progress().curruntPoint, 1);
	// Coins do not wait for the row: a found piece pays its own at once, even beyond a gap.
	EXPECT_EQ(DataManager::Coin().Value() - coins, Current()->data.GetUnlockRewardConfig(0).coins + Current()->data.GetUnlockRewardConfig(2).coins);
	game.Run(1.5f);
	Picture("season-piece.png");
	Find(1);
	EXPECT_EQ(Current()->Progress().curruntPoint, 3);
	CloseAll();

	const size_t before = Given();
	Current()->OpenRoad();
	game.Run(3);
	Picture("season-road.png");
	game.Tap("Land/Reward");
	game.Run(1);
	const size_t given = Given() - before;
	EXPECT_GE(given, size_t(Current()->data.freeRewardSize) + 1);
	EXPECT_TRUE(Current()->IsFreeChestClaimed());
	EXPECT_FALSE(Current()->HasReward());
	CloseAll();
	Restart();
	EXPECT_EQ(Given() - before, given);
	EXPECT_EQ(Current()->Progress().curruntPoint, 3);
	EXPECT_FALSE(Current()->HasReward());
}

// Without the sanitizers, the overflow would go unnoticed.
TEST_F(SeasonTest, ADamagedNumberOfPointsDoesNoHarm) {
	CloseAll();
	// The smallest int cannot be negated or lowered by one without signed overflow, which is
	// undefined behaviour in C++. So the value has to be back at 0 after loading.
	SeasonalEvent::RecordOf(Current()->dates).Change([](auto& saved) { saved.curruntPoint = std::numeric_limits<int>::min(); });
	Restart();
	EXPECT_EQ(Current()->Progress().curruntPoint, 0);
}

// A season that comes again starts from its first piece, and the collection book keeps what it has.
TEST_F(SeasonTest, ASeasonThatComesAgainIsNewButNothingIsForgotten) {
	CloseAll();
	const int pieces = Season::itemId, id = Current()->dates.eventID;
	Find(1);
	Find(2);
	TestBoard::Cell(0, 1)->AddItem(pieces, 0);
	// Both conditions are needed: the same items, but under a new id. The id is still the old one
	// at first, so the loop runs at least once.
	while (Season::itemId != pieces || Current()->dates.eventID == id)
		Restart(TimeSpan::FromDays(14));
	CloseAll();
	EXPECT_TRUE(DataManager::Instance()->discovery.IsItemDiscovered(pieces, 1));
	Restart();
	CloseAll();
	EXPECT_EQ(Current()->Progress().curruntPoint, 0);
	const int coins = DataManager::Coin().Value();
	Find(0);
	Find(1);
	// This is 2 and not 3, because level 2 is in the book from the first round but has not been
	// made in this one.
	EXPECT_EQ(Current()->Progress().curruntPoint, 2);
	EXPECT_GT(DataManager::Coin().Value(), coins);
	TestBoard::Cell(1, 1)->AddItem(pieces, 2);
	EXPECT_EQ(Current()->Progress().curruntPoint, 3) << "What the book has of earlier years counts as soon as it is made again.";
}

TEST_F(SeasonTest, TheLiveTeamMayGiveDatesOfItsOwn) {
	FirebaseRemoteConfig::serviceFolder = Engine::DataFolder() / "remote";
	std::filesystem::create_directories(FirebaseRemoteConfig::serviceFolder);
	// The stream is a temporary, so the file is written and closed when this statement ends,
	// before Restart reads it. The first entry covers the present day too, but its kind is unknown
	// and must be passed over without spoiling the rest.
	std::ofstream(FirebaseRemoteConfig::serviceFolder / "SeasonalEvent.json") << R"([
		{"eventID": "Unheard of", "startDate": "2026-01-01T00:00:00", "endDate": "2030-01-01T00:00:00"},
		{"eventID": "Berry Fair", "startDate": "2026-02-03T08:00:00", "endDate": "2030-01-01T00:00:00"}])";
	Restart();
	// The folder is static and would reach into later tests. It is cleared before the first
	// ASSERT, which leaves the test when it fails.
	FirebaseRemoteConfig::serviceFolder.clear();
	ASSERT_TRUE(Current());
	EXPECT_EQ(Current()->dates.kind, "Berry Fair");
	// The id is made from the start date: 3 February 2026 gives 20260203.
	EXPECT_EQ(Current()->dates.eventID, 20260203);
}

TEST_F(SeasonTest, ThereIsOneAtATimeAndAReplacedOneRests) {
	CloseAll();
	Find(0);
	CloseAll();
	// A copy, because the event it comes from is gone once the new dates are taken up.
	const EventDates old = Current()->dates;
	const char* other = old.kind == "Berry Fair" ? "Lantern Festival" : "Berry Fair";
	auto& records = FirebaseRemoteConfig::Instance()->defaultRemoteData;
	const auto plan = [&](const char* kind, int daysAgo) {
		return Json{{"eventID", kind}, {"startDate", Clock::Now() - TimeSpan::FromDays(daysAgo)}, {"endDate", old.endDate}};
	};
	records["SeasonalEvent"] = JsonText(Json::array({plan(other, 2), plan(old.kind.c_str(), 1)}));
	// There is no restart here: the open game has to notice the changed dates by itself within
	// this time.
	game.Run(75);
	CloseAll();
	EXPECT_FALSE(SeasonalEventHelper::Instance()->GetEvent(old.eventID));
	ASSERT_TRUE(Current());
	EXPECT_EQ(Current()->dates.kind, other);
	EXPECT_EQ(Season::itemId, Current()->data.ItemId());
	IAPManager::Instance()->PurchaseProduct(Current()->data.iapIdForTicketBuy);
	game.Run(2);
	EXPECT_TRUE(Current()->Progress().isTicketBuy);
	CloseAll();

	records.erase("SeasonalEvent");
	game.Run(75);
	CloseAll();
	ASSERT_TRUE(Current());
	EXPECT_EQ(Current()->dates, old);
	EXPECT_EQ(Current()->Progress().curruntPoint, 1);
	EXPECT_FALSE(Current()->Progress().isTicketBuy);
}

TEST_F(SeasonTest, ThePassIsOfferedWhereEnergyIsSold) {
	CloseAll();
	game.Run(1);
	Window<EnergyView>().Show();
	game.Run(2);
	game.Tap("Pass");
	game.Run(2);
	EXPECT_TRUE(IsOpen<SeasonalEventPremiumPassBuyPopUp>());
	Picture("season-pass.png");
	game.Tap("Buy");
	game.Run(4);
	EXPECT_TRUE(Season::isPassHeld);
	EXPECT_FALSE(IsOpen<SeasonalEventPremiumPassBuyPopUp>());
	Window<EnergyView>().Hide();
	game.Run(2);
	EXPECT_TRUE(IsOpen<SeasonalEventRewardRoadPopUp>());
}

TEST_F(SeasonTest, ThePassPaysEachDayAndGivesMoreEnergy) {
	CloseAll();
	DataManager::Energy().Init();
	const int cap = DataManager::Energy().Value();
	IAPManager::Instance()->PurchaseProduct(Current()->data.iapIdForTicketBuy);
	game.Run(2);
	ASSERT_TRUE(Current()->Progress().isTicketBuy);
	EXPECT_TRUE(Season::isPassHeld);
	EXPECT_GT(DataManager::Energy().Value(), cap);

	// So many days and hours after the start.
	const auto setTime = [](double days, double hours) {
		Clock::SetNow(Current()->dates.startDate + TimeSpan::FromHours(days * 24 + hours));
	};
	setTime(3.5, 0);
	// At noon on the fourth day, the chests of days 0 to 3 are all waiting, which makes 4.
	EXPECT_EQ(Current()->GetPremiumDailyFreeRewardCount(), 4);
	setTime(3, 11);
	Current()->GiveRemainRewards({});
	// It comes back at ten the next morning.
	for (const auto& [days, count] : std::vector<std::pair<double, int>>{{0, 0}, {0.1, 1}, {1, 1}, {1.5, 2}, {2.5, 3}}) {
		// The fractions are parts of a day: 0.1 means 2.4 hours after ten on day 4, when one chest
		// is there. At exactly ten the new chest is not counted yet, hence 0 for 0 and 1 for 1.
		setTime(4 + days, 10);
		EXPECT_EQ(Current()->GetPremiumDailyFreeRewardCount(), count) << days;
	}
	// Claimed at nine, before that day's chest is due, so the next one is only an hour away.
	setTime(8, 9);
	Current()->GiveRemainRewards({});
	EXPECT_EQ(Current()->NextFreeChest(), Current()->dates.startDate + TimeSpan::FromHours(8 * 24 + 10));
}

// Nothing was ever claimed, and the season ended while the game was closed.
TEST_F(SeasonTest, WhatWasEarnedIsPaidAfterTheEnd) {
	for (const bool hasPass : {false, true}) {
		CloseAll();
		Find(0);
		Find(1);
		CloseAll();
		const int id = Current()->dates.eventID;
		if (hasPass)
			IAPManager::Instance()->PurchaseProduct(Current()->data.iapIdForTicketBuy);
		game.Run(2);
		CloseAll();
		const size_t before = Given();
		Restart(TimeSpan::FromDays(600));
		// Current already gives another season, so the ended one is looked up by its id. It stays
		// available until its rewards have been paid.
		SeasonalEvent* old = SeasonalEventHelper::Instance()->GetEvent(id);
		ASSERT_TRUE(old);
		EXPECT_NE(Current(), old);
		EXPECT_FALSE(Season::isPassHeld);
		WaitForCall();
		CloseAll();
		EXPECT_TRUE(old->Progress().isEventOver);
		EXPECT_EQ(old->Progress().normalClaimIndex.size(), 2u);
		// Two pieces open two steps. The pass has its own list of claims, which stays empty when
		// it was not bought.
		EXPECT_EQ(old->Progress().ticketClaimIndex.size(), hasPass ? 2u : 0u);
		const size_t after = Given();
		EXPECT_GT(after, before);
		Restart();
		CloseAll();
		EXPECT_FALSE(SeasonalEventHelper::Instance()->GetEvent(id));
		EXPECT_EQ(Given(), after);
	}
}

// All was paid then, and another season has begun.
TEST_F(SeasonTest, WhatAWrongClockEndedComesBackAndNothingIsPaidTwice) {
	CloseAll();
	Find(0);
	const int id = Current()->dates.eventID;
	IAPManager::Instance()->PurchaseProduct(Current()->data.iapIdForTicketBuy);
	game.Run(2);
	CloseAll();
	// Seven clovers fill the first land's 4 and leave the second lacking 9 - 3 = 6.
	SeasonalEventCell::HealAll(7, {});
	game.Run(4);
	TestBoard::Cell(6, 0)->RemoveItem();
	CloseAll();
	const DateTime now = Clock::Now();
	Restart(TimeSpan::FromDays(30));
	WaitForCall();
	CloseAll();
	ASSERT_TRUE(Current());
	EXPECT_NE(Current()->dates.eventID, id);
	EXPECT_EQ(Land(1).Missing(), 9);
	EXPECT_TRUE(Land(0).IsBlock());
	const size_t given = Given();

	// The noted time lies behind the clock, so the span is negative and the game reopens at the
	// moment before the jump.
	Restart(now - Clock::Now());
	CloseAll();
	ASSERT_TRUE(Current());
	EXPECT_EQ(Current()->dates.eventID, id);
	EXPECT_TRUE(Season::isPassHeld);
	EXPECT_FALSE(Current()->HasReward());
	EXPECT_FALSE(Land(0).IsBlock());
	EXPECT_EQ(Land(1).Missing(), 6);
	Find(0);
	EXPECT_EQ(Given(), given);
	Find(2);
	EXPECT_EQ(Current()->Progress().curruntPoint, 3);
	EXPECT_TRUE(Current()->HasReward());
}

TEST_F(SeasonTest, AClockThatIsPutRightInTheOpenGameBringsBackPiecesAndEnergy) {
	CloseAll();
	DataManager::Energy().Init();
	IAPManager::Instance()->PurchaseProduct(Current()->data.iapIdForTicketBuy);
	game.Run(2);
	CloseAll();
	const int pieces = Season::itemId, cap = DataManager::Energy().defaultValue;
	const DateTime now = Clock::Now();
	Clock::SetNow(Current()->dates.endDate + TimeSpan::FromDays(7));
	WaitForCall();
	CloseAll();
	// These two must hold first, or the checks after the clock is put back would prove nothing.
	ASSERT_NE(Season::itemId, pieces);
	ASSERT_LT(DataManager::Energy().defaultValue, cap);

	Clock::SetNow(now);
	game.Run(60);
	EXPECT_EQ(Season::itemId, pieces);
	EXPECT_EQ(DataManager::Energy().defaultValue, cap);
}

TEST_F(SeasonTest, ASeasonThatEndsWhileItsRoadIsOpenPaysWhatWasEarned) {
	CloseAll();
	Find(0);
	CloseAll();
	SeasonalEvent* old = Current();
	old->OpenRoad();
	game.Run(2);
	const size_t before = Given();
	Clock::SetNow(old->dates.endDate - TimeSpan::FromSeconds(1));
	game.Run(4);
	// Buying after the end must have no effect, though the window is still open.
	old->BuyPass();
	EXPECT_FALSE(old->Progress().isTicketBuy);
	// The end is not settled while the road is open. Closing it brings the payment.
	EXPECT_FALSE(old->Progress().isEventOver);
	CloseAll();
	EXPECT_TRUE(old->Progress().isEventOver);
	EXPECT_EQ(old->Progress().normalClaimIndex.size(), 1u);
	EXPECT_GT(Given(), before);
}

TEST_F(SeasonTest, TheNextSeasonBeginsAsTheOldOneEnds) {
	CloseAll();
	const int id = Current()->dates.eventID, pieces = Season::itemId;
	Clock::SetNow(Current()->dates.endDate - TimeSpan::FromDays(1));
	Restart();
	CloseAll();
	Clock::SetNow(Current()->dates.endDate - TimeSpan::FromSeconds(2));
	game.Run(5);
	EXPECT_NE(Season::itemId, pieces);
	ASSERT_TRUE(Current());
	EXPECT_NE(Current()->dates.eventID, id);
	CloseAll();
	game.Run(1);
	EXPECT_TRUE(Hud::Place("SeasonalEvent " + std::to_string(Current()->dates.eventID)));
}

struct BeginnersSeasonTest : SeasonTest {
	// One level below the one at which seasons begin.
	BeginnersSeasonTest() : SeasonTest(8) {}
};

TEST_F(BeginnersSeasonTest, SeasonsComeWithTheLevel) {
	EXPECT_FALSE(Current());
	EXPECT_FALSE(Season::isActive);
	EXPECT_EQ(Season::itemId, -1);
	EXPECT_TRUE(DataManager::Instance()->GetSeasonalEventItemIds().empty());
	DataManager::Level().SetValue(9);
	game.Run(1);
	EXPECT_TRUE(Current());
	EXPECT_TRUE(Season::isActive);
	// The season's window waits for the new level to be celebrated.
	EXPECT_FALSE(GameplayUIManager::GetView<SeasonalEventRewardRoadPopUp>()->IsActive());
	// The order is what counts: first the celebration, and the road only after that has been
	// hidden.
	game.RunUntil([] { return GameplayUIManager::GetView<LevelUpView>()->IsActive(); });
	game.Run(1);
	GameplayUIManager::GetView<LevelUpView>()->Hide();
	game.RunUntil([] { return GameplayUIManager::GetView<SeasonalEventRewardRoadPopUp>()->IsActive(); });
}
