// Tells TutorialThings what this floor can wait for and do.
//
// What ends a step, and passes over it if it came before:
//
//	{"kind": "OnItemMergeThing", "item": "Eggs 1"}                      a merge has made it, or it is known and no three are left to make it
//	{"kind": "OnItemCreateThing", "item": "Eggs 1"}                     it came onto the board
//	{"kind": "OnRemoveItemThing", "item": "Eggs 1"}                     one has gone; OnAllItemRemoveThing: the last one
//	{"kind": "OnItemClickThing", "item": "Eggs 1"}                      was tapped
//	{"kind": "OnItemFreeThing", "item": "Eggs 1"}                       came out of the fog
//	{"kind": "OnItemPutThings", "item": "Eggs 0", "areaId": 1, "cellId": 7}     dropped there; MoveItemThing: stands there
//	{"kind": "OnCellClickThings", "areaId": 1, "cellId": 7}
//	{"kind": "OnDeedThing", "name": "ChestOpened", "count": 2}          see Deeds; with "least": 5, only so large ones
//	{"kind": "OnViewShowThing", "name": "OrderView"}                    or OnViewHideThing
//	{"kind": "OnCookThing"}                                             a friend cooks; with "name": "Ready", has cooked; "Served"
//	{"kind": "OnOwnThing", "item": "Corn 0", "count": 3}                that much food is there, or that many wands
//	{"kind": "OnFirstQuestThing"}                                       the first quest is done
//	{"kind": "OnFreeChestThing"}                                        the market's free chest was taken
//	{"kind": "OnEarnThing"}                                             coins came in
//	{"kind": "WaitAndDoThing", "seconds": 2}
//	{"kind": "LetTalkThing"}                                            friends who have something to tell are done
//	{"kind": "OnStoryThing"}                                            the player goes to hear how it all began
//
// What begins a tutorial:
//
//	{"kind": "OnLevelUpTrigger", "level": 2}                            the level as it is stored, or a higher one; the player
//	                                                                    has played a minute since the last lesson
//	{"kind": "OnAreaUnlockTrigger", "areaId": 2}                        is open
//	{"kind": "OnItemCreateTrigger", "item": "Eggs 1"}                   stands on the board
//
// What a step does itself:
//
//	{"kind": "CreateItem", "item": "Eggs 0", "count": 3}                as many as are missing, beside each other
//	{"kind": "KeepItem", "item": "Eggs 0", "count": 3}                  the same, again and again until the step ends
//	{"kind": "KeepStock", "item": "Corn 0", "count": 3}                 what the player has fewer of lies on the board
//	{"kind": "LookThing", "item": "Characters 0"}                       the view moves there
//	{"kind": "AddQuestThing"}                                           the first quest, unless there is one
//	{"kind": "SpawnPixiWithArrow"}                                      three pixies that may be tapped now
//	{"kind": "ForceUpdateLevelThing"}
//	{"kind": "ActiveCell", "areaId": 1, "cellId": 7}                    all others of the area can't be touched
//	{"kind": "PickSpecificItem", "item": "Eggs 0"}                      only such an item can be picked up
#pragma once

// To be called before the first board is loaded.
void RegisterTutorialKinds();
