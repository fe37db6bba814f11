// Explains the running season in three pictures: where its pieces come from, and what they are good for.
#pragma once

#include "framework/views/PopupView.h"

class SeasonalEventInfoPopUp : public PopupView {
public:
	void Build() override;

	static void ShowSeason();

protected:
	struct Step {
		std::string picture, term;
	};
	void Open(const std::string& title, const std::vector<Step>& steps);

private:
	Icon* friendImage = nullptr;
	std::vector<Icon*> pictures;
	std::vector<Label*> texts;
};

// The same about clovers and the mist. It opens by itself, after whatever is celebrated.
class SeasonalEventAreaInfoPopup : public SeasonalEventInfoPopUp {
public:
	SeasonalEventAreaInfoPopup() { manageQueue = true; }

	static void ShowArea();
};
