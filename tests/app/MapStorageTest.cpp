// The storage of the map game under the player's thumb: whatever happens on the way, each animal is there once.
#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "board/travel/Travel.h"
#include "economy/market/MarketManager.h"
#include "engine/app/HeadlessGame.h"
#include "engine/app/Input.h"
#include "engine/draw/BoardCamera.h"
#include "engine/ui/Canvas.h"
#include "framework/BuildInSceneName.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "framework/views/BaseView.h"
#include "mapgame/storage/MetaSendToStorageItemView.h"
#include "mapgame/storage/MetaStorageItemButtonSlot.h"
#include "mapgame/storage/MetaStorageManager.h"
#include "mapgame/storage/MetaStorageView.h"
#include "production/pixies/AdPixi.h"
#include "production/pixies/AdPixies.h"

#include <gtest/gtest.h>
#include <random>

// Moves animals between the board of the map and its storage, with drags, taps and calls to the
// managers, and interrupts this with restarts, lost touches and closed windows. Count is the
// measure for it: it adds up board and storage, so an animal that changes sides leaves it the
// same, while a lost or doubled one doesn't. Put prepares cells, and Open and DrawOut go through
// the storage window. The later tests cover trading, the market, an offer and pixies, whose goods
// mostly arrive in reward bubbles.
struct MapStorageTest : testing::Test {
	static constexpr int lilies = 95, ducks = 101;
	HeadlessGame game{StartGame};

	MapStorageTest() {
		Wait();
		Travel::To(BuildInSceneName::META_GAMEPLAY_SCENE);
		game.RunUntil([] { return !Travel::IsUnderWay(); });
		Wait();
	}
	void Wait() {
		game.RunUntil([] { return GamePlaySceneInitializer::Instance() && GamePlaySceneInitializer::Instance()->IsInit(); }, 20);
		game.Run(2);
	}
	static MetaStorageManager& Storage() { return *MetaStorageManager::Instance(); }
	// Columns run along x and rows along negative z: Cell(12, 15) asks for {12, 0, -15}.
	static BaseCell* Cell(int column, int row) { return AreaManager::Instance()->CellAt({float(column), 0, -float(row)}); }
	// Whatever lies on the cell is removed for good. Counts that are to be compared later are
	// therefore taken after the call.
	static BaseCell* Put(BaseCell* cell, int id, int level) {
		if (cell->HasItem())
			cell->RemoveItem();
		cell->AddItem(id, level);
		return cell;
	}
	// On the board and in the storage.
	static int Count(int id, int level) {
		return int(AreaManager::Instance()->FindItemCell(id, level).size()) + Storage().GetItemCount(id, level);
	}
	// Starts with the window closed. The tap on a kind is needed too, as it brings up the slot
	// that DrawOut drags from.
	void Open() {
		game.Tap("storage");
		game.Run(1);
		game.Tap("MetaStorageView/Kind");
		game.Run(0.3f);
	}
	void DrawOut(const HeadlessGame::Place& to) {
		game.Drag("MetaStorageView/Slot", to, 0.3f);
		game.Run(1);
	}
};

TEST_F(MapStorageTest, AnimalsGoInAndComeOutAgain) {
	BaseCell *duck = Put(Cell(12, 15), ducks, 1), *free = Cell(14, 15);
	if (free->HasItem())
		free->RemoveItem();
	const int all = Count(ducks, 1);

	// Over the button, or nearly; and a well has no place there.
	game.Press(duck->Object());
	game.Run(0.3f);
	// Let go 75 beside the centre of the button, which still has to count as storing.
	game.MoveTo(Canvas::Place(*game.Find("storage")).Center() - Vec2{0, 75}, 0.3f);
	game.Release();
	game.Run(1);
	EXPECT_EQ(Storage().GetItemCount(ducks, 1), 1);
	EXPECT_FALSE(duck->HasItem());
	// The item at (10, 17) is the well. Dragging it onto the button must leave the storage at 1.
	game.Drag(Cell(10, 17)->Object(), "storage", 0.4f);
	game.Run(1);
	EXPECT_EQ(Storage().GetAllItemsCount(), 1);

	// Into the open window.
	Put(duck, ducks, 1);
	game.Tap("storage");
	game.Run(1);
	game.Press(duck->Object());
	game.Run(0.3f);
	game.MoveTo("MetaStorageView/StoragePanel", 0.3f);
	game.Release();
	// The message is short: it is looked for after 0.2 seconds and must be gone a second later.
	game.Run(0.2f);
	EXPECT_TRUE(game.Shows("Stored!"));
	game.Run(1);
	EXPECT_FALSE(game.Shows("Stored!"));
	EXPECT_EQ(Storage().GetItemCount(ducks, 1), 2);
	game.Restart({}, true);
	Wait();
	EXPECT_EQ(Storage().GetItemCount(ducks, 1), 2);
	EXPECT_EQ(Count(ducks, 1), all + 1);

	// Out, onto a free cell; the game is killed at once.
	Open();
	game.Press("MetaStorageView/Slot");
	game.MoveTo(Cell(14, 15)->Object(), 0.3f);
	game.Run(0.3f);
	game.Release();
	// One step lies between letting go and the restart, so the move has to be in the record by
	// then on both sides. Saving just one of them would lose the duck or double it.
	game.Run();
	game.Restart({}, true);
	Wait();
	EXPECT_EQ(Storage().GetItemCount(ducks, 1), 1);
	ASSERT_TRUE(Cell(14, 15)->HasItem());
	EXPECT_EQ(Cell(14, 15)->Item()->itemID, ducks);
	EXPECT_EQ(Count(ducks, 1), all + 1);
}

