// Explains an island on two pages: small things lead to better ones, and those to what the island is all about.
#pragma once

#include "framework/views/PopupView.h"

class ActiveEventInformationCard : public PopupView {
public:
	void Build() override;
	void OnShowStart() override;
	// Turns the page first.
	void OnNextButton();

private:
	void AddPage(Ui pages, const std::vector<std::string>& from, const std::vector<std::string>& to);

	PagedList* horizontalScrollSnap = nullptr;
};
