// What is saved of the quests. The members keep their names: saved games depend on them.
#pragma once

#include "engine/store/Json.h"

struct QuestSaveDataConfig {
	int questId = 0;
	// How much is still missing; below 0 if the last deed was larger than that.
	int count = 0;
	// Nobody has told the player of it yet.
	bool isNew = false;
	// When it came.
	DateTime since;
};
JSON_FIELDS(QuestSaveDataConfig, questId, count, isNew, since)

struct QuestDataConfig {
	// The active quests, in the order in which they came.
	std::vector<QuestSaveDataConfig> questData;
	// For these items no quest is offered any more.
	std::vector<int> completedQuestItemIds;
	// Of the last common quest that was given.
	int commonQuestIndex = 0;
	int completeQuestCount = 0;
	// Those that had their turn, so that designers may put the story into another order.
	std::vector<int> pastQuests;

	QuestSaveDataConfig* Find(int questId) {
		const auto found = std::ranges::find(questData, questId, &QuestSaveDataConfig::questId);
		return found == questData.end() ? nullptr : &*found;
	}
	bool IsPast(int questId) const { return std::ranges::count(pastQuests, questId) > 0; }
	void RemoveQuestData(int questId) {
		if (!IsPast(questId))
			pastQuests.push_back(questId);
		std::erase_if(questData, [=](const QuestSaveDataConfig& entry) { return entry.questId == questId; });
	}
	void AddToCompleteQuest(int itemId) {
		if (!IsItemsQuestCompleted(itemId))
			completedQuestItemIds.push_back(itemId);
	}
	bool IsItemsQuestCompleted(int itemId) const {
		return std::find(completedQuestItemIds.begin(), completedQuestItemIds.end(), itemId) !=
			   completedQuestItemIds.end();
	}
};
JSON_FIELDS(QuestDataConfig, questData, completedQuestItemIds, commonQuestIndex, completeQuestCount, pastQuests)
