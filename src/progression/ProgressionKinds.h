// Tells the floors below which reminders and find actions this floor brings:
//
//	{"kind": "PointAtMainUI", "place": "market"}     a button of the Hud, by its place
//	{"kind": "OpenView", "view": "MarketView"}
//	{"kind": "SignIn"}
//	{"kind": "CompleteAllTask"}                      the first daily task that isn't claimed
#pragma once

// To be called before the first board is loaded.
void RegisterProgressionKinds();
