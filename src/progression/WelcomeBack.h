// Who comes back after a night is greeted first of all: a friend is glad, the gifts of today and tomorrow are shown, and what
// has ripened meanwhile. WelcomeBack knows when that is; the view shows it.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Routine.h"
#include "engine/core/Signal.h"

class WelcomeBack : public Component {
public:
	// After a night or longer, before anything opens.
	static inline Signal<> onComeBack;

	void OnStart() override;

private:
	void OnPause(bool paused) override;
	// All other windows wait for the greeting.
	void HoldOthers(bool hold);
	void GreetAfter(TimeSpan away);
	Routine Greet();
	Routine Remember();
	static void Save();

	Routine greeting, remembering;
	bool holdsOthers = false;
};
