// The main board and the map game know each other: the way there is shown, animals that are won at home wait there, and
// windows of the map explain what a newcomer wonders about.
#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/items/BaseItem.h"
#include "board/items/ParkedRewards.h"
#include "board/items/PendingRewards.h"
#include "board/items/ResourceManager.h"
#include "board/items/RewardData.h"
#include "board/travel/Travel.h"
#include "board/travel/TravelView.h"
#include "economy/purchases/IAPManager.h"
#include "engine/app/HeadlessGame.h"
#include "framework/BuildInSceneName.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "services/store/StoreService.h"
#include "tutorial/TutorialManager.h"

#include <gtest/gtest.h>

// Checks what passes between the main board and the map: the hint that shows the way, animals won
// at home, and a purchase that is finished after the journey. The constructor waits until the
// first scene is ready, and GoToMap travels and waits again. Restarts in between show what is kept
// in the record. The tests set levels and discoveries directly to reach the stage they need.
struct MapAtHomeTest : testing::Test {
	HeadlessGame game{StartGame};

	MapAtHomeTest() { Wait(); }
	void Wait() {
		// The initializer may not exist while a scene loads, so the pointer is tested before it is
		// asked.
		game.RunUntil([] { return GamePlaySceneInitializer::Instance() && GamePlaySceneInitializer::Instance()->IsInit(); }, 20);
		game.Run(2);
	}
	void GoToMap() {
		Travel::To(BuildInSceneName::META_GAMEPLAY_SCENE);
		// The journey must end first: until then, Wait could be content with the scene that is
		// being left.
		game.RunUntil([] { return !Travel::IsUnderWay(); });
		Wait();
	}
	static int IdOf(const char* item) { return ResourceManager::Instance()->FindItem(item)->id; }
};

TEST_F(MapAtHomeTest, TheWayToTheMapIsShownOnceItIsOpen) {
	game.Run(12);
	EXPECT_FALSE(game.IsVisible("TravelView/Go MetaGamePlayScene"));
	// Both rounds start at level 4, but the second runs on the record of the first. The way was
	// shown there already, so neither the window nor its arrow may come back.
	for (const bool isFirstTime : {true, false}) {
		DataManager::Level().SetValue(4);
		game.Restart({}, true);
		Wait();
		game.Run(14);
		EXPECT_EQ(game.IsVisible("TravelView/Go MetaGamePlayScene"), isFirstTime);
		EXPECT_EQ(game.IsVisible("Go MetaGamePlayScene/Arrow"), isFirstTime);
	}
}

TEST_F(MapAtHomeTest, CastlesSendKnownAnimalsToTheMap) {
	const auto animals = [] {
		std::set<int> ids;
		// A single draw need not hold an animal. Two tables drawn 60 times give 120 draws, and the
		// set keeps each id once.
		for (int i = 0; i < 60; ++i)
			for (const char* table : {"meadow manor 3", "moonstone keep 4"})
				for (const RewardConfig& reward : RewardData::Draw(table))
					if (ParkedRewards::IsMetaGameItem(reward.itemID))
						ids.insert(reward.itemID);
		return ids;
	};
	MetaDataManager::Instance()->discovery.AddToDiscovery(IdOf("Ducks 0"), 0, {});
	// The ducks are discovered, but the map level is still too low. Castles need both before they
	// send an animal.
	EXPECT_TRUE(animals().empty()) << "not at home there yet";
	MetaDataManager::MetaPlayerLevel().SetValue(5);
	EXPECT_EQ(animals(), std::set{IdOf("Ducks 0")});

	PendingRewards* rewards = nullptr;
	// The loop doesn't stop at a match, so the last suitable one is used. It has to be empty, or
	// its own rewards would be dealt along with the ducks, and it must not lie on a blocked cell.
	for (const BaseItem* item : AreaManager::Instance()->GetAllItems())
		if (auto* found = item->GetComponent<PendingRewards>(); found && found->IsEmpty() && !item->MyCell()->IsBlock())
			rewards = found;
	ASSERT_TRUE(rewards);
	const RewardConfig duck{.itemID = IdOf("Ducks 0"), .level = 0};
	// Two equal ducks on purpose: a size of 2 later shows that they are parked one by one and not
	// folded into one entry.
	rewards->Add({duck, duck});
	EXPECT_TRUE(rewards->Deal());
	game.Run(5);
	EXPECT_EQ(ParkedRewards::GetAllRewardBySceneName(BuildInSceneName::META_GAMEPLAY_SCENE).size(), 2u);
	// The way there tells so.
	EXPECT_TRUE(ParkedRewards::IsAnythingWaitingElsewhere());
	// Windows may lie over the travel button, so they are closed until none with a Close is left.
	while (game.IsVisible("Close"))
		game.Tap("Close"), game.Run(1);
	EXPECT_TRUE(game.IsVisible("travel/Waiting"));
	GameplayUIManager::ShowView<TravelView>();
	game.Run(1);
	EXPECT_TRUE(game.IsVisible("TravelView/Badge"));
	game.Tap("Go MetaGamePlayScene");
	// The loaded scene is asked as well, since a journey that hasn't begun yet isn't under way
	// either.
	game.RunUntil([] { return SceneManager::Instance()->LoadedScene() == BuildInSceneName::META_GAMEPLAY_SCENE && !Travel::IsUnderWay(); });
	Wait();

	// Both ducks arrive in one bubble and the parked list is empty afterwards: they were moved,
	// not copied, and a second arrival would bring nothing.
	ASSERT_EQ(RewardBubbleHelper::Instance()->Bubbles().size(), 1u);
	EXPECT_EQ(RewardBubbleHelper::Instance()->Bubbles().front()->GetSaveData()["PendingReward"].size(), 2u);
	EXPECT_TRUE(ParkedRewards::GetAllRewardBySceneName(BuildInSceneName::META_GAMEPLAY_SCENE).empty());
}

