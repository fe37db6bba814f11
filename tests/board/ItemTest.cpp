/*
 * Checks how single items on a small board move, pay out and show what hangs on them. The movement
 * tests step the engine by exact frame times or run it long enough for a flight to end. The later
 * ones cover icons that follow a condition and popups of which one question at a time may be open.
 */
#include "TestBoard.h"

#include "board/items/BaseVFX.h"
#include "board/items/ConformationPopup.h"
#include "board/items/ItemNotification.h"
#include "board/items/PendingRewardView.h"
#include "framework/GameMode.h"

#include <gtest/gtest.h>

static BaseCell* Cell(int column, int row) {
	return TestBoard::Cell(column, row);
}

TEST(Item, FollowsTheFingerPartOfTheWayInEachFrame) {
	TestBoard board({"e.."});
	BaseItem& item = *Cell(0, 0)->Item();
	// The expected values fit a share of 28 times the frame time, capped at one. A frame of 0.01
	// seconds gives 0.28 of the way to x = 1, while 0.05 would give 1.4 and so lands on the
	// target.
	board.game->engine->Frame(0.01f);
	item.SyncPosition({1, 0, 0});
	EXPECT_NEAR(item.Object().WorldPosition().x, 0.28f, 1e-4);
	board.game->engine->Frame(0.05f);
	item.SyncPosition({1, 0, 0});
	EXPECT_NEAR(item.Object().WorldPosition().x, 1, 1e-4);
	item.ResetItemPosition();
	board.game->Run(0.6f);
	EXPECT_NEAR(item.Object().WorldPosition().x, 0, 1e-4);
}

TEST(Item, PaysExperienceWhereTheBoardDoesAndCoinsEverywhere) {
	TestBoard board({"e"});
	BaseItem& item = *Cell(0, 0)->Item();
	item.mergeXp = 5;
	item.mergeCoin = 3;
	const int xp = DataManager::XP().Value(), coins = DataManager::Coin().Value();
	item.GiveXp();
	item.GiveMergeCoin();
	// Without an experience object in the mode GiveXp adds nothing, while coins are still paid.
	// Two rounds therefore give 5 experience once and 3 coins twice.
	GameMode::Current().experience = nullptr;
	item.GiveXp();
	item.GiveMergeCoin();
	EXPECT_EQ(DataManager::XP().Value(), xp + 5);
	EXPECT_EQ(DataManager::Coin().Value(), coins + 6);
}

TEST(Item, LandsWhereItsCellIsByThen) {
	TestBoard board({"...."});
	Cell(0, 0)->AddItem(21, 0, {}, Vec3{3, 0, 0});
	BaseItem& item = *Cell(0, 0)->Item();
	board.game->Run(0.2f);
	// The item changes cells 0.2 seconds after it was added. The reset must lead it to the cell
	// that holds it now, not to the one it first set out for.
	Cell(0, 0)->SetItem(nullptr);
	Cell(2, 0)->SetItem(&item);
	item.ResetItemPosition();
	board.game->Run(0.6f);
	EXPECT_EQ(item.Object().WorldPosition(), Cell(2, 0)->Position());
	EXPECT_FALSE(item.vfx->IsFlying());
}

TEST(Item, ShowsIconsAsLongAsTheyAreDue) {
	// Static, so that the lambda can read it without capturing anything.
	static bool isDue = false;
	ItemNotification::Register("TestNotification", "video", [](const BaseItem&) { return isDue; });
	TestBoard board({"e"});
	SceneObject& egg = Cell(0, 0)->Item()->Object();
	egg.AddComponent<ItemNotification>(std::vector<std::string>{"TestNotification", "NobodyRegisteredThis"});
	// Each change of the condition gets 0.3 seconds to show, because the icon is not expected to
	// follow at once.
	board.game->Run(0.3f);
	const SceneObject* icon = egg.Find("TestNotification");
	EXPECT_FALSE(icon->IsActive());
	isDue = true;
	board.game->Run(0.3f);
	EXPECT_TRUE(icon->IsActive());
	isDue = false;
	board.game->Run(0.3f);
	EXPECT_FALSE(icon->IsActive());
}

TEST(ItemPopup, OneQuestionIsOpenAtATime) {
	TestBoard board({"ee"});
	auto* first = BaseItemPopup::Create<ConformationPopup>(Cell(0, 0)->Item()->Object());
	auto* second = BaseItemPopup::Create<ConformationPopup>(Cell(1, 0)->Item()->Object());
	auto* reward = BaseItemPopup::Create<PendingRewardView>(Cell(1, 0)->Item()->Object());
	first->Show("1");
	reward->Show("gem");
	board.game->Run(0.3f);
	EXPECT_TRUE(first->IsActive());
	// A second question closes the first. The reward view shown in between neither closes a
	// question nor counts as the last open popup.
	second->Show("2");
	board.game->Run(0.3f);
	EXPECT_FALSE(first->IsActive());
	EXPECT_EQ(BaseItemPopup::LastOpenPopup(), second);
	// The last popup is forgotten at once, but it is expected to be inactive after a little time
	// has run.
	BaseItemPopup::HideItemLastView();
	EXPECT_EQ(BaseItemPopup::LastOpenPopup(), nullptr);
	board.game->Run(0.3f);
	EXPECT_FALSE(second->IsActive());
	EXPECT_TRUE(reward->IsActive());
}
