/*
 * Answers questions about one dish by joining its own data with the item chain of recipes and with
 * the pantry's counts.
 */
#include "production/characters/RecipeConfig.h"

#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "production/characters/IngredientAndRecipeHelper.h"

std::string RecipeConfig::Render() const {
	return ResourceManager::Instance()->GetItemRender(ItemIDConstant::Recipe, id);
}

std::vector<std::string> RecipeConfig::RewardSprites() const {
	const ResourceManager& resources = *ResourceManager::Instance();
	const std::string& tables = resources.GetItemContainer(ItemIDConstant::Recipe)->rewards;
	// The key is the chain's table name, a blank and the level, so id 3 asks for the name followed
	// by " 3".
	const RewardData* rewards = resources.GetRewardData(fmt::format("{} {}", tables, id));
	return rewards ? rewards->GetRewardsSprites() : std::vector<std::string>();
}

bool RecipeConfig::IsIngredientSufficient() const {
	return std::all_of(ingredients.begin(), ingredients.end(), [](const auto& need) {
		return IngredientAndRecipeHelper::GetIngredientSize(need.first) >= need.second;
	});
}
