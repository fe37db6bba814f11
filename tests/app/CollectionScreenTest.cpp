// The collection book on the real board, with a finger.
#include "app/PlayAlone.h"
#include "app/StartGame.h"
#include "board/items/ResourceManager.h"
#include "engine/app/HeadlessGame.h"
#include "framework/data/DataManager.h"

#include <gtest/gtest.h>

struct CollectionScreenTest : testing::Test {
	HeadlessGame game{StartGame};

	void SetUp() override { WaitForBoard(game); }
	void TapAndWait(const char* name) {
		game.Tap(name);
		game.Run(1.5f);
	}
	// Enters an item in the book by its name, without it ever lying on the board. The name must be
	// one that FindItem knows.
	static void Find(const std::string& item) {
		const auto place = ResourceManager::Instance()->FindItem(item);
		DataManager::Instance()->discovery.AddToDiscovery(place->id, place->level, {});
	}
	// Gives the difference in coins, so it does not matter how many there were. Only what arrives
	// within the wait after the tap is counted.
	int CoinsFor(const char* name) {
		const int coins = DataManager::Coin().Value();
		TapAndWait(name);
		return DataManager::Coin().Value() - coins;
	}
};

TEST_F(CollectionScreenTest, ACardPaysOnce) {
	TapAndWait("discovery");
	TapAndWait("TreeTab");
	EXPECT_TRUE(game.Shows("From Seed to Wonder"));
	EXPECT_EQ(CoinsFor("From Seed to Wonder/Card"), 2);
	EXPECT_EQ(CoinsFor("From Seed to Wonder/Card"), 0);
	// The claim has to be in the saved game, not just in the open book.
	game.Restart();
	WaitForBoard(game);
	TapAndWait("discovery");
	TapAndWait("TreeTab");
	EXPECT_EQ(CoinsFor("From Seed to Wonder/Card"), 0);
}

TEST_F(CollectionScreenTest, AFriendIsGreetedAndTellsAStory) {
	Find("Characters 0");
	TapAndWait("discovery");
	// The first tap both pays and opens the story; the second pays nothing.
	EXPECT_EQ(CoinsFor("DiscoveryCharacterTab/clover"), 4);
	EXPECT_TRUE(game.Shows("Clover planted one carrot"));
	EXPECT_EQ(CoinsFor("DiscoveryCharacterTab/clover"), 0);
	TapAndWait("Swap");
	EXPECT_FALSE(game.Shows("Clover planted one carrot"));
	EXPECT_TRUE(game.Shows("Garden Basket"));
	// Who is far away yet shows nothing.
	TapAndWait("DiscoveryCharacterTab/hazel");
	EXPECT_TRUE(game.Shows("Keep playing"));
}

TEST_F(CollectionScreenTest, TheBookOpensWhereAGiftWaits) {
	DiscoveryCollection& collection = DataManager::Instance()->discovery;
	// Claims every item of every chain, so that no gift waits anywhere and the book opens on its
	// friends.
	for (const auto& [id, chain] : ResourceManager::Instance()->Chains())
		for (int level = 0; level < int(chain.levels.size()); ++level)
			if (!collection.IsItemClaimed(id, level))
				collection.AddRewardClaim(id, level);
	TapAndWait("discovery");
	EXPECT_TRUE(game.IsVisible("DiscoveryCharacterTab/hazel"));
	TapAndWait("DiscoveryView/Close");
	// Now exactly one gift waits, and the book must open on its page without a tap on any tab.
	Find("Sacks 0");
	TapAndWait("discovery");
	EXPECT_TRUE(game.IsVisible("Bags, Sacks and Crates/Card"));
}

TEST_F(CollectionScreenTest, TheStoryOfTheBeginningLeadsBackToTheBoard) {
	const auto openStory = [this] {
		TapAndWait("discovery");
		TapAndWait("CharacterTab");
		TapAndWait("How it all began");
		game.Run(1.5f);
		EXPECT_TRUE(game.Shows("Once, there was Wendlow"));
	};
	openStory();
	// A part must have been on show for a while before a touch leads on, hence the four seconds
	// before each touch that is meant to.
	game.Run(4);
	TapAndWait("CutScene/Touch");
	EXPECT_TRUE(game.Shows("Then the mist came"));
	// One touch goes on by one part, and after the second one it is too late to skip.
	TapAndWait("CutScene/Touch");
	// This touch came only 1.5 seconds after the last one, too early, so the second part stays and
	// can still be skipped.
	EXPECT_TRUE(game.Shows("Then the mist came"));
	EXPECT_TRUE(game.IsVisible("CutScene/Skip"));
	game.Run(4);
	TapAndWait("CutScene/Touch");
	EXPECT_FALSE(game.IsVisible("CutScene/Skip"));
	game.Run(4);
	TapAndWait("CutScene/Touch");
	game.Run(6);
	WaitForBoard(game);
	EXPECT_TRUE(DataManager::Instance()->IsCutScenePlayed());

	// Breaks the story off with a restart in the middle. It must open again from its beginning
	// afterwards, and skipping must lead back to the board.
	openStory();
	game.Restart();
	WaitForBoard(game);
	openStory();
	TapAndWait("CutScene/Skip");
	WaitForBoard(game);
	EXPECT_TRUE(game.IsVisible("discovery"));
}
