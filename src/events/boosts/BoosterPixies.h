// While the boosts run that bring them, pixies with energy and with ingredients come with each wave.
#pragma once

#include "board/hands/Pixi.h"

class BoosterPixies : public Component {
public:
	void OnStart() override;

private:
	static void SendPixies();
};

class BoosterEventEnergyPixi : public Pixi {
public:
	void OnClick() override;

protected:
	void Build(SceneObject& body) override;
};

class BoosterEventIngredientPixi : public Pixi {
public:
	void OnClick() override;

protected:
	void Build(SceneObject& body) override;

private:
	// Any of those that the player can cook with.
	static std::vector<RewardConfig> GetReward();

	std::vector<RewardConfig> rewardDatas = GetReward();
};
