// Sends pixies over the board in waves: many while the player has few crops, few while there are many. Who taps one gets the
// crop that is scarcest. Boards without crops derive a helper of their own, with other waves and gifts. With each wave, ads
// and boosts may send pixies of their own:
//
//	PixiHelper::Instance()->onWave.Add(this, [] { PixiHelper::Instance()->CreatePixies(2, AddEnergyPixi); });
#pragma once

#include "board/hands/Pixi.h"
#include "engine/core/Routine.h"
#include "framework/Manager.h"

class PixiHelper : public Manager<PixiHelper> {
public:
	// Puts a pixie of some kind on the new object.
	using Template = std::function<Pixi*(SceneObject&)>;

	Signal<> onWave;

	void OnStart() override;
	bool IsAnyPixiThere() const { return !pixis.empty(); }

	// One after another, in from the left of what the player sees.
	void CreatePixies(int count, Template pixi) { WaitAndCreateNewPixi(count, pixi, false); }
	// For the tutorial, which points at them.
	void SpawnPixiWithArrow() { WaitAndCreateNewPixi(3, WithGift(), true); }

protected:
	struct Wave {
		int pixiCount;
		// Until the next one.
		float waitTime;
	};

	virtual bool IsUnlocked() const;
	virtual Wave NextWave() const;
	// What the next pixie carries, asked when it is tapped.
	virtual std::function<std::optional<RewardConfig>()> Gift() const;
	// The first wave comes soon.
	void Begin();

private:
	Template WithGift() const;
	void SpawnAllPixies();
	Routine SendWaves();
	Routine WaitAndCreateNewPixi(int count, Template pixi, bool isShowArrow);
	void OnPixiGone(Pixi* pixi, bool isCollected);

	std::vector<Pixi*> pixis;
	// Until the next wave.
	float waitTime = 90;
	// The last wave was put off because some pixies still flew.
	bool isWaveMissed = false;
	Routine waves;
};
