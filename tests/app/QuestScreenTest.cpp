// Quests and daily tasks on the real board, with a finger.
#include "app/PlayAlone.h"
#include "app/StartGame.h"
#include "board/FindAction.h"
#include "board/cells/AreaManager.h"
#include "board/items/ResourceManager.h"
#include "board/items/WaitingReward.h"
#include "engine/app/HeadlessGame.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/Hud.h"
#include "framework/data/DataManager.h"
#include "framework/hud/HudButton.h"
#include "framework/views/BaseView.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "progression/dailytasks/DailyTaskManager.h"
#include "progression/quests/QuestManager.h"
#include "services/backend/LoginManager.h"

#include <gtest/gtest.h>

// Each test gets a game of its own, and SetUp returns only once the board is there, so the tests
// can use the managers at once.
struct QuestScreenTest : testing::Test {
	HeadlessGame game{StartGame};

	void SetUp() override { WaitForBoard(game); }
	// The 1.2 seconds after the tap give the view it opens or closes time to settle; a check right
	// after the tap could still meet the old state.
	void TapAndWait(const char* name) {
		game.Tap(name);
		game.Run(1.2f);
	}
};

TEST_F(QuestScreenTest, TheQuestAtHandLeadsToItsPlaceAndPaysVisibly) {
	TapAndWait("quest 1");
	TapAndWait("NewQuestView/Let's go!");
	EXPECT_FALSE(game.IsVisible("quest 1/Badge/Panel"));
	TapAndWait("quest 1");
	EXPECT_TRUE(game.Shows("Grow a Sprout"));
	TapAndWait("QuestInfoView/FindButton");
	EXPECT_FALSE(game.IsVisible("QuestInfoView/FindButton"));

	// Read before the sprout arrives, because the quest's coins are paid on top of it: 50 coins
	// and a reward of 20 would have to show as 70 further down.
	const int coins = DataManager::Coin().Value();
	const auto sprout = ResourceManager::Instance()->FindItem("Seeds 1");
	ASSERT_TRUE(AreaManager::Instance()->AddItem({}, sprout->id, sprout->level));
	game.Run(1.5f);
	EXPECT_TRUE(game.Shows("Quest Complete!"));
	TapAndWait("QuestComplateView/Claim");
	game.Run(3);
	TapAndWait("NewQuestView/Let's go!");
	EXPECT_TRUE(game.Shows(std::to_string(coins + QuestManager::Instance()->Book().Get(1)->reward.coins)));
	EXPECT_FALSE(game.Find("quest 1"));
}

TEST_F(QuestScreenTest, WhatComesByTheWayWaitsWithAMark) {
	QuestManager& quests = *QuestManager::Instance();
	CloseWhatOpens(game, 5);
	quests.AddToQuest(quests.Book().Get(201));
	// CloseWhatOpens names the views it closed, so an empty answer proves that this quest opened
	// no window of its own. It only stays marked as new.
	EXPECT_TRUE(CloseWhatOpens(game, 5).empty());
	// Also after a restart.
	game.Restart();
	WaitForBoard(game);
	EXPECT_TRUE(QuestManager::Instance()->GetQuestData(201).isNew);
}

TEST_F(QuestScreenTest, TheOfferToSignInStepsBackAndStaysGood) {
	QuestManager& quests = *QuestManager::Instance();
	// A copy, because the reward is still read after the restart, when nothing taken from the
	// earlier quest manager may be used.
	const QuestConfig offer = *quests.Book().Get(quests.Book().loginQuest);
	const std::string name = fmt::format("quest {}", offer.questID);
	quests.AddToQuest(quests.Book().Get(offer.questID));
	game.Run(1);
	EXPECT_TRUE(game.Find(name));
	quests.OnAsked(offer);
	game.Restart();
	WaitForBoard(game);
	EXPECT_FALSE(game.Find(name));
	const int gems = DataManager::Gems().Value();
	// The reward comes some frames after the sign-in, so the test runs until the gems have risen
	// by at least the offered number.
	LoginManager::Login(LoginType::Google, [](bool) {});
	game.RunUntil([&] { return DataManager::Gems().Value() >= gems + offer.reward.gems; });
	EXPECT_TRUE(CloseWhatOpens(game, 5).size() > 0);
}

