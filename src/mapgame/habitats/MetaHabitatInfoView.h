// Whose home a habitat is, and what the player has to merge until its animal moves in.
#pragma once

#include "framework/views/PopupView.h"

class Area;

class MetaHabitatInfoView : public PopupView {
public:
	void Build() override;

	using BaseView::Show;
	void Show(int itemId, const Area& area);

private:
	void AddSlot(int itemId, int level, bool isLast);

	Icon *animalImage = nullptr, *habitatImage = nullptr, *rarityIconImage = nullptr;
	Label *animalName = nullptr, *animalStory = nullptr;
	SceneObject* slots = nullptr;
};
