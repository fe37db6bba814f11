// Tells that this version is too old to play on, and leads to the newest one.
#pragma once

#include "services/GateView.h"
#include "services/MaintenanceManager.h"

class ForceUpdateView : public GateView {
public:
	void Build() override;
	using BaseView::Show;
	void Show(const ForceUpdateConfig& newConfig);
	void Hide() override {}

private:
	void OnUpdateButtonClick() const;

	ForceUpdateConfig config;
	Label* messageText = nullptr;
	Button* updateButton = nullptr;
};
