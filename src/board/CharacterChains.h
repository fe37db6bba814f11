// Each character of the board is reached through a merge chain of its own, one after the other. Rewards that lead to a
// character are of use only until it is found: whoever holds some keeps them useful.
#pragma once

struct RewardConfig;

class CharacterChains {
public:
	// The chain leads to some character.
	static bool IsCharacterItem(int itemId);
	// The chain of the next character to find; -1 when all are found.
	static int GetOnGoingCharacterItem();
	// The chain leads to a character who lives here already.
	static bool IsFound(int itemId);
	// What an item of that level is worth in coin items.
	static int GetCoinLevelAccordingToItemLevel(int itemLevel);

	// An item on the way to a character becomes one on the way to the next, or coins when all are found. To be called when
	// the collection gets a new character, and before such a reward is given.
	static void KeepUseful(RewardConfig& reward);
};
