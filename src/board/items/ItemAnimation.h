// A small motion that an item has beside its picture's own: it bobs, pulses, changes its colour or glitters.
#pragma once

#include "engine/core/Component.h"

class ItemAnimation : public Component {
public:
	virtual void StartAnimation() = 0;
	virtual void StopAnimation() = 0;
};
