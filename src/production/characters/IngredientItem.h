// An ingredient with its number: what a dish needs of it and how much of that is there, or just how many there are. A tap
// closes the view and points at where it lies or grows.
#pragma once

#include "engine/ui/Button.h"

class Icon;

class IngredientItem : public Button {
public:
	// With showExistCount, the number stands beside what the player has.
	IngredientItem(int ingredientId, int count, bool showExistCount = false);

	void OnCreate() override;
	// Once the dish cooks, the ingredients are in it: what is left here is a pale memory.
	void SetMaterial(bool isItemInProgress);
	// As many as are needed fly there.
	void PlayDefauleAnimation(SceneObject& target);

private:
	void ShowWhereItGrows() const;

	const int ingredientId, count;
	const bool showExistCount;
	bool isPale = false;
	Icon *ingredientImage = nullptr, *check = nullptr, *search = nullptr;
	Label* countText = nullptr;
};
