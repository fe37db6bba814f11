// What an area waits for: a level and a friend, or a friend alone, each under a lock until it is there.
#pragma once

#include "board/cells/AreaSign.h"

class Icon;

class LockMarksView : public AreaSign {
public:
	// No level: 0. The friend's picture.
	void Build(int level, const std::string& character);
	void Show(bool hasLevel, bool hasCharacter);

private:
	struct Mark {
		Icon *what, *lock, *check;
		void SetDone(bool done) const;
	};
	Mark AddMark(float x, const std::string& picture);

	Mark levelMark{}, characterMark{};
};
