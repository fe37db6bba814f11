// The account and this device hold different progress: shows both side by side and lets the player choose. It can be closed
// without a choice; the question waits in the settings then, and nothing is sent to the account.
#pragma once

#include "framework/views/PopupView.h"

struct CurrencyDataConfig;

class DataSyncView : public PopupView {
public:
	using Action = std::function<void()>;

	DataSyncView() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	// The side of this device can be left out, for who came to get back the other one.
	void Show(Action onCloudSave, Action onLocalSave, bool isShowLocalDataSlot, bool isForceShow = false);

private:
	struct Side {
		Panel* card = nullptr;
		Label *levelText = nullptr, *xpText = nullptr, *coinText = nullptr, *gemsText = nullptr, *keyText = nullptr;
		Label* lastPlayedText = nullptr;
	};
	Side AddSide(Ui row, const char* name, const char* title, const char* picture, void (DataSyncView::*choose)());
	static void Fill(const Side& side, const CurrencyDataConfig& data, const std::string& lastPlayed);
	void OnCloudButton();
	void OnLocalButton();

	Label* question = nullptr;
	Side local, cloud;
	Action onCloudSave, onLocalSave;
};
