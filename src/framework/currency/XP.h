// Experience. When it reaches what the present level asks for, that much is taken off and the level goes up by one.
#pragma once

#include "framework/currency/Currency.h"

class XP : public Currency {
public:
	PlayerLevel* level = nullptr;
	// Entry i leads from level i to i + 1.
	std::vector<int> listOfXp;

	// -1 at the top level.
	int TergetXp() const;
	// At most one level at a time; the rest counts with the next gain. Ignored at the top level.
	void Add(int amount, const Action& onSuccess = {}, Vec3 position = {}) override;
	// Exactly what is missing.
	void ForceUpdateLevel();
};
JSON_FIELDS(XP, key, defaultValue, listOfXp)
