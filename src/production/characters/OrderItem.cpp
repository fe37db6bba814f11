/*
 * Draws one waiting friend with the dish, the first rewards and the marks for what can be done.
 * All this is read once in OnCreate, so a change in the character's state shows when the item is
 * made anew. SetAsSelected changes just the button's role.
 */
#include "production/characters/OrderItem.h"

#include "board/items/ResourceManager.h"
#include "engine/ui/Ui.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "production/characters/Character.h"
#include "production/characters/RecipeConfig.h"

static constexpr Vec2 size{208, 262};
static constexpr size_t shownRewards = 3;

void OrderItem::OnCreate() {
	Button::OnCreate();
	SetSize(size);
	Ui ui(*this);
	// The character must have a recipe here; OrderSubView makes items only for those who do.
	const RecipeConfig& recipe = *character->Recipe();
	ui.Icon(ResourceManager::Instance()->GetItemRender(character->MyItemID(), character->Level())).Size(160, 160).At(Anchor::TopLeft, {2, 4});
	ui.Icon(recipe.Render()).Size(104, 104).At(Anchor::TopRight, {-4, 96});
	ui.Row(4).At(Anchor::Bottom, {0, -18}).With([&](Ui row) {
		std::vector<std::string> rewards = recipe.RewardSprites();
		// Without the min, a shorter list would be padded with empty names.
		rewards.resize(std::min(rewards.size(), shownRewards));
		for (const std::string& picture : rewards)
			row.Icon(picture).Size(46, 46);
	});
	if (character->IsItemInProgress())
		ui.Icon("⏳").Size(64, 64).At(Anchor::TopRight, {2, 10});
	ExclamationMarkAnimationView* mark = ui.Add<ExclamationMarkAnimationView>("Mark").At(Anchor::TopRight, {16, -16}).LetsTouchThrough();
	mark->ShowRedNotificationIcon(character->CanCook());
	mark->ShowRightNotificationIcon(character->HasPendingReward());
}

void OrderItem::SetAsSelected(const Character* selected) {
	role = character == selected ? ButtonRole::Primary : ButtonRole::Ghost;
}
