// How a view comes and goes. The view goes on only when the animation calls back, which it does once for each call, even
// when there is nothing to move.
#pragma once

#include "engine/core/Component.h"

#include <functional>

class BaseUiAnimation : public Component {
public:
	virtual void ShowAnimation(std::function<void()> onShow) = 0;
	virtual void HideAnimation(std::function<void()> onHide) = 0;
};
