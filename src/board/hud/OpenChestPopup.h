// Asks whether to open a chest or sack, and shows what may come out of it. It closes when the player agrees.
#pragma once

#include "framework/views/PopupView.h"

class OpenChestPopup : public PopupView {
public:
	using Pictures = std::vector<std::string>;
	using Action = std::function<void()>;

	void Build() override;

	using BaseView::Show;
	void Show(const std::string& mainPicture, const Pictures& contents, Action onOpen, Action onCancel, int itemID);
	// Also by the background or the back key.
	void OnHideStart() override;

protected:
	// The ways to open it, side by side.
	virtual void AddButtons(Ui row);
	void ShowChest(const std::string& mainPicture, const Pictures& contents, Action onOpen, Action onCancel, int itemID);
	// Once for each time it is shown.
	void OpenChest();

private:
	Icon* mainItemImage = nullptr;
	Label* messageText = nullptr;
	ScrollList* itemList = nullptr;
	Action openAction, cancelAction;
};
