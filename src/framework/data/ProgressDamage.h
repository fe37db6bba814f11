// A part of what was saved on this device could not be read. Until the player has chosen, the account's copy is the better
// one, and nothing is written over it.
#pragma once

struct ProgressDamage {
	// Kept over restarts.
	static bool IsThere();
	static void Set(bool isThere);
	// The player has yet to hear of it.
	static inline bool isNews = false;
};
