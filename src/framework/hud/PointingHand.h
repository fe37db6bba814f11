// The one hand that points at buttons. Many features would like the player to press theirs; whoever has the most to say gets
// it: what the player has asked for, then what was never pressed, then the event that ends first. A lesson has a hand of its
// own, and while one runs, no other is seen. Nor does it point at the main screen while a window covers it. Whom the player
// doesn't follow for a while gives up, and so do those who waited behind: the player has other things in mind.
//
//	PointingHand::Call(*button, {.reason = PointingHand::Event, .end = dates.endDate});
//	PointingHand::Leave(*button);
#pragma once

#include "engine/core/DateTime.h"
#include "framework/Manager.h"

class PointerArrowConfig;

class PointingHand : public Manager<PointingHand> {
public:
	enum Reason { Asked, FirstTime, Event };
	struct Wish {
		Reason reason = Asked;
		// Of equal reasons, the one that ends first.
		DateTime end{};
		// The player sees the hand for that long.
		float seconds = 12;
		// Others stand beside it; and something worth reading above.
		bool isInRow = false, comesFromBelow = false;
	};

	// Nothing happens on a board without a main screen. Who calls again starts anew.
	static void Call(SceneObject& button, const Wish& wish);
	static void Leave(const SceneObject& button);
	// Another hand shows something on the board for that long.
	static void Rest(float seconds);
	// None while it rests.
	const SceneObject* Target() const;

	void OnFrame() override;

private:
	struct Caller : Wish {
		Ref<SceneObject> button;
	};

	static bool CanBeSeen(SceneObject& button);
	void PointAt(SceneObject* button, const Wish& wish);

	std::vector<Caller> callers;
	Ref<SceneObject> target;
	Ref<PointerArrowConfig> arrow;
	float resting = 0;
};
