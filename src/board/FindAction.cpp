#include "board/FindAction.h"

#include "engine/core/Log.h"

#include <map>

FindAction::List FindAction::Create(const Json& entries) {
	List actions;
	for (const Json& entry : entries) {
		const std::string kind = Member<std::string>(entry, "kind");
		if (auto action = KindOf::Create(kind, entry))
			actions.push_back(std::move(action));
		else
			LogError("Nobody knows the find action {}", kind);
	}
	return actions;
}

bool FindAction::FindFirst(const List& actions) {
	return std::any_of(actions.begin(), actions.end(), [](const auto& action) { return action->FindTask(); });
}
