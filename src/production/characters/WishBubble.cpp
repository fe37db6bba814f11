#include "production/characters/WishBubble.h"

#include "board/items/ResourceManager.h"
#include "engine/ui/Ui.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/characters/RecipeConfig.h"

static constexpr Vec2 size{126, 130};

void WishBubble::Build() {
	Ui bubble(AddBubble(size));
	dish = bubble.Icon("").Size(84, 84).At(Anchor::Top, {0, 6});
	ingredients = &bubble.Row(2).At(Anchor::Bottom, {0, -6})->Object();
	mark = bubble.Add<ExclamationMarkAnimationView>("Mark").At(Anchor::TopRight, {44, -44}).LetsTouchThrough();
}

void WishBubble::Open(const std::string& picture) {
	SetBubbleColor({});
	if (std::exchange(shown, picture) == picture)
		return;
	dish->SetPicture(picture);
	Show();
}

void WishBubble::ShowWish(const RecipeConfig& recipe) {
	ingredients->DestroyChildren();
	for (const auto& [itemId, count] : recipe.ingredients) {
		Icon* icon = Ui(*ingredients).Icon(ResourceManager::Instance()->GetItemRender(itemId, 0)).Size(36, 36);
		const bool isThere = IngredientAndRecipeHelper::GetIngredientSize(itemId) >= count;
		icon->gray = isThere ? 0 : 1;
		icon->tint = Color{}.WithAlpha(isThere ? 1 : 0.6f);
	}
	dish->SetSize({84, 84});
	Open(recipe.Render());
	mark->ShowRightNotificationIcon(false);
	mark->ShowRedNotificationIcon(recipe.IsIngredientSufficient());
}

void WishBubble::Show(const std::string& picture, bool) {
	ingredients->DestroyChildren();
	dish->SetSize({112, 112});
	Open(picture);
	mark->ShowRedNotificationIcon(false);
	mark->ShowRightNotificationIcon(true);
}

void WishBubble::Hide(std::function<void()> onHideComplete) {
	if (!std::exchange(shown, {}).empty())
		BaseItemPopup::Hide(std::move(onHideComplete));
}
