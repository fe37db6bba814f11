// One way to help a player who looks for something: it finds a target, points at it and moves the camera there. Lists
// of them are tried in order until one finds something; content names the kinds, and each floor brings its own.
#pragma once

#include "engine/store/KindOf.h"

class FindAction : public KindOf<FindAction> {
public:
	using List = std::vector<std::unique_ptr<FindAction>>;

	virtual ~FindAction() = default;
	// False if there was nothing to show.
	virtual bool FindTask() = 0;

	// Each entry is {"kind": ..., its settings}. An unknown kind finds nothing.
	static List Create(const Json& entries);
	static bool FindFirst(const List& actions);
};
