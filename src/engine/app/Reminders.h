// What the desktop tells the player while the game is in the background. It needs the notification service that most
// desktops have, and a game that still runs: a closed one is silent.
#pragma once

#include "engine/core/DateTime.h"

#include <string>

struct Reminder {
	std::string title, text;
	DateTime time;
	// Again after each such span; zero for once.
	TimeSpan repeat;
};

class Reminders {
public:
	static void Schedule(Reminder reminder);
	static void Clear();
	// Called about once a second while the game is in the background.
	static void ShowDue();

	// Takes them instead of the desktop while it is set; tests read them this way.
	static inline void (*sink)(const Reminder& reminder) = nullptr;
};
