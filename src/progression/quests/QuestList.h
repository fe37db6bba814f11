// The active quests at the side of the main screen, the newest on top. What was only offered in passing stands below
// the others, so that the quest at hand is always seen.
#pragma once

#include "engine/ui/ScrollList.h"

class QuestUIItem;
struct QuestConfig;

class QuestList : public ScrollList {
public:
	QuestList() : ScrollList(Axis::Vertical, 8) {}

	void AddNewQuest(const QuestConfig& quest);
	void RemoveQuest(const QuestConfig& quest);
	// None if it isn't there.
	QuestUIItem* GetQuestUiItem(const QuestConfig& quest);

	void OnCreate() override;

private:
	void AddItem(const QuestConfig& quest);
	void FitHeight();
};
