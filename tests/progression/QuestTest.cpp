/*
 * Follows quests from being asked for to being paid: the story, the common quests that repeat,
 * those that come by the way, and the talks at new levels. Progress arrives as items put on the
 * board, as deeds, or as reports through Complete(), and Active() shows which quests are open
 * afterwards. To begin in the middle, a test writes quest data and then restarts, since saved data
 * is taken up at the start. The last tests go through the content files and check that texts,
 * pictures and find actions exist.
 */
#include "ProgressionBoard.h"

#include "board/CharacterChains.h"
#include "board/Deeds.h"
#include "board/FindAction.h"
#include "board/items/WaitingReward.h"
#include "engine/store/ContentFile.h"
#include "framework/Constant.h"
#include "framework/Hud.h"
#include "framework/MergeLocalization.h"
#include "framework/PlayerPrefbsHelper.h"
#include "progression/discovery/DiscoveryBook.h"
#include "progression/friends/Friend.h"

#include <gtest/gtest.h>
#include <list>

struct QuestTest : testing::Test {
	ProgressionBoard board;

	// Fetched anew at each call, because a restart replaces the manager and its book. What must
	// outlast a restart is copied first.
	static QuestManager& Quests() { return *QuestManager::Instance(); }
	// Keeps the manager's order, which several tests compare exactly.
	static std::vector<int> Active() {
		std::vector<int> ids;
		for (const QuestConfig* quest : Quests().CurrentQuestConfig())
			ids.push_back(quest->questID);
		return ids;
	}
	// Whatever is asked for gets done.
	static void Complete(int id) {
		const QuestConfig& quest = *Quests().Book().Get(id);
		// A negative level means any level, so 0 serves as well as another in the report.
		const int level = quest.itemLevel < 0 ? 0 : quest.itemLevel;
		// Reports the full target even if part of it is done; what exceeds the missing amount is
		// dropped.
		Quests().UpdateQuest({quest.questType, quest.targetCount, quest.itemID, level, quest.deed});
	}
};

TEST_F(QuestTest, ANewPlayerIsLedFromQuestToQuest) {
	ASSERT_EQ(Active(), std::vector{1});
	const int coins = DataManager::Coin().Value();
	// Putting the item down is enough: the quest is completed and paid without a claim.
	board.Put("Seeds 1");
	EXPECT_EQ(DataManager::Coin().Value(), coins + Quests().Book().Get(1)->reward.coins);
	EXPECT_EQ(Active(), std::vector{2});
	board.Put("Seeds 1");
	EXPECT_EQ(DataManager::Coin().Value(), coins + Quests().Book().Get(1)->reward.coins) << "paid once";

	Complete(2);
	Deeds::onDeed({Deed::ObstacleRemoved, 60, 0});
	board.Restart();
	EXPECT_EQ(Active(), std::vector{3});
	// The count is what is still missing, not what is done, and the restart must not set it back.
	EXPECT_EQ(Quests().GetQuestData(3).count, 2);
}

TEST_F(QuestTest, WhatWasMadeAheadIsPaidWhenItsTurnComes) {
	const int coins = DataManager::Coin().Value();
	// This is what quest 2 asks for, made while quest 1 is still open. It must change nothing yet.
	board.Put("Eggs 2");
	EXPECT_EQ(Active(), std::vector{1});
	// Completes quest 1, after which quest 2 finds its item already there, is paid as well and
	// makes way for quest 3.
	board.Put("Seeds 1");
	EXPECT_EQ(Active(), std::vector{3});
	EXPECT_EQ(DataManager::Coin().Value(), coins + Quests().Book().Get(1)->reward.coins + Quests().Book().Get(2)->reward.coins);
}

TEST_F(QuestTest, WhoeverCameBeforeTheirQuestIsPaidForAllTheSame) {
	DataManager::Instance()->discovery.AddToDiscovery(ItemIDConstant::Character, 0, {});
	// Quest 3 with one step missing; the friend that quest 4 waits for is already discovered.
	DataManager::Instance()->SaveQuestDataToLocalData({{"questData", {{{"questId", 3}, {"count", 1}}}}});
	board.Restart();
	int gems = DataManager::Gems().Value();
	// Quest 4 opens, is met at once and pays its gems, which leaves quest 5.
	Complete(3);
	EXPECT_EQ(DataManager::Gems().Value(), gems + Quests().Book().Get(4)->reward.gems);
	EXPECT_EQ(Active(), std::vector{5});

	// Or while the game was closed.
	DataManager::Instance()->SaveQuestDataToLocalData({{"questData", {{{"questId", 4}, {"count", 1}}}}});
	// Read again, since the first half has already paid these gems once.
	gems = DataManager::Gems().Value();
	board.Restart();
	EXPECT_EQ(DataManager::Gems().Value(), gems + Quests().Book().Get(4)->reward.gems);
	EXPECT_EQ(Active(), std::vector{5});
}

