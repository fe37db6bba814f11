// The storage's window below the board, which stays in reach: animals are dropped into it and drawn out of it. It shows all
// kinds that are in it, or each animal of one kind, or of all.
#pragma once

#include "engine/core/Tween.h"
#include "framework/views/PopupView.h"

class Dropdown;
class PriceButton;

class MetaStorageView : public PopupView {
public:
	static constexpr const char* panelName = "StoragePanel";

	MetaStorageView();

	void Build() override;
	void OnShowStart() override;
	void OnHideStart() override;

	// One kind, or all (-1).
	void ShowItemSubView(int newItemId);
	void ShowMainSubView();
	// Out of the way, while an animal is carried over the board.
	void SetFaddIn(bool isFaddIn);

	// While one is held.
	void ShowDropMessage(bool isFull);
	void HideDropMessage();
	void ItemAddStorageSucess();

private:
	enum StorageButtonType { ByOrder, ByRarity, ByQuantuty };

	void Refresh();
	void AddKinds(Ui row);
	void AddItems(Ui places);
	void Say(const std::string& term, Color color);

	bool isMain = true;
	// It says that one went in.
	bool isPraising = false;
	int itemId = -1;
	Panel *panel = nullptr, *message = nullptr;
	Label *messageText = nullptr, *storageText = nullptr;
	Button *backButton = nullptr, *plusButton = nullptr;
	Dropdown* dropDownMenu = nullptr;
	PriceButton* slotBuyButton = nullptr;
	ScrollList* list = nullptr;
	Tween fade;
};
