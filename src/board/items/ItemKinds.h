// The classes of items that chains can name. Floors above register theirs before the first board opens:
//
//	ItemKinds::Register<ChestItem>("ChestItem");
#pragma once

#include "engine/core/ComponentKinds.h"

class BaseItem;

class ItemKinds : public ComponentKinds<BaseItem> {};