// All land is open.
static void GiveNoMoreWands() {
	// A reward of the Key item is turned into coins of the same level, which leaves no quest
	// giving that item.
	UsefulRewards::rules.push_back([](RewardConfig& reward) {
		if (reward.itemID == ItemIDConstant::Key)
			reward = UsefulRewards::Coins(reward.level);
	});
}

TEST_F(QuestTest, WhatNobodyGivesAnyMoreIsNotAskedFor) {
	DataManager::Instance()->SaveQuestDataToLocalData({{"questData", {{{"questId", 104}, {"count", 2}}}}, {"commonQuestIndex", 3}});
	board.Restart();
	ASSERT_EQ(Active(), std::vector{104});
	GiveNoMoreWands();
	// From here on the open quest must no longer be 104, although nobody completed it: the first
	// round of the loop already collects another id.
	Deeds::onDeed({Deed::LandOpened, 11});
	std::set<int> given;
	// Twice the length of the list, so that 104 would have had its turn again if it were still
	// given.
	for (size_t i = 0; i < 2 * Quests().Book().commonQuest.size(); ++i) {
		ASSERT_EQ(Active().size(), 1u);
		given.insert(Active().front());
		Complete(Active().front());
	}
	EXPECT_FALSE(given.contains(104));
	EXPECT_GE(given.size(), 5u);
}

// Designers may put the story into another order.
TEST_F(QuestTest, WhoIsInTheMiddleOfTheStoryMissesNothingAndGetsNothingTwice) {
	// Copies, as the book they come from is replaced by each restart below.
	const std::vector<int> former = Quests().Book().formerStory, story = Quests().Book().story;
	for (size_t place = 0; place < former.size(); ++place) {
		SCOPED_TRACE(former[place]);
		DataManager::Instance()->SaveQuestDataToLocalData({{"questData", {{{"questId", former[place]}, {"count", 1}}}}});
		board.Restart();
		// Counts the quests before this place in the former order as done, though the saved data
		// names just the open one.
		std::vector<int> asked(former.begin(), former.begin() + int(place));
		while (asked.size() < former.size()) {
			ASSERT_EQ(Active().size(), 1u);
			asked.push_back(Active().front());
			Complete(asked.back());
			// Restarting after each quest makes the next one come from saved data, not from what
			// the manager still holds.
			board.Restart();
		}
		// A permutation means that no former quest is missing and none came twice, while their
		// order is free.
		EXPECT_TRUE(std::ranges::is_permutation(asked, former)) << fmt::format("{}", fmt::join(asked, " "));
		// The former quests fill the first places of the new story, so the one after them is next.
		EXPECT_EQ(Active(), std::vector{story[former.size()]});
	}
}

TEST_F(QuestTest, AStoryThatWasOverGoesOnWhereItHasBecomeLonger) {
	ProgressionBoard::quests = "island/coral bay quests.json";
	// Only the number of completed quests is saved, with none open. Three are done, so index 3,
	// the fourth quest, comes next.
	DataManager::Instance()->SaveQuestDataToLocalData({{"completeQuestCount", 3}});
	board.Restart();
	EXPECT_EQ(Active(), std::vector{Quests().Book().story[3]});
}

TEST_F(QuestTest, WhatComesByTheWayDoesntTakeTheStorysPlace) {
	for (const int aside : {11, Quests().Book().dynamicQuest.front()}) {
		DataManager::Instance()->SaveQuestDataToLocalData({{"questData", {{{"questId", aside}, {"count", 1}}}}});
		board.Restart();
		// The saved quest stays in front and the story's first is added behind it. The inner
		// parentheses keep the macro from splitting the vector at its comma.
		EXPECT_EQ(Active(), (std::vector{aside, 1}));
	}
}

TEST_F(QuestTest, WhatIsDoneInTheMapGameIsPaidAtHome) {
	const auto& quests = Quests().Book().quests;
	const auto thirst = std::ranges::find_if(quests, [](const auto& entry) { return entry.second.deed == "AnimalFed"; });
	ASSERT_NE(thirst, quests.end());
	// Id and coins are copied here because the iterator points into the book, which the restart
	// below replaces.
	const int id = thirst->first, coins = DataManager::Coin().Value() + thirst->second.reward.coins;
	Quests().AddToQuest(&thirst->second);
	const int missing = Quests().GetQuestData(id).count;
	ProgressionBoard::inMapGame = true;
	board.Restart();
	// One deed for each step still missing, so the quest is completed away from the board, where
	// no QuestManager runs.
	for (int i = 0; i < missing; ++i)
		Deeds::onDeed({Deed::AnimalFed});
	ProgressionBoard::inMapGame = false;
	board.Restart();
	// Back home the quest is gone from the open ones and its reward has arrived.
	EXPECT_EQ(std::ranges::count(Active(), id), 0);
	EXPECT_EQ(DataManager::Coin().Value(), coins);
}

