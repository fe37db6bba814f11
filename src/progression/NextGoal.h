// The next large thing that is worth playing for: new land, or another star for a castle, whichever is nearer. Its button on
// the main screen tells how far it is, and leads there.
#pragma once

#include "engine/core/Component.h"

class Area;
class CastleBeauty;
class HudEventButton;

class NextGoal : public Component {
public:
	void OnStart() override;

private:
	struct Goal {
		// From 0 to 1; below 0 there is none.
		float progress = -1;
		Area* land = nullptr;
		CastleBeauty* castle = nullptr;
	};
	static Goal Find();
	void Show();
	static void LeadThere();

	HudEventButton* button = nullptr;
};
