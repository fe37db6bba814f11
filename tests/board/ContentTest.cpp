/*
 * Loads the real board and content and checks that they fit together: rewards exist, chains lead
 * to levels that exist, the first screen offers merges, and pictures aren't too wide for their
 * cells. The fixture reads the map, builds a board from its areas and then borrows the chains from
 * the resource manager. Checks over all levels run with a trace, so that a failure names its chain
 * and level. The last test checks little by itself: it draws sheets of pictures to look at, and
 * only when a folder is named.
 */
#include "TestBoard.h"
#include "board/cells/Cell.h"
#include "board/items/DecorationManager.h"
#include "board/items/UnlockRewards.h"
#include "engine/draw/Font.h"
#include "engine/draw/ImageTarget.h"
#include "engine/draw/PictureBook.h"
#include "engine/store/ContentFile.h"
#include "framework/Constant.h"

#include <gtest/gtest.h>

// What designers wrote, read by the game's own loaders. Each mistake names its file and place.

struct ContentTest : testing::Test {
	// Has to stay ahead of board, which is built from the areas read here.
	BoardMap map = ContentFile("boards/main.json").Read<BoardMap>();
	TestBoard board{map.areas};
	const std::map<int, ItemContainer>& chains = ResourceManager::Instance()->Chains();

	template <class Check> void ForEachLevel(Check check) {
		for (const auto& [id, chain] : chains)
			for (size_t level = 0; level < chain.levels.size(); ++level) {
				SCOPED_TRACE(fmt::format("chains.json: chain {}, level {} ({})", id, level, chain.levels[level].name));
				// The trace lasts until check returns. An ASSERT inside check leaves only that one
				// call, so the other levels are still looked at.
				check(chain, int(level), chain.levels[level]);
			}
	}
};

TEST_F(ContentTest, EveryLevelIsRewarded) {
	for (int level = 2; level <= 60; ++level)
		EXPECT_FALSE(UnlockRewards::GetUnlockReward(level).GetRewardString().empty()) << "level-rewards.json: " << level;
}

TEST_F(ContentTest, NamesOfPicturesLeadNowhereElse) {
	// One name climbs out of its folder, the other is longer than common file systems allow. Both
	// must end as a picture that counts as false.
	for (const std::string& name : {std::string("../pictures/wendlow"), std::string(5000, 'x')})
		EXPECT_FALSE(Picture::Find(name)) << "they come from services, too";
}

TEST_F(ContentTest, EveryChainLeadsSomewhere) {
	const ResourceManager& resources = *ResourceManager::Instance();
	std::set<int> friends;
	for (const auto& [id, chain] : chains) {
		SCOPED_TRACE(fmt::format("chains.json: chain {}", id));
		EXPECT_NE(id, ItemIDConstant::SeasonalEventChest_NotToUseInItem);
		EXPECT_NE(id, ItemIDConstant::SeasonalEventItem_NotToUseInItem);
		EXPECT_FALSE(chain.levels.empty());
		if (!chain.becomes)
			continue;
		EXPECT_TRUE(resources.GetItemContainer(chain.becomes->id)->GetItemConfig(chain.becomes->level));
		// A set, so two chains that lead to the same friend count once. If chains led to the
		// levels 0, 1 and 1 of three friends, it would hold two, and the check below would fail.
		friends.insert(chain.becomes->level);
	}
	EXPECT_EQ(friends.size(), chains.at(ItemIDConstant::Character).levels.size()) << "a friend that nothing leads to";
	ForEachLevel([&](const ItemContainer& chain, int level, const ItemConfig& item) {
		// Reads as "if it is of this kind, then": chains of other kinds pass at once.
		EXPECT_TRUE(chain.kind != "CollectablesItems" || (item.size > 0 && (chain.isIngredient || chain.id <= ItemIDConstant::Key)));
		// A chain whose rewards are called "box" needs a table "box 2" for its level 2.
		EXPECT_TRUE(chain.rewards.empty() || resources.GetRewardData(fmt::format("{} {}", chain.rewards, level)));
		for (const char* table : {"totalReward", "removeReward"})
			if (item.settings.contains(table)) {
				const RewardData* rewards = resources.GetRewardData(item.settings[table]);
				// The pointer is used in the next line, so a missing table has to end the check of
				// this level here.
				ASSERT_TRUE(rewards) << item.settings[table];
				EXPECT_FALSE(rewards->GetRewards().empty()) << item.settings[table];
			}
	});
}

