/*
 * Reads and checks the points events once, on the first call of All, and keeps them for the whole
 * run. Events hold references to these entries, so the map must stay unchanged.
 */
#include "events/points/PassiveEventData.h"

#include "engine/store/LaterContent.h"

const OrderedMap<std::string, PassiveEventData>& PassiveEventData::All() {
	static const auto all = [] {
		ContentFile file("events/points.json");
		auto kinds = file.Read<OrderedMap<std::string, PassiveEventData>>();
		file.Expect(!kinds.empty(), "", "at least one points event");
		for (const auto& [kind, event] : kinds)
			event.Check(file, kind);
		return kinds;
	}();
	return all;
}

static const LaterContent later{[] { PassiveEventData::All(); }};

const PassiveEventData& PassiveEventData::Of(const std::string& kind) {
	const PassiveEventData* found = All().Get(kind);
	// Used only when content has no events at all; it is static so that the returned reference
	// stays valid.
	static const PassiveEventData none;
	return found ? *found : All().empty() ? none : All().begin()->second;
}
