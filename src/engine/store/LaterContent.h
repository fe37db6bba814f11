// What is only read when somebody needs it says so, beside its loader; the check of content runs that, too:
//
//	static const LaterContent later{[] { Landscapes(); }};
#pragma once

#include "engine/store/ContentFile.h"

#include <set>

struct LaterContent {
	using Read = void (*)();

	explicit LaterContent(Read read) { All().push_back(read); }

	static std::vector<Read>& All() {
		static std::vector<Read> all;
		return all;
	}
};

// The names of all files that were read so far, parts too.
std::set<std::string> ContentFilesRead();
