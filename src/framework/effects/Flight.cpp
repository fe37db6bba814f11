/*
 * Tunings are read from content once and looked up by name; the flights built on them take a path,
 * a duration and a direction. Fly asks for the path in every frame, finds the point with At, and
 * hands it to PutAt, which writes it in the terms that the object's parent uses. PlaceOf is the
 * way to get the points from which a path is made.
 */
#include "framework/effects/Flight.h"

#include "engine/core/Log.h"
#include "engine/store/LaterContent.h"
#include "engine/ui/Canvas.h"

#include <random>

static const std::map<std::string, FlightTuning>& Tunings() {
	// Read at the first call and kept, so the references that Get hands out stay valid.
	static const auto tunings = [] {
		ContentFile file("flights.json");
		auto read = file.Read<std::map<std::string, FlightTuning>>();
		for (const auto& [flight, tuning] : read)
			file.Expect(tuning.speed > 0, flight + ".speed", "more than 0");
		return read;
	}();
	return tunings;
}
static const LaterContent later{[] { Tunings(); }};

const FlightTuning& FlightTuning::Get(const std::string& name) {
	const auto found = Tunings().find(name);
	if (found != Tunings().end())
		return found->second;
	// An unknown name is logged and gets the default tuning, so callers need no check.
	LogError("flights.json has no {}", name);
	static const FlightTuning plain;
	return plain;
}

FlightPath FlightPath::Arc(Vec3 start, Vec3 end, float bend) {
	// A cubic curve passes its middle at 3/4 of the offset of its inner points, hence 4/3: a way
	// of 300 with bend 0.2 moves them 80 aside, and the middle 60.
	const Vec3 way = end - start, aside = Vec3(-way.y, way.x) * (bend * 4 / 3);
	return {start, start + way / 3 + aside, end - way / 3 + aside, end};
}

Vec3 FlightPath::At(float t) const {
	const Vec3 a = Lerp(start, mid, t), b = Lerp(mid, mid2, t), c = Lerp(mid2, end, t);
	return Lerp(Lerp(a, b, t), Lerp(b, c, t), t);
}

float FlightPath::Length() const {
	return Distance(start, mid) + Distance(mid, mid2) + Distance(mid2, end);
}

float ChanceForLooks(float from, float to) {
	// Its own generator, with the default seed: each start of the program draws the same row.
	static std::minstd_rand chance;
	return std::uniform_real_distribution<float>(from, to)(chance);
}

Vec3 PlaceOf(SceneObject& object) {
	return object.frame ? Vec3(Canvas::Place(object).Center()) : object.WorldPosition();
}

void PutAt(SceneObject& object, Vec3 place) {
	if (!object.frame)
		return object.SetWorldPosition(place);
	// A framed object is placed relative to its parent's frame; without one it stays where it is.
	const SceneObject* parent = object.Parent();
	if (!parent || !parent->frame)
		return;
	const Frame& around = Canvas::Place(*object.Parent());
	// The position counts from the anchor: in a parent 200 wide with anchorFrom 0.5, 100 is taken
	// off.
	object.position = around.placement.Undo(place.Flat()) - around.realSize * object.frame->anchorFrom;
}

Tween Fly(SceneObject& object, std::function<FlightPath()> path, const FlightTuning& tuning, float seconds,
		  bool isReversed) {
	return Animate(object, seconds, [&object, path = std::move(path), tuning, isReversed](float t) {
			   // Backwards, both curves are read from their end: at t 0.25 they are asked for
			   // 0.75.
			   const float along = isReversed ? 1 - t : t;
			   PutAt(object, path().At(tuning.moveCurve.At(along)));
			   const float size = Lerp(tuning.startSize, tuning.endSize, tuning.scaleCurve.At(along));
			   object.scale = {size, size, size};
		   }).With(Ease::Linear);
}

void PlayOnPlaceAnimation(SceneObject& target, const FlightTuning& tuning) {
	if (!tuning.useOnPlaceAnimation)
		return;
	Animate(target, tuning.speedOnPlace, [&target, tuning](float t) {
		const float size = Lerp(tuning.startSizeOnPlace, tuning.endSizeOnPlace, tuning.scaleCurveOnPlace.At(t));
		target.scale = {size, size, size};
	}).With(Ease::Linear);
}
