// One way in which a player can go on, as content names it, and how a hand shows it now:
//
//	{"merge": "Eggs 0"}                  put the third one to the others; with "count": 5, the fifth
//	{"merge": "*"}                       whatever can be merged
//	{"tap": "Chests 0"}                  an item, or the button that stands open over it; "Chests *" is any level
//	{"free": "Chests 0"}                 clear away what keeps that item in the fog
//	{"area": 2}                          open that area
//	{"pixie": true}                      one that flies by
//	{"press": "OrderView/Cook"}          a button of a view, or a place of the Hud
//	{"press": "RemoveConformationView/Yes", "digs": "Wood 0"}    only if that is what lies under the shovel
//	{"carry": "shovel", "to": "Wood 0"}  from one item or place of the Hud to another
//
// On a full board it shows how to make room first.
//
// It is looked for anew all the time. So it doesn't matter what the player did instead: the hand shows the next step
// from there.
#pragma once

#include "engine/core/Ref.h"
#include "engine/store/Json.h"

class BaseCell;
class SceneObject;

// Where the hand goes: a tap if there is no second place. Cells stand for themselves, all others are widgets.
struct Gesture {
	Ref<SceneObject> from, to;
	// Of what is dragged.
	std::string picture;

	bool IsDrag() const { return bool(to); }
	bool operator==(const Gesture& other) const { return from.Get() == other.from.Get() && to.Get() == other.to.Get(); }
	// On the canvas.
	static Vec2 PointOf(SceneObject& place);
	// Where the finger goes down, and where it is lifted.
	Vec2 Start() const;
	Vec2 End() const;
};

struct HandWay {
	std::string merge, tap, free, press, digs, carry, to;
	int area = 0, count = 3;
	bool pixie = false;

	// None if it can't be gone now.
	std::optional<Gesture> Find() const;
	static std::optional<Gesture> FindFirst(const std::vector<HandWay>& ways);
	std::optional<Gesture> FindMerge() const;
	// Where that item stands in the open and is good for something: of one level, or of all ("Eggs *").
	static std::vector<BaseCell*> CellsOf(const std::string& item);
	// There, or as near as one drag goes. None if there is no room on the way.
	static std::optional<Gesture> Carry(const BaseCell& item, const BaseCell& target);
	// One that is on the screen, or about to come.
	static std::optional<Gesture> FindPixie();
	// A button that is there only while its window is open.
	bool IsInView() const { return press.find('/') != std::string::npos; }

private:
	std::optional<Gesture> FindTap() const;
	std::optional<Gesture> FindBlocker() const;
	std::optional<Gesture> FindArea() const;
	std::optional<Gesture> FindCarry() const;
};
JSON_FIELDS(HandWay, merge, tap, free, press, digs, carry, to, area, count, pixie)
