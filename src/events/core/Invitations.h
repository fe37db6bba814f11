// Events that would like to show themselves when the player comes back: a tourney with its results, a road with gifts, an island
// that has opened. The friend's greeting comes first, and the board matters most, so only one of them opens its window, after all
// that the player has to know. An invitation stays away if much has opened already. It is another one each time; all others wait
// on the main screen, and so does that one as soon as the player is busy.
//
// What was won while the player was away goes before any invitation and never gives up: one result after the other opens as soon
// as the player looks at the board.
//
//	Invitations::Add("island", WhileAlive(&event, [&event] { event.OpenRoad(); }));
//	Invitations::AddResult("tourney 20261225", WhileAlive(this, [this] { GiveResults(); }));
#pragma once

#include "engine/core/Routine.h"
#include "framework/Manager.h"

#include <functional>

class Invitations : public Manager<Invitations> {
public:
	// The name tells them apart from one start of the game to the next.
	static void Add(const std::string& name, std::function<void()> open);
	static void AddResult(const std::string& name, std::function<void()> open);

	void OnCreate() override;

private:
	using Waiting = std::map<std::string, std::function<void()>>;

	Routine Call();
	Routine GiveResults();

	Waiting waiting, results;
	Routine calling, giving;
	int opened = 0;
	// In seconds.
	int silence = 0;
	bool hasCalled = false;
};
