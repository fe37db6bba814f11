// Whose home a habitat is, and what the player has to merge until its animal moves in.
#pragma once

#include "framework/views/PopupView.h"

class Area;

class MetaHabitatInfoView : public PopupView {
public:
	void Build() override;

	using BaseView::Show;
	// Top is the level of the one that will live there.
	void Show(int itemId, int top, const Area& area);

private:
	void AddSlot(int itemId, int level, bool isLast);

	Icon *animalImage = nullptr, *habitatImage = nullptr, *rarityIconImage = nullptr;
	Label *animalName = nullptr, *animalStory = nullptr;
	SceneObject* slots = nullptr;
};
