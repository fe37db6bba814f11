/*
 * Reads named flight tunings once and moves an object by them, with a rise and a swing picked at
 * random for each flight.
 */
#include "framework/effects/BellFlight.h"

#include "engine/store/LaterContent.h"
#include "framework/effects/Flight.h"

const BellFlight& BellFlight::Get(const std::string& name) {
	static const auto flights = [] {
		ContentFile file("bell-flights.json");
		auto read = file.Read<std::map<std::string, BellFlight>>();
		for (const auto& [flight, tuning] : read)
			file.Expect(tuning.speed > 0, flight + ".speed", "more than 0");
		return read;
	}();
	static const BellFlight none;
	const auto found = flights.find(name);
	return found == flights.end() ? none : found->second;
}
static const LaterContent later{[] { BellFlight::Get(""); }};

static Curve PickOne(const std::vector<Curve>& curves) {
	// The remainder keeps the index in range even if chance gives the upper bound itself.
	return curves.empty() ? Curve() : curves[size_t(ChanceForLooks(0, float(curves.size()))) % curves.size()];
}

Tween BellFlight::Fly(SceneObject& object, Vec3 start, Vec3 end) const {
	const Curve rise = PickOne(bellCurve);
	const Curve aside = PickOne(XbellCurve);
	// The tween holds this, so the tuning must outlive the flight; what Get returns is static and
	// does.
	return Animate(object, Distance(start, end) / speed, [this, &object, start, end, rise, aside](float t) {
			   const float along = moveCurve.At(t), up = rise.At(t);
			   // The swing shifts the end, and Lerp weighs it by along once more: halfway, an
			   // aside of 1 moves the object by 0.5 * 0.5 = 0.25. A negative rise counts as 0.
			   const Vec3 swung = end + Vec3(aside.At(t) * std::clamp(along, 0.f, 1.f), up * std::clamp(up, 0.f, 1.f));
			   object.SetWorldPosition(Lerp(start, swung, along));
			   const float size = 0.5f + 0.5f * scaleCurve.At(t);
			   object.scale = {size, size, size};
		   }).With(Ease::Linear);
}
