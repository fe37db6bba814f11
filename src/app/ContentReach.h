// What nobody can ever reach in content: land that waits for itself, a chain that nothing gives, a quest that no other leads
// to, fog that never lifts. All that the game gives is followed from the first open land on, merge by merge.
#pragma once

#include "island/events/ActiveEventRemoteAssetData.h"

#include <string>
#include <vector>

// Each with file and place, and only the cause: not what is behind land that can't be opened. All other mistakes must have
// been mended before.
std::vector<std::string> OutOfReach(const OrderedMap<std::string, ActiveEventRemoteAssetData>& islands);
