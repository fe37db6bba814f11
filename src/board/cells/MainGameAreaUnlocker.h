// How areas of the main board open: the player has reached a level, found a friend and opened the areas before, and
// pays with keys. Until then clouds lie over the area, with a mark for each thing that is missing; when only the keys
// are missing, the clouds shine and a counter shows how many there are.
#pragma once

#include "board/cells/BaseAreaUnlocker.h"
#include "engine/core/Tween.h"

class CloudAnimation;
class LockMarksView;
class MagicWandInfoPopupView;
class RemoveCloudPopupView;

struct AreaRequirements {
	// As the player sees it.
	int level = 1;
	// A level of the character chain. -1: the area isn't there yet.
	int character = -1;
	int keys = 0;
	std::vector<int> after;
	bool canNotSetCameraToAreaUnlock = false;
};
JSON_FIELDS(AreaRequirements, level, character, keys, after, canNotSetCameraToAreaUnlock)

class MainGameAreaUnlocker : public BaseAreaUnlocker {
public:
	explicit MainGameAreaUnlocker(AreaRequirements needs) : needs(std::move(needs)) {}

	void Build(Area& area) override;
	void Init(Area& newArea) override;
	void OnAreaLoad() override;
	bool IsAreaUnlockButNotOpen() const override;
	float Progress() const override;
	// What it takes to open it.
	int Keys() const { return IsComingSoon() ? 0 : needs.keys; }
	void UnlockArea(bool canDefaultCastleUnlock) override;
	void ShowUnlockPopup() override;
	bool IsShowPointerOnKey() const override { return IsAreaUnlockButNotOpen() && !IsKeySufficient(); }
	void LockAreaClick() override;

private:
	bool IsComingSoon() const { return needs.character < 0; }
	bool IsKeySufficient() const;
	bool IsLevelSufficient() const;
	bool IsCharacterUnlock() const;
	bool IsPreviousAreaUnlock() const;
	bool AreRequirementsMet() const { return IsLevelSufficient() && IsCharacterUnlock() && IsPreviousAreaUnlock(); }

	void SetClouds();
	void ShowTheWay();
	void OnProgress();

	AreaRequirements needs;
	CloudAnimation* cloudAnimation = nullptr;
	LockMarksView* lockMarks = nullptr;
	MagicWandInfoPopupView* magicWandInfoPopupView = nullptr;
	RemoveCloudPopupView* cloudPopupView = nullptr;
	Tween popupDelay;
};
