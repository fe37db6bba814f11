// Shows rewards that belong to the other game: a bubble with their pictures swells up, then flies to the travel button,
// or comes back from there. Always open, and lets all touches through. Rewards come as the names of their pictures.
#pragma once

#include "framework/views/BaseView.h"

#include <string>
#include <vector>

class ObjectMoveAnimation;

class BubbleFxView : public BaseView {
public:
	using Pictures = std::vector<std::string>;
	using Action = std::function<void()>;

	BubbleFxView();

	// One bubble for each list that isn't empty; the action runs once for each of them, when it has arrived.
	void Show(const Pictures& mainGameRewards, const Pictures& metaRewards, Action action = {});
	void ShowTravelToGameAnimation(const Pictures& mainGameRewards, const Pictures& metaRewards, Action action = {});

	void Init() override;
	void Build() override;
};
