/*
 * Lists the stock of ingredients in a grid that Show rebuilds from the crop lines, so it keeps
 * their order of unlocking and holds the counts of that moment; Build has to have made the three
 * objects first.
 */
#include "production/characters/IngredientSubView.h"

#include "engine/ui/Ui.h"
#include "framework/views/Localized.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/characters/IngredientItem.h"

static constexpr int columns = 5;

void IngredientSubView::Build() {
	ingredientItems = &Ui(*this).Grid(columns, 20).At(Anchor::Top, {0, 20})->Object();
	emptyMessage = &Ui(*this).Text("The pantry is empty. Tap a ripe crop, then tap what it gives.", TextRole::Heading)
							.Do(Localized::Add).Size(700, 0)->Object();
	hint = &Ui(*this).Text("Tap an ingredient to see where it grows.", TextRole::Body).Do(Localized::Add)
					.Size(760, 0).At(Anchor::Bottom, {0, -20})->Object();
}

void IngredientSubView::Show() {
	SubView::Show();
	ingredientItems->DestroyChildren();
	bool isEmpty = true;
	// A line with nothing in stock gets no item. One positive size is enough to swap the message
	// for the hint.
	for (const CropLine& line : IngredientAndRecipeHelper::Instance()->CropLines())
		if (const int size = IngredientAndRecipeHelper::GetIngredientSize(line.ingredientId); size > 0) {
			Ui(*ingredientItems).Add<IngredientItem>("Ingredient", line.ingredientId, size);
			isEmpty = false;
		}
	emptyMessage->SetActive(isEmpty);
	hint->SetActive(!isEmpty);
}