// What the main board sells stays there; what was paid arrives.
TEST_F(MapAtHomeTest, AnOfferOfTheMainBoardMayArriveOnTheMap) {
	DataManager::Level().SetValue(12);
	game.Run(8);
	TutorialManager::Instance()->MakeTutorialPlayed();
	game.Restart({}, true);
	Wait();
	const int energy = DataManager::Energy().Value();
	// Interrupt leaves the purchase unfinished, so that it is still open when the map loads. The
	// answer is static and goes back to Ask below, as it would otherwise reach later purchases.
	StoreService::answer = StoreService::Interrupt;
	IAPManager::Instance()->PurchaseProduct("wendlow.offer.isle");
	game.Run(1);
	GoToMap();
	game.RunUntil([] { return StoreService::Unfinished().empty(); }, 40);
	StoreService::answer = StoreService::Ask;
	// At least 100 more, so that energy gained in some other way during the wait does no harm.
	EXPECT_GE(DataManager::Energy().Value(), energy + 100);
	// Although the purchase arrives here, the main board's offers have no place on the map's
	// screen.
	EXPECT_FALSE(Hud::Place("energyOffers"));
	EXPECT_FALSE(Hud::Place("offer 10"));

	TutorialManager::Instance()->MakeTutorialPlayed();
	game.Restart({}, true);
	Wait();
	while (!BaseView::openView.empty())
		BaseView::openView.back()->Hide(), game.Run(1);
	// Takes one coin more than there is: with 50 coins it adds -51. Running short like this is
	// what brings up the small coin offer.
	DataManager::Coin().Add(-DataManager::Coin().Value() - 1);
	game.Run(1);
	EXPECT_TRUE(game.Shows("A few coins"));
}

TEST_F(MapAtHomeTest, TheMapExplainsItself) {
	GoToMap();
	// Only the first entry spells out std::pair. The list takes its type from it, so the second
	// can be plain braces.
	for (const auto& [button, view] : {std::pair("feed", "AnimalChestInfoView"), {"water", "BlueBerryBasketInfoView"}}) {
		game.Tap(button);
		game.Run(1);
		EXPECT_TRUE(game.IsVisible(std::string(view) + "/OK")) << view;
		game.Tap(std::string(view) + "/OK");
		game.Run(1);
	}
	XP& experience = MetaDataManager::MetaXP();
	// The level is set to the last index of the list: with 10 entries that is 9. The forced step
	// then leaves no further goal, which TergetXp reports as -1.
	MetaDataManager::MetaPlayerLevel().SetValue(int(experience.listOfXp.size()) - 1);
	game.Restart({}, true);
	Wait();
	experience.ForceUpdateLevel();
	EXPECT_EQ(experience.TergetXp(), -1);
	game.RunUntil([&] { return game.IsVisible("LevelUpView/Claim"); }, 20);
	game.Run(2);
	game.Tap("LevelUpView/Claim");
	game.Run(4);
	// The window about the highest level comes after the claim, not instead of it.
	EXPECT_TRUE(game.IsVisible("MetaMaxLevelView/OK"));
}
