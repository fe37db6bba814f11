#include "framework/GameMode.h"

#include "framework/data/BoardRecord.h"

bool GameMode::InTutorial() const {
	return hasTutorial && record && !record->IsTutorialComplete();
}
