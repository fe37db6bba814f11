// Keeps the player's fingers off, for as long as it lives: off the board, off the views, or both. Holds are counted, so
// nobody gives back what somebody else still needs to keep.
//
//	InputHold hold{InputHold::Board};    // a member, or captured by what runs
//	hold.Release();                      // or let it go with its owner
#pragma once

#include <array>

class InputHold {
public:
	enum What { Board = 1, Views = 2, Everything = 3 };

	InputHold() = default;
	explicit InputHold(What what) : what(what) { Count(1); }
	~InputHold() { Release(); }
	InputHold(InputHold&& other) noexcept : what(other.what) { other.what = 0; }
	InputHold& operator=(InputHold&& other) noexcept {
		if (this == &other)
			return *this;
		Release();
		what = other.what;
		other.what = 0;
		return *this;
	}

	void Release() {
		Count(-1);
		what = 0;
	}

	static bool IsHeld(What what);

private:
	void Count(int change) const;

	int what = 0;
	static inline std::array<int, 2> holds{};
};