TEST_F(QuestTest, EachNewLevelTellsOneTalkAlsoToWhoIsAhead) {
	// The talks already told are kept as a list of numbers in the player's settings.
	const auto told = [] { return FromText<std::vector<int>>(PlayerPrefbsHelper::GetString("storyData")); };
	// Going straight to level 40 passes many levels but may bring one talk only. The next level
	// brings one more, and the talks keep their ascending order.
	DataManager::Level().SetValue(40);
	board.game->Run(6);
	ASSERT_EQ(told().size(), 1u);
	DataManager::Level().SetValue(41);
	board.game->Run(6);
	ASSERT_EQ(told().size(), 2u);
	EXPECT_LT(told()[0], told()[1]);
}

TEST_F(QuestTest, WhatCounts) {
	const int chests = ItemIDConstant::FreeChest;
	// Each quest has a target of 3, and missing is what the report leaves of it. A chest quest
	// with -1 for item and level takes any chest: 3 - 1 = 2. A report of 7 ends at 0, not below.
	// An Item quest is met in full by one item of its level or higher, so level 7 will do for 5. A
	// Character quest is met by an Item report, but only at its exact level.
	struct Case {
		const char* what;
		QuestType type;
		int itemId, itemLevel;
		bool countCheck;
		QuestReport report;
		int missing;
	} cases[]{
			{"whatever it is", QuestType::Chest, -1, -1, true, {QuestType::Chest, 1, chests, 2}, 2},
			{"only that item", QuestType::Chest, chests, 1, false, {QuestType::Chest, 1, chests, 1}, 2},
			{"not another level", QuestType::Chest, chests, 1, false, {QuestType::Chest, 1, chests, 2}, 3},
			{"any level", QuestType::Chest, chests, -1, false, {QuestType::Chest, 2, chests, 2}, 1},
			{"not another deed", QuestType::Chest, chests, -1, true, {QuestType::CommonQuestUseMine, 1, chests, 2}, 3},
			{"more than is missing completes it", QuestType::Chest, -1, -1, true, {QuestType::Chest, 7, chests, 2}, 0},
			{"a better item will do", QuestType::Item, 21, 5, false, {QuestType::Item, 1, 21, 7}, 0},
			{"a lesser one won't", QuestType::Item, 21, 5, false, {QuestType::Item, 1, 21, 4}, 3},
			{"that friend and no other", QuestType::Character, 6, 1, false, {QuestType::Item, 1, 6, 2}, 3},
			{"that friend", QuestType::Character, 6, 1, false, {QuestType::Item, 1, 6, 1}, 0},
	};
	// The manager is given pointers to these quests. A list leaves its elements in place as it
	// grows, where a vector could move them.
	std::list<QuestConfig> quests;
	for (const Case& each : cases) {
		SCOPED_TRACE(each.what);
		QuestConfig& quest = quests.emplace_back();
		// Gives 901 to 910, so no two cases share an id.
		quest.questID = 900 + int(quests.size());
		quest.questType = each.type;
		quest.itemID = each.itemId;
		quest.itemLevel = each.itemLevel;
		quest.countCheck = each.countCheck;
		quest.targetCount = 3;
		Quests().AddToQuest(&quest);
		Quests().UpdateQuest(each.report.questType, each.report.count, each.report.itemId, each.report.itemLevel);
		// Checked right after its own report, as a quest left open can be changed by the reports
		// of later cases.
		EXPECT_EQ(Quests().GetQuestData(quest.questID).count, each.missing);
		// Kept in a variable because begin and end must belong to the same vector, and Active()
		// returns a new one each time.
		const std::vector<int> active = Active();
		EXPECT_EQ(std::count(active.begin(), active.end(), quest.questID), each.missing > 0);
	}
	// The board ends before the quests do.
	board.game.reset();
}

