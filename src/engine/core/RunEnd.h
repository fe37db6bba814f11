// Values that belong to no object, and yet to one run of the game only: a restart, and each test, begins without them.
//
//	static inline std::set<int> items;
//	static inline const RunEnd clear{[] { items.clear(); }};
#pragma once

#include <vector>

class RunEnd {
public:
	using Action = void (*)();

	explicit RunEnd(Action action) { Actions().push_back(action); }

	// Called when all objects of the run are gone.
	static void Call() {
		for (const Action action : Actions())
			action();
	}

private:
	static std::vector<Action>& Actions() {
		static std::vector<Action> actions;
		return actions;
	}
};
