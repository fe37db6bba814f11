/*
 * Draws each star as a gray icon with a coloured one on top, whose filled part shows the value.
 */
#include "production/castles/StarRow.h"

#include "engine/ui/Ui.h"

void StarRow::OnCreate() {
	Stack::OnCreate();
	Ui ui(*this);
	for (int i = 0; i < count; ++i) {
		Icon* place = ui.Icon("points").Size(size, size);
		place->gray = 1;
		place->tint = Color::Hex(0x8a7a6a, 0.75f);
		stars.push_back(Ui(*place).Icon("points").Size(size, size));
		stars.back()->fill = Icon::FromLeft;
	}
	// A value set before the stars existed was only stored; now it is drawn.
	SetValue(value);
}

void StarRow::SetValue(float newValue) {
	value = newValue;
	// With three stars, 1.25 gives 1, 0.25 and 0.
	for (int i = 0; i < int(stars.size()); ++i)
		stars[size_t(i)]->amount = std::clamp(value - float(i), 0.f, 1.f);
}

void StarRow::Highlight(bool isOn) {
	for (int i = 0; i < int(stars.size()); ++i) {
		SceneObject& place = *stars[size_t(i)]->Object().Parent();
		// A full row has no next star, so the last one grows.
		ScaleTo(place, isOn && i == std::min(int(value), count - 1) ? 1.3f : 1, 0.35f).With(Ease::OutBack);
	}
}
