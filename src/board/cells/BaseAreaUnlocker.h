// How an area opens: with keys, at a level, for gems, with an offer or a season. It also decides what the player sees
// over the locked area and what a tap on it does. Floors above bring further kinds; content names them.
#pragma once

#include "engine/core/SceneObject.h"
#include "engine/store/KindOf.h"

class Area;

class BaseAreaUnlocker : public Tracked, public KindOf<BaseAreaUnlocker> {
public:
	// Settings are what content says under "unlock". An area of an unknown kind stays locked.
	static std::unique_ptr<BaseAreaUnlocker> Create(const std::string& kind, const Json& settings);

	// Adds what stands over the area while it is locked. Called when the board is built.
	virtual void Build([[maybe_unused]] Area& area) {}
	// Called once, when the board is loaded. Whether the area is open is known by then.
	virtual void Init(Area& newArea) { area = &newArea; }
	// Loads the cells if they may be seen now.
	virtual void OnAreaLoad() {}
	virtual bool IsAreaUnlockButNotOpen() const { return false; }
	// How far the player is on the way to it, from 0 to 1; below 0 if it isn't its turn yet.
	virtual float Progress() const { return -1; }
	virtual void UnlockArea([[maybe_unused]] bool canDefaultCastleUnlock) {}
	virtual void ShowUnlockPopup() {}
	// Keys are all that is missing.
	virtual bool IsShowPointerOnKey() const { return false; }
	virtual void LockAreaClick() {}

protected:
	// The cells, once.
	void LoadArea();
	// Saves it, shows what lies there, and tells everybody.
	virtual void OpenArea();
	// How much of the way to that level of a chain the player has found, from 0 to 1.
	static float PartFound(int itemId, int level);
	static void Toast(const std::string& term, const std::string& number = {});

	Area* area = nullptr;

private:
	bool isAreaLoaded = false;
};
