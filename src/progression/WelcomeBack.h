// Who comes back after a night is greeted first of all: a friend is glad, the gifts of today and tomorrow are shown, and what
// has ripened meanwhile. WelcomeBack knows when that is; the view shows it.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Routine.h"

class WelcomeBack : public Component {
public:
	void OnStart() override;

private:
	// All other windows wait for the greeting.
	void HoldOthers(bool hold);
	void GreetAfter(TimeSpan away);
	Routine Greet();
	Routine Remember();

	Routine greeting, remembering;
	bool holdsOthers = false;
};
