// A dish that friends ask for. The finished dish is an item of the chain "Recipes" that the friend puts on the board; what
// is in it comes out at a tap. So name, picture and rewards stand with that chain; here is what it takes to cook it.
#pragma once

#include "engine/store/OrderedMap.h"

#include <string>
#include <vector>

struct RecipeConfig {
	// Its level in that chain.
	int id = -1;
	// A term.
	std::string recipeName;
	// The player's level as it is stored.
	int unlockLevel = 0;
	int timeInSeconds = 0;
	// Item id -> count.
	OrderedMap<int, int> ingredients;

	std::string Render() const;
	// Pictures of all that the dish may hold.
	std::vector<std::string> RewardSprites() const;
	bool IsIngredientSufficient() const;
};
