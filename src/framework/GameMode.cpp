#include "framework/GameMode.h"

#include "framework/data/BoardRecord.h"

bool GameMode::InMainTutorial() const {
	return kind == MainBoard && record && !record->IsTutorialComplete();
}
