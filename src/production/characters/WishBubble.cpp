/*
 * Keeps the sign over a friend in one of two states: a wish with its ingredients, or a finished
 * dish with a check mark. ShowWish and Show set the flags and hand the picture to Open, which has
 * ShowSize derive scale, color and ingredient row from them. The name of the shown picture doubles
 * as the open state.
 */
#include "production/characters/WishBubble.h"

#include "board/items/ResourceManager.h"
#include "engine/ui/Ui.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/characters/RecipeConfig.h"

static constexpr Vec2 size{126, 130};
static constexpr float smallScale = 0.56f, readyScale = 0.72f, grownSeconds = 4;

void WishBubble::Build() {
	Ui bubble(AddBubble(size));
	dish = bubble.Icon("").Size(84, 84).At(Anchor::Top, {0, 6});
	ingredients = &bubble.Row(2).At(Anchor::Bottom, {0, -6})->Object();
	done = &bubble.Icon("circle").Size(52, 52).At(Anchor::TopRight, {14, -14}).Hidden().With([](Ui inside) {
		inside.Icon("circle").Size(44, 44).Do([](Icon& disc) { disc.tint = Theme::good; });
		inside.Icon("check").Size(36, 36);
	})->Object();
}

void WishBubble::Open(const std::string& picture) {
	// Sizes are refreshed even for the same picture, since the wish may have become cookable
	// meanwhile.
	ShowSize();
	if (std::exchange(shown, picture) == picture)
		return;
	dish->SetPicture(picture);
	Show();
}

void WishBubble::ShowSize() {
	const bool isTelling = isWish && (canBeCooked || isGrown);
	ingredients->SetActive(isTelling);
	dish->SetSize(isTelling ? Vec2{84, 84} : Vec2{114, 114});
	SetBubbleColor(isWish && canBeCooked ? Color::Hex(0xfff0a8) : Color());
	// A tapped sign has full scale, a wish that can't be cooked 0.56, and a cookable wish or a
	// finished dish 0.72.
	SetScale(isGrown ? 1 : isWish && !canBeCooked ? smallScale : readyScale);
}

void WishBubble::Grow() {
	isGrown = true;
	ShowSize();
	// A second tap restarts the wait: after taps at 0 and 3 seconds the sign shrinks at 7.
	shrinking.Kill();
	shrinking = After(Object(), grownSeconds, [this] {
		isGrown = false;
		ShowSize();
	});
}

void WishBubble::ShowWish(const RecipeConfig& recipe) {
	ingredients->DestroyChildren();
	for (const auto& [itemId, count] : recipe.ingredients) {
		Icon* icon = Ui(*ingredients).Icon(ResourceManager::Instance()->GetItemRender(itemId, 0)).Size(36, 36);
		const bool isThere = IngredientAndRecipeHelper::GetIngredientSize(itemId) >= count;
		icon->gray = isThere ? 0 : 1;
		icon->tint = Color{}.WithAlpha(isThere ? 1 : 0.6f);
	}
	isWish = true;
	canBeCooked = recipe.IsIngredientSufficient();
	done->SetActive(false);
	Open(recipe.Render());
}

void WishBubble::Show(const std::string& picture, bool) {
	isWish = false;
	done->SetActive(true);
	Open(picture);
}

void WishBubble::Hide(std::function<void()> onHideComplete) {
	// Emptying the name lets the same picture open the sign again. If it was closed already,
	// onHideComplete isn't called.
	if (!std::exchange(shown, {}).empty())
		BaseItemPopup::Hide(std::move(onHideComplete));
}
