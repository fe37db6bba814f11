// Sends pixies over the main board in waves: many while the player has few crops, few while there are many. Who taps one
// gets the crop that is scarcest. With each wave, ads and boosts may send pixies of their own:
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

	// One after another, in from the left of what the player sees.
	void CreatePixies(int count, Template pixi) { WaitAndCreateNewPixi(count, pixi, false); }
	// For the tutorial, which points at them.
	void SpawnPixiWithArrow() { WaitAndCreateNewPixi(3, AddPixi, true); }

private:
	static Pixi* AddPixi(SceneObject& object);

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
