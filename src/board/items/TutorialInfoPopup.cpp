/*
 * Shows one fixed text in a bubble; Toggle goes by whether the popup is active at the moment.
 */
#include "board/items/TutorialInfoPopup.h"

#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/views/Localized.h"

void TutorialInfoPopup::Build() {
	Ui(AddBubble({300, 110})).Text(ToastMessageConstant::CompleteTutorial, TextRole::Small).Do(Localized::Add).Size(270, 90);
}

void TutorialInfoPopup::Toggle() {
	IsActive() ? Hide() : Show();
}