TEST_F(MapStorageTest, AThumbThatTapsOnStoresNobody) {
	BaseItem* duck = Put(Cell(12, 15), ducks, 1)->Item();
	game.Run(1);
	duck->OnItemClicked();
	game.Run(1);
	// Kept as a point, so that the later taps hit the same spot whether or not the popup is there.
	const Vec2 place = Canvas::Place(game.Find<MetaSendToStorageItemView>()->Object()).Center();
	duck->OnItemClicked();
	game.Run(1);
	game.Tap(place);
	duck->OnItemClicked();
	// Eight taps, 0.4 seconds apart, must store nobody. After a pause of a full second, the same
	// tap is meant and stores the duck.
	for (int i = 0; i < 8; ++i) {
		game.Run(0.4f);
		game.Tap(place);
	}
	EXPECT_EQ(Storage().GetAllItemsCount(), 0);
	game.Run(1);
	game.Tap(place);
	EXPECT_EQ(Storage().GetAllItemsCount(), 1);
}

TEST_F(MapStorageTest, WhatHasNoPlaceOnTheBoardStays) {
	for (int i = 0; i < 3; ++i)
		Storage().AddItem(ducks, 1);
	const int all = Count(ducks, 1);
	Open();
	BaseCell* fogged = Cell(12, 11);
	ASSERT_TRUE(fogged->IsBlock());
	// One place is a bare point of the screen, the other a cell in the mist. Place is written out
	// so that both entries of the list have one type.
	for (const HeadlessGame::Place& place : {HeadlessGame::Place(Vec2{40, 900}), HeadlessGame::Place(fogged->Object())}) {
		DrawOut(place);
		EXPECT_EQ(Storage().GetItemCount(ducks, 1), 3);
		// The refused duck is back, and the window with its slot is still there for the next try.
		EXPECT_TRUE(game.IsVisible("MetaStorageView/Slot"));
	}
	// The touch is lost on the way.
	game.Press("MetaStorageView/Slot");
	game.MoveTo(Cell(14, 15)->Object(), 0.3f);
	// Leaving ends the touch in the middle of the drag. The Release after it comes too late, and
	// the duck must not get lost between storage and board.
	game.Leave(TimeSpan::FromMinutes(1));
	game.Release();
	game.Run(1);
	EXPECT_EQ(Count(ducks, 1), all);
	// The window closes meanwhile.
	game.Press("MetaStorageView/Slot");
	game.MoveTo(Cell(14, 15)->Object(), 0.3f);
	// Back closes the window while the duck hangs on the finger. Opening it again further down
	// shows that no half finished drag is left over.
	Input::PressBack();
	game.Run(1);
	game.Release();
	game.Run(1);
	EXPECT_EQ(Count(ducks, 1), all);
	Open();
	EXPECT_TRUE(game.IsVisible("MetaStorageView/Slot"));
	// Who rests on it draws nothing out.
	game.Press("MetaStorageView/Slot");
	// Resting for 0.6 seconds before moving makes the difference: the other drags from the slot
	// start to move at once and do draw one out.
	game.Run(0.6f);
	game.MoveTo(Cell(14, 15)->Object(), 0.3f);
	game.Release();
	EXPECT_EQ(Storage().GetItemCount(ducks, 1), 3);
}

