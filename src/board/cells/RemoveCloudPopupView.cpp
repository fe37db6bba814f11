/*
 * Puts one button on the sign that pulses again and again and calls the area's UnlockArea when
 * clicked.
 */
#include "board/cells/RemoveCloudPopupView.h"

#include "board/cells/Area.h"
#include "engine/ui/Ui.h"
#include "framework/views/Localized.h"

void RemoveCloudPopupView::Build(Area& area) {
	Ui ui(*this);
	ui.Button("Open", ButtonRole::Primary).Named("OpenArea").Size(300, 130).At(Anchor::Center, {0, 90})
			.OnClick(&area, &Area::UnlockArea).Do(Localized::Add).Do([](Button& button) {
				PunchScale(button.Object(), 0.08f, 1.2f, 3).Repeat();
			});
}
