// A text that counts down to a moment by the clock, so that it is right after a sleep too. {0} in the text is the time
// left:
//
//	panel.Add<CountdownLabel>("Timer", TextRole::Heading)->CountTo(offer.endTime, "Ends in {0}");
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "engine/ui/Label.h"

class CountdownLabel : public Label {
public:
	explicit CountdownLabel(TextRole role = TextRole::Body) : Label("", role) {}

	// Once, when the moment has come and the text can be seen.
	Signal<> onEnd;

	void CountTo(DateTime end, std::string text = "{0}");
	void Stop();

	void OnEnable() override;

private:
	Routine Count();

	DateTime end;
	std::string pattern;
	Routine counting;
};
