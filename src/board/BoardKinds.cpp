#include "board/BoardKinds.h"

#include "board/cells/MainGameAreaUnlocker.h"
#include "board/cells/SeasonalEventAreaUnlocker.h"

void RegisterBoardKinds() {
	BaseAreaUnlocker::Register("MainGameAreaUnlocker", [](const Json& settings) {
		return std::make_unique<MainGameAreaUnlocker>(FromJson<AreaRequirements>(settings));
	});
	BaseAreaUnlocker::Register("SeasonalEventAreaUnlocker",
							   [](const Json&) { return std::make_unique<SeasonalEventAreaUnlocker>(); });
}
