/*
 * Maps the kind names that chains use to functions that add the matching item component, with
 * BaseItem there from the start.
 */
#include "board/items/ItemKinds.h"

#include "board/items/BaseItem.h"

#include <map>

static std::map<std::string, ItemKinds::Make>& Kinds() {
	static std::map<std::string, ItemKinds::Make> kinds{
			{"BaseItem", [](SceneObject& object) { return object.AddComponent<BaseItem>(); }}};
	return kinds;
}

void ItemKinds::Register(const std::string& kind, Make make) {
	// A second registration under the same name replaces the first.
	Kinds()[kind] = make;
}

ItemKinds::Make ItemKinds::Find(const std::string& kind) {
	const auto found = Kinds().find(kind);
	// Null for an unknown name.
	return found == Kinds().end() ? nullptr : found->second;
}
