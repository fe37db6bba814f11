// Over an animal that was tapped: sends it to the storage, whose button shows meanwhile how many like it are there.
#pragma once

#include "board/items/ConformationPopup.h"

class MetaSendToStorageItemView : public ConformationPopup {
public:
	void Build() override;
	void Show() override;
	void Hide(std::function<void()> onHideComplete = {}) override;

private:
	void OnSendButtonClick();
};
