// The short-lived effects of a board scene: sparks when an item appears, when a source is tapped, when land heals. Each
// is a few particle styles from content/effects.json; the objects come from the pool and go back to it by themselves.
// A cell is handed in as the component that it is, and the effect stands on that component's object:
//
//	VFXManager::Instance()->PlaySpwanParticle(*cell, {}, 0.5f);
//
// It also sends single things over the board that swing on their way: clovers and keys.
#pragma once

#include "engine/core/Routine.h"
#include "engine/core/Vec.h"
#include "framework/Manager.h"
#include "framework/ObjectPool.h"

#include <functional>
#include <vector>

struct BellFlight;

class VFXManager : public Manager<VFXManager> {
public:
	using Action = std::function<void()>;

	// An item has come to the cell. All actions run when the effect is over, 3 seconds after its start.
	void PlaySpwanParticle(Component& cell, Action onAnimationComplete = {}, float delay = 0);
	template <class Cell> void PlaySpwanParticle(const std::vector<Cell*>& cells) {
		for (Cell* cell : cells)
			PlaySpwanParticle(*cell);
	}
	// Shortly before the result of a merge shows.
	void PlayPreSpwanParticle(Component& cell, Action onAnimationComplete = {}, float delay = 0);
	void PlaySourceClickParticle(Component& cell, Action onAnimationComplete = {});
	void PlayChopReadyParticle(Component& cell, Action onAnimationComplete = {});
	void PlayPixirewardParticle(Component& cell);

	void PlayHealingParticles(Vec3 position);
	void PlayHeartFeedBackParticles(Vec3 position);

	// One after another; the action runs when the last one arrives.
	void MagicCloverAniamtion(Vec3 startPos, Vec3 endPosition, int count, Action onAnimationComplete = {});
	void MetaKeyAniamtion(Vec3 startPos, Vec3 endPosition, Action onAnimationComplete = {});
	void SeasonalEventCloverAnimation(Vec3 startPos, Vec3 endPosition, Action onAnimationComplete = {});

	void OnCreate() override;

private:
	// Position is seen from the parent.
	Routine Play(ObjectPool::Template effect, Ref<SceneObject> parent, Vec3 position, float seconds,
				 Action onAnimationComplete = {}, float delay = 0);
	Routine Send(ObjectPool::Template thing, const BellFlight& flight, Vec3 start, Vec3 end, Action onAnimationComplete);
	Routine SendClovers(Vec3 startPos, Vec3 endPosition, int count, Action onAnimationComplete);
};
