// Find actions that look for something on the board: an item by level or kind, anything that can be merged, a fogged
// cell, a locked area. Registered under these names in FindAction:
//
//	{"kind": "FindItemWithIdAndLevelQuest", "items": ["Keys 0", "Keys 1"]}
//	{"kind": "FindSpecificItemTypeQuest", "items": ["Keys 0"]}    any level of the chain that can be merged
//	{"kind": "FindItemWithSpecificType", "items": ["Keys 0"]}     any level of the chain
//	{"kind": "FindItemOfCategory", "categories": ["Chest"]}       whatever its chain; see ItemType
//	{"kind": "FindMergeableItem"}, {"kind": "FindUnHealCell"}, {"kind": "FindLockAreaQuest"}
#pragma once

void RegisterFindCell();
