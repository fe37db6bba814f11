// A column at the right of the main screen that stays short however much stands in it: what is too much for it folds into
// one button, and comes out beside it with a tap. A mark on something folded away stands on that button.
#pragma once

#include "engine/ui/Stack.h"

class HudButton;
class Panel;

class HudFold : public Stack {
public:
	// So many stand there at most, that button included.
	explicit HudFold(size_t most) : Stack(Axis::Vertical, 46), most(most) {}

	// Its own parts, among the children.
	void SetParts(Panel& newTray, HudButton& newMore);

	void Open(bool open) { isOpen = open; }
	// What stands for a button on the screen: itself, or that of the fold that hides it.
	static SceneObject& Seen(SceneObject& button);

	void OnStart() override;
	void OnFrame() override;
	void Measure() override;
	void Arrange() override;

private:
	std::vector<SceneObject*> Shown() const;
	size_t CountOutside(size_t all) const { return all > most ? most - 1 : all; }

	const size_t most;
	Panel* tray = nullptr;
	HudButton* more = nullptr;
	bool isOpen = false;
};
