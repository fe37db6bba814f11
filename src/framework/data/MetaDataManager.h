// Keeps the map game's saved record, its experience and its level, for the whole run: the main board asks about them too.
#pragma once

#include "framework/Manager.h"
#include "framework/currency/XP.h"
#include "framework/data/BoardRecord.h"

class MetaDataManager : public Manager<MetaDataManager>, public BoardRecord {
public:
	MetaDataManager();

	static XP& MetaXP();
	static PlayerLevel& MetaPlayerLevel();
	// The player is at home on the map: castles, roads and tasks of the main board may speak of it.
	static bool IsMetaRewardLoad();

	void OnCreate() override;
	void OnDestroy() override;
};
