// Base of what content names by kind and floors above may bring: each kind is registered once, at the start of the game,
// and made from the settings that stand beside its name.
//
//	class FindAction : public KindOf<FindAction> { ... };
//	FindAction::Register("FindLockAreaQuest", [](const Json& settings) { return std::make_unique<FindLockArea>(); });
#pragma once

#include "engine/store/Json.h"

#include <functional>
#include <map>
#include <memory>
#include <string>

template <class Base> class KindOf {
public:
	using Make = std::function<std::unique_ptr<Base>(const Json& settings)>;

	static void Register(const std::string& kind, Make make) { Kinds()[kind] = std::move(make); }
	static bool Knows(const std::string& kind) { return Kinds().contains(kind); }
	// None if nobody registered that kind.
	static std::unique_ptr<Base> Create(const std::string& kind, const Json& settings) {
		const auto found = Kinds().find(kind);
		return found == Kinds().end() ? nullptr : found->second(settings);
	}

private:
	static std::map<std::string, Make>& Kinds() {
		static std::map<std::string, Make> kinds;
		return kinds;
	}
};
