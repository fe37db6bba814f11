/*
 * Each frame compares the selection with typing, signals onDone when it was lost, passes typed
 * keys to Type and refreshes the label. Typed and set text both enter through Append, which keeps
 * the limits. SetText sends no signal.
 */
#include "engine/ui/InputField.h"

#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/core/Utf8.h"
#include "engine/ui/Label.h"
#include "engine/ui/Ui.h"
#include "engine/ui/UiEvents.h"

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

// Drops control characters, then cuts to maxLength letters. Without the unsigned cast, UTF-8 bytes
// could count as negative and be dropped too.
void InputField::Append(std::string_view typed) {
	std::ranges::copy_if(typed, std::back_inserter(text), [](char c) { return static_cast<unsigned char>(c) >= ' '; });
	text.resize(FirstLetters(text, maxLength).size());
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
	// Each piece runs up to the next control character: "ab\bc" gives "ab", then "\bc", which
	// removes the b and appends c, leaving "ac".
	for (size_t i = 0, end; i < typed.size(); i = end) {
		end = std::min(typed.find_first_of("\n\b", i + 1), typed.size());
		if (typed[i] == '\n') {
			// The next OnFrame finds the selection gone and signals onDone; keys after Enter are
			// dropped.
			UiEvents::Select(nullptr);
			break;
		}
		if (typed[i] == '\b' && !text.empty()) {
			while (!StartsLetter(text.back()))
				text.pop_back();
			text.pop_back();
		}
		Append(typed.substr(i, end - i));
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
