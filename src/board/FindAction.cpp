#include "board/FindAction.h"

#include "engine/core/Log.h"

#include <map>

static std::map<std::string, FindAction::Make>& Kinds() {
	static std::map<std::string, FindAction::Make> kinds;
	return kinds;
}

void FindAction::Register(const std::string& kind, Make make) {
	Kinds()[kind] = std::move(make);
}

FindAction::List FindAction::Create(const Json& entries) {
	List actions;
	for (const Json& entry : entries) {
		const std::string kind = Member<std::string>(entry, "kind");
		if (const auto found = Kinds().find(kind); found != Kinds().end())
			actions.push_back(found->second(entry));
		else
			LogError("Nobody knows the find action {}", kind);
	}
	return actions;
}

bool FindAction::FindFirst(const List& actions) {
	return std::any_of(actions.begin(), actions.end(), [](const auto& action) { return action->FindTask(); });
}