TEST_F(QuestTest, CommonQuestsFollowOneAnotherWithoutAnEnd) {
	// The story runs alone at first; the loop ends when a common quest stands beside it.
	while (Active().size() == 1)
		Complete(Active().front());
	const std::vector<int> common = Quests().Book().commonQuest;
	const int story = Quests().Book().Get(10)->nextQuest;
	EXPECT_EQ(Active(), (std::vector{common[1], story}));
	EXPECT_EQ(Quests().GetQuestData(common[1]).count, Quests().Book().Get(common[1])->targetCount);
	board.Restart();
	std::map<int, int> given;
	for (size_t i = 0; i < 2 * common.size(); ++i) {
		ASSERT_EQ(Active().size(), 2u);
		// The story quest is left open throughout, so whichever of the two isn't it is the common
		// one.
		const int now = Active()[0] == story ? Active()[1] : Active()[0];
		EXPECT_TRUE(Quests().Book().Get(now)->IsAvailable());
		++given[now];
		Complete(now);
	}
	// The second time, those for beginners are left out.
	EXPECT_EQ(given[common[2]], 1);
	// Two rounds were played: the quest at index 2 came once, while this one came in both.
	EXPECT_GE(given[Quests().Book().commonAgain], 2);

	// Also for whoever is among them again.
	std::vector<int> past = Quests().Book().story;
	past.insert(past.end(), common.begin(), common.end());
	// All quests count as past and the first common one is open again. Completing it must lead to
	// commonAgain and not to the second in the list.
	DataManager::Instance()->SaveQuestDataToLocalData({{"questData", {{{"questId", common[0]}, {"count", 1}}}}, {"commonQuestIndex", 0}, {"pastQuests", past}});
	board.Restart();
	Complete(common[0]);
	EXPECT_EQ(std::ranges::count(Active(), Quests().Book().commonAgain), 1);
}

TEST_F(QuestTest, WhatTakesWeeksHoldsUpNoOther) {
	const std::vector<int> common = Quests().Book().commonQuest;
	const int large = 149;
	const int index = int(std::ranges::find(common, large) - common.begin());
	// The large quest has 700 steps missing, and the index is its own place in the list.
	DataManager::Instance()->SaveQuestDataToLocalData({{"questData", {{{"questId", large}, {"count", 700}}}}, {"commonQuestIndex", index}});
	board.Restart();
	EXPECT_EQ(Active(), std::vector{large});
	std::vector<int> expected{large};
	for (int visit = 1; visit < 5; ++visit) {
		board.Restart(TimeSpan::FromDays(3));
		// The first two visits, three days apart, each add the next quest of the list beside the
		// large one. The third and fourth add none, so three stay open at most.
		if (visit < 3)
			expected.push_back(common[size_t(index + visit)]);
		EXPECT_EQ(Active(), expected) << "who never listens isn't asked for more and more";
	}
	EXPECT_EQ(Quests().GetQuestData(large).count, 700);
	const int coins = DataManager::Coin().Value() + Quests().Book().Get(large)->reward.coins;
	// Reports the whole target, which closes the large quest alone; the two added ones stay open.
	Complete(large);
	EXPECT_EQ(Active(), std::vector(expected.begin() + 1, expected.end()));
	EXPECT_EQ(DataManager::Coin().Value(), coins);
}

TEST_F(QuestTest, WhatIsAskedForOnAnotherBoardHoldsUpNoOther) {
	const std::vector<int> common = Quests().Book().commonQuest;
	// Points into the local copy of the list, so it stays valid through the restart.
	const auto elsewhere = std::ranges::find_if(common, [](int id) { return Quests().Book().Get(id)->elsewhere; });
	ASSERT_NE(elsewhere, common.end());
	// Starts one quest before the one asked for elsewhere, which therefore must not be first in
	// the list.
	DataManager::Instance()->SaveQuestDataToLocalData({{"questData", {{{"questId", elsewhere[-1]}, {"count", 1}}}}, {"commonQuestIndex", elsewhere - common.begin() - 1}});
	board.Restart();
	// Gives the Hud the place this quest needs, after the restart has built the board and before
	// the quest has its turn.
	Hud::SetPlace(Quests().Book().Get(*elsewhere)->needs, AreaManager::Instance()->Object());
	// The first round completes the quest before it, the next two the last open one. Each time the
	// quest from elsewhere stays in front and a new one follows behind it.
	for (int id = elsewhere[-1], i = 0; i < 3; ++i, id = Active().back()) {
		Complete(id);
		ASSERT_EQ(Active().size(), 2u);
		EXPECT_EQ(Active().front(), *elsewhere);
	}
	Complete(*elsewhere);
	EXPECT_EQ(Active().size(), 1u);
}

