// Goes on with the main board's quests in the map game: what they ask for there is counted here, and paid when the player is
// back.
#pragma once

#include "engine/core/Component.h"
#include "progression/quests/QuestConfig.h"
#include "progression/quests/QuestDataConfig.h"

struct Deed;

class MapQuests : public Component {
public:
	void OnStart() override;

private:
	void OnDeed(const Deed& deed);

	QuestBook book;
};