TEST_F(QuestScreenTest, WhoStillLearnsIsAskedAtOnceUnlessItIsDone) {
	GameMode::Current().hasTutorial = true;
	// With the queue held, both items land before any window opens. Once it is let go, the two
	// completions come in a row, with no introduction of the second quest between them.
	BaseView::HoldQueue(true);
	for (const char* name : {"Seeds 1", "Eggs 2"}) {
		const auto item = ResourceManager::Instance()->FindItem(name);
		ASSERT_TRUE(AreaManager::Instance()->AddItem({}, item->id, item->level));
		game.Run(0.5f);
	}
	BaseView::HoldQueue(false);
	EXPECT_EQ(CloseWhatOpens(game, 12), (std::vector<std::string>{"QuestComplateView", "QuestComplateView", "NewQuestView"}));
}

TEST_F(QuestScreenTest, AFriendIsWelcomedBeforeFindingHimIsPaid) {
	const auto& all = QuestManager::Instance()->Book().quests;
	// Any quest for a level 1 character will do. The iterator points into the quest book, so it
	// must be checked against end before its quest is handed over.
	const auto wanted = std::ranges::find_if(all, [](const auto& entry) { return entry.second.questType == QuestType::Character && entry.second.itemLevel == 1; });
	ASSERT_NE(wanted, all.end());
	QuestManager::Instance()->AddToQuest(&wanted->second);
	CloseWhatOpens(game, 3);

	const auto friendly = ResourceManager::Instance()->FindItem("Characters 1");
	ASSERT_TRUE(AreaManager::Instance()->AddItem({}, friendly->id, friendly->level));
	game.Run(2.5f);
	EXPECT_TRUE(game.Shows("A new friend!"));
	EXPECT_FALSE(game.IsVisible("QuestComplateView"));
	game.RunUntil([this] { return game.IsVisible("DialogueView/Skip"); });
	game.Run(1);
	TapAndWait("DialogueView/Skip");
	game.RunUntil([this] { return game.IsVisible("QuestComplateView/Claim"); });
}

TEST_F(QuestScreenTest, WhoHasAllTheWandsThereAreUsesForIsAskedForSomethingElse) {
	DataManager::Keys().SetValue(100000);
	// Quest 104 is saved as the current one, with 3 as the common quest index. After the restart
	// it has to be gone, and entry 4 of the list takes its place.
	DataManager::Instance()->SaveQuestDataToLocalData({{"questData", {{{"questId", 104}, {"count", 1}}}}, {"commonQuestIndex", 3}});
	game.Restart();
	WaitForBoard(game);
	game.Run(2);
	const QuestManager& quests = *QuestManager::Instance();
	ASSERT_EQ(quests.CurrentQuestConfig().size(), 1u);
	EXPECT_EQ(quests.CurrentQuestConfig().front()->questID, quests.Book().commonQuest[4]);
	EXPECT_FALSE(game.Find("quest 104"));
	EXPECT_EQ(RewardConfig{.itemID = ItemIDConstant::Key}.GetRewardSprite(), UsefulRewards::Coins(1).GetRewardSprite()) << "nor promised any";
}

TEST_F(QuestScreenTest, WhateverIsAskedForCanBeFound) {
	const auto leadsSomewhere = [](const Json& findActions) {
		return FindAction::FindFirst(FindAction::Create(findActions));
	};
	// Written as an implication: a quest that is not available passes, an available one needs at
	// least one find action that leads to something.
	for (const auto& [id, quest] : QuestManager::Instance()->Book().quests)
		EXPECT_TRUE(!quest.IsAvailable() || leadsSomewhere(quest.GetFindActions())) << "quests.json: " << id;
	for (const auto& [id, task] : DailyTaskBook::Get().tasks)
		EXPECT_TRUE(!task.IsUnlockTask() || leadsSomewhere(task.findActions)) << "daily-tasks.json: " << id;
}

TEST_F(QuestScreenTest, ATaskIsClaimedInItsRow) {
	DailyTaskManager::Instance()->UpdateTask(DailyMissionType::UseEnergy, 1000);
	const int coins = DataManager::Coin().Value();
	// Looks the badge up anew at each call, so the same check serves before and after the claim.
	const auto isMarked = [] { return Hud::Place("dailyTask")->GetComponent<HudButton>()->badge->IsShown(); };
	TapAndWait("dailyTask");
	EXPECT_TRUE(isMarked());
	TapAndWait("ClaimButton");
	EXPECT_FALSE(isMarked());
	EXPECT_EQ(DataManager::Coin().Value(), coins + DailyTaskBook::Get().tasks.at(20).reward.coins);
	EXPECT_FALSE(game.IsVisible("ClaimButton"));
	// The others still have to be done.
	TapAndWait("Day");
	EXPECT_TRUE(game.IsVisible("DailyTaskView/InfoButton"));
}
