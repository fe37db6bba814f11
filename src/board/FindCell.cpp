/*
 * Makes the find actions that lead to a place on the board. Nearly all share one class that holds
 * a search function, and the registrations differ in that function alone. Settings are read once,
 * when the action is made, but the search runs anew at each FindTask, so it sees the board as it
 * is then. Of the cells found, one is picked at random, the board is brought up, and pointer and
 * camera go there. A locked area has a class of its own, as its target is no cell.
 */
#include "board/FindCell.h"

#include "board/cells/AreaManager.h"
#include "board/cells/BestToMerge.h"
#include "board/hands/CameraMovement.h"
#include "board/hands/InputManager.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Random.h"
#include "engine/store/KindSettings.h"

using Cells = std::vector<BaseCell*>;
using Item = ItemContainer::Place;

class FindCell : public FindAction {
public:
	explicit FindCell(std::function<Cells()> find) : find(std::move(find)) {}

	bool FindTask() override {
		// An empty result must leave before the random pick, and it lets the list of actions try
		// the next one.
		const Cells cells = find();
		if (cells.empty())
			return false;
		BaseCell* cell = Random::Pick(cells);
		InputManager::ShowBoard();
		AreaManager::Instance()->ShowPointerAtCell(cell);
		CameraMovement::Instance()->SetCameraPosition(cell->Position());
		return true;
	}

private:
	std::function<Cells()> find;
};

class FindLockArea : public FindAction {
public:
	bool FindTask() override {
		// No area left to open means false, again so that the next action gets its turn.
		Area* area = AreaManager::Instance()->GetNextLockArea();
		if (!area)
			return false;
		InputManager::ShowBoard();
		AreaManager::Instance()->ShowPointerOnArea(area);
		CameraMovement::Instance()->SetCameraPosition(area->Position());
		return true;
	}
};

struct FindItemSettings {
	// Nothing here uses the kind, but it stands in the same JSON entry as the settings, so it is
	// one of the fields.
	std::string kind;
	std::vector<std::string> items;
};
JSON_FIELDS(FindItemSettings, kind, items)

// The cells of the first of the listed items that is there at all. To be merged: rather those of which there are enough.
static void RegisterItems(const std::string& kind, bool isToMerge, Cells (*cellsWith)(const Item&)) {
	// Texts are looked up when the action is made, so the ResourceManager must be there by then. A
	// text that names no item is dropped without a word; if none remains, the action finds
	// nothing.
	FindAction::Register(kind, [isToMerge, cellsWith](const Json& settings) {
		std::vector<Item> items;
		for (const std::string& text : FromJson<FindItemSettings>(settings).items)
			if (const auto item = ResourceManager::Instance()->FindItem(text))
				items.push_back(*item);
		// Copies the items and the search function, because this lambda outlives the factory call.
		return std::make_unique<FindCell>([=] {
			// With "Keys 0" nowhere and "Keys 1" on two cells, first holds those two. The list all
			// has the cells of every listed item, so the best to merge may belong to a later item
			// than the first one present.
			Cells first, all;
			for (const Item& item : items) {
				const Cells cells = cellsWith(item);
				all.insert(all.end(), cells.begin(), cells.end());
				if (first.empty())
					first = cells;
			}
			// If nothing comes out as best, or merging isn't the aim, the order of the list
			// decides.
			const Cells best = isToMerge ? BestToMerge(all) : Cells();
			return best.empty() ? first : best;
		});
	});
	KindSettings::Register<FindItemSettings>(kind);
}

struct FindCategorySettings {
	std::string kind;
	std::vector<ItemType> categories;
};
JSON_FIELDS(FindCategorySettings, kind, categories)

static void RegisterCategory() {
	FindAction::Register("FindItemOfCategory", [](const Json& settings) {
		return std::make_unique<FindCell>([categories = FromJson<FindCategorySettings>(settings).categories] {
			// HasItem goes before Item, which is followed to get the id. One matching category is
			// enough.
			Cells cells;
			for (BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
				if (cell->HasItem() && std::ranges::count(categories, ResourceManager::Instance()->GetItemCatagary(cell->Item()->MyItemID())))
					cells.push_back(cell);
			return cells;
		});
	});
	KindSettings::Register<FindCategorySettings>("FindItemOfCategory");
}

// Wraps a search for a single cell as a list, where null becomes empty and so means "nothing
// found". These kinds take no settings.
static void RegisterCell(const std::string& kind, BaseCell* (*find)()) {
	FindAction::Register(kind, [find](const Json&) {
		return std::make_unique<FindCell>([find] {
			BaseCell* cell = find();
			return cell ? Cells{cell} : Cells{};
		});
	});
}

void RegisterFindCell() {
	RegisterItems("FindItemWithIdAndLevelQuest", true,
				  [](const Item& item) { return AreaManager::Instance()->FindItemCell(item.id, item.level); });
	RegisterItems("FindSpecificItemTypeQuest", true,
				  [](const Item& item) { return AreaManager::Instance()->GetItemsWithItemId(item.id, true); });
	RegisterItems("FindItemWithSpecificType", false,
				  [](const Item& item) { return AreaManager::Instance()->GetItemsWithItemId(item.id, false); });
	RegisterCategory();
	RegisterCell("FindMergeableItem", [] { return AreaManager::Instance()->FindMergeableItem(); });
	RegisterCell("FindUnHealCell", [] { return AreaManager::Instance()->GetUnHealCell(); });
	FindAction::Register("FindLockAreaQuest", [](const Json&) { return std::make_unique<FindLockArea>(); });
}
