// The classes of one base that content can name, for components, which are born on an object. Each is registered once, at
// the start of the game; what isn't a component has KindOf.
//
//	class CellKinds : public ComponentKinds<BaseCell> {};
//	CellKinds::Register<HealingCell>("HealingCell");
#pragma once

#include "engine/core/SceneObject.h"

#include <map>
#include <string>

template <class Base> class ComponentKinds {
public:
	using Make = Base* (*)(SceneObject& object);

	template <class Kind> static void Register(const std::string& kind) {
		Register(kind, [](SceneObject& object) -> Base* { return object.AddComponent<Kind>(); });
	}
	static void Register(const std::string& kind, Make make) { Kinds()[kind] = make; }
	// None if nobody registered it.
	static Make Find(const std::string& kind) {
		const auto found = Kinds().find(kind);
		return found == Kinds().end() ? nullptr : found->second;
	}

private:
	static std::map<std::string, Make>& Kinds() {
		static std::map<std::string, Make> kinds;
		return kinds;
	}
};