TEST_F(MapStorageTest, TheBoardDecidesWhatBecomesOfIt) {
	for (int i = 0; i < 2; ++i)
		Storage().AddItem(ducks, 1);
	// Another one makes room.
	BaseCell* target = Put(Cell(13, 14), lilies, 2);
	Open();
	DrawOut(target->Object());
	EXPECT_EQ(target->Item()->itemID, ducks);
	EXPECT_EQ(Count(lilies, 2), 1);
	EXPECT_EQ(Storage().GetItemCount(ducks, 1), 1);
	// With two equal ones it makes three.
	Put(Cell(14, 14), ducks, 1);
	const int older = Count(ducks, 2);
	DrawOut(target->Object());
	EXPECT_EQ(Count(ducks, 1), 0);
	EXPECT_EQ(Count(ducks, 2), older + 1);
	EXPECT_EQ(Storage().GetAllItemsCount(), 0);
}

// Two of each kind, so that nothing merges: board and storage together have them after every touch, and whenever the game dies.
TEST_F(MapStorageTest, WhateverAThumbDoesNobodyIsLostOrDoubled) {
	static constexpr std::pair<int, int> flock[]{{ducks, 2}, {lilies, 2}, {98, 1}, {102, 1}, {97, 1}};
	// The seed is 1 unless the environment gives another, so a failure can be repeated and other
	// runs can still be tried.
	const char* seed = std::getenv("WENDLOW_SEED");
	std::mt19937 chance(seed ? unsigned(std::atoi(seed)) : 1);
	// Gives 0 up to most - 1. It must not be called with 0, which is why anyAnimal looks whether
	// its list is empty.
	const auto upTo = [&](size_t most) { return size_t(chance() % most); };
	// The open land is cleared first, as a third animal of some kind would merge with the pair and
	// change the counts.
	for (BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
		cell->RemoveItem();
	for (const auto& [id, level] : flock)
		for (int i = 0; i < 2; ++i)
			ASSERT_TRUE(AreaManager::Instance()->AddItem(Cell(12, 15)->Position(), id, level));
	game.Run(1);
	const auto count = [] {
		std::string text;
		for (const auto& [id, level] : flock)
			text += fmt::format("{} ", Count(id, level));
		return text;
	};
	const std::string all = count();

	const auto anyCell = [&] {
		const std::vector<BaseCell*> cells = AreaManager::Instance()->GetUnlockCell();
		return BoardCamera::Main().WorldToCanvas(cells[upTo(cells.size())]->Position());
	};
	// With the whole flock in the storage there is nothing to touch, and a random cell takes its
	// place.
	const auto anyAnimal = [&] {
		std::vector<Vec2> places;
		for (const auto& [id, level] : flock)
			for (const BaseCell* cell : AreaManager::Instance()->FindItemCell(id, level))
				places.push_back(BoardCamera::Main().WorldToCanvas(cell->Position()));
		return places.empty() ? anyCell() : places[upTo(places.size())];
	};
	// Gives the middle of the named object, or the other place if it is missing or hidden. A touch
	// thus always has somewhere to go, whichever window is open.
	const auto onScreen = [&](const char* name, Vec2 otherwise) {
		SceneObject* object = game.Find(name);
		return object && game.IsVisible(*object) ? Canvas::Place(*object).Center() : otherwise;
	};
	const int touches = std::getenv("WENDLOW_TOUCHES") ? std::atoi(std::getenv("WENDLOW_TOUCHES")) : 80;
	int stored = 0, takenOut = 0;
	for (int touch = 1; touch <= touches; ++touch) {
		const int before = Storage().GetAllItemsCount();
		std::string did;
		// More room isn't wanted.
		if (game.IsVisible("MessageView/Close"))
			game.Tap("MessageView/Close");
		const auto tap = [&](const char* name) {
			did = name;
			if (const SceneObject* object = game.Find(name); object && game.IsVisible(*object))
				game.Tap(*object);
		};
		const auto drag = [&](Vec2 from, Vec2 to, const char* what) {
			did = what;
			game.Press(from);
			// The finger rests for 0 to 0.2 seconds and then moves for 0 to 0.35, so that short
			// and long presses both occur.
			game.Run(0.05f * float(upTo(5)));
			game.MoveTo(to, 0.05f * float(upTo(8)));
			// Five of the twelve numbers disturb the drag, and the other seven let it end
			// normally.
			switch (upTo(12)) {
			case 0: did += ", presses back"; Input::PressBack(); game.Run(0.1f); break;
			case 1: did += ", a second finger"; game.Press(anyCell(), 1); game.MoveTo(anyCell(), 0.1f, 1); game.Release(1); break;
			case 2: did += ", a call"; game.Leave(TimeSpan::FromSeconds(5)); break;
			// Returns without the Release below: the touch belonged to the game that has just
			// ended.
			case 3: did += ", dies"; game.Restart({}, true); Wait(); return;
			case 4: did += ", goes on"; game.MoveTo(anyCell(), 0.2f); break;
			}
			game.Release();
		};
		// Of nine numbers, two store an animal and three take one out, so both ways are used often
		// enough for the check at the end.
		switch (upTo(9)) {
		case 0: tap("storage"); break;
		case 1: tap(upTo(2) ? "StoragePanel/Back" : "StoragePanel/Close"); break;
		case 2: did = "sends one";
			game.Tap(anyAnimal());
			game.Run(0.4f);
			if (const auto* popup = game.Find<MetaSendToStorageItemView>(); popup && game.IsVisible(popup->Object()))
				game.Tap(popup->Object());
			break;
		case 3:
		// Goes to the panel if the window is open, else to the button, and if that is hidden too,
		// to some cell.
		case 4: drag(anyAnimal(), onScreen("StoragePanel", onScreen("storage", anyCell())), "stores one"); break;
		case 5: drag(anyAnimal(), anyCell(), "moves one"); break;
		default:
			tap("storage");
			game.Run(0.6f);
			tap("MetaStorageView/Kind");
			game.Run(0.2f);
			drag(onScreen("MetaStorageView/Slot", anyAnimal()), anyCell(), "takes one out");
		}
		// About one touch in six is followed by a restart after a single step, while things may
		// still be moving.
		if (upTo(6) == 0) {
			did += ", and dies at once";
			game.Run();
			game.Restart({}, true);
			Wait();
		}
		// Checked at once and again after up to 0.7 seconds, so an animal that vanishes or doubles
		// while things settle is noticed too.
		ASSERT_EQ(count(), all) << "after touch " << touch << ": " << did;
		game.Run(0.1f * float(upTo(8)));
		ASSERT_EQ(count(), all) << "after touch " << touch << ": " << did;
		// Compares the storage before and after the touch, so only the net change counts: from 3
		// to 4 adds 1 to stored and nothing to takenOut.
		stored += std::max(0, Storage().GetAllItemsCount() - before);
		takenOut += std::max(0, before - Storage().GetAllItemsCount());
	}
	// Guards against a run in which the touches do nothing and the counts hold by themselves. With
	// 80 touches, each way must have happened more than 80 / 20 = 4 times.
	EXPECT_GT(stored, touches / 20);
	EXPECT_GT(takenOut, touches / 20);
}

TEST_F(MapStorageTest, ADamagedRecordOpens) {
	Storage().AddItem(ducks, 1);
	// Mixes one good entry with a level of 77, a negative count, the id 4711, a huge count and a
	// negative number of places. The good duck has to survive, and the count of -3 has to read as
	// 0.
	MetaDataManager::Instance()->SaveSection("storageData", R"({"items": {"101": {"1": 1, "77": 2, "2": -3}, "4711": {"0": 1}, "95": {"0": 2000000000}}, "sloatCount": -5})");
	game.Restart({}, true);
	Wait();
	EXPECT_EQ(Storage().GetItemCount(ducks, 1), 1);
	EXPECT_EQ(Storage().GetItemCount(ducks, 2), 0);
	// The huge count passes any number of places, so the storage is full. Taking something out
	// must still work.
	EXPECT_TRUE(Storage().IsStorageFull());
	Open();
	DrawOut(Cell(14, 15)->Object());
	EXPECT_TRUE(game.IsVisible("MetaStorageView/Slot"));
}

TEST_F(MapStorageTest, AFullStorageTakesNothingAndOffersRoom) {
	// A new storage is full at 8.
	while (!Storage().IsStorageFull())
		Storage().AddItem(lilies, 0);
	EXPECT_EQ(Storage().GetAllItemsCount(), 8);
	BaseCell* duck = Put(Cell(12, 15), ducks, 1);
	const int all = Count(ducks, 1), gems = DataManager::Gems().Value();
	DataManager::Gems().Add(1000);
	game.Drag(duck->Object(), "storage", 0.4f);
	game.Run(1);
	EXPECT_EQ(Count(ducks, 1), all);
	EXPECT_EQ(Storage().GetItemCount(ducks, 1), 0);
	// The refused duck brings up a question, and the blue button buys four places: 8 becomes 12
	// for 100 gems.
	game.Tap("MessageView/BlueButton");
	game.Run(1);
	EXPECT_EQ(Storage().TotalSlotCount(), 12);
	EXPECT_EQ(DataManager::Gems().Value(), gems + 1000 - 100);

	// What the next places cost: 100 up to 80, then 150, and 50 more for each further 20.
	while (Storage().TotalSlotCount() < 140) {
		const int slots = Storage().TotalSlotCount();
		// For example 80 places still cost 100, 100 places cost 150 and 120 cost 200. The loop
		// ends at 140 or more, where 250 is due.
		EXPECT_EQ(Storage().GetSlotPlusGemPrice(), slots <= 80 ? 100 : slots < 120 ? 150 : 200) << slots;
		DataManager::Gems().Add(1000);
		// AddSlot only asks, and the button pays. The 1000 gems per round cover the highest price
		// expected here, so no purchase fails for lack of them.
		Storage().AddSlot();
		game.Run(1);
		game.Tap("MessageView/BlueButton");
		game.Run(1);
	}
	EXPECT_EQ(Storage().GetSlotPlusGemPrice(), 250);
}

TEST_F(MapStorageTest, AGrownAnimalIsTradedForLittleOnesOfARarerSort) {
	static constexpr int maples = 98, deer = 96;
	const auto pick = [&](const char* animal) {
		game.Tap(animal);
		game.Run(0.3f);
	};
	// One that is stored goes first.
	Put(Cell(12, 15), lilies, 3);
	Storage().AddItem(lilies, 3);
	Storage().AddItem(ducks, 3);
	const int nests = Count(ducks, 0);
	game.Tap("trade");
	game.Run(1);
	pick("List/Content/Lily Crown");
	EXPECT_TRUE(game.Shows("Lily Crown selected"));
	pick("List/Content/Duck's Nest");
	game.Tap("AnimalTradeView/Trade");
	game.Run(1.5f);
	EXPECT_EQ(Storage().GetItemCount(lilies, 3), 0);
	// One is left in all and none in the storage, so the one on the board was spared.
	EXPECT_EQ(Count(lilies, 3), 1);

	// Killed now, the little ones are there all the same. The last one is asked for.
	game.Restart({}, true);
	Wait();
	// Fetched after the restart and used to the end of the test, which has no further restart that
	// could replace the helper.
	const auto& bubbles = RewardBubbleHelper::Instance()->Bubbles();
	ASSERT_EQ(bubbles.size(), 1u);
	EXPECT_EQ(bubbles.front()->pendingRewards.size(), 3u);
	game.Tap("trade");
	game.Run(1);
	// The last lily isn't given without a question. RedButton keeps it, so the second round can
	// choose the same pair again, and GreenButton gives it away. Until the answer, the count stays
	// at 1 in both rounds.
	for (const char* answer : {"RedButton", "GreenButton"}) {
		pick("List/Content/Lily Crown");
		pick("List/Content/Duck's Nest");
		game.Tap("AnimalTradeView/Trade");
		game.Run(1);
		EXPECT_EQ(Count(lilies, 3), 1);
		game.Tap("MessageView/" + std::string(answer));
		game.Run(1.5f);
	}
	EXPECT_EQ(Count(lilies, 3), 0);
	// A bird brings beasts, into the same bubble.
	pick("List/Content/Mandarin Duck");
	pick("List/Content/Sleeping Fawn");
	game.Tap("AnimalTradeView/Trade");
	game.Run(1);
	game.Tap("MessageView/GreenButton");
	game.Run(1.5f);
	EXPECT_EQ(bubbles.size(), 2u);
	game.Tap("AnimalTradeView/Close");
	game.Run(1);
	// The first bubble is from before the restart. The two trades after it share the second, which
	// holds three ducks and three deer.
	ASSERT_EQ(bubbles.size(), 2u);
	EXPECT_TRUE(bubbles.back()->Object().IsActive());
	const auto& got = bubbles.back()->pendingRewards;
	EXPECT_EQ(std::ranges::count(got, int(ducks), &RewardConfig::itemID), 3);
	EXPECT_EQ(std::ranges::count(got, int(deer), &RewardConfig::itemID), 3);
	// What waits in a bubble is neither on the board nor in the storage, so the count of nests
	// hasn't changed yet.
	EXPECT_EQ(Count(ducks, 0), nests);
	EXPECT_EQ(Count(maples, 3), 0);
}

TEST_F(MapStorageTest, TheMarketOfTheMapFollowsItsOwnLevelAndKinds) {
	using enum MarketTabType;
	// Opens the market and gives the item in slot 6, or -1 if there is none. The slot on the
	// screen and the saved goods have to agree. The window stays open, so a caller has to close it
	// or restart before the next call.
	const auto shownBeast = [&] {
		game.Tap("market");
		game.Run(1);
		const MarketSlotSaveDataConfig* beast = MarketManager::Instance()->GetSaveItem(MetaItem, 6);
		const bool isShown = game.Find("Slot 6") != nullptr;
		EXPECT_EQ(isShown, beast != nullptr);
		return beast ? beast->itemId : -1;
	};
	// Level 10 on the main board doesn't bring the beast: the slot follows the level of the map,
	// which is raised further down.
	DataManager::Level().SetValue(10);
	EXPECT_EQ(shownBeast(), -1);
	DataManager::Coin().SetValue(200);
	game.Tap("Slot 4/Buy");
	game.Run(1);
	// The goods in slot 4 cost 150, and they arrive in a bubble.
	EXPECT_EQ(DataManager::Coin().Value(), 50);
	ASSERT_EQ(RewardBubbleHelper::Instance()->Bubbles().size(), 1u);
	game.Tap("MarketView/Close");
	game.Run(1);

	MetaDataManager::MetaPlayerLevel().SetValue(2);
	const int beast = shownBeast();
	EXPECT_TRUE(MetaDataManager::Instance()->discovery.IsTypeDiscovered(beast));
	for (int i = 0; i < 3; ++i) {
		// Five minutes away are too short for new goods, so the saved ones have to come back
		// unchanged.
		game.Restart(TimeSpan::FromMinutes(5), true);
		Wait();
		EXPECT_EQ(shownBeast(), beast) << "the same until new goods come";
	}
}

TEST_F(MapStorageTest, TheMapsOfferComesWithItsAnimals) {
	game.Tap("metaStarterOffer");
	game.Run(1);
	const int gems = DataManager::Gems().Value();
	game.Tap("OfferView/Buy");
	game.Run(1);
	// This question doesn't have to appear, so it is answered only if it is there.
	if (game.IsVisible("Buy for nothing"))
		game.Tap("Buy for nothing");
	// The gems are the sign that the purchase went through. The six animals come in one bubble a
	// little later.
	game.RunUntil([&] { return DataManager::Gems().Value() == gems + 60; });
	game.Run(3);
	ASSERT_EQ(RewardBubbleHelper::Instance()->Bubbles().size(), 1u);
	EXPECT_EQ(RewardBubbleHelper::Instance()->Bubbles().front()->pendingRewards.size(), 6u);
	EXPECT_TRUE(game.IsVisible("metaStarterOffer")) << "it can be bought again";
}

TEST_F(MapStorageTest, PixiesBringPlantsAndABasketAFewTimesADay) {
	for (int visit = 0; visit < 2; ++visit) {
		// Four pixies come on the first visit. An hour later the four still count, and none is
		// expected.
		const int most = visit == 0 ? 4 : 0;
		for (int given = 0; given < most; ++given) {
			game.RunUntil([&] { return game.Find<AdPixi>() != nullptr; }, 100);
			AdPixi& pixi = *game.Find<AdPixi>();
			ASSERT_GE(pixi.rewards.size(), 2u);
			EXPECT_EQ(pixi.rewards.back().itemID, 108);
			// Checks all but the last reward, which is the 108 from above. Writing i + 1 < size
			// avoids a subtraction from an unsigned size.
			for (size_t i = 0; i + 1 < pixi.rewards.size(); ++i)
				EXPECT_TRUE(MetaDataManager::Instance()->discovery.IsItemDiscovered(pixi.rewards[i].itemID, 0));
			// Reports the ad as watched without playing it, and then sends the pixie off so that
			// the next can come.
			AdPixies::Instance()->WatchedAd(pixi.rewards.front());
			pixi.Leave();
			game.Run(1);
		}
		// 130 is longer than the 100 allowed for each pixie above, so an empty board here means
		// that no more are coming.
		game.Run(130);
		EXPECT_EQ(game.Find<AdPixi>(), nullptr);
		game.Restart(TimeSpan::FromHours(1));
		Wait();
	}
	// 25 hours are more than a day, so the pixies are waited for once more.
	game.Restart(TimeSpan::FromHours(25));
	Wait();
	game.RunUntil([&] { return game.Find<AdPixi>() != nullptr; }, 100);
}
