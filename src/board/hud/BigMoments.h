// Makes a feast of what happens seldom: a new friend, an opened area, a chest. The camera goes there, light breaks out
// around it, and a ribbon says what it is. Nothing waits for it, and no touch is lost to it.
#pragma once

#include "engine/core/Routine.h"
#include "engine/core/Vec.h"

struct Deed;

class BigMoments : public Component {
public:
	void OnStart() override;
	void OnDestroy() override;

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

	// Several may come at once.
	int moments = 0;
};
