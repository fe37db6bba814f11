// The way of a single precious thing over the board: it rises and swings by curves that are drawn anew for each flight, so
// that no two fly alike. Clovers and keys travel like this.
#pragma once

#include "engine/core/Tween.h"
#include "engine/store/CurveJson.h"

struct BellFlight {
	std::string picture;
	// World units per second.
	float speed = 6;
	// How far above its straight way it is over the time from 0 to 1, and how far aside; one of each is drawn.
	std::vector<Curve> bellCurve, XbellCurve;
	Curve moveCurve, scaleCurve;

	// From content/bell-flights.json.
	static const BellFlight& Get(const std::string& name);
	Tween Fly(SceneObject& object, Vec3 start, Vec3 end) const;
};
JSON_FIELDS(BellFlight, picture, speed, bellCurve, XbellCurve, moveCurve, scaleCurve)
