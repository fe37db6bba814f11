// Shows rewards that belong to the other game: a bubble with their pictures swells up, then flies to the travel button,
// or comes back from there. Rewards come as the names of their pictures.
#pragma once

#include "engine/core/Routine.h"
#include "framework/effects/EffectView.h"

#include <string>
#include <vector>

class BubbleFxView : public EffectView {
public:
	using Pictures = std::vector<std::string>;
	using Action = std::function<void()>;

	// One bubble for each list that isn't empty; the action runs once for each of them, when it has arrived.
	void Show(const Pictures& mainGameRewards, const Pictures& metaRewards, Action action = {});
	void ShowTravelToGameAnimation(const Pictures& mainGameRewards, const Pictures& metaRewards, Action action = {});

	void Build() override;

private:
	Routine PlayBubbleAnimation(Pictures rewards, Vec2 place, Action action, bool isReversed);

	// Of the travel button, while the Hud has none.
	SceneObject* travelPlace = nullptr;
};
