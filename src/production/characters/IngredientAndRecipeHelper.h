// Knows what can be cooked with: which crops give which ingredients, and from which level on. Ingredients lie on the board
// until one of them is tapped; then all go into the inventory, where dishes take them from.
#pragma once

#include "board/items/RewardConfig.h"
#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "framework/Manager.h"

#include <vector>

// A line of content/crops.json, or of mapgame/crops.json: chains by name, and the player's level as it is stored.
struct CropLine {
	std::string ingredient, crop;
	int unlockLevel = 0;
	int ingredientId = -1, cropId = -1;

	bool IsUnlocked() const;
	// How many crops of the lowest level all that stand on the board are worth; three make one of the next level.
	int Supply() const;
};
JSON_FIELDS(CropLine, ingredient, crop, unlockLevel)

class IngredientAndRecipeHelper : public Manager<IngredientAndRecipeHelper> {
public:
	// Each board's crops stand in a file of their own.
	explicit IngredientAndRecipeHelper(std::string content = "crops.json") : content(std::move(content)) {}

	// The inventory changed.
	Signal<> onIngredientAdd;

	void OnCreate() override;

	// In the order in which they unlock.
	const std::vector<CropLine>& CropLines() const { return cropLines; }
	std::vector<int> GetUnlockCrops() const { return Unlocked(&CropLine::cropId); }
	std::vector<int> GetUnlockIngredient() const { return Unlocked(&CropLine::ingredientId); }
	bool IsIngredient(int itemId) const { return Find(&CropLine::ingredientId, itemId); }
	bool IsCrop(int itemId) const { return Find(&CropLine::cropId, itemId); }
	// None if it grows nowhere.
	const CropLine* LineOf(int ingredientId) const { return Find(&CropLine::ingredientId, ingredientId); }

	// A negative size takes out.
	void AddIngrediant(int itemId, int size);
	static int GetIngredientSize(int itemId);
	// One after another. Does nothing while it is under way.
	void CollectAllIngredients();

	// The crop that the board has least of.
	RewardConfig GetIngerdientForPixi() const;

private:
	std::vector<int> Unlocked(int CropLine::*id) const;
	const CropLine* Find(int CropLine::*id, int itemId) const;
	Routine Sweep();

	const std::string content;
	std::vector<CropLine> cropLines;
	bool isCollecting = false;
};
