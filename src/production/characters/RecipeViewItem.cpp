/*
 * Draws one dish of the recipe book as a button, which opens the shared ingredients popup if the
 * player's level suffices and otherwise tells the level needed.
 */
#include "production/characters/RecipeViewItem.h"

#include "engine/ui/Ui.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "production/characters/IngredientsSubPopup.h"
#include "production/characters/RecipeConfig.h"

static constexpr Vec2 size{280, 330};

RecipeViewItem::RecipeViewItem(const ::RecipeConfig& recipe, IngredientsSubPopup& popup)
	: Button(ButtonRole::Ghost), recipe(recipe), popup(popup) {
	onClick.Add(this, &RecipeViewItem::OnItemClick);
}

bool RecipeViewItem::IsUnlocked() const {
	return DataManager::Level().Value() >= recipe.unlockLevel;
}

void RecipeViewItem::OnCreate() {
	Button::OnCreate();
	SetSize(size);
	Ui ui(*this);
	Icon* image = ui.Icon(recipe.Render()).Size(200, 200).At(Anchor::Top, {0, 18});
	ui.Text(Localized::Translate(recipe.recipeName), TextRole::Small).Size(250, 76).At(Anchor::Bottom, {0, -22});
	// The look is settled once, at creation, while a tap checks the level again.
	if (IsUnlocked())
		return;
	image->tint = {0.5f, 0.5f, 0.5f, 1};
	ui.Icon("lock").Size(90, 90).At(Anchor::Top, {0, 84});
}

void RecipeViewItem::OnItemClick() {
	if (IsUnlocked())
		return popup.EnablePopup(*this);
	// Stored levels count from zero and shown ones from one: an unlockLevel of 4 is told as level
	// 5.
	ToastMessageView::Tell("Unlock at Level {0}", {std::to_string(recipe.unlockLevel + 1)});
}
