// What a points event is about, what brings how many points in it, and how long it runs.
#pragma once

#include "framework/views/PopupView.h"

class CountdownLabel;
class RoadEvent;

class PasiveEventInfo : public PopupView {
public:
	PasiveEventInfo() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	void Show(const RoadEvent& event);

private:
	Icon *eventPoster = nullptr, *friendImage = nullptr;
	Label* eventDiscription = nullptr;
	CountdownLabel* endTimerText = nullptr;
};
