/*
 * Makes find actions from content, checks the same entries for mistakes, and runs a list of them.
 * Creating logs an unknown kind and leaves it out, so the rest of the list still works.
 */
#include "board/FindAction.h"

#include "engine/core/Log.h"
#include "engine/store/ContentFile.h"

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

void FindAction::Check(ContentFile& file, const Json& entries, const std::string& place) {
	file.Expect(entries.is_array(), place, "a list of find actions");
	// Something that isn't a list has been reported above and is not walked. A wrong kind in the
	// second entry of "help" is reported at "help[1].kind".
	for (size_t i = 0; entries.is_array() && i < entries.size(); ++i) {
		const auto kind = Member<std::string>(entries[i], "kind");
		const std::string at = fmt::format("{}[{}]", place, i);
		file.Expect(Knows(kind), at + ".kind", "a find action, not " + kind);
		file.CheckSettings(kind, entries[i], at);
	}
}

// Stops at the first success, so later actions don't move the camera away again. An empty list
// gives false.
bool FindAction::FindFirst(const List& actions) {
	return std::any_of(actions.begin(), actions.end(), [](const auto& action) { return action->FindTask(); });
}
