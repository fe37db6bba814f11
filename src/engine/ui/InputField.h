// One line of text that the player types. It listens to the keys while it is selected.
#pragma once

#include "engine/core/Signal.h"
#include "engine/ui/Control.h"

#include <string>

class Label;

class InputField : public Control {
public:
	explicit InputField(std::string hint = {}, int maxLength = 20) : maxLength(maxLength), hint(std::move(hint)) {}

	// In letters, not bytes.
	int maxLength;
	Signal<std::string> onChange;
	// The player has finished: Enter, or a press elsewhere.
	Signal<std::string> onDone;

	const std::string& Text() const { return text; }
	void SetText(std::string newText);

	void OnCreate() override;
	void OnFrame() override;
	void Draw(DrawList& list) override;

private:
	void Append(std::string_view typed);
	void Type(std::string_view typed);
	void Show();

	std::string text, hint;
	Label* label = nullptr;
	bool typing = false;
};
