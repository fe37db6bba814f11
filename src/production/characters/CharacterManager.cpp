/*
 * Keeps track of the friends on the board and lends them dishes. OnCreate reads the friends' pages
 * and the recipes, and then listens for discoveries, level changes and opened views. Friends
 * register through AddCharacter, draw with GetRecipeConfig and give back with RemoveCurrentRecipe;
 * currentRecipeIds holds what is out. The pools and the friends point into allRecipeConfigs, so
 * that list must not grow or be sorted after ReadRecipes. Changes to orders are only noted when
 * they happen and told to listeners in OnFrame.
 */
#include "production/characters/CharacterManager.h"

#include "board/CharacterChains.h"
#include "board/cells/AreaManager.h"
#include "board/hud/LevelUpView.h"
#include "board/items/ResourceManager.h"
#include "engine/store/ContentFile.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/DataManager.h"
#include "framework/hud/HudButton.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "production/characters/Character.h"
#include "production/characters/NewRecipeView.h"
#include "production/characters/OrderView.h"
#include "services/analytics/AnalyticsEventManager.h"

// Where in its pool the next friend draws.
static constexpr const char* CURRENT_RECIPE_INDEX = "CurrentRecipeIndex";

// A dish in content/recipes.json, by its name in the chain "Recipes".
struct RecipeContent {
	// Stays 0 where content leaves it out only if the reader allows that; as a level, 0 puts a
	// dish at the front of the sorted list.
	int unlockLevel = 0, timeInSeconds = 0;
	// Name of an ingredient's chain -> count.
	OrderedMap<std::string, int> ingredients;
};
JSON_FIELDS(RecipeContent, unlockLevel, timeInSeconds, ingredients)

struct RecipeBook {
	OrderedMap<std::string, RecipeContent> recipes;
	// The player's level as it is stored -> names of dishes. Each holds until the next one.
	std::map<int, std::vector<std::string>> pools;
};
JSON_FIELDS(RecipeBook, recipes, pools)

// Of content/characters.json.
struct CharacterContent {
	int level = 0;
	std::string story;
	bool isExtraCharacter = false;
};
JSON_FIELDS(CharacterContent, level, story, isExtraCharacter)

bool CharacterDiscoveryConfig::IsCharacterDiscovered() const {
	// Asks the record of discoveries, while the manager's method of the same name asks whether the
	// friend has been registered on the board.
	return GameMode::Current().record->discovery.IsItemDiscovered(unlockItemId, level);
}

void CharacterManager::OnCreate() {
	Manager::OnCreate();
	for (const CharacterContent& content : ContentFile("characters.json").Read<std::vector<CharacterContent>>())
		discoveryConfigs.push_back({ResourceManager::Instance()->GetItemName(ItemIDConstant::Character, content.level), content.story,
									ResourceManager::Instance()->GetIconRender(ItemIDConstant::Character, content.level),
									ItemIDConstant::Character, content.level, content.isExtraCharacter});
	ReadRecipes();
	GameMode::Current().record->discovery.onAddToDiscovery.Add(this, [this](int itemId, int level, Vec3) {
		if (itemId == ItemIDConstant::Character)
			AddNewCharacter(level);
	});
	// Another level may bring another pool, where the old index means nothing, so drawing starts
	// from the front.
	DataManager::Level().onCurrencyChange.Add(this, [](int) { PlayerPrefbsHelper::SetInt(CURRENT_RECIPE_INDEX, 0); });
	BaseView::onViewShow.Add(this, &CharacterManager::OnViewShow);
}

void CharacterManager::OnStart() {
	Hud* hud = Hud::Instance();
	// Without a Hud there is no button, but orders are still handed out.
	if (!hud)
		return;
	HudButton* button = hud->Add<HudButton>(Hud::BottomLeft, "orders", 10, "cooking pot");
	button->onClick.Add(this, [] { GameplayUIManager::Instance()->GetView<OrderView>()->Show(nullptr); });
	onOrderChange.Add(button, [this, button] { SetOrderNotification(*button); });
}

void CharacterManager::OnFrame() {
	// The flag is cleared before the signal goes out, so a change that a listener causes is told
	// in the next frame instead of being lost.
	if (std::exchange(isOrderChanged, false))
		onOrderChange();
}

void CharacterManager::SetOrderNotification(HudButton& button) const {
	const std::vector<Character*> all = Characters();
	const bool isReady = std::any_of(all.begin(), all.end(), [](const Character* c) { return c->HasPendingReward(); });
	// A finished dish goes before the count: the number is set to 0 and the other mark is shown
	// instead. Otherwise the number says how many friends could cook now.
	button.badge->ShowRedNotificationIcon(isReady ? 0 : int(std::ranges::count_if(all, &Character::CanCook)));
	button.badge->ShowRightNotificationIcon(isReady);
}

