/*
 * Keeps one flag in the player prefs, 1 while damage stands, and writes it only on a change.
 */
#include "framework/data/ProgressDamage.h"

#include "framework/PlayerPrefbsHelper.h"

static const char* const key = "ProgressDamaged";

bool ProgressDamage::IsThere() { return PlayerPrefbsHelper::GetInt(key) == 1; }

void ProgressDamage::Set(bool isThere) {
	if (isThere != IsThere())
		PlayerPrefbsHelper::SetInt(key, isThere);
}
