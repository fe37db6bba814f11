// How often the window shows a frame. The game tells what is going on; tests, which have no window, don't care.
#pragma once

struct Pace {
	// Until this running time (see Clock) something is loading, as at the start: the game takes its steps without a rest
	// between them and shows some of them.
	static inline double hurriesUntil = 5;
	// Something moves that the player's eyes follow: a popup that opens, an icon on its flight. What repeats for ever, like
	// drifting clouds and breathing things, doesn't count.
	static bool IsAnythingMoving();
};
