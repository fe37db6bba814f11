/*
 * Stores unreadable text under a key that ends in the current time, and logs that key.
 */
#include "framework/data/SavedRecord.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"

void KeepDamaged(const std::string& key, std::string text) {
	const std::string copy = key + "_Damaged_" + Clock::Now().ToText();
	LogError("The saved {} can't be read. It is kept as {}", key, copy);
	PlayerPrefbsHelper::SetString(copy, std::move(text));
}
