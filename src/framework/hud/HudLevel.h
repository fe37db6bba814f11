// The player's level and the way to the next one: a star with the level on a bar that experience fills. It holds a full
// bar through a level-up until ShowNextLevel.
#pragma once

#include "framework/hud/HudCounter.h"

class FillBar;
class XP;

class HudLevel : public HudCounter {
public:
	HudLevel(XP& xp, std::string place);

	// The celebration is over: the bar starts anew, once all experience has landed.
	Routine ShowNextLevel();

protected:
	void Build() override;
	void Write(int number) override;
	int Target() const override;

private:
	void OnLevelChange(int level);
	void TakeLevel();

	XP& xp;
	// Of the level that is shown; -1 at the top.
	int level = 0, threshold = 0;
	bool celebrates = false;
	FillBar* bar = nullptr;
	Label* levelText = nullptr;
};
