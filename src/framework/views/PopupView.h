// The usual popup window: a panel in the middle, its title on a ribbon, a close button, and the darkened game behind it,
// which closes it too. A popup describes only what stands in the panel:
//
//	void GiftView::Build() {
//		BuildPopup(860, 700, "Your gift").With([this](Ui panel) {
//			panel.Icon("🎁").Size(300, 300);
//		});
//	}
#pragma once

#include "engine/ui/Ui.h"
#include "framework/views/BaseView.h"

class PopupView : public BaseView {
protected:
	// To be called by Build, once. The title is a term; a popup whose title changes leaves it out and sets titleText.
	Built<Panel> BuildPopup(float width, float height, const std::string& title = {});

	Label* titleText = nullptr;
	Button* closeButton = nullptr;
};
