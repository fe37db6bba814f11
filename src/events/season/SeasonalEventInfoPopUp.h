// Explains the running season in three pictures: where its pieces come from, or what clovers are good for.
#pragma once

#include "framework/views/PopupView.h"

class SeasonalEventInfoPopUp : public PopupView {
public:
	void Build() override;

	static void ShowSeason();
	static void ShowArea();

private:
	struct Step {
		std::string picture, term;
	};
	static void Open(const std::string& title, const std::vector<Step>& steps);

	Icon* friendImage = nullptr;
	std::vector<Icon*> pictures;
	std::vector<Label*> texts;
};
