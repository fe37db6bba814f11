/*
 * Builds the one set of currencies at the first call of Get: reads the settings, links each XP
 * with its level, and checks the keys, the unit time and the XP lists.
 */
#include "framework/currency/CurrencyAssets.h"

#include "engine/store/ContentFile.h"

#include <set>

static CurrencyAssets* Load() {
	auto* assets = new CurrencyAssets;
	ContentFile file("currencies.json");
	file.Read(*assets);
	// These pointers stay good because the object is neither moved nor deleted.
	assets->xP.level = &assets->level;
	assets->metaXP.level = &assets->metaLevel;
	assets->energy.defaultValue = assets->energy.defaultEnergyValue;

	std::set<std::string> keys;
	// Two currencies with one key would share one stored value, so a key that the set already
	// holds fails the check.
	for (const Currency* currency : {&assets->coin, &assets->gems, &assets->keys, &assets->level, &assets->metaLevel,
									 static_cast<Currency*>(&assets->energy), static_cast<Currency*>(&assets->xP),
									 static_cast<Currency*>(&assets->metaXP)})
		file.Expect(!currency->key.empty() && keys.insert(currency->key).second, "key", "another one for each currency");
	file.Expect(assets->energy.unitTimeUpdate > 0, "energy.unitTimeUpdate", "at least 1 second");
	for (const auto& [name, xp] : {std::pair("xP.listOfXp", &assets->xP), {"metaXP.listOfXp", &assets->metaXP}}) {
		const std::vector<int>& list = xp->listOfXp;
		file.Expect(!list.empty() && list.front() > 0 && std::is_sorted(list.begin(), list.end()), name, "a rising list from 1 on");
	}
	return assets;
}

CurrencyAssets& CurrencyAssets::Get() {
	static CurrencyAssets* const assets = Load();
	return *assets;
}
