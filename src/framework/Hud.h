// The main screen of a board: what stands around the play. It knows places, not features. Everything on it lies below its
// object, and makes room together while a big view is open.
#pragma once

#include "engine/core/Tween.h"
#include "framework/Manager.h"

class Hud : public Manager<Hud> {
public:
	// Fades everything in (true) or out. What is out lets touches through.
	void SetFaddIn(bool in);

private:
	Tween fade;
};
