// The next large thing that is worth playing for: new land, a habitat, or another star for a castle, whichever is nearer. Its
// button on the main screen tells how far it is, and leads there: to a part that is ready, with a hand that puts it in, or to
// what is still missing.
//
// When nothing is left to work with, the visit has come to a good end. Then the button counts down to what is finished next.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Routine.h"

class Area;
class BaseItem;
class CastleBeauty;
class HudEventButton;
class TutorialHandPointer;

class NextGoal : public Component {
public:
	void OnStart() override;

protected:
	// No energy, and no builder. A board that knows neither has something else.
	virtual bool IsWorkOver() const;

private:
	struct Goal {
		// From 0 to 1; below 0 there is none.
		float progress = -1;
		Area* land = nullptr;
		CastleBeauty* castle = nullptr;
	};
	// What is at work, until then. Without an item, energy grows back.
	struct Work {
		const BaseItem* item = nullptr;
		DateTime end;
	};

	static Goal Find();
	// None as long as something else can be done.
	Work NextFinished() const;
	Routine Watch();
	void Show();
	Routine SayFarewell();
	void LeadThere();
	void LeadTo(CastleBeauty& castle);
	Routine ShowHowToPut(CastleBeauty& castle);

	HudEventButton* button = nullptr;
	TutorialHandPointer* hand = nullptr;
	Routine watching, showing, farewell;
	// For the work that was refused.
	int neededEnergy = 1;
	bool hasSaidFarewell = false;
};
