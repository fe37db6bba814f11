#include "engine/ui/InputField.h"

#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Ui.h"
#include "engine/ui/UiEvents.h"

static bool StartsLetter(char c) {
	return (c & 0xc0) != 0x80;
}

void InputField::OnCreate() {
	label = Ui(*this).Text("").Fill(28).Do([](Label& label) {
		label.align = Align::Left;
		TextStyle plain = label.Style();
		plain.marks = false;
		label.SetStyle(plain);
	});
	Show();
}

void InputField::SetText(std::string newText) {
	text.clear();
	Append(newText);
	Show();
}

void InputField::Append(std::string_view typed) {
	auto letters = std::count_if(text.begin(), text.end(), StartsLetter);
	for (const char c : typed) {
		if (static_cast<unsigned char>(c) < ' ' || (StartsLetter(c) && ++letters > maxLength))
			break;
		text += c;
	}
}

void InputField::OnFrame() {
	const bool isSelected = UiEvents::Selected() == &Object();
	if (typing != isSelected) {
		typing = isSelected;
		if (!typing)
			onDone(text);
	}
	if (typing && !Input::Typed().empty())
		Type(Input::Typed());
	Show();
}

void InputField::Type(std::string_view typed) {
	const std::string before = text;
	for (size_t i = 0; i < typed.size(); ++i)
		if (typed[i] == '\n') {
			UiEvents::Select(nullptr);
			break;
		} else if (typed[i] != '\b') {
			Append(typed.substr(i, 1));
		} else if (!text.empty()) {
			while (!StartsLetter(text.back()))
				text.pop_back();
			text.pop_back();
		}
	if (text != before)
		onChange(text);
}

void InputField::Show() {
	if (!label)
		return;
	const bool showsHint = text.empty() && !typing;
	const bool showsCursor = typing && std::fmod(Clock::RunningTime(), 1) < 0.5;
	label->SetText(showsHint ? hint : text + (showsCursor ? "|" : ""));
	label->tint = Color{}.WithAlpha(showsHint ? 0.5f : 1);
}

void InputField::Draw(DrawList& list) {
	DrawSurface(list, Theme::Surface(Look::Slot));
}
