/*
 * Holds the rules by which quests are offered, counted and completed, one class for each sort.
 * RuleOf picks the rule by the quest's type, and the caller passes in the quest and the report.
 * What the rules need to know beyond that they ask of the collection, the board, the quest manager
 * or the login.
 */
#include "progression/quests/BaseQuest.h"

#include "board/cells/AreaManager.h"
#include "board/cells/BaseCell.h"
#include "board/items/BaseItem.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "progression/quests/QuestManager.h"
#include "services/backend/LoginManager.h"

static bool IsDiscovered(int itemId, int level) {
	return GameMode::Current().record->discovery.IsItemDiscovered(itemId, level);
}

// The first active quest of the same type for the same item, or null. The rules below compare only
// with this one.
static const QuestConfig* FirstFor(const QuestManager& quests, const QuestConfig& quest) {
	for (const QuestConfig* active : quests.FindQuestAll(quest.questType))
		if (active->itemID == quest.itemID)
			return active;
	return nullptr;
}

// Make an item of that level, or a better one.
class ItemQuest : public BaseQuest {
	// Beside an active quest for level 3 of an item, one for level 5 may be offered if that level
	// wasn't found yet, but not one for level 2 or 3.
	bool IsValid(const QuestManager& quests, const QuestConfig& quest) const override {
		const QuestConfig* same = FirstFor(quests, quest);
		return !IsDiscovered(quest.itemID, quest.itemLevel) && (!same || same->itemLevel < quest.itemLevel);
	}
	// Asks the board and not the collection, so an item that was found once but has since gone
	// doesn't count.
	bool IsDoneAhead(const QuestConfig& quest) const override {
		const auto cells = AreaManager::Instance()->GetItemsWithItemId(quest.itemID, false);
		return std::ranges::any_of(cells, [&quest](const BaseCell* cell) { return cell->Item()->Level() >= quest.itemLevel; });
	}
	bool IsCompleteQuest(const QuestManager&, const QuestConfig& quest, const QuestReport& report) const override {
		return quest.itemID == report.itemId && quest.itemLevel <= report.itemLevel;
	}
};

// Find that friend.
class CharacterQuest : public BaseQuest {
	// Unlike with items, an active quest for another friend, higher or lower, doesn't stand in the
	// way; only the same level does.
	bool IsValid(const QuestManager& quests, const QuestConfig& quest) const override {
		const QuestConfig* same = FirstFor(quests, quest);
		return !IsDiscovered(ItemIDConstant::Character, quest.itemLevel) &&
			   (!same || same->itemLevel != quest.itemLevel);
	}
	bool IsCompleteQuest(const QuestManager&, const QuestConfig& quest, const QuestReport& report) const override {
		// The news of the arrival comes before the friend, and the welcome before the reward.
		return report.questType != QuestType::Deed && quest.itemID == report.itemId && quest.itemLevel == report.itemLevel;
	}
};

// Do something so many times: with whatever it is, or with that item only.
class CountQuest : public BaseQuest {
	bool IsValid(const QuestManager&, const QuestConfig&) const override { return true; }
	// Type and deed must match in any case. The item is free with countCheck or a negative itemID,
	// and a level of -1 takes every level: a quest for item 7 at level -1 gets 2 from a report of
	// two of item 7 at level 3, and 0 from one of item 8.
	int Counts(const QuestConfig& quest, const QuestReport& report) const override {
		const bool fits = quest.countCheck || quest.itemID < 0 ||
						  (quest.itemID == report.itemId && (quest.itemLevel == report.itemLevel || quest.itemLevel == -1));
		return quest.questType == report.questType && quest.deed == report.deed && fits ? report.count : 0;
	}
	bool IsCompleteQuest(const QuestManager& quests, const QuestConfig& quest, const QuestReport&) const override {
		// The count kept for a quest is what is still to be done, so it runs down to zero.
		return quests.GetQuestData(quest.questID).count <= 0;
	}
};

// Sign in. Whatever is done after that completes it.
class LoginQuest : public BaseQuest {
	bool IsValid(const QuestManager&, const QuestConfig&) const override {
		return !LoginManager::IsLoggedIn(LoginType::Google);
	}
	bool IsCompleteQuest(const QuestManager&, const QuestConfig&, const QuestReport&) const override {
		return LoginManager::IsLoggedIn(LoginType::Google);
	}
};

bool BaseQuest::IsDoneAhead(const QuestConfig& quest) const {
	return quest.questViewType != QuestViewType::CompleteView && IsDiscovered(quest.itemID, quest.itemLevel);
}

// One shared object of each rule serves all quests, which works only as long as rules hold no
// state. Types without a rule of their own are counted.
const BaseQuest& BaseQuest::RuleOf(const QuestConfig& quest) {
	static const ItemQuest item;
	static const CharacterQuest character;
	static const LoginQuest login;
	static const CountQuest count;
	switch (quest.questType) {
	case QuestType::Item: return item;
	case QuestType::Character: return character;
	case QuestType::LoginQuest: return login;
	default: return count;
	}
}
