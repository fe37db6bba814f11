/*
 * Checks how a board places new items, finds groups to merge and opens land under its clouds. Each
 * area is given by id, origin, rows of cells and what it needs to open; a dot is an empty cell,
 * and equal letters are equal items. Tests change keys, level or discoveries and then let the game
 * run, since popups, camera and clouds take their time. Level values count from 0, so a needed
 * level 3 is reached with the value 2.
 */
#include "TestBoard.h"

#include "board/cells/CloudAnimation.h"
#include "board/hands/CameraMovement.h"
#include "board/hands/TouchObject.h"

#include <gtest/gtest.h>

static BaseCell* Cell(int column, int row) {
	return TestBoard::Cell(column, row);
}
// Asks for the instance at each call, so that no test holds on to a board from before a restart.
static AreaManager& Board() {
	return *AreaManager::Instance();
}

TEST(Area, NewItemsGoBesideEqualOnesThenNearThenAnywhere) {
	TestBoard board({TestBoard::Area(1, {0, 0}, {"...e."}), TestBoard::Area(2, {20, 0}, {".f"}),
					 TestBoard::Area(3, {5, 0}, {"..."}, {{"level", 9}, {"character", 0}})});
	const int eggs = Cell(3, 0)->Item()->MyItemID(), flowers = Cell(21, 0)->Item()->MyItemID();
	const Vec3 left = Cell(0, 0)->Position();

	// Right of the egg, by the order of neighbours.
	EXPECT_TRUE(Board().AddItem(left, eggs, 0));
	EXPECT_TRUE(Cell(4, 0)->HasItem());
	// The only other flower lies in area 2, so the new one goes there, however far that is from
	// the given place.
	EXPECT_TRUE(Board().AddItemNearSameItem(left, flowers, 0));
	EXPECT_TRUE(Cell(20, 0)->HasItem());
	for (int column : {0, 1, 2}) {
		// No flower of level 1 lies on the board yet, so these fill the free cells from the given
		// place outwards: columns 0, 1 and 2.
		EXPECT_TRUE(Board().AddItem(left, flowers, 1));
		EXPECT_TRUE(Cell(column, 0)->HasItem());
	}
	EXPECT_FALSE(Board().IsAnyEmptyCell());
	EXPECT_FALSE(Board().AddItem(left, eggs, 0));
	EXPECT_FALSE(Board().AddItemInPerticulerArea(left, eggs, 0, false, 1));
}

TEST(Area, NewItemsKeepClearOfWhatFloatsOverTheBoard) {
	TestBoard board({"e....."});
	SceneObject* bubble = Board().Object().AddChild("Bubble");
	// A touchable object over a cell makes that cell the last choice, although it is the nearest
	// one.
	bubble->AddComponent<TouchObject>();
	bubble->SetWorldPosition(Cell(1, 0)->Position());
	EXPECT_TRUE(Board().AddItemNearbyCell(Cell(0, 0), 23, 0));
	EXPECT_FALSE(Cell(1, 0)->HasItem());
	// Rather there than not at all.
	for (int i = 0; i < 4; ++i)
		EXPECT_TRUE(Board().AddItemNearbyCell(Cell(0, 0), 23, i + 1));
	EXPECT_TRUE(Cell(1, 0)->HasItem());
}

TEST(Area, AHandShowsWhatCanBeMerged) {
	TestBoard board({"efefef", "f..f.."});
	const int flowers = Cell(1, 0)->Item()->MyItemID();
	// Five flowers outnumber three eggs. Asking repeatedly would reveal a choice made by chance.
	for (int attempt = 0; attempt < 5; ++attempt)
		EXPECT_EQ(Board().FindMergeableItem()->Item()->MyItemID(), flowers);
	// Two flowers are left, which is too few for a merge, so the three eggs are next. Without one
	// of those there is nothing to show.
	for (int column : {1, 3, 5})
		Cell(column, 0)->RemoveItem();
	EXPECT_NE(Board().FindMergeableItem()->Item()->MyItemID(), flowers);
	Cell(0, 0)->RemoveItem();
	EXPECT_FALSE(Board().FindMergeableItem());
}

