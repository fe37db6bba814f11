// Puts the castles and mines on the main board and knows how far the player has come with them. A castle is known by its
// id, which is its level in the chain of castles, and by the chain of the parts that it is built with. Which items are such
// parts, CastleItems tells.
#pragma once

#include "framework/Manager.h"

#include <map>
#include <vector>

class CastleBeauty;
class MineFactory;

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

	bool IsFirstMineUnlock() const;
	bool IsFirstCastleConstructed() const;
	bool IsLastCastleConstructed() const;

	// Lists of castles are lists of their part chains, in the order of their ids; -1 is none.
	int GetCurrentCastleItemId() const;
	std::vector<int> GetOngoingCastleItemIds(bool isCheckItemDiscovery) const;
	std::vector<int> GetBuildedCastleItemIds() const;
	std::vector<int> GetFiveStartCastleItemIds() const;

	// Of the castles in such a list, the chests or planters that give their parts.
	static std::vector<int> ChestsOf(const std::vector<int>& partIds);
	static std::vector<int> PlantersOf(const std::vector<int>& partIds);
	int GetCurrentCastleChestID() const;
	int GetCurrentCastlePlanterID() const;

	// The present castle has changed.
	void Update();

private:
	void InitAllCastles();
	void InitAllMines();

	std::map<int, CastleBeauty*> castles;
	std::map<int, MineFactory*> mines;
};
