// Over a friend who cooks: the dish fills up with colour while an hourglass turns. In the last half minute it offers to end
// the wait for nothing; before that, a small mark may tell that a video would.
#pragma once

#include "board/items/BaseItemPopup.h"
#include "engine/core/DateTime.h"
#include "engine/core/Signal.h"

#include <string>

class Label;

class AnimatedTimeTicker : public BaseItemPopup {
public:
	Signal<> onSkip;

	void Build() override;
	using BaseItemPopup::Show;
	void Show(const std::string& picture);
	// Once a second: what is left of the whole time.
	void SetTimer(TimeSpan left, TimeSpan whole);
	void SetAdIcon(bool isShown);
	void Hide(std::function<void()> onHideComplete = {}) override;
	bool AddToLastOpenView() const override { return false; }

private:
	Icon *pale = nullptr, *done = nullptr, *hourGlass = nullptr, *adIcon = nullptr;
	Label* timerText = nullptr;
	SceneObject* skipButton = nullptr;
	bool isOpen = false;
	Tween turning;
};
