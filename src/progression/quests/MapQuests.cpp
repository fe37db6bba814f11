/*
 * Counts animals fed towards the main board's quests by changing their saved data directly: each
 * such deed reads it, lowers the counts that match, and writes it back if one changed.
 */
#include "progression/quests/MapQuests.h"

#include "board/Deeds.h"
#include "framework/GameMode.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/BoardRecord.h"

void MapQuests::OnStart() {
	book = QuestBook::Read("quests.json");
	Deeds::onDeed.Add(this, &MapQuests::OnDeed);
}

void MapQuests::OnDeed(const Deed& deed) {
	const BoardRecord* main = GameMode::OfMainBoard().record;
	if (!main || deed.kind != Deed::AnimalFed)
		return;
	const std::string key = main->Key("QuestData");
	auto saved = FromText<QuestDataConfig>(PlayerPrefbsHelper::GetString(key));
	bool hasChanged = false;
	for (QuestSaveDataConfig& entry : saved.questData)
		if (const QuestConfig* quest = book.Get(entry.questId); quest && quest->deed == EnumName(deed.kind) && entry.count > 0) {
			// May fall below zero: 1 left and 3 fed gives -2, which CountQuest also takes as
			// complete.
			entry.count -= deed.count;
			hasChanged = true;
		}
	if (hasChanged)
		PlayerPrefbsHelper::SetString(key, ToText(saved));
}
