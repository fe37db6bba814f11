// Offers more builders for some days, for real money.
#pragma once

#include "framework/views/PopupView.h"

struct ExtraWorkerSlotDataConfig;

class ExtraBuilderView : public PopupView {
public:
	ExtraBuilderView() { manageQueue = true; }

	void Build() override;
	void ShowView();
	void Hide() override;

private:
	void AddSlot(Ui& list, const ExtraWorkerSlotDataConfig& slot);
	void OnBuyButtonClick(const ExtraWorkerSlotDataConfig& slot);

	// Their prices are known when the store has opened.
	SceneObject* slots = nullptr;
};
