/*
 * Supplies the trade window with what can be given and what can be received, and takes the given
 * animal away. Its numbers come from the content file, read in OnCreate. Board and storage count
 * as one stock, both when offers are listed and when one is removed.
 */
#include "mapgame/trade/AnimalTradeManager.h"

#include "board/cells/AreaManager.h"
#include "board/items/ResourceManager.h"
#include "engine/store/ContentFile.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/hud/HudButton.h"
#include "mapgame/storage/MetaStorageManager.h"
#include "mapgame/trade/AnimalTradeView.h"

void AnimalTradeManager::OnCreate() {
	Manager::OnCreate();
	ContentFile file("mapgame/trade.json");
	file.Read(config);
	// The trade window uses this number as the size of a list of rewards, so 0 would pay nothing
	// and a negative one would turn into a huge size.
	file.Expect(config.receiveItemCount > 0, "receiveItemCount", "at least 1");
	file.Expect(config.receiveItemLevel >= 0, "receiveItemLevel", "0 or more");
}

void AnimalTradeManager::OnStart() {
	Hud::Instance()->Add<HudButton>(Hud::Right, "trade", 10, "animal trade")->onClick.Add(this, [] {
		GameplayUIManager::ShowView<AnimalTradeView>();
	});
}

int AnimalTradeManager::Count(const ItemContainer::Place& item) {
	// Only this exact level counts: two on the board and one in the storage make 3.
	return int(AreaManager::Instance()->GetSameTypeAllItemCell(item.id, item.level).size()) +
		   MetaStorageManager::Instance()->GetItemCount(item.id, item.level);
}

std::vector<AnimalTradeManager::Offer> AnimalTradeManager::GetAllMaxLeveltem(AnimalCategory category) const {
	std::vector<Offer> offers;
	for (const int id : AnimalCategoryHelper::GetKnownItems(category)) {
		const ItemContainer::Place item{id, ResourceManager::Instance()->GetItemMaxLevel(id)};
		if (const int count = Count(item); count > 0)
			offers.push_back({item, count});
	}
	return offers;
}

std::vector<AnimalTradeManager::Offer> AnimalTradeManager::GetAllRecieveItem(AnimalCategory category) const {
	std::vector<Offer> offers;
	// Here the count is what one trade pays, not what the player owns, and it is the same for each
	// kind.
	for (const int id : AnimalCategoryHelper::GetKnownItems(category))
		offers.push_back({{id, config.receiveItemLevel}, config.receiveItemCount});
	return offers;
}

bool AnimalTradeManager::RemoveItem(const ItemContainer::Place& item) {
	MetaStorageManager& storage = *MetaStorageManager::Instance();
	// The storage goes first, so the board stays untouched as long as one is stored. False means
	// that neither place has one, and the caller must not pay.
	if (storage.GetItemCount(item.id, item.level) > 0) {
		storage.RemoveItem(item.id, item.level);
		return true;
	}
	const std::vector<BaseCell*> cells = AreaManager::Instance()->GetSameTypeAllItemCell(item.id, item.level);
	if (cells.empty())
		return false;
	cells.front()->RemoveItem();
	return true;
}
