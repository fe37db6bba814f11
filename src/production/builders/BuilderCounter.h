// Stands on the main screen and tells how many builders are free, of how many.
#pragma once

#include "engine/ui/Panel.h"

class Label;

class BuilderCounter : public Panel {
public:
	BuilderCounter() : Panel(Look::Counter) {}

	void OnCreate() override;

private:
	void Write(int available);

	Label* text = nullptr;
};
