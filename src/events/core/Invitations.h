// Events that would like to show themselves when the player comes: a road with gifts, an island that has opened. The board
// comes first, so only one of them opens its window, after all that the player has to know, and none if that was much. It is
// another one each time; all others wait on the main screen.
//
//	Invitations::Add("island", WhileAlive(&event, [&event] { event.OpenRoad(); }));
#pragma once

#include "engine/core/Routine.h"
#include "framework/Manager.h"

#include <functional>

class Invitations : public Manager<Invitations> {
public:
	// The name tells them apart from one start of the game to the next.
	static void Add(const std::string& name, std::function<void()> open);

	void OnCreate() override;

private:
	Routine Call();

	std::map<std::string, std::function<void()>> waiting;
	Routine calling;
	int opened = 0;
	bool hasCalled = false;
};