TEST_F(QuestTest, ComingNearToSomethingNewIsNoticedOnce) {
	const QuestConfig& quest = *Quests().Book().Get(207);
	board.Put("Wool 3");
	EXPECT_EQ(Active().size(), 1u);
	board.Put("Wool 4");
	EXPECT_EQ(Active(), (std::vector{1, quest.questID}));
	// One level further the quest is gone, and a second "Wool 4" doesn't bring it back.
	board.Put("Wool 5");
	EXPECT_EQ(Active(), std::vector{1});
	board.Put("Wool 4");
	EXPECT_EQ(Active(), std::vector{1});
}

// ---- What was written ----

static void ExpectTranslated(const std::string& term) {
	for (const Language& language : MergeLocalization::Languages()) {
		MergeLocalization::SetLanguage(language.name);
		const auto text = MergeLocalization::GetTranslate(term);
		EXPECT_TRUE(text && !text->empty()) << language.name << ": " << term;
		// A text equal to its term suggests that the translation is missing. English is exempt,
		// and so are terms of fewer than 8 bytes, which may well be the same in another language.
		EXPECT_TRUE(language.code == "en" || text != term || term.size() < 8) << language.name << ": " << term;
	}
	// The language is shared by the whole game, so it is set back for whatever runs next.
	MergeLocalization::SetLanguage("English");
}

static void ExpectFindActions(const Json& actions) {
	EXPECT_FALSE(actions.empty());
	// A smaller number would mean that an entry could not be turned into an action.
	EXPECT_EQ(FindAction::Create(actions).size(), actions.size());
}

// Chains and rewards may be of kinds that only floors above know.
static void ExpectNoMistakes() {
	for (const std::string& mistake : ContentFile::Mistakes())
		if (!mistake.starts_with("chains/") && !mistake.starts_with("rewards"))
			ADD_FAILURE() << mistake;
}

TEST_F(QuestTest, EveryQuestIsWhole) {
	const QuestBook& book = Quests().Book();
	for (const auto& [id, quest] : book.quests) {
		SCOPED_TRACE(fmt::format("quests.json: {}", id));
		ExpectTranslated(quest.title);
		ExpectTranslated(quest.discription);
		ExpectFindActions(quest.GetFindActions());
		EXPECT_FALSE(Friend::Get(quest.from).thanks.empty());
		EXPECT_TRUE(Picture::Find(quest.from)) << quest.from;
		// An icon is required only of quests that can be given at present.
		EXPECT_TRUE(!quest.IsAvailable() || Picture::Find(quest.GetQuestIcon())) << quest.GetQuestIcon();
		for (const std::string& thanks : Friend::Get(quest.from).thanks)
			ExpectTranslated(thanks);
	}
	std::set<int> chain;
	// Walks along nextQuest until the book has no further quest. An id met twice fails the ASSERT,
	// which also keeps a circle from running forever.
	for (const QuestConfig* quest = book.Get(book.firstQuest); quest; quest = book.Get(quest->nextQuest))
		ASSERT_TRUE(chain.insert(quest->questID).second) << "The chain runs in a circle at " << quest->questID;
	EXPECT_GE(chain.size(), 20u);
	ExpectNoMistakes();
}

TEST_F(QuestTest, TheCollectionBookIsWhole) {
	const DiscoveryBook book = DiscoveryBook::Read("collection.json");
	for (const auto& [type, tab] : book.tabDetails) {
		EXPECT_TRUE(Picture::Find(tab.icon)) << tab.icon;
		for (const DiscoveryUiConfig& page : tab.items)
			ExpectTranslated(page.itemName);
	}
	// Whatever can be found on the board has its place. The side games' chains follow the main board's.
	static constexpr int firstOfSideGames = 90;
	// A chain needs a page in the book unless it belongs to a character, a friend, the recipes or
	// the side games, whose ids start at 90.
	for (const auto& [id, chain] : ResourceManager::Instance()->Chains())
		EXPECT_TRUE(book.GetDiscoveryConfigUI(id) || CharacterChains::IsCharacterItem(id) || id >= firstOfSideGames ||
					id == ItemIDConstant::Character || id == ItemIDConstant::Recipe)
				<< chain.levels.front().name;
	// Asked last, after the collection has been read.
	ExpectNoMistakes();
}

TEST_F(QuestTest, EveryDailyTaskIsWhole) {
	for (const auto& [id, task] : DailyTaskBook::Get().tasks) {
		SCOPED_TRACE(fmt::format("daily-tasks.json: {}", id));
		ExpectTranslated(task.lableStringText);
		ExpectFindActions(task.findActions);
		EXPECT_TRUE(Picture::Find(task.iconImage)) << task.iconImage;
		// A task whose reward comes out as empty text would promise the player nothing.
		EXPECT_FALSE(task.reward.GetRewardString().empty());
	}
}
