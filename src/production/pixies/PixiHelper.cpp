/*
 * Runs an endless routine that waits, sends a wave and takes the length of the next wait from it.
 * A wave is skipped while pixies are still listed in pixis, where each is entered when it is made
 * and struck off by OnPixiGone. Those that others send through CreatePixies are listed too, so
 * they hold up a wave as well.
 */
#include "production/pixies/PixiHelper.h"

#include "engine/core/Random.h"
#include "engine/draw/BoardCamera.h"
#include "framework/data/DataManager.h"
#include "framework/views/BaseView.h"
#include "production/characters/IngredientAndRecipeHelper.h"

static constexpr int unlockLevel = 3;
static constexpr float firstWaveSeconds = 5, usualSeconds = 90;

bool PixiHelper::IsUnlocked() const {
	return DataManager::Level().Value() >= unlockLevel;
}

// By the supply of crops, counted in those of the lowest level.
PixiHelper::Wave PixiHelper::NextWave() const {
	const IngredientAndRecipeHelper* kitchen = IngredientAndRecipeHelper::Instance();
	// No pixie of its own then, but onWave is still raised for the other senders.
	if (!kitchen)
		return {0, usualSeconds};
	// One scarce line outweighs all rich ones: supplies of 50 and 200 bring 6 pixies, 60 and 200
	// bring 1, and 60 and 80 bring 3.
	bool isShort = false, isRich = false;
	for (const CropLine& line : kitchen->CropLines())
		if (line.IsUnlocked()) {
			isShort |= line.Supply() <= 54;
			isRich |= line.Supply() > 90;
		}
	if (isShort)
		return {6, usualSeconds};
	return isRich ? Wave{1, 180} : Wave{3, 120};
}

void PixiHelper::OnStart() {
	Begin();
}

void PixiHelper::Begin() {
	// Ends a loop that may be running, so that a second call doesn't leave two of them sending
	// waves.
	waves.Stop();
	waitTime = firstWaveSeconds;
	waves = SendWaves();
}

Routine PixiHelper::SendWaves() {
	while (true) {
		co_await Seconds(waitTime);
		SpawnAllPixies();
	}
}

void PixiHelper::SpawnAllPixies() {
	isWaveMissed = !pixis.empty();
	// Set before the early return, so after a skipped wave the next try comes in 90 seconds,
	// whatever the last wave had asked for.
	waitTime = usualSeconds;
	if (!IsUnlocked() || isWaveMissed)
		return;
	const Wave wave = NextWave();
	waitTime = wave.waitTime;
	CreatePixies(wave.pixiCount, WithGift());
	onWave();
}

std::function<std::optional<RewardConfig>()> PixiHelper::Gift() const {
	return [] { return IngredientAndRecipeHelper::Instance()->GetIngerdientForPixi(); };
}

PixiHelper::Template PixiHelper::WithGift() const {
	return [this](SceneObject& object) {
		Pixi* pixi = object.AddComponent<Pixi>();
		pixi->findReward = Gift();
		return pixi;
	};
}

Routine PixiHelper::WaitAndCreateNewPixi(int count, Template makePixi, bool isShowArrow) {
	for (int i = 0; i < count; ++i) {
		// Pixies stand still while a view is open, and would gather in a column at the edge.
		do
			co_await Seconds(Random::Range(0.5f, 2.f));
		while (BaseView::isViewOpen);
		Object().AddChild("Pixi", [&](SceneObject& object) {
			const BoardCamera& camera = BoardCamera::Main();
			// Starts 120 canvas units outside the edge, at a height between 25 and 70 percent of
			// the canvas.
			object.position = camera.CanvasToGround({-120, camera.canvasSize.y * Random::Range(0.25f, 0.7f)});
			Pixi* pixi = makePixi(object);
			pixi->direction = camera.Right();
			pixi->onGone.Add(this, &PixiHelper::OnPixiGone);
			pixis.push_back(pixi);
		});
		if (isShowArrow)
			pixis.back()->ShowArrow();
	}
}

void PixiHelper::OnPixiGone(Pixi* pixi, bool isCollected) {
	// Struck off first, so that an empty list below means that this was the last one.
	std::erase(pixis, pixi);
	// The last one got away, and the wave that it held up is still owed.
	if (isCollected || !pixis.empty() || !std::exchange(isWaveMissed, false))
		return;
	waitTime = usualSeconds;
	waves.Stop();
	waves = SendWaves();
}
