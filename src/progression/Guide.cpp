/*
 * Helps a player who looks for something: LeadTo runs find actions and tells so if none succeeds,
 * while TellOrigin puts a toast together. Something to merge comes before any giver, and givers
 * are looked up only when there is nothing to merge.
 */
#include "progression/Guide.h"

#include "board/FindAction.h"
#include "board/items/ResourceManager.h"
#include "framework/GameMode.h"
#include "framework/GlobalUIManager.h"
#include "framework/data/BoardRecord.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"

void Guide::LeadTo(const Json& findActions) {
	if (!FindAction::FindFirst(FindAction::Create(findActions)))
		ToastMessageView::Tell("Nothing like that around here yet. Merge on!");
}

static std::string NameOf(int itemId, int level) {
	return Localized::Translate(ResourceManager::Instance()->GetItemName(itemId, level));
}

void Guide::TellOrigin(int itemId, int level) {
	const ResourceManager& resources = *ResourceManager::Instance();
	const DiscoveryCollection& known = GameMode::Current().record->discovery;
	std::string origin;
	if (level > 0)
		origin = NameOf(itemId, level - 1);
	// A chain that turns into this item replaces the level below as the origin. What is merged
	// then is its last level, such as level 4 of a chain with 5.
	for (const auto& [id, chain] : resources.Chains())
		if (chain.becomes && chain.becomes->id == itemId && chain.becomes->level == level)
			origin = NameOf(id, int(chain.levels.size()) - 1);
	if (!origin.empty()) {
		origin = Localized::Translate("Merge three of these:") + "\n" + origin;
	} else {
		// Rather what the player has met already.
		std::vector<ItemContainer::Place> givers = resources.GiversOf(itemId);
		std::ranges::stable_partition(givers, [&](const auto& giver) { return known.IsItemDiscovered(giver.id, giver.level); });
		// Keeps the first giver of each id, so the sorting must come before. With (7,1), (7,3),
		// (9,0) and only (7,3) discovered, the order becomes (7,3), (7,1), (9,0), and (7,1) drops
		// out.
		std::set<int> named;
		std::erase_if(givers, [&named](const auto& giver) { return !named.insert(giver.id).second; });
		givers.resize(std::min<size_t>(givers.size(), 3));
		std::vector<std::string> names;
		for (const auto& [id, giverLevel] : givers)
			names.push_back(NameOf(id, giverLevel));
		origin = names.empty() ? Localized::Translate("It comes as a present.")
							   : fmt::format("{}\n{}", Localized::Translate("It comes from:"), fmt::join(names, ", "));
	}
	if (ToastMessageView* toasts = GlobalUIManager::GetView<ToastMessageView>())
		toasts->Show(origin, resources.GetItemRender(itemId, level), 2.6f);
}
