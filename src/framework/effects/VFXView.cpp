#include "framework/effects/VFXView.h"

#include "engine/ui/Canvas.h"
#include "framework/GameplayUIManager.h"

VFXView::VFXView() {
	blockRayCast = false;
}

VFXView* VFXView::Instance() {
	const GameplayUIManager* views = GameplayUIManager::Instance();
	return views ? views->GetView<VFXView>() : nullptr;
}

// It never opens through Show: what is open keeps the queue waiting and answers the back key.
void VFXView::Init() {
	Object().SetActive(true);
	BaseView::Init();
}

void VFXView::Build() {
	// Above the board's views, below those of the whole game.
	Object().AddComponent<Canvas>(50);
	Object().frame->blocksTouch = false;

	auto add = [this](const char* name) {
		SceneObject* object = AddClosedViewObject(Object(), name);
		auto* animation = object->AddComponent<CurrencyAnimation>(name);
		object->SetActive(true);
		return animation;
	};
	coinAnimation = add("coin");
	gemsAnimation = add("gems");
	piggyBankGemsAnimation = add("piggyBankGems");
	energyAnimation = add("energy");
	keysAnimation = add("keys");
	builderAnimation = add("builder");
	collectableItemAnimation = add("collectableItem");
	feedItemAnimation = add("feedItem");
	xpAnimation = add("xp");
	discoveryItemAnimation = add("discoveryItem");
	starAnimation = add("star");
	leaderBoardTokenAnimation = add("leaderBoardToken");
	storageAnimal = add("storage");
	animalPointAnimation = add("animalPoint");
}
