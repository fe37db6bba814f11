// The sound effects that features ask for; content/sound-map.json names the sound of each.
#pragma once

#include "engine/store/Json.h"

// None comes first and has the value 0, so a value-initialised SFXType is None.
enum class SFXType {
	None, Coin, Gem, Key, Reward, Pixie, Popup, Level_Up, Quest, Quest_Complete, Unlock, Tap, Discovery, Merge, Merge5,
	UI_Tap, SpinWheelTick, SpinWheelReward, Event, FoodCollect, PopupIn, FillBar, ObjectPick, ObjectSnap, Harvest, Sweep,
	MainSource, Mine, BuildingConstruction
};
// Repeats the values of the enum in the same order; a new effect has to be added to both lists.
ENUM_NAMES(SFXType, None, Coin, Gem, Key, Reward, Pixie, Popup, Level_Up, Quest, Quest_Complete, Unlock, Tap, Discovery,
		   Merge, Merge5, UI_Tap, SpinWheelTick, SpinWheelReward, Event, FoodCollect, PopupIn, FillBar, ObjectPick,
		   ObjectSnap, Harvest, Sweep, MainSource, Mine, BuildingConstruction)
