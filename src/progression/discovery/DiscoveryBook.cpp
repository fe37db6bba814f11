/*
 * Reads the collection book and turns its chain names into cards, one for each level, then answers
 * which of them are found or have a gift. The cards aren't among the JSON fields, so a page has
 * none until Read has filled it. What the player has found isn't kept in the book but looked up in
 * the current game mode's record.
 */
#include "progression/discovery/DiscoveryBook.h"

#include "board/items/ResourceManager.h"
#include "engine/store/ContentFile.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "framework/views/Localized.h"

static constexpr int usualCoins = 2;

static const DiscoveryCollection& Discovery() {
	return GameMode::Current().record->discovery;
}

std::string DiscoveryUiItemConfig::GetRender() const {
	return ResourceManager::Instance()->GetIconRender(itemId, itemLevel);
}

std::string DiscoveryUiItemConfig::GetName() const {
	return Localized::Translate(ResourceManager::Instance()->GetItemName(itemId, itemLevel));
}

void DiscoveryUiConfig::AddChain(int itemId, const std::vector<int>& coins) {
	const int last = ResourceManager::Instance()->GetItemMaxLevel(itemId);
	for (int level = 0; level <= last; ++level) {
		// Levels beyond the list get 0 and so the usual coins: with {5, 0}, levels 0, 1 and 2 pay
		// 5, 2 and 2.
		const int coin = size_t(level) < coins.size() ? coins[size_t(level)] : 0;
		// Counts the cards of earlier chains on the page too. On an empty page, level 4 is the
		// fifth card and ends the row, so it has no pointer.
		const bool isLastOfRow = int(itemConfigs.size()) % columns == columns - 1;
		itemConfigs.push_back({.itemId = itemId,
							   .itemLevel = level,
							   .coin = coin > 0 ? coin : usualCoins,
							   .hasNextPointer = level < last && !isLastOfRow,
							   .sign = sign});
	}
}

void DiscoveryUiConfig::SetAutoSize() {
	// Needs the final number of cards, so it runs after the last AddChain. Four cards from 96 to
	// 144 grow by 12: 108, 120, 132, 144.
	for (size_t i = 0; i < itemConfigs.size(); ++i)
		itemConfigs[i].imageSize = min + (max - min) / float(itemConfigs.size()) * float(i + 1);
}

bool DiscoveryUiConfig::Has(int itemId) const {
	return std::any_of(itemConfigs.begin(), itemConfigs.end(), [=](const auto& item) { return item.itemId == itemId; });
}

int DiscoveryUiConfig::DiscoveredCount() const {
	return int(std::count_if(itemConfigs.begin(), itemConfigs.end(), [](const DiscoveryUiItemConfig& item) {
		return Discovery().IsItemDiscovered(item.itemId, item.itemLevel);
	}));
}

bool DiscoveryUiConfig::HasGift() const {
	return std::any_of(itemConfigs.begin(), itemConfigs.end(), [](const DiscoveryUiItemConfig& item) {
		return !Discovery().IsItemClaimed(item.itemId, item.itemLevel);
	});
}

int DiscoveryTabConfig::FirstGift() const {
	const auto found =
			std::find_if(items.begin(), items.end(), [](const DiscoveryUiConfig& page) { return page.HasGift(); });
	return found == items.end() ? -1 : int(found - items.begin());
}

DiscoveryBook DiscoveryBook::Read(const std::string& fileName) {
	auto book = ContentFile(fileName).Read<DiscoveryBook>();
	for (auto& [type, tab] : book.tabDetails) {
		for (DiscoveryUiConfig& page : tab.items) {
			for (const std::string& chain : page.chains)
				if (const auto first = ResourceManager::Instance()->FindItem(chain + " 0"))
					page.AddChain(first->id, book.coins);
			page.SetAutoSize();
		}
		// Only now, as before the chains are added each page would count as empty.
		std::erase_if(tab.items, [](const DiscoveryUiConfig& page) { return page.itemConfigs.empty(); });
	}
	return book;
}

const DiscoveryUiConfig* DiscoveryBook::GetDiscoveryConfigUI(int itemId) const {
	for (const auto& [type, tab] : tabDetails)
		for (const DiscoveryUiConfig& page : tab.items)
			if (page.Has(itemId))
				return &page;
	return nullptr;
}
