/*
 * Asks whether to open a chest or sack and reports the answer through one of two actions. Show
 * fills the popup, OpenChest runs the open action, and any other way of closing runs the cancel
 * action from OnHideStart. Both actions are emptied when used, so one showing gives one answer.
 */
#include "board/hud/OpenChestPopup.h"

#include "framework/Constant.h"
#include "framework/views/Localized.h"

static constexpr float slotSize = 150;

void OpenChestPopup::Build() {
	BuildPopup(900, 1020).With([this](Ui panel) {
		panel.Icon("rays").Size(480, 480).At(Anchor::Top, {0, 60}).Do([](Icon& rays) {
			rays.tint = Color::Hex(0xffd75a, 0.55f);
			TurnTo(rays.Object(), 360, 16).With(Ease::Linear).Repeat();
		});
		mainItemImage = panel.Icon("").Size(300, 300).At(Anchor::Top, {0, 140});
		messageText = panel.Text("", TextRole::Heading).Size(780, 110).At(Anchor::Top, {0, 470});
		itemList = panel.List(Axis::Horizontal).Size(780, slotSize + 30).At(Anchor::Top, {0, 600});
		// AddButtons is virtual, so a derived popup puts its own ways to open in this row and
		// keeps the rest.
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) { AddButtons(row); });
	});
}

void OpenChestPopup::AddButtons(Ui row) {
	row.Button("Open").Do(Localized::Add).OnClick(this, &OpenChestPopup::OpenChest);
}

void OpenChestPopup::Show(const std::string& mainPicture, const Pictures& contents, Action onOpen, Action onCancel, int itemID) {
	// Copies all arguments, since the action may run after the caller's strings are gone.
	Show([=, this] { ShowChest(mainPicture, contents, onOpen, onCancel, itemID); });
}

void OpenChestPopup::ShowChest(const std::string& mainPicture, const Pictures& contents, Action onOpen, Action onCancel,
							   int itemID) {
	openAction = std::move(onOpen);
	cancelAction = std::move(onCancel);
	const bool isSack = itemID == ItemIDConstant::CropBag;
	titleText->SetText(Localized::Translate(isSack ? "Open Sack" : "Open Chest"));
	messageText->SetText(Localized::Translate(isSack ? "Want to open this sack?" : "Want to open this chest?"));
	mainItemImage->SetPicture(mainPicture);

	// The popup is used again for each chest, so the slots of the last one have to go first.
	itemList->Content().DestroyChildren();
	Ui rows(itemList->Content());
	for (const std::string& picture : contents)
		rows.Panel(Look::Slot).Size(slotSize, slotSize).LetsTouchThrough().With([&](Ui slot) {
			slot.Icon(picture).Fill(18);
		});
	// The last player's scrolling would otherwise carry over to the new contents.
	itemList->SetPosition(0);
}

void OpenChestPopup::OpenChest() {
	// Must come before Hide, which leads to OnHideStart and would run the cancel action although
	// the chest was opened.
	cancelAction = {};
	if (const Action open = std::exchange(openAction, {}))
		open();
	Hide();
}

void OpenChestPopup::OnHideStart() {
	PopupView::OnHideStart();
	// A tap on the button while the popup is closing finds no action left and opens nothing.
	openAction = {};
	if (const Action cancel = std::exchange(cancelAction, {}))
		cancel();
}
