// Decorations are handed out chain by chain: chests give pieces of the first one that the player hasn't completed. When a
// chain is complete, what is left of it on the board turns into coins.
#pragma once

#include "engine/core/Signal.h"
#include "framework/Manager.h"

struct RewardConfig;

class DecorationManager : public Manager<DecorationManager> {
public:
	// As it is stored; the player sees one more.
	int unlockLevel = 4;
	// The next chain is handed out from now on.
	Signal<> onDecorationItemAdd;

	void OnStart() override;

	// -1 before that level, and when all are complete.
	int GetCurrentDecorationItemId() const;
	static bool IsDecorationItem(int itemID);
	// A piece of another chain becomes one of the current, or a coin if there is none.
	static void KeepUseful(RewardConfig& reward);

private:
	void OnGrassAnimalDiscover(int itemId, int level, Vec3 position);
};