void CharacterManager::ReadRecipes() {
	ContentFile file("recipes.json");
	const RecipeBook book = file.Read<RecipeBook>();
	const ItemContainer* dishes = ResourceManager::Instance()->GetItemContainer(ItemIDConstant::Recipe);
	// The id is the dish's place in its chain, not in allRecipeConfigs. A dish without content is
	// left out, and the ids of the others stay as they are, so saved ids still fit.
	for (int id = 0; dishes && id < int(dishes->levels.size()); ++id) {
		const std::string& name = dishes->levels[size_t(id)].name;
		const RecipeContent* content = book.recipes.Get(name);
		file.Expect(content, "recipes." + name, "how this dish is cooked");
		if (!content)
			continue;
		RecipeConfig recipe{id, name, content->unlockLevel, content->timeInSeconds, {}};
		for (const auto& [ingredient, count] : content->ingredients) {
			// An ingredient is named by its chain; the first level, \"name 0\", is looked up to
			// get the id.
			const auto item = ResourceManager::Instance()->FindItem(ingredient + " 0");
			file.Expect(item.has_value(), "recipes." + name, "an ingredient instead of " + ingredient);
			if (item)
				recipe.ingredients[item->id] = count;
		}
		allRecipeConfigs.push_back(std::move(recipe));
	}
	// Dishes of the same level keep the order of their chain. GetSimplestRecipe relies on this
	// sorting, as it takes the first.
	std::stable_sort(allRecipeConfigs.begin(), allRecipeConfigs.end(),
					 [](const RecipeConfig& a, const RecipeConfig& b) { return a.unlockLevel < b.unlockLevel; });
	// Comes after the sorting, because the pools store pointers to the elements. A name that is
	// unknown, or that opens only after the pool's level, is reported and left out; a pool that
	// loses all its names gets no entry.
	for (const auto& [level, names] : book.pools)
		for (const std::string& name : names) {
			const auto recipe = std::find_if(allRecipeConfigs.begin(), allRecipeConfigs.end(),
											 [&](const RecipeConfig& r) { return r.recipeName == name; });
			const bool isOpen = recipe != allRecipeConfigs.end() && recipe->unlockLevel <= level;
			file.Expect(isOpen, fmt::format("pools.{}", level), "a dish that is open by then instead of " + name);
			if (isOpen)
				levelRecipeConfigs[level].push_back(&*recipe);
		}
}

// ---- Friends ----

std::vector<Character*> CharacterManager::Characters() const {
	std::vector<Character*> living;
	// Someone who is gone from the board is skipped, but the entry stays, so IsCharacterDiscovered
	// remains true.
	for (const auto& [level, character] : characters)
		if (character)
			living.push_back(character.Get());
	return living;
}

void CharacterManager::AddCharacter(Character& character) {
	// The index creates the entry if there is none. A living friend keeps the place against a
	// second one of the same level; an empty place is filled again.
	Ref<Character>& place = characters[character.Level()];
	if (!place)
		place = &character;
	AnalyticsEventManager::currentCharacter = GetCurrentCharacterId();
}

void CharacterManager::AddNewCharacter(int characterLevel) {
	AreaManager::Instance()->ConvertAllItemToCoin(GetCharacterItemID(characterLevel));
	onNewCharacterAdded();
}

bool CharacterManager::IsCharacterItemDiscovered(int characterLevel) const {
	const int itemId = GetCharacterItemID(characterLevel);
	// Any level of the chain will do. The test for a negative id comes first, so that no chain is
	// looked up for a friend without one.
	for (int level = 0; itemId >= 0 && level <= ResourceManager::Instance()->GetItemMaxLevel(itemId); ++level)
		if (GameMode::Current().record->discovery.IsItemDiscovered(itemId, level))
			return true;
	return false;
}

bool CharacterManager::IsAllAboveCharacterUnlock(int characterLevel) const {
	const auto place = std::find_if(discoveryConfigs.begin(), discoveryConfigs.end(),
									[&](const auto& config) { return config.level == characterLevel; });
	// Someone who isn't in the book counts as unlocked, and so does the first, who has nobody
	// before. The third needs the first two.
	return place == discoveryConfigs.end() ||
		   std::all_of(discoveryConfigs.begin(), place, [this](const auto& config) { return IsCharacterDiscovered(config.level); });
}

Character* CharacterManager::GetCurrentCharacter() const {
	Character* highest = nullptr;
	for (Character* character : Characters())
		if (!highest || character->Level() > highest->Level())
			highest = character;
	return highest;
}

int CharacterManager::GetCurrentCharacterId() const {
	const Character* current = GetCurrentCharacter();
	return current ? current->Level() : 0;
}

