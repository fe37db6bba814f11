// A pixie that carries gifts: its icon goes through them. Who taps it chooses one, for an ad.
#pragma once

#include "board/hands/Pixi.h"
#include "engine/core/Tween.h"

class Sprite;

class AdPixi : public Pixi {
public:
	std::vector<RewardConfig> rewards;

	void OnStart() override;
	void OnClick() override;
	// It has given its gift, or found that there is none.
	void Leave() { Pixi::Leave(true); }

protected:
	void Build(SceneObject& body) override;

private:
	// One after the other.
	void ShowGifts();

	Sprite* iconImage = nullptr;
};