// A new player merges at once: three equal things lie in the middle of the first screen, and many more around them.
TEST_F(ContentTest, TheFirstScreenOffersMerges) {
	std::map<std::pair<int, int>, int> near, all;
	// Rows of the map run towards negative z, hence the sign.
	const Vec3 middle{float(map.start[0]), 0, -float(map.start[1])};
	for (const BaseCell* cell : AreaManager::Instance()->GetArea(1)->Cells())
		if (cell->defaultData && !static_cast<const Cell*>(cell)->canBlockCell) {
			const std::pair item{cell->defaultData->itemID, cell->defaultData->level};
			++all[item];
			// Adds 1 or 0. Items farther off get an entry too, but one of 0, which is no merge.
			near[item] += Distance(cell->Position(), middle) < 2.3f;
		}
	const auto isMerge = [](const auto& item) { return item.second >= 3; };
	EXPECT_GE(std::count_if(near.begin(), near.end(), isMerge), 1);
	EXPECT_GE(std::count_if(all.begin(), all.end(), isMerge), 4);
}

// Things that stand side by side must not hide each other: they may be tall, but not wider than their cells are on the
// screen. Buildings cover several.
TEST_F(ContentTest, PicturesStayWithinTheirCells) {
	constexpr int field = 64;
	constexpr float widest = 1.2f;
	for (const auto& [id, chain] : chains)
		for (const ItemConfig& item : chain.levels) {
			// These cover several cells, so the width of a single one doesn't bind them.
			if (item.height > 2)
				continue;
			DrawList list;
			list.Clear({field, field});
			list.Add(Picture::Find(item.picture), {}, {field, field});
			list.Sort();
			ImageTarget target(field, field);
			target.Draw(list, {0, 0, 0, 0});
			int from = field, to = 0;
			for (int y = 0; y < field; ++y)
				for (int x = 0; x < field; ++x)
					if (target.Result().At(x, y).a > 128) {
						// Only pixels more than half opaque count, so soft edges and faint shadows
						// don't widen a picture. The columns from "from" up to but without "to"
						// are covered.
						from = std::min(from, x);
						to = std::max(to, x + 1);
					}
			// The picture fills a square as wide as the item is high. With height 1.5 and columns
			// 10 to 57 covered, that is 1.5 * 48 / 64 = 1.125, just within the limit.
			const float width = item.height * float(to - from) / field;
			EXPECT_LE(width, widest) << item.name << " (" << item.picture << "), height " << item.height;
		}
}

// All chains on sheets, as large as on the board:
//
//	WENDLOW_PICTURES=/tmp build/test_board --gtest_filter='ContentTest.Sheets'
TEST_F(ContentTest, Sheets) {
	const char* folder = std::getenv("WENDLOW_PICTURES");
	if (!folder)
		GTEST_SKIP() << "WENDLOW_PICTURES names no folder";
	constexpr float cell = 150, row = 250;
	constexpr size_t rows = 7;
	DrawList list;
	size_t number = 0;
	for (const auto& [id, chain] : chains) {
		if (number % rows == 0)
			list.Clear({cell * 8, row * float(rows)});
		// The point on which the items of this row stand, 40 above the row's lower end to leave
		// room for the names.
		Vec2 foot{cell / 2, row * float(number % rows + 1) - 40};
		for (const ItemConfig& item : chain.levels) {
			const Picture& picture = Picture::Find(item.picture);
			const float height = 125 * item.height;
			list.Add(Picture::Find("spot"), Affine::At(foot - Vec2{70, 40}), {140, 80}, Color::Hex(0x24300c, 0.4f));
			// Puts the point 84 percent down the picture, in its middle, on the foot.
			list.Add(picture, Affine::At(foot - Vec2{height / 2, height * 0.84f}), {height, height});
			TextLayout(item.name, {.size = 18, .color = Color::Hex(0x24300c)}, cell).Draw(list, Affine::At(foot + Vec2{-cell / 2, 20}));
			foot.x += cell;
		}
		// Goes on until the sheet has seven chains or none are left. With 16 chains, sheets are
		// saved after 7, 14 and 16, and (number - 1) / rows numbers them 0, 1 and 2.
		if (++number % rows && number < chains.size())
			continue;
		list.Sort();
		ImageTarget target(int(cell * 8), int(row * rows));
		target.Draw(list, Color::Hex(0xa6d65c));
		EXPECT_TRUE(target.SavePng(std::filesystem::path(folder) / fmt::format("chains{}.png", (number - 1) / rows)));
	}
}
