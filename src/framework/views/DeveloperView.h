// A list of short cuts for those who make the game. Players never see it. Each floor knows its own; app/ puts them in
// before the first scene is built.
#pragma once

#include "framework/views/PopupView.h"

class DeveloperView : public PopupView {
public:
	struct Tool {
		std::string label;
		std::function<void()> action;
		bool staysOpen = false;
	};
	static inline std::vector<Tool> tools;

	void Build() override;
};
