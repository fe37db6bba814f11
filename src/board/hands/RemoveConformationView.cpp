/*
 * Asks before an item is removed and runs the given action on a yes; a no only hides the popup.
 * What was asked is kept for IsAbout, also after hiding, until the next Show.
 */
#include "board/hands/RemoveConformationView.h"

#include "board/items/ResourceManager.h"
#include "framework/views/Localized.h"

void RemoveConformationView::Build() {
	BuildPopup(860, 860, "Remove Item").With([this](Ui panel) {
		itemImage = panel.Icon("").Size(260, 260).At(Anchor::Top, {0, 130});
		panel.Text("Do you want to remove this item?", TextRole::Heading).Do(Localized::Add).At(Anchor::Top, {0, 420}).Size(740, 160);
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) {
			row.Button("Yes", ButtonRole::Danger).Do(Localized::Add).OnClick(this, &RemoveConformationView::OnYesButtonClick);
			row.Button("No").Do(Localized::Add).OnClick(this, &RemoveConformationView::Hide);
		});
	});
}

void RemoveConformationView::Show(int itemId, int level, std::function<void()> newYesAction) {
	Show([=, this] {
		asked = {itemId, level};
		itemImage->SetPicture(ResourceManager::Instance()->GetItemRender(itemId, level));
		yesAction = newYesAction;
	});
}

void RemoveConformationView::OnYesButtonClick() {
	// An empty action is allowed: then the button just closes the popup.
	if (yesAction)
		yesAction();
	Hide();
}
