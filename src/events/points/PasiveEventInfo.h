// What a points event is about, what brings how many points in it, and how long it runs.
#pragma once

#include "engine/core/DateTime.h"
#include "framework/views/PopupView.h"

class CountdownLabel;
class RoadEvent;

class PasiveEventInfo : public PopupView {
public:
	PasiveEventInfo() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	void Show(const RoadEvent& event);
	// The same for an event without a road of that kind. Texts are terms.
	void Show(const std::string& name, const std::string& discription, const std::string& logo, const std::string& friendPicture, DateTime end);

private:
	Icon *eventPoster = nullptr, *friendImage = nullptr;
	Label* eventDiscription = nullptr;
	CountdownLabel* endTimerText = nullptr;
};
