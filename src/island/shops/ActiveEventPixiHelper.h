// Pixies over an island: a few come now and then, once the player has found a second piece of land. What they bring depends on
// how far the player has come: the tables are named by the board and its last open area, such as "coral bay pixie 2".
#pragma once

#include "production/pixies/PixiHelper.h"

class ActiveEventPixiHelper : public PixiHelper {
public:
	void OnStart() override;

	// From the tables of that kind, "pixie" or "ad pixie".
	static std::vector<RewardConfig> DrawGifts(const std::string& kind);

protected:
	bool IsUnlocked() const override;
	Wave NextWave() const override;
	std::function<std::optional<RewardConfig>()> Gift() const override;
};
