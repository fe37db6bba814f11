// Whose home a habitat is, and what the player has to merge until its animal moves in.
#pragma once

#include "framework/views/PopupView.h"

class MetaHabitatInfoView : public PopupView {
public:
	void Build() override;

	using BaseView::Show;
	void Show(int itemId, const std::string& areaName);

private:
	void AddSlot(int itemId, int level, bool isLast);

	Icon* animalImage = nullptr;
	Label *animalName = nullptr, *animalStory = nullptr;
	SceneObject* slots = nullptr;
};
