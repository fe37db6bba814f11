// How an area opens: with keys, at a level, for gems, with an offer or a season. It also decides what the player sees
// over the locked area and what a tap on it does. Floors above bring further kinds; content names them.
#pragma once

#include "engine/core/Ref.h"
#include "engine/store/Json.h"

#include <functional>
#include <memory>
#include <string>

class Area;

class BaseAreaUnlocker : public Tracked {
public:
	using Make = std::function<std::unique_ptr<BaseAreaUnlocker>(const Json& settings)>;

	// An unknown kind stays locked.
	static void Register(const std::string& kind, Make make);
	static std::unique_ptr<BaseAreaUnlocker> Create(const std::string& kind, const Json& settings);

	bool IsInitDone() const { return area; }
	int AreaId() const;

	virtual void Init(Area& newArea) { area = &newArea; }
	virtual void OnDestroy() { area = nullptr; }
	// As it is saved.
	virtual bool IsAreaUnlock() const;
	virtual void OnAreaLoad() {}
	// The cells, once.
	virtual void LoadArea();
	virtual bool IsAreaUnlockButNotOpen() const { return false; }
	virtual void UnlockArea(bool canDefaultCastleUnlock) = 0;
	virtual void ShowUnlockPopup() {}
	virtual void SetClouds() {}
	// Keys are all that is missing.
	virtual bool IsShowPointerOnKey() const { return false; }
	virtual void LockAreaClick() {}

protected:
	Area* area = nullptr;

private:
	bool isAreaLoaded = false;
};
