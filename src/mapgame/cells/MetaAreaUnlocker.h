// How areas of the map game open. Most wait for a level of the map and lie under clouds until then. A habitat waits for its
// animal besides: it is seen, gray and under mist, with a sign of who is missing. When the player has made that animal, the
// animal moves in, and the landscape takes on its colours. Each habitat that is reached brings a key of the land.
//
// Whatever is due happens as soon as the map is open, whether the level or the animal came first, and once.
#pragma once

#include "board/cells/BaseAreaUnlocker.h"
#include "board/items/ItemContainer.h"
#include "board/items/UnlockRewards.h"
#include "engine/core/Routine.h"
#include "mapgame/cells/AreaDecoration.h"

class CloudAnimation;
class BaseCell;
class LockMarksView;
class MetaAreaUnlockerKey;

class MetaAreaUnlocker : public BaseAreaUnlocker {
public:
	struct Needs {
		// As the player sees it.
		int level = 1;
		// Name and level of a chain; an area without one opens with the level.
		std::string animal;
		// Where the animal comes to live: the number of a cell, which is empty at first.
		int animalCell = -1;
		// For the habitat's opening.
		UnlockRewardsConfig reward;
		std::vector<AreaDecoration::Thing> landscape;
	};

	explicit MetaAreaUnlocker(Needs needs) : needs(std::move(needs)) {}

	void Build(Area& newArea) override;
	void Init(Area& newArea) override;
	void OnAreaLoad() override;
	bool IsAreaUnlockButNotOpen() const override;
	float Progress() const override;
	void UnlockArea(bool canDefaultCastleUnlock) override;
	void LockAreaClick() override;

	bool IsHabitat() const { return !needs.animal.empty(); }
	// As the player sees it.
	int Level() const { return needs.level; }
	bool IsSufficientLevel() const;
	bool IsItemDiscover() const;

private:
	void OnProgress();
	// The land that came into reach is shown when the new level has been celebrated; then the key.
	static Routine ShowReached(Area& area, MetaAreaUnlocker& self, MetaAreaUnlockerKey* key);
	static Routine Open(Area&, MetaAreaUnlocker& self);
	MetaAreaUnlockerKey* GiveKey() const;
	void ShowNext();
	void ShowWaiting();
	// The animal that was made, or one of its kind, comes to live there.
	void GiveHome() const;

	const Needs needs;
	ItemContainer::Place animal;
	CloudAnimation* clouds = nullptr;
	// With the level on the clouds, and without them.
	LockMarksView *lockedSign = nullptr, *waitingSign = nullptr;
	AreaDecoration* landscape = nullptr;
	bool isOpening = false;
};
JSON_FIELDS(MetaAreaUnlocker::Needs, level, animal, animalCell, reward, landscape)
