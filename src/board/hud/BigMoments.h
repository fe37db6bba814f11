// Makes a feast of what happens seldom: a new friend, an opened area, a chest, and the greatest of all, a castle that stands.
// The camera goes there, light breaks out around it, and a ribbon says what it is. Nothing waits for it, and no touch is lost
// to it.
#pragma once

#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "engine/core/Vec.h"
#include "framework/Manager.h"

#include <functional>

struct Deed;

class BigMoments : public Manager<BigMoments> {
public:
	void OnStart() override;
	void OnDestroy() override;

	// What took hours to build is finished, perhaps while the game was closed. As soon as the player sees the board, the last
	// blows fall, reveal shows the building, and everybody celebrates. The name is a term.
	Routine Unveil(Vec3 position, std::string name, std::function<void()> reveal);
	// A friend, by level, has been greeted, and may say something before any other window opens.
	Signal<int> onFriendGreeted;

private:
	// Popups that come by themselves wait until the moment is over.
	void HoldViews();
	void LetViewsGo();

	void Listen();
	Routine GreetFriend(int level, Vec3 position);
	Routine ShowArea(int areaId);
	void OnDeed(const Deed& deed);
	// Rays behind what stands there, and the effect of that name.
	void Shine(Vec3 position, float size, float seconds, const char* effect);
	void AddEffect(Vec3 position, const char* effect);

	// Several may come at once.
	int moments = 0;
};
