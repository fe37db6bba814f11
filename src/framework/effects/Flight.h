// Everything that flies along a curve: coins to their counter, rewards into a bubble, food to an animal. A flight is a
// Bezier path, a tuning from content, and a tween that moves one object along it. Places are points of the canvas for
// objects with a frame, and of the world for things on the board.
#pragma once

#include "engine/core/Tween.h"
#include "engine/store/CurveJson.h"

struct FlightTuning {
	// Seconds of one flight, or canvas units per second where the way decides how long it takes.
	float time = 0.8f, speed = 1500;
	// How far the middle of the path lies aside of the straight way, as a part of that way.
	float bend = 0;
	// From one launch to the next.
	float interval = 0.1f;
	// How far along the path, and how far from the first size to the second, over the time from 0 to 1.
	Curve moveCurve{{0, 0}, {1, 1}}, scaleCurve{{0, 0}, {1, 1}};
	float startSize = 1, endSize = 1;
	// The target answers the landing with a change of its size.
	bool useOnPlaceAnimation = false;
	float speedOnPlace = 0.25f, startSizeOnPlace = 1, endSizeOnPlace = 1;
	Curve scaleCurveOnPlace{{0, 0}, {1, 1}};

	// From content/flights.json.
	static const FlightTuning& Get(const std::string& name);
};
JSON_FIELDS(FlightTuning, time, speed, bend, interval, moveCurve, scaleCurve, startSize, endSize, useOnPlaceAnimation,
			speedOnPlace, startSizeOnPlace, endSizeOnPlace, scaleCurveOnPlace)

struct FlightPath {
	Vec3 start, mid, mid2, end;

	// In one arc.
	static FlightPath Arc(Vec3 start, Vec3 end, float bend);
	Vec3 At(float t) const;
	// Along the straight lines between its points.
	float Length() const;
};

// Chance for looks only: what is drawn here changes nothing that happens in the game.
float ChanceForLooks(float from, float to);

Vec3 PlaceOf(SceneObject& object);
void PutAt(SceneObject& object, Vec3 place);

// Reversed, it starts at the end. Path is asked in each frame, so that it can follow a moving target.
Tween Fly(SceneObject& object, std::function<FlightPath()> path, const FlightTuning& tuning, float seconds,
		  bool isReversed = false);
// The target's answer to a landing, if the tuning has one.
void PlayOnPlaceAnimation(SceneObject& target, const FlightTuning& tuning);
