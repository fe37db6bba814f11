// The rule of one sort of quest: whether it may be offered now, what counts for it, and when it is complete. Rules hold
// no state.
#pragma once

#include "progression/quests/QuestConfig.h"

class QuestManager;

// Something that was done or came onto the board.
struct QuestReport {
	QuestType questType;
	int count = 1, itemId = -1, itemLevel = 0;
	// Of type Deed.
	std::string deed{};
};

class BaseQuest {
public:
	virtual ~BaseQuest() = default;

	virtual bool IsValid(const QuestManager& quests, const QuestConfig& quest) const = 0;
	// What it asks for is there before its turn. There is but one of each friend and castle.
	virtual bool IsDoneAhead(const QuestConfig& quest) const;
	// By how much the report brings the quest forward.
	virtual int Counts(const QuestConfig&, const QuestReport&) const { return 0; }
	virtual bool IsCompleteQuest(const QuestManager& quests, const QuestConfig& quest,
								 const QuestReport& report) const = 0;

	static const BaseQuest& RuleOf(const QuestConfig& quest);
};
