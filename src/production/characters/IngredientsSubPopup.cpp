/*
 * Shows a dish's ingredients in a bubble that is as wide as their number asks and sits next to the
 * tapped dish. EnablePopup fills, shows and places it in one go, measuring from this view's top
 * left corner. The dish is remembered in shown, so that a second tap can close the bubble.
 */
#include "production/characters/IngredientsSubPopup.h"

#include "engine/ui/Ui.h"
#include "production/characters/IngredientItem.h"
#include "production/characters/RecipeConfig.h"
#include "production/characters/RecipeViewItem.h"

static constexpr float height = 214;

void IngredientsSubPopup::Build() {
	popup = Ui(*this).Panel(Look::Tooltip).Size(600, height).At(Anchor::TopLeft);
	Ui ui(*popup);
	const auto addArrow = [&](Anchor anchor, float way) {
		Icon* arrow = ui.Icon("plain-small").Size(44, 44).Turned(45).At(anchor, {0, way});
		arrow->tint = Color::Hex(0xb98a5e);
		return &arrow->Object();
	};
	upArrow = addArrow(Anchor::Top, -16);
	downArrow = addArrow(Anchor::Bottom, 16);
	ingredientItems = &ui.Row(12)->Object();
}

void IngredientsSubPopup::EnablePopup(const RecipeViewItem& item) {
	// IsActive counts too: if the view was hidden without DisablePopup, the same dish opens it
	// again.
	if (&item == shown.Get() && IsActive())
		return DisablePopup();
	shown = &item;
	const auto& needs = item.RecipeConfig().ingredients;
	ingredientItems->DestroyChildren();
	for (const auto& [itemId, count] : needs)
		Ui(*ingredientItems).Add<IngredientItem>("Ingredient", itemId, count);

	Show();
	const Vec2 room = Canvas::Place(Object()).realSize;
	const Vec2 corner = Canvas::Place(Object()).Center() - room / 2;
	const Vec2 place = Canvas::Place(item.Object()).Center() - corner, itemSize = item.GetFrame().realSize;
	const float width = 60 + 168 * float(needs.size());
	// A dish with its top edge at 250 has room above: 250 - 214 + 10 puts the bubble at 46,
	// overlapping the dish by 10.
	const bool isAbove = place.y - itemSize.y / 2 > height;
	popup->SetSize({width, height});
	const float left = std::clamp(place.x - width / 2, 0.f, room.x - width);
	SetAnchor(popup->Object(), Anchor::TopLeft, {left, isAbove ? place.y - itemSize.y / 2 - height + 10 : place.y + itemSize.y / 2 - 10});
	upArrow->SetActive(!isAbove);
	downArrow->SetActive(isAbove);
	// At the view's edge the bubble is pushed aside while the arrow stays with the dish: place.x
	// 100 and width 396 give left 0 and an arrow 98 left of the middle.
	for (SceneObject* arrow : {upArrow, downArrow})
		arrow->position.x = place.x - left - width / 2;
	ScaleTo(popup->Object(), 1, 0.2f).With(Ease::OutBack);
	popup->Object().scale = {0.4f, 0.4f, 1};
}

void IngredientsSubPopup::DisablePopup() {
	shown = nullptr;
	Hide();
}
