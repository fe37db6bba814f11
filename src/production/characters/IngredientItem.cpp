/*
 * Draws one ingredient as a button whose look depends on a count, on the stock in the inventory
 * and on whether the dish has been begun. OnCreate builds the parts once, and SetMaterial decides
 * what they show, reading the stock anew when it runs. PlayDefauleAnimation uses those parts, so
 * it has to come after OnCreate.
 */
#include "production/characters/IngredientItem.h"

#include "board/FindAction.h"
#include "board/items/ResourceManager.h"
#include "engine/ui/Ui.h"
#include "framework/effects/MoveWithCurve.h"
#include "framework/views/ToastMessageView.h"
#include "production/characters/IngredientAndRecipeHelper.h"

static constexpr Vec2 size{156, 176};

IngredientItem::IngredientItem(int ingredientId, int count, bool showExistCount)
	: Button(ButtonRole::Ghost), ingredientId(ingredientId), count(count), showExistCount(showExistCount) {
	onClick.Add(this, &IngredientItem::ShowWhereItGrows);
}

void IngredientItem::OnCreate() {
	Button::OnCreate();
	SetSize(size);
	const std::string picture = ResourceManager::Instance()->GetItemRender(ingredientId, 0);
	Ui ui(*this);
	ingredientImage = ui.Icon(picture).Size(104, 104).At(Anchor::Top, {0, 14});
	countText = ui.Text("", TextRole::Heading).Size(136, 46).At(Anchor::Bottom, {0, -16});
	check = ui.Icon("circle").Size(50, 50).At(Anchor::TopRight, {8, -8}).Hidden().With([](Ui disc) {
		disc.Icon("check").Size(36, 36);
	});
	check->tint = Theme::good;
	search = ui.Icon("🔍").Size(54, 54).At(Anchor::TopRight, {10, -10}).Hidden();
	auto* flight = ingredientImage->Object().AddComponent<MoveWithCurve>("Ingredient");
	flight->objectToAnimate = [picture](SceneObject& copy) { copy.AddComponent<Icon>(picture); };
	SetMaterial(isPale);
}

void IngredientItem::SetMaterial(bool isItemInProgress) {
	isPale = isItemInProgress;
	// A call before OnCreate finds no parts yet and just keeps the flag; OnCreate ends by applying
	// it.
	if (!ingredientImage)
		return;
	ingredientImage->tint = Color{}.WithAlpha(isItemInProgress ? 0.5f : 1);
	const int held = IngredientAndRecipeHelper::GetIngredientSize(ingredientId);
	countText->Object().SetActive(!isItemInProgress || !showExistCount);
	// With 2 held of 3 needed this gives a red 2 before /3 and the magnifier, with 3 held a green
	// 3 and the check. Without showExistCount it is just x3.
	countText->SetText(!showExistCount ? fmt::format("x{}", count)
									   : fmt::format("<color={}>{}</color>/{}", held < count ? "red" : "#3f9a1f", held, count));
	const bool tellsHowMany = showExistCount && !isItemInProgress;
	check->Object().SetActive(tellsHowMany && held >= count);
	search->Object().SetActive(tellsHowMany && held < count);
}

void IngredientItem::PlayDefauleAnimation(SceneObject& target) {
	auto* flight = ingredientImage->GetComponent<MoveWithCurve>();
	flight->endPos = &target;
	flight->InitObjectsAnimation(count);
}

void IngredientItem::ShowWhereItGrows() const {
	const CropLine* line = IngredientAndRecipeHelper::Instance()->LineOf(ingredientId);
	if (!line)
		return;
	// Both chains are looked for at level 0, the ingredient named before its crop. An ingredient
	// without a crop line has already returned, without a toast.
	const Json action{{"kind", "FindItemWithSpecificType"}, {"items", {line->ingredient + " 0", line->crop + " 0"}}};
	if (!FindAction::FindFirst(FindAction::Create(Json::array({action}))))
		ToastMessageView::Tell("It doesn't grow here yet. Pixies and sacks bring crops.");
}
