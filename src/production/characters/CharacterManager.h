// Knows the friends of the main board, who live on it already and what each of them stands for in the book, and hands out
// the dishes that they ask for: each level of the player has its pool, from which no two friends draw the same.
#pragma once

#include "engine/core/Signal.h"
#include "framework/Manager.h"
#include "production/characters/RecipeConfig.h"

#include <map>

class BaseView;
class Character;
class HudButton;

// A friend's page in the book, for who shows one.
struct CharacterDiscoveryConfig {
	// Terms.
	std::string name, story;
	std::string sprite;
	// The item whose discovery opens the page; its level is the friend's.
	int unlockItemId = -1, level = 0;
	bool isExtraCharacter = false;

	bool IsCharacterDiscovered() const;
};

class CharacterManager : public Manager<CharacterManager> {
public:
	// Somebody was found. What led to that friend has turned into coins by then.
	Signal<> onNewCharacterAdded;
	// An order was placed, cooked, finished or paid, or the inventory changed. At most once a frame.
	Signal<> onOrderChange;
	void TellOrderChange() { isOrderChanged = true; }

	void OnCreate() override;
	void OnStart() override;
	void OnFrame() override;

	// ---- Friends. Their level in the chain of characters tells who they are. ----

	// Those who live on the board, in the order in which they came.
	std::vector<Character*> Characters() const;
	void AddCharacter(Character& character);
	bool IsAnyCharacterDiscovered() const { return !characters.empty(); }
	bool IsCharacterDiscovered(int characterLevel) const { return characters.contains(characterLevel); }
	// What leads to the friend has been found.
	bool IsCharacterItemDiscovered(int characterLevel) const;
	// Everybody who stands before this one in the book lives here already.
	bool IsAllAboveCharacterUnlock(int characterLevel) const;
	// The one with the highest level; none, and 0, if nobody lives here yet.
	Character* GetCurrentCharacter() const;
	int GetCurrentCharacterId() const;
	// The chain that leads to the friend, and back; -1 if there is none.
	static int GetCharacterItemID(int characterLevel);
	static int GetCharacterLevelWithItemID(int itemId);
	int GetNextUndiscoveredCharacherLevel() const;
	// In the order of the book.
	const std::vector<CharacterDiscoveryConfig>& CharacterDiscoveryConfigs() const { return discoveryConfigs; }

	// ---- Dishes ----

	// By the level that opens them.
	const std::vector<RecipeConfig>& RecipeConfigs() const { return allRecipeConfigs; }
	// For a friend who asks; none if all others are taken at the moment.
	const RecipeConfig* GetRecipeConfig();
	// For a friend who has it since before the game was closed; none if it is no longer cooked.
	const RecipeConfig* GetRecipeConfig(int id);
	// For the first order of all.
	const RecipeConfig* GetSimplestRecipe();
	void RemoveCurrentRecipe(int recipeId);

private:
	void ReadRecipes();
	void AddNewCharacter(int characterLevel);
	void SetOrderNotification(HudButton& button) const;
	void OnViewShow(BaseView* view);
	void NewRecipeUnlock(int level);

	OrderedMap<int, Ref<Character>> characters;
	std::vector<CharacterDiscoveryConfig> discoveryConfigs;
	std::vector<RecipeConfig> allRecipeConfigs;
	// The player's level -> what friends draw from.
	std::map<int, std::vector<const RecipeConfig*>> levelRecipeConfigs;
	// What friends hold; one may be held twice.
	std::vector<int> currentRecipeIds;
	bool isOrderChanged = false;
};
