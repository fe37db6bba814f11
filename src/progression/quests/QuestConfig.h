// A quest as content tells it: who asks, what for, what it pays, and what comes next.
//
//	"3": {"questType": "Item", "item": "Eggs 2", "from": "clover", "title": "Make a Chick",
//	      "discription": "It's too quiet here. I need somebody who peeps!", "reward": {"coins": 20, "xp": 5},
//	      "nextQuest": 4}
//	"4": {"questType": "Deed", "deed": "StarEarned", "title": "Earn a star", "nextQuest": 5}
#pragma once

#include "board/items/UnlockRewards.h"
#include "progression/quests/QuestType.h"
#include "progression/story/DialogueConfig.h"

// How its completion is celebrated.
enum class QuestViewType { CompleteView, CharacterUnlockView, CastleUnlockView };
ENUM_NAMES(QuestViewType, CompleteView, CharacterUnlockView, CastleUnlockView)

struct QuestConfig {
	int questID = 0;
	QuestType questType = QuestType::Item;
	// Name and level of a chain.
	std::string item;
	// Each level of that chain counts, or whatever the deed was done with.
	bool anyLevel = false, countCheck = false;
	// When it is complete, no other quest for that item is offered any more.
	bool addTypeToCompleteQuests = false;
	int targetCount = 1;
	UnlockRewardsConfig reward;
	// Instead of the item's own picture.
	std::string questSprite;
	std::string title, discription;
	// What the friend says in the end, where none of the usual thanks would do.
	std::string thanks;
	// The friend who asks; see Friend.
	std::string from;
	int nextQuest = 0;
	QuestViewType questViewType = QuestViewType::CompleteView;
	// Talks that follow when the friend has asked, and when it is done.
	DialogueConfig newQuestDialogue, completeQuestDialogue;
	// What helps to do it; see FindAction. Without any, they follow from what is asked for.
	Json findActions = Json::array();
	// Of type Deed: what is counted; see Deeds.
	std::string deed;
	// Done on another board, where not everybody goes: it holds up no other.
	bool elsewhere = false;
	// It waits until the game has this; see FeatureCheck.
	std::string needs;

	// Of the item; -1 for none, or for any level.
	int itemID = -1, itemLevel = -1;

	std::string GetQuestIcon() const;
	Json GetFindActions() const;
	// What leads to that item, whoever asks for it.
	static Json HelpToMake(int itemId, int itemLevel);
	// The game has all that it takes, and the player still gets it.
	bool IsAvailable() const;
	// The way to the item, level by level. Empty for quests that aren't about making one.
	std::vector<int> LevelsToShow() const;
};
JSON_FIELDS(QuestConfig, questType, item, anyLevel, countCheck, addTypeToCompleteQuests, targetCount, reward,
			questSprite, title, discription, thanks, from, nextQuest, questViewType,
			newQuestDialogue, completeQuestDialogue, findActions, needs, deed, elsewhere)

// All quests of a board, from its file.
struct QuestBook {
	std::map<int, QuestConfig> quests;
	// Where a new player begins.
	int firstQuest = 0;
	// That one and all that follow it.
	std::vector<int> story;
	// How it began when saved games didn't yet say which quests are past.
	std::vector<int> formerStory;
	// One after the other, without an end.
	std::vector<int> commonQuest;
	// After the last one, they go on with this one: those before it are for beginners.
	int commonAgain = 0;
	// With the end of this one, common quests begin.
	int lastBeforeCommon = 0;
	// So many are all there are; 0: they go on without an end.
	int totalQuest = 0;
	// It asks the player to sign in.
	int loginQuest = 0;
	// Offered to whoever makes the item before the one that they ask for.
	std::vector<int> dynamicQuest;

	static QuestBook Read(const std::string& file);
	// None if there is no such quest.
	const QuestConfig* Get(int questId) const;
	const QuestConfig* DynamicQuestFor(int itemId) const;
	bool IsCommon(const QuestConfig& quest) const;
	bool IsDynamic(const QuestConfig& quest) const;
};
JSON_FIELDS(QuestBook, quests, firstQuest, formerStory, commonQuest, commonAgain, lastBeforeCommon, totalQuest, loginQuest, dynamicQuest)
