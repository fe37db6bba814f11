/*
 * Fits a popup to its row of stars and passes values on; SetStars comes first, since a value or a
 * highlight needs the row it makes.
 */
#include "production/castles/StarPanel.h"

#include "engine/ui/Ui.h"
#include "production/castles/StarRow.h"

void StarPanel::SetStars(int count) {
	Object().frame->size = {float(count) * 46, 46};
	stars = Ui(*this).Add<StarRow>("Stars", count, 42.f);
	SetScale(0.75f);
}

void StarPanel::ShowStars(std::optional<float> value) {
	if (value)
		stars->SetValue(*value);
	// Calls Show or Hide only when that changes something.
	if (value.has_value() != IsActive())
		value ? Show() : Hide();
}

void StarPanel::Highlight(bool isOn) {
	stars->Highlight(isOn);
}
