/*
 * Shows up to three new dishes as cards in a popup, filled by a function that is handed to the
 * base view's Show together with its own copy of the list.
 */
#include "production/characters/NewRecipeView.h"

#include "framework/SoundManager.h"
#include "framework/views/Localized.h"
#include "production/characters/RecipeConfig.h"

static constexpr size_t cardCount = 3;

void NewRecipeView::Build() {
	BuildPopup(960, 840, "New Recipe!").With([this](Ui panel) {
		panel.Icon("rays").Size(900, 900).At(Anchor::Center, {0, -40})->tint = Color::Hex(0xffd45c, 0.5f);
		recipeCards = &panel.Row().At(Anchor::Center, {0, -30})->Object();
		panel.Button("Yummy!").Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, &NewRecipeView::Hide);
	});
}

void NewRecipeView::Show(const std::vector<const RecipeConfig*>& newRecipes) {
	// The list is copied, but the recipes are just pointed to, so they must live until this runs.
	// Of five recipes the first three get cards.
	Show([this, newRecipes] {
		recipeCards->DestroyChildren();
		for (size_t i = 0; i < std::min(newRecipes.size(), cardCount); ++i)
			Ui(*recipeCards).Panel(Look::Card).Size(260, 370).With([&](Ui card) {
				card.Icon(newRecipes[i]->Render()).Size(210, 210).At(Anchor::Top, {0, 26});
				card.Text(Localized::Translate(newRecipes[i]->recipeName), TextRole::Body).Size(230, 100).At(Anchor::Bottom, {0, -20});
			});
		SoundManager::PlaySfx(SFXType::Discovery);
	});
}