TEST(Area, AnUnknownRewardIsNoSuccess) {
	TestBoard board({"..."});
	EXPECT_FALSE(Board().AddItem({}, 9999, 0));
	// The id alone isn't enough: a level that the item doesn't have is refused as well.
	EXPECT_FALSE(Board().AddItemNearSameItem({}, 21, 99));
	EXPECT_FALSE(Board().AddItemNearbyCell(Cell(0, 0), 9999, 0));
}

TEST(Area, TheMergeGroupIsConnectedAndNeitherFoggedNorPicked) {
	TestBoard board({"eee~", "fE.e", "ee.e"});
	const Area& area = *Board().GetArea(1);
	const std::vector<BaseCell*> group = Board().GetArea(1)->FindNeighborsWithSameItem(Cell(0, 0), Cell(1, 0));
	// The item in the hand, at (0, 0), is left out. From (1, 0) the group reaches (2, 0); the
	// other eggs touch it at most by a corner, which doesn't connect.
	EXPECT_EQ(group, (std::vector{Cell(1, 0), Cell(2, 0)}));
	// Connection plays no part here: the seven plain eggs count, including the picked one, but not
	// the two other signs.
	EXPECT_EQ(area.GetSameTypeItemCell(Cell(0, 0)->Item()->MyItemID(), 0).size(), 7);
}

// An area that needs level 3, the first friend, two keys and area 1, which is open; and one behind it.
struct AreaUnlockTest : testing::Test {
	TestBoard board{
			{TestBoard::Area(1, {0, 0}, {"..."}),
			 TestBoard::Area(2, {0, 1}, {"e~."}, {{"level", 3}, {"character", 0}, {"keys", 2}, {"after", {1}}}),
			 TestBoard::Area(3, {0, 2}, {"..."}, {{"level", 1}, {"character", 0}, {"keys", 9}, {"after", {2}}})}};

	// Enters the friend as discovered without putting him on the board, which keeps the cells as
	// drawn.
	void Find(int character) { DataManager::Instance()->discovery.AddToDiscovery(6, character, {}); }
	bool CanOpen() const { return board.game->IsVisible("OpenArea"); }
};

// Found before the land is seen, or while it lies under its clouds.
TEST(Area, NewLandHasNothingForFriendsWhoLiveHere) {
	for (const bool isFoundFirst : {true, false}) {
		AreaMap land = TestBoard::Area(2, {0, 1}, {"cC"}, {{"level", 3}, {"character", 1}});
		land.items = {{"c", "Clover's Things 0"}, {"C", "~Clover's Things 1"}};
		TestBoard board({TestBoard::Area(1, {0, 0}, {"..."}), land});
		DiscoveryCollection& found = DataManager::Instance()->discovery;
		if (isFoundFirst)
			found.AddToDiscovery(6, 0, {});
		DataManager::Level().SetValue(2);
		found.AddToDiscovery(6, 1, {});
		// If he wasn't found first, the land is already loaded by now and its items have to change
		// in place.
		found.AddToDiscovery(6, 0, {});
		const int next = ResourceManager::Instance()->FindItem("Maple's Things 0")->id;
		// The second round looks again after a restart, so the exchange must last.
		for (int start = 0; start < 2; ++start) {
			for (int column : {0, 1}) {
				ASSERT_TRUE(Cell(column, 1)->HasItem());
				EXPECT_EQ(Cell(column, 1)->Item()->MyItemID(), next);
				// The exchange keeps the level: the item in column 0 has level 0, the blocked one
				// in column 1 has level 1.
				EXPECT_EQ(Cell(column, 1)->Item()->Level(), column);
			}
			board.Restart();
		}
	}
}

