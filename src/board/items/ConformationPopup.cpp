/*
 * Fills the popup with one button that fires onConfirm, and sets its text whenever it is shown
 * with one.
 */
#include "board/items/ConformationPopup.h"

#include "engine/ui/Ui.h"

void ConformationPopup::Build() {
	Object().frame->size = {200, 92};
	button = Ui(*this).Button("").Fill().OnClick(this, [this] { onConfirm(); });
	button->givesAway = true;
}

void ConformationPopup::Show(const std::string& buttonText) {
	Show();
	button->SetText(buttonText);
}
