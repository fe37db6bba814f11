// One way to help a player who looks for something: it finds a target, points at it and moves the camera there. Lists
// of them are tried in order until one finds something; content names the kinds, and each floor brings its own.
#pragma once

#include "engine/store/KindOf.h"

class ContentFile;

class FindAction : public KindOf<FindAction> {
public:
	using List = std::vector<std::unique_ptr<FindAction>>;

	virtual ~FindAction() = default;
	// False if there was nothing to show.
	virtual bool FindTask() = 0;

	// Each entry is {"kind": ..., its settings}. An unknown kind finds nothing.
	static List Create(const Json& entries);
	// Tells of kinds that nobody knows and of wrong settings, in the file that has the entries at that place.
	static void Check(ContentFile& file, const Json& entries, const std::string& place);
	static bool FindFirst(const List& actions);
};
