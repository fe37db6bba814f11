/*
 * Speaks a lesson's words through one FriendSpeech child and fades the whole widget in and out.
 * Say, Hide and MakeRoom set the message, the quiet flag and the place; OnFrame compares the first
 * two with what is shown and starts a fade only when that changes.
 */
#include "tutorial/TutorialView.h"

#include "framework/views/PopupView.h"
#include "progression/friends/FriendSpeech.h"

void TutorialView::OnCreate() {
	GetFrame().size = size;
	GetFrame().alpha = 0;
	GetFrame().blocksTouch = false;
	speech = Ui(*this).Add<FriendSpeech>("Speech").Size(size.x, size.y).Do(FriendSpeech::Build).At(Anchor::Center);
}

void TutorialView::Say(const std::string& friendsPicture, const std::string& newMessage) {
	message = newMessage;
	if (!message.empty())
		speech->Say(friendsPicture, message);
}

void TutorialView::MakeRoom(bool isPopupOpen, bool staysQuiet) {
	isQuiet = staysQuiet;
	// Some windows stand where it speaks, and leave the board in reach.
	const bool isBoardOpen = !isPopupOpen && std::ranges::any_of(BaseView::openView, [](const BaseView* view) { return dynamic_cast<const PopupView*>(view); });
	// Comes before the quiet check, so even a quiet lesson moves to the top.
	if (isBoardOpen) {
		Object().scale = {0.8f, 0.8f, 1};
		return SetAnchor(Object(), Anchor::Top, {0, 20});
	}
	// Place and size stay, so the text does not jump while it fades out.
	if (isQuiet)
		return;
	const float scale = isPopupOpen ? 0.8f : 1;
	Object().scale = {scale, scale, 1};
	SetAnchor(Object(), Anchor::Bottom, {0, isPopupOpen ? -16.f : -210.f});
}

void TutorialView::OnFrame() {
	const bool show = !message.empty() && !isQuiet;
	if (show == isShown)
		return;
	isShown = show;
	FadeTo(Object(), show ? 1 : 0, 0.2f);
}
