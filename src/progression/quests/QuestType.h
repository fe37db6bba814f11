// What quests can ask for. Item and Character are fulfilled by what comes onto the board; the others count deeds.
#pragma once

#include "engine/store/Json.h"

enum class QuestType {
	Item, Character, Chest, FoodOrder, Tutorial, TutorialCloud, TutorialSuperMerge, CommonQuestCollectIngredient,
	CommonQuestCompleteOrder, CommonQuestCreateCrystal, CommonQuestCreateInstantBuilder, CommonQuestHealTheLand,
	CommonQuestOpenChest, CommonQuestUseBuilder, CommonQuestUseMine, CommonQuestMergeKeys, TimerItemQuest, LoginQuest,
	EventTradingExchangeTypeQuest, CommonQuestDigResource,
	// Whatever the quest names.
	Deed
};
ENUM_NAMES(QuestType, Item, Character, Chest, FoodOrder, Tutorial, TutorialCloud, TutorialSuperMerge,
		   CommonQuestCollectIngredient, CommonQuestCompleteOrder, CommonQuestCreateCrystal, CommonQuestCreateInstantBuilder,
		   CommonQuestHealTheLand, CommonQuestOpenChest, CommonQuestUseBuilder, CommonQuestUseMine, CommonQuestMergeKeys,
		   TimerItemQuest, LoginQuest, EventTradingExchangeTypeQuest, CommonQuestDigResource, Deed)
