// Puts the castles and mines on the main board and knows how far the player has come with them. A castle is known by its
// id, which is its level in the chain of castles, and by the chain of the parts that it is built with. Which items are such
// parts, CastleItems tells.
#pragma once

#include "framework/Manager.h"

#include <map>
#include <vector>

class CastleBeauty;
class MineFactory;
struct RewardConfig;

class CastleAndMineHelper : public Manager<CastleAndMineHelper> {
public:
	void OnCreate() override;
	void OnStart() override;

	const std::map<int, CastleBeauty*>& Castles() const { return castles; }
	// None if there is no such one.
	CastleBeauty* GetCastle(int id) const;
	MineFactory* GetMine(int id) const;
	CastleBeauty* GetCastleWithItemId(int partId) const;

	// A part of it is ready to be put in.
	void ActivateCastle(int id);

	// The part chain of the castle that the player works on, and the chest that gives such parts; -1 is none.
	int GetCurrentCastleItemId() const;
	int GetCurrentCastleChestID() const;
	// The part chains of all that stand, in the order of their ids.
	std::vector<int> GetBuildedCastleItemIds() const;

	// The present castle has changed.
	void Update();

private:
	// Parts for a castle that has enough of them are for another one, and coins in the end.
	void KeepUseful(RewardConfig& reward) const;

	std::map<int, CastleBeauty*> castles;
	std::map<int, MineFactory*> mines;
};
