// Tells that the game rests for a while, and counts down to its end. The next start of the game goes on.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Routine.h"
#include "services/GateView.h"

struct MaintenanceBreakConfig;

class MaintenanceBreakView : public GateView {
public:
	void Build() override;
	using BaseView::Show;
	void Show(const MaintenanceBreakConfig& config);

private:
	Routine Count(DateTime end);

	Label *messageText = nullptr, *time = nullptr;
};
