// Where the player can go: all boards there are now, where the player is, what waits on each, and how long the islands stay.
#pragma once

#include "board/travel/TravelDestination.h"
#include "framework/views/PopupView.h"

class Hud;

class TravelView : public PopupView {
public:
	void Build() override;
	void OnShowStart() override;

	// The way here, with a mark for what waits elsewhere. It appears as soon as there is another place.
	static void AddButton(Hud& hud);

private:
	void ShowPlaces();
	void AddPlace(Ui list, const TravelDestination& place);
	void AddState(Ui row, const TravelDestination& place);

	Frame* window = nullptr;
	ScrollList* places = nullptr;
};
