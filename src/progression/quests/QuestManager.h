// Gives the player something to aim for: keeps the active quests, hears what is done on the board, pays what is
// complete and goes on with what comes next. A chain of quests tells the story; after it, common quests follow one
// another without an end, and others are offered when the player comes near to something new.
//
// Whoever wants to give a quest offers it:
//
//	QuestManager::Instance()->AddNewQuest(QuestManager::Instance()->Book().Get(12));
#pragma once

#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"
#include "progression/quests/BaseQuest.h"
#include "progression/quests/QuestDataConfig.h"

struct Deed;
class BaseCell;
class QuestList;

class QuestManager : public Manager<QuestManager> {
public:
	using Quests = std::vector<const QuestConfig*>;

	// Each board's quests stand in a file of their own, and are saved under a name of their own.
	explicit QuestManager(std::string content = "quests.json", const std::string& savedAs = "QuestData")
		: content(std::move(content)), saved(savedAs, besideBoard) {}

	// The quest's missing count has changed, or the player has heard of it.
	Signal<int> onQuestUpdate;
	// It was paid.
	Signal<int> onQuestComplete;

	const QuestBook& Book() const { return book; }
	int CompleteQuestCount() const { return questDataConfig.completeQuestCount; }
	// It had its turn.
	bool IsPast(int questId) const { return questDataConfig.IsPast(questId); }
	// Never, where they go on without an end.
	bool IsAllQuestComplete() const { return book.totalQuest > 0 && CompleteQuestCount() >= book.totalQuest; }
	// In the order in which they came.
	const Quests& CurrentQuestConfig() const { return currentQuestConfig; }
	Quests FindQuestAll(QuestType questType) const;
	// Count 0 if the quest isn't active.
	QuestSaveDataConfig GetQuestData(int questId) const;

	// Something was done.
	void UpdateQuest(QuestType questType, int count, int itemId, int itemLevel);
	void UpdateQuest(const QuestReport& report);
	// The next one, if there are none but those that come by the way. Nobody is left without something to do.
	void GiveQuest();
	// The quest becomes active if its rule allows it now.
	void AddNewQuest(const QuestConfig* quest);
	// Without asking.
	void AddToQuest(const QuestConfig* quest);
	void AddCommonQuest();
	// The offer to sign in was heard and has left the main screen. It stays good, wherever the player signs in.
	bool HasSteppedBack(const QuestConfig& quest) const;
	// The player has heard what the friend wants.
	void OnAsked(const QuestConfig& quest);

	void OnCreate() override;
	void OnStart() override;

private:
	void SaveQuestData();
	void RecallPastQuests();
	void LoadActiveQuests();
	void CleanQuestData();
	void OnBoardReady();
	void OfferLoginQuest();

	void OnDeed(const Deed& deed);
	void OnItemMade(int itemId, int level);
	// Pays them and goes on. That item completed them, maybe long before their turn.
	void CompleteQuest(const Quests& completed, int itemId, bool isAhead = false);
	void RemoveFromQuest(const QuestConfig& quest);
	void GoOnAfter(const QuestConfig& quest);
	// With the first quest that hasn't had its turn, unless one is active. What the game doesn't have, or nobody gives any more,
	// is passed over; what was done ahead is paid.
	void GoOnWithStory();
	// The player could never do it.
	void PassOverWhatIsGone();
	// Comes by the way, or takes so long that others come meanwhile.
	bool IsAside(const QuestConfig& quest) const;
	// Unless one is at hand.
	void GoOnWithCommonQuests();
	Routine PresentNewQuest(const QuestConfig& quest);

	std::string content;
	QuestBook book;
	Saved<QuestDataConfig> saved;
	QuestDataConfig questDataConfig;
	Quests currentQuestConfig;
	QuestList* list = nullptr;
};
