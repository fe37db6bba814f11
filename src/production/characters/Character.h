// A friend who has been found. There is one of each; friends are carried around, but they don't merge and no shovel takes
// them away. Who has been found opens areas.
//
// Friends love to eat. Each wishes for one dish at a time, cooks it once the player has brought the ingredients, and pays
// with what is in the dish. The next wish comes a little later.
#pragma once

#include "board/items/BaseItem.h"
#include "board/items/PendingRewards.h"
#include "production/TimedJob.h"

class AnimatedTimeTicker;
class TutorialInfoPopup;
class WishBubble;
struct RecipeConfig;

class Character : public BaseItem {
public:
	// Once a second while the dish cooks, with the time left.
	Signal<TimeSpan> onTimerTick;
	Signal<> onItemReady;

	void SetUp(const ItemContainer& chain, int itemLevel) override;
	void InitItem(BaseCell* cell, const Json& data) override;
	Json GetSaveData() const override;
	void OnItemClicked() override { OnItemClicked(false); }
	// With the camera following what is paid.
	void OnItemClicked(bool isRedirectCamera);
	// Friends keep their colours under the fog.
	void SetGray(bool isGray) override;

	// The wish; none while there is none.
	const RecipeConfig* Recipe() const { return currentRecipe; }
	bool IsItemInProgress() const { return cooking->IsRunning(); }
	bool HasPendingReward() const { return !pendingReward->IsEmpty(); }
	// Could be cooked now.
	bool CanCook() const;
	TimeSpan RecipeRemainTime() const { return cooking->TimeLeft(); }
	// How long the wish cooks if it is begun now.
	TimeSpan GetRecipeTime() const;

	// The ingredients have been taken.
	void MakeRecipe();
	// Ends the cooking, if there is any.
	void OnSkip() { cooking->Finish(); }

private:
	static bool IsMyTutorialComplete();

	void RequestRecipe(float waitTime);
	void PickRecipe();
	void OnTimerEnd();
	void GiveReward(bool isRedirectCamera);
	// Shows what has changed, and tells the board.
	void Refresh();

	TimedJob* cooking = nullptr;
	PendingRewards* pendingReward = nullptr;
	WishBubble* wishBubble = nullptr;
	AnimatedTimeTicker* timerTicker = nullptr;
	TutorialInfoPopup* tutorialInfoPopup = nullptr;
	const RecipeConfig* currentRecipe = nullptr;
	// The one held now, and the one that was given last; -1 for none.
	int recipeId = -1, lastRecipeId = -1;
};
