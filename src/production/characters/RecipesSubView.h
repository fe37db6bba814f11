// The book of all dishes, by the level that opens them. A tap on an open one shows what it needs.
#pragma once

#include "framework/views/SubView.h"

class IngredientsSubPopup;
class ScrollList;

class RecipesSubView : public SubView {
public:
	void Build() override;
	void Show() override;

private:
	ScrollList* items = nullptr;
	IngredientsSubPopup* ingredientsSubPopup = nullptr;
};
