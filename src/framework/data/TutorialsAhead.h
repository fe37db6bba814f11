// How far tutorials are that came before their turn: id -> steps that are done.
#pragma once

#include "framework/data/Saved.h"

struct TutorialsAhead : Saved<std::map<int, int>> {
	TutorialsAhead() : Saved("tutorialsAhead") {}
};
