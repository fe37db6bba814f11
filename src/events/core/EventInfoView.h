// What a live event is about, in one picture and a few words, and how long it still runs. Each kind of event has its own:
//
//	void PasiveEventInfo::Show(const RoadEvent& event) {
//		EventInfoView::Show({event.content.eventName, ...}, event.dates);
//	}
#pragma once

#include "framework/views/PopupView.h"

class CountdownLabel;
struct EventDates;

class EventInfoView : public PopupView {
public:
	void Build() override;

protected:
	// Texts in the player's language; what it is about, and which friend is there.
	struct Info {
		std::string title, discription, poster, who;
	};

	using BaseView::Show;
	// Not for an event that is over.
	void Show(const Info& info, const EventDates& dates);

private:
	Icon *eventPoster = nullptr, *friendImage = nullptr;
	Label* eventDiscription = nullptr;
	CountdownLabel* endTimerText = nullptr;
};