TEST_F(AreaUnlockTest, OpensWithKeysOnceAllElseIsThere) {
	const int keys = DataManager::Keys().Value();
	DataManager::Keys().Add(1);
	Find(0);
	EXPECT_FALSE(Cell(0, 1)->HasItem());
	DataManager::Level().SetValue(2);
	// What lies under the clouds is loaded, but not to be played with.
	EXPECT_TRUE(Cell(0, 1)->HasItem());
	EXPECT_TRUE(Cell(0, 1)->IsBlock());
	board.game->Run(2);
	EXPECT_TRUE(board.game->Shows("1/2"));
	EXPECT_FALSE(CanOpen());
	// With one key of two the call must be refused with a message.
	Board().GetArea(2)->UnlockArea();
	board.game->Run(0.1f);
	EXPECT_TRUE(board.game->Shows("Insufficient Keys"));

	DataManager::Keys().Add(2);
	board.game->Run(0.6f);
	// The popup doesn't come at once: after 0.6 seconds it is still away, after 1.6 it is there.
	EXPECT_FALSE(CanOpen());
	board.game->Run(1);
	ASSERT_TRUE(CanOpen());
	board.game->Tap("OpenArea");
	// One key and then two were added, and the area took two, so one more than at the start is
	// left.
	EXPECT_EQ(DataManager::Keys().Value(), keys + 1);
	EXPECT_FALSE(Cell(0, 1)->IsBlock());
	// The opened land keeps its own blocked cell; only the clouds over the whole are gone.
	EXPECT_TRUE(Cell(1, 1)->IsBlock());
	// Opening it a second time must not cost keys again.
	Board().GetArea(2)->UnlockArea();
	EXPECT_EQ(DataManager::Keys().Value(), keys + 1);

	// The clouds take their time to go, and nothing asks for the open area any more.
	const CloudAnimation* clouds = Board().GetArea(2)->lockCloudObject;
	board.game->Run(0.5f);
	EXPECT_TRUE(clouds->Object().IsActive());
	board.game->Run(3);
	EXPECT_FALSE(clouds->Object().IsActive());
	EXPECT_FALSE(CanOpen());
	// Area 3 needed area 2 to be open; now it asks for its nine keys, of which one is there.
	EXPECT_TRUE(board.game->Shows("1/9"));

	board.Restart();
	EXPECT_TRUE(Board().IsUNlockArea(2));
	// A land opened earlier shows no clouds right after the start, with no fading to wait for.
	EXPECT_FALSE(Board().GetArea(2)->lockCloudObject->Object().IsActive());
}

TEST_F(AreaUnlockTest, ThePopupStaysAwayIfTheKeysAreSpentMeanwhile) {
	DataManager::Keys().Add(2);
	DataManager::Level().SetValue(2);
	Find(0);
	board.game->Run(0.3f);
	// All needs were met for 0.3 seconds, which is less than the popup's delay. It has to look at
	// the keys again before it appears.
	DataManager::Keys().Add(-2);
	board.game->Run(2);
	EXPECT_FALSE(CanOpen());
}

TEST_F(AreaUnlockTest, TheCameraShowsWhatCanBeOpened) {
	Find(0);
	DataManager::Keys().Add(2);
	DataManager::Level().SetValue(2);
	board.game->Run(1);
	EXPECT_EQ(CameraMovement::Instance()->Position(), Board().GetArea(2)->Position());
}

TEST(CloudAnimation, FadesBunchAfterBunch) {
	TestBoard board({TestBoard::Area(1, {0, 0}, {"..."}, {{"level", 9}, {"character", 0}})});
	CloudAnimation& clouds = *Board().GetArea(1)->lockCloudObject;
	clouds.animationWaitTime = 1;
	// The times below rest on three bunches: they start at 0, 1 and 2 seconds, and the last is
	// done at 3, between the two checks at 2.9 and 3.1.
	ASSERT_EQ(clouds.clouds.size(), 3);
	clouds.StartCloudFadeOutAnimation();
	// The last bunch starts after two seconds and takes one.
	board.game->Run(2.9f);
	EXPECT_TRUE(clouds.IsFading());
	board.game->Run(0.2f);
	EXPECT_FALSE(clouds.IsFading());
	EXPECT_FALSE(clouds.Object().IsActive());
}
