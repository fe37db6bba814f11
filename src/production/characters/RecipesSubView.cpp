/*
 * Fills a scrolling grid with a button for each dish, built anew at every showing so that the
 * locks follow the player's level, and shares one ingredients popup among them.
 */
#include "production/characters/RecipesSubView.h"

#include "engine/ui/Ui.h"
#include "production/characters/CharacterManager.h"
#include "production/characters/IngredientsSubPopup.h"
#include "production/characters/RecipeViewItem.h"

static constexpr int columns = 3;

void RecipesSubView::Build() {
	items = Ui(*this).List().Fill();
	ingredientsSubPopup = CreateClosed<IngredientsSubPopup>(Object());
	items->onScroll.Add(this, [this](float) { ingredientsSubPopup->DisablePopup(); });
}

void RecipesSubView::Show() {
	SubView::Show();
	// The popup closes first, as it may have been opened for an item that is destroyed next.
	ingredientsSubPopup->DisablePopup();
	items->Content().DestroyChildren();
	Ui(items->Content()).Grid(columns).With([this](Ui grid) {
		for (const RecipeConfig& recipe : CharacterManager::Instance()->RecipeConfigs())
			grid.Add<RecipeViewItem>(recipe.recipeName, recipe, *ingredientsSubPopup);
	});
	items->SetPosition(1);
}
