#include "production/ProductionKinds.h"

#include "board/items/ItemKinds.h"
#include "engine/store/KindSettings.h"
#include "production/characters/Character.h"
#include "production/sources/ResoureceItem.h"

void RegisterProductionKinds() {
	ItemKinds::Register<Character>("Character");
	ItemKinds::Register<ResoureceItem>("ResoureceItem");
	ItemKinds::Register("MapStaticBlockerItem", [](SceneObject& object) -> BaseItem* {
		auto* item = object.AddComponent<ResoureceItem>();
		item->isStatic = true;
		return item;
	});
	for (const char* kind : {"ResoureceItem", "MapStaticBlockerItem"})
		KindSettings::Register<SourceConfig>(kind);
}
