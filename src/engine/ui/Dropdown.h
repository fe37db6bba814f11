// Shows one choice and, when pressed, all of them above everything else.
#pragma once

#include "engine/core/Signal.h"
#include "engine/ui/Control.h"

#include <string>
#include <vector>

class Label;

class Dropdown : public Control {
public:
	explicit Dropdown(std::vector<std::string> choices = {}) : choices(std::move(choices)) {}

	// Only when the player chose.
	Signal<int> onChoose;

	int Chosen() const { return chosen; }
	void Choose(int index);
	void SetChoices(std::vector<std::string> newChoices);

	void OnCreate() override;
	void OnDisable() override;
	void Draw(DrawList& list) override;
	void TouchClick(const Touch&) override;

private:
	void Open();
	void Take(int index);
	void Close();

	std::vector<std::string> choices;
	int chosen = 0;
	Label* label = nullptr;
	Ref<SceneObject> opened;
};
