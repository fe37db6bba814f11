/*
 * Turns the quests of a content file into a checked book, and works out from what each one asks
 * for which picture, steps and hints the views show. Reading resolves item names to numbers and
 * follows nextQuest to build the story; lookups and hints rely on those numbers afterwards.
 * Callers get pointers into the book's map, so the book has to outlive them. Hints written in
 * content win over derived ones.
 */
#include "progression/quests/QuestConfig.h"

#include "board/Deeds.h"
#include "board/FindAction.h"
#include "board/items/ResourceManager.h"
#include "engine/store/ContentFile.h"
#include "framework/Constant.h"
#include "progression/FeatureCheck.h"

std::string QuestConfig::GetQuestIcon() const {
	// A quest for any level has level -1 and shows the picture of level 0. Without an item the
	// sprite is returned even when it is empty.
	if (!questSprite.empty() || itemID < 0)
		return questSprite;
	return ResourceManager::Instance()->GetItemRender(itemID, std::max(itemLevel, 0));
}

bool QuestConfig::IsAvailable() const {
	return FeatureCheck::IsThere(needs) && FeatureCheck::IsThere(item);
}

std::vector<int> QuestConfig::LevelsToShow() const {
	// At most the last five steps: level 7 gives 3 to 7, level 2 gives 0 to 2. With level -1 the
	// loop doesn't run at all.
	static constexpr int most = 5;
	std::vector<int> levels;
	if (questType == QuestType::Item)
		for (int level = std::max(0, itemLevel + 1 - most); level <= itemLevel; ++level)
			levels.push_back(level);
	return levels;
}

// ---- What helps ----

static Json Find(const char* kind, const char* member, const std::vector<std::string>& names) {
	return {{"kind", kind}, {member, names}};
}

// Any level of the chain.
static std::string NameOf(int itemId) {
	return ResourceManager::Instance()->GetReportName(itemId) + " 0";
}

static std::vector<std::string> GiversOf(int itemId) {
	std::vector<std::string> givers;
	for (const auto& [id, level] : ResourceManager::Instance()->GiversOf(itemId))
		givers.push_back(fmt::format("{} {}", ResourceManager::Instance()->GetReportName(id), level));
	return givers;
}

// The levels before it, the highest first; then what gives them.
Json QuestConfig::HelpToMake(int itemId, int itemLevel) {
	// For level 3 this names levels 2, 1 and 0; for level 0 the list stays empty.
	std::vector<std::string> before;
	for (int level = itemLevel - 1; level >= 0; --level)
		before.push_back(fmt::format("{} {}", ResourceManager::Instance()->GetReportName(itemId), level));
	return {Find("FindItemWithIdAndLevelQuest", "items", before), Find("FindItemWithIdAndLevelQuest", "items", GiversOf(itemId)),
			{{"kind", "FindLockAreaQuest"}}, {{"kind", "FindMergeableItem"}}};
}

// A character is told by its level under the Character item, so the chain that becomes exactly
// that one is looked for. If none does, there are no hints.
static Json HelpToFind(int character) {
	for (const auto& [id, chain] : ResourceManager::Instance()->Chains())
		if (chain.becomes && chain.becomes->id == ItemIDConstant::Character && chain.becomes->level == character)
			return {Find("FindSpecificItemTypeQuest", "items", {NameOf(id)}), Find("FindItemWithSpecificType", "items", {NameOf(id)}),
					Find("FindItemWithIdAndLevelQuest", "items", GiversOf(id)), {{"kind", "FindLockAreaQuest"}}};
	return Json::array();
}

Json QuestConfig::GetFindActions() const {
	static const std::map<QuestType, std::vector<std::string>> categories{
			{QuestType::Chest, {"Chest"}}, {QuestType::CommonQuestOpenChest, {"Chest"}},
			{QuestType::CommonQuestDigResource, {"StaticResource", "Resource"}}, {QuestType::CommonQuestUseBuilder, {"StaticResource", "Resource"}},
			{QuestType::CommonQuestCollectIngredient, {"Crop"}}};
	if (!findActions.empty())
		return findActions;
	if (const auto asked = categories.find(questType); asked != categories.end()) {
		Json actions = Json::array({Find("FindItemOfCategory", "categories", asked->second)});
		// Only chest quests get FindFreeChest; the other categories skip it. The string_view makes
		// the comparison go by text, not by address.
		for (const char* kind : {"FindFreeChest", "FindUnHealCell", "FindLockAreaQuest"})
			if (asked->second.front() == "Chest" || kind != std::string_view("FindFreeChest"))
				actions.push_back({{"kind", kind}});
		return actions;
	}
	if (questType == QuestType::Character)
		return HelpToFind(itemLevel);
	return questType == QuestType::Item ? HelpToMake(itemID, itemLevel) : Json::array();
}

QuestBook QuestBook::Read(const std::string& fileName) {
	ContentFile file(fileName);
	QuestBook book = file.Read<QuestBook>();
	// The whole map is read before this loop, so nextQuest may name a quest that comes later in
	// it.
	for (auto& [id, quest] : book.quests) {
		const std::string place = fmt::format("quests.{}", id);
		quest.questID = id;
		if (const auto item = ResourceManager::Instance()->FindItem(quest.item)) {
			quest.itemID = item->id;
			quest.itemLevel = quest.anyLevel ? -1 : item->level;
		}
		file.Expect(quest.itemID >= 0 || quest.item.empty(), place + ".item", "name and level of a chain");
		FindAction::Check(file, quest.findActions, place + ".findActions");
		// Both sides must agree: a Deed quest needs a known deed name, and a quest of another type
		// mustn't carry one.
		file.Expect((quest.questType == QuestType::Deed) == EnumNamed<Deed::Kind>(quest.deed).has_value(), place + ".deed",
					"the name of a deed, for quests of that type");
		file.Expect(quest.nextQuest == 0 || book.quests.contains(quest.nextQuest), place + ".nextQuest",
					"the number of a quest");
	}
	// A ring ends the walk: 1, 2, 3 and back to 2 gives the story 1, 2, 3. An unknown number ends
	// it too.
	for (const QuestConfig* quest = book.Get(book.firstQuest); quest && std::ranges::count(book.story, quest->questID) == 0; quest = book.Get(quest->nextQuest))
		book.story.push_back(quest->questID);
	for (const auto& [name, list] :
		 {std::pair("commonQuest", book.commonQuest), std::pair("dynamicQuest", book.dynamicQuest),
		  std::pair("formerStory", book.formerStory)})
		for (const int id : list)
			file.Expect(book.quests.contains(id), name, fmt::format("numbers of quests, not {}", id));
	return book;
}

const QuestConfig* QuestBook::Get(int questId) const {
	const auto found = quests.find(questId);
	return found == quests.end() ? nullptr : &found->second;
}

const QuestConfig* QuestBook::DynamicQuestFor(int itemId) const {
	// Only the item is compared, and the first match in the list wins; the caller has to check the
	// level.
	for (const int id : dynamicQuest)
		if (const QuestConfig* quest = Get(id); quest && quest->itemID == itemId)
			return quest;
	return nullptr;
}

bool QuestBook::IsCommon(const QuestConfig& quest) const {
	return std::find(commonQuest.begin(), commonQuest.end(), quest.questID) != commonQuest.end();
}

bool QuestBook::IsDynamic(const QuestConfig& quest) const {
	return std::find(dynamicQuest.begin(), dynamicQuest.end(), quest.questID) != dynamicQuest.end();
}
