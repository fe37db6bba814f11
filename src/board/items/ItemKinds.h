// The classes of items that content can name. Floors above register theirs before the first board opens:
//
//	ItemKinds::Register<ChestItem>("ChestItem");
#pragma once

#include "engine/core/SceneObject.h"

#include <string>

class BaseItem;

class ItemKinds {
public:
	using Make = BaseItem* (*)(SceneObject& object);

	template <class Item> static void Register(const std::string& kind) {
		Register(kind, [](SceneObject& object) -> BaseItem* { return object.AddComponent<Item>(); });
	}
	static void Register(const std::string& kind, Make make);
	// None if nobody registered it.
	static Make Find(const std::string& kind);
};
