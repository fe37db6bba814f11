/*
 * Builds a speech bubble with one label and shows a translated term in it.
 */
#include "board/items/MainViewToastPopup.h"

#include "engine/ui/Ui.h"
#include "framework/views/Localized.h"

void MainViewToastPopup::Build() {
	message = Ui(AddBubble({320, 90})).Text("", TextRole::Small).Size(290, 70);
}

void MainViewToastPopup::Show(const std::string& term) {
	message->SetText(Localized::Translate(term));
	Show();
}
