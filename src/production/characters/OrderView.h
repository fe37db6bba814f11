// The orders of the main board: what friends wish for and how to cook it, the book of all dishes, and the pantry. Opens
// from the main screen, and on a friend's own order from a tap on the friend.
#pragma once

#include "framework/views/PopupView.h"

class Character;

class OrderView : public PopupView {
public:
	void Build() override;
	using BaseView::Show;
	// With anybody's order if there is no friend in particular.
	void Show(Character* character);
	void OnViewHideDone() override { HideAllSubView(); }

private:
	template <class Tab> void AddTab(Ui tabs, SceneObject& room, const char* name);
	void SetSelectedButton(const Button* selected);

	std::vector<Button*> tabButtons;
};
