#include "progression/quests/QuestConfig.h"

#include "board/items/ResourceManager.h"
#include "engine/store/ContentFile.h"
#include "progression/FeatureCheck.h"

std::string QuestConfig::GetQuestIcon() const {
	if (!questSprite.empty() || itemID < 0)
		return questSprite;
	return ResourceManager::Instance()->GetItemRender(itemID, std::max(itemLevel, 0));
}

bool QuestConfig::IsAvailable() const {
	return FeatureCheck::IsThere(needs);
}

std::vector<int> QuestConfig::LevelsToShow() const {
	static constexpr int most = 5;
	std::vector<int> levels;
	if (questType == QuestType::Item)
		for (int level = std::max(0, itemLevel + 1 - most); level <= itemLevel; ++level)
			levels.push_back(level);
	return levels;
}

QuestBook QuestBook::Read(const std::string& fileName) {
	ContentFile file(fileName);
	QuestBook book = file.Read<QuestBook>();
	for (auto& [id, quest] : book.quests) {
		const std::string place = fmt::format("quests.{}", id);
		quest.questID = id;
		if (const auto item = ResourceManager::Instance()->FindItem(quest.item)) {
			quest.itemID = item->id;
			quest.itemLevel = quest.anyLevel ? -1 : item->level;
		}
		// What waits for a feature may name its items before they are there.
		file.Expect(quest.itemID >= 0 || quest.item.empty() || !quest.needs.empty(), place + ".item",
					"name and level of a chain");
		file.Expect(quest.nextQuest == 0 || book.quests.contains(quest.nextQuest), place + ".nextQuest",
					"the number of a quest");
	}
	for (const auto& [name, list] :
		 {std::pair("commonQuest", book.commonQuest), std::pair("dynamicQuest", book.dynamicQuest)})
		for (const int id : list)
			file.Expect(book.quests.contains(id), name, fmt::format("numbers of quests, not {}", id));
	return book;
}

const QuestConfig* QuestBook::Get(int questId) const {
	const auto found = quests.find(questId);
	return found == quests.end() ? nullptr : &found->second;
}

const QuestConfig* QuestBook::DynamicQuestFor(int itemId) const {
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