int CharacterManager::GetCharacterItemID(int characterLevel) {
	// The check comes before becomes is read, because only a chain that leads to a friend is
	// expected to have it.
	for (const auto& [id, chain] : ResourceManager::Instance()->Chains())
		if (CharacterChains::IsCharacterItem(id) && chain.becomes->level == characterLevel)
			return id;
	return ItemIDConstant::None;
}

int CharacterManager::GetCharacterLevelWithItemID(int itemId) {
	return CharacterChains::IsCharacterItem(itemId) ? ResourceManager::Instance()->GetItemContainer(itemId)->becomes->level : -1;
}

int CharacterManager::GetNextUndiscoveredCharacherLevel() const {
	return GetCharacterLevelWithItemID(CharacterChains::GetOnGoingCharacterItem());
}

// ---- Dishes ----

const RecipeConfig* CharacterManager::GetRecipeConfig() {
	if (levelRecipeConfigs.empty())
		return nullptr;
	// Finds the last pool that starts at or below the player's level. With pools at 0, 3 and 6,
	// level 4 draws from 3 and level 9 from 6. Below the first pool, the first is used.
	const auto next = levelRecipeConfigs.upper_bound(DataManager::Level().Value());
	const auto& pool = (next == levelRecipeConfigs.begin() ? next : std::prev(next))->second;
	const auto isHeld = [this](const RecipeConfig* recipe) {
		return std::find(currentRecipeIds.begin(), currentRecipeIds.end(), recipe->id) != currentRecipeIds.end();
	};
	// From the last one that was handed out on, round and round.
	size_t index = size_t(std::max(0, PlayerPrefbsHelper::GetInt(CURRENT_RECIPE_INDEX)));
	// Tries each dish once at most. With three dishes, index 2 and the last one held, it tries 2,
	// then 0, hands out 0 and stores 1 for the next friend. A pool has at least one dish, since
	// its entry is made by adding one, so the remainder is defined.
	for (size_t tried = 0; tried < pool.size(); ++tried) {
		const RecipeConfig* recipe = pool[index++ % pool.size()];
		if (isHeld(recipe))
			continue;
		PlayerPrefbsHelper::SetInt(CURRENT_RECIPE_INDEX, int(index % pool.size()));
		currentRecipeIds.push_back(recipe->id);
		return recipe;
	}
	// All are held. The index has gone round once, so one more step makes the next search begin a
	// place further on.
	PlayerPrefbsHelper::SetInt(CURRENT_RECIPE_INDEX, int((index + 1) % pool.size()));
	// A single dish is shared: whoever asks next gets it, too.
	if (pool.size() == 1)
		RemoveCurrentRecipe(pool.front()->id);
	return nullptr;
}

const RecipeConfig* CharacterManager::GetRecipeConfig(int id) {
	// Searches all dishes, not just the current pool, so a friend keeps an order from an earlier
	// level. It doesn't check whether the dish is held already, so an id can be listed twice.
	const auto recipe = std::find_if(allRecipeConfigs.begin(), allRecipeConfigs.end(), [&](const RecipeConfig& r) { return r.id == id; });
	if (recipe == allRecipeConfigs.end())
		return nullptr;
	currentRecipeIds.push_back(id);
	return &*recipe;
}

const RecipeConfig* CharacterManager::GetSimplestRecipe() {
	// Goes through the id so that the dish is marked as held.
	return allRecipeConfigs.empty() ? nullptr : GetRecipeConfig(allRecipeConfigs.front().id);
}

void CharacterManager::RemoveCurrentRecipe(int recipeId) {
	// Removes one entry only: a dish that two friends hold stays taken until both have given it
	// back. An id that isn't held changes nothing.
	const auto held = std::find(currentRecipeIds.begin(), currentRecipeIds.end(), recipeId);
	if (held != currentRecipeIds.end())
		currentRecipeIds.erase(held);
}

// A new level brings new dishes; they are shown as soon as it has been celebrated. Until somebody has a kitchen, nobody cooks.
void CharacterManager::OnViewShow(BaseView* view) {
	// The signal reports views of other kinds too; the cast picks out the one for a new level.
	if (const auto* levelUp = dynamic_cast<LevelUpView*>(view); levelUp && IsAnyCharacterDiscovered())
		NewRecipeUnlock(levelUp->Level());
}

void CharacterManager::NewRecipeUnlock(int level) {
	std::vector<const RecipeConfig*> newRecipes;
	for (const RecipeConfig& recipe : allRecipeConfigs)
		if (recipe.unlockLevel == level)
			newRecipes.push_back(&recipe);
	auto* view = GameplayUIManager::Instance()->GetView<NewRecipeView>();
	if (view && !newRecipes.empty())
		view->Show(newRecipes);
}
