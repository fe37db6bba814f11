#include "framework/effects/VFXView.h"

#include "framework/GameplayUIManager.h"

VFXView* VFXView::Instance() {
	const GameplayUIManager* views = GameplayUIManager::Instance();
	return views ? views->GetView<VFXView>() : nullptr;
}

void VFXView::Build() {
	EffectView::Build();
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
