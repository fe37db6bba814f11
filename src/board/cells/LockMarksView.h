// What an area waits for: a level and a friend, each under a lock until it is there.
#pragma once

#include "board/cells/AreaSign.h"

class Icon;

class LockMarksView : public AreaSign {
public:
	void Build(int level, int character);
	void Show(bool hasLevel, bool hasCharacter);

private:
	struct Mark {
		Icon *what, *lock, *check;
		void SetDone(bool done) const;
	};
	Mark AddMark(float x, const std::string& picture);

	Mark levelMark{}, characterMark{};
};
