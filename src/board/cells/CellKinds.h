// The classes of cells that the map of a board can name. Floors above register theirs before the first board opens:
//
//	CellKinds::Register<HealingCell>("HealingCell");
#pragma once

#include "engine/core/ComponentKinds.h"

class BaseCell;

class CellKinds : public ComponentKinds<BaseCell> {};
