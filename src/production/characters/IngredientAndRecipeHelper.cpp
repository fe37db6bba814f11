/*
 * Links crops to their ingredients, counts supplies and gathers ingredients from the board.
 * OnCreate resolves the names in content to ids, which the other methods use. A deed that collects
 * an ingredient tells the listeners and starts Sweep, which touches the remaining ones one after
 * another. isCollecting lets only one sweep run at a time.
 */
#include "production/characters/IngredientAndRecipeHelper.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "engine/store/ContentFile.h"
#include "framework/GameMode.h"
#include "framework/SoundManager.h"
#include "framework/data/DataManager.h"

static constexpr float sweepInterval = 0.04f;

bool CropLine::IsUnlocked() const {
	return DataManager::Level().Value() >= unlockLevel;
}

int CropLine::Supply() const {
	int supply = 0;
	// Each level is worth three of the one below: four items of level 0, two of level 1 and one of
	// level 2 make 4 + 6 + 9 = 19.
	for (int level = 0, worth = 1; level <= ResourceManager::Instance()->GetItemMaxLevel(cropId); ++level, worth *= 3)
		supply += int(AreaManager::Instance()->GetSameTypeAllItemCell(cropId, level).size()) * worth;
	return supply;
}

void IngredientAndRecipeHelper::OnCreate() {
	Manager::OnCreate();
	ContentFile file(content);
	for (CropLine& line : file.Read<std::vector<CropLine>>()) {
		const auto ingredient = ResourceManager::Instance()->FindItem(line.ingredient + " 0");
		const auto crop = ResourceManager::Instance()->FindItem(line.crop + " 0");
		file.Expect(ingredient && crop, line.crop, "chains of that name for the crop and its ingredient");
		// A line with an unknown name is left out, so the lines that are kept have both ids.
		if (!ingredient || !crop)
			continue;
		line.ingredientId = ingredient->id;
		line.cropId = crop->id;
		cropLines.push_back(line);
	}
	Deeds::onDeed.Add(this, [this](const Deed& deed) {
		if (deed.kind != Deed::IngredientCollected)
			return;
		onIngredientAdd();
		CollectAllIngredients();
	});
}

// The caller chooses by member pointer whether the ids of crops or of ingredients are gathered.
std::vector<int> IngredientAndRecipeHelper::Unlocked(int CropLine::*id) const {
	std::vector<int> ids;
	for (const CropLine& line : cropLines)
		if (line.IsUnlocked())
			ids.push_back(line.*id);
	return ids;
}

const CropLine* IngredientAndRecipeHelper::Find(int CropLine::*id, int itemId) const {
	const auto found = std::find_if(cropLines.begin(), cropLines.end(), [&](const CropLine& line) { return line.*id == itemId; });
	return found == cropLines.end() ? nullptr : &*found;
}

void IngredientAndRecipeHelper::AddIngrediant(int itemId, int size) {
	GameMode::Current().record->AddInventory(itemId, size);
	onIngredientAdd();
}

int IngredientAndRecipeHelper::GetIngredientSize(int itemId) {
	return GameMode::Current().record->GetInventory(itemId);
}

void IngredientAndRecipeHelper::CollectAllIngredients() {
	// Touching an ingredient can bring another deed of this kind, which must not start a second
	// sweep inside the first.
	if (!isCollecting)
		Sweep();
}

Routine IngredientAndRecipeHelper::Sweep() {
	isCollecting = true;
	SoundManager::PlaySfx(SFXType::FoodCollect);
	for (const CropLine& line : cropLines)
		for (int level = 0; level <= ResourceManager::Instance()->GetItemMaxLevel(line.ingredientId); ++level)
			for (BaseCell* cell : AreaManager::Instance()->FindItemCell(line.ingredientId, level)) {
				// The cells were listed before the pauses, and the board can change meanwhile, so
				// each is checked again before it is touched.
				co_await Seconds(sweepInterval);
				if (cell->HasItem() && cell->Item()->MyItemID() == line.ingredientId)
					cell->Item()->OnItemClicked();
			}
	isCollecting = false;
}

RewardConfig IngredientAndRecipeHelper::GetIngerdientForPixi() const {
	// Until a line unlocks, the first one.
	int scarcest = cropLines.empty() ? -1 : cropLines.front().cropId, least = std::numeric_limits<int>::max();
	// Locked lines don't count. Of equal supplies the earlier line wins, since only a smaller one
	// replaces it. Without any lines the item's id is -1.
	for (const CropLine& line : cropLines)
		if (const int supply = line.Supply(); line.IsUnlocked() && supply < least) {
			scarcest = line.cropId;
			least = supply;
		}
	return {.itemID = scarcest, .level = 0, .probability = 100};
}
