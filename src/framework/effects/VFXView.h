// The sheet above a board scene's views on which everything earned flies to its counter: one CurrencyAnimation for each
// kind of counter.
#pragma once

#include "framework/effects/CurrencyAnimation.h"
#include "framework/effects/EffectView.h"

class VFXView : public EffectView {
public:
	// Of the open board scene; none in a scene without effects.
	static VFXView* Instance();

	CurrencyAnimation& CoinAnimation() const { return *coinAnimation; }
	CurrencyAnimation& GemsAnimation() const { return *gemsAnimation; }
	CurrencyAnimation& PiggyBankGemsAnimation() const { return *piggyBankGemsAnimation; }
	CurrencyAnimation& EnergyAnimation() const { return *energyAnimation; }
	CurrencyAnimation& KeysAnimation() const { return *keysAnimation; }
	CurrencyAnimation& BuilderAnimation() const { return *builderAnimation; }
	CurrencyAnimation& CollectableItemAnimation() const { return *collectableItemAnimation; }
	CurrencyAnimation& FeedItemAnimation() const { return *feedItemAnimation; }
	CurrencyAnimation& XpAnimation() const { return *xpAnimation; }
	CurrencyAnimation& DiscoveryItemAnimation() const { return *discoveryItemAnimation; }
	CurrencyAnimation& StarAnimation() const { return *starAnimation; }
	CurrencyAnimation& LeaderBoardTokenAnimation() const { return *leaderBoardTokenAnimation; }
	CurrencyAnimation& StorageAnimal() const { return *storageAnimal; }
	CurrencyAnimation& AnimalPointAnimation() const { return *animalPointAnimation; }

	// Stars burst out of a place on the board in a ring, fly to the target and make it swing.
	void PlayParticle(Vec3 worldPosition, SceneObject& target);

	void Build() override;

private:
	Routine FlyStar(Vec2 start, Vec2 outwards, Ref<SceneObject> target, float wait);

	CurrencyAnimation *coinAnimation, *gemsAnimation, *piggyBankGemsAnimation, *energyAnimation, *keysAnimation,
			*builderAnimation, *collectableItemAnimation, *feedItemAnimation, *xpAnimation, *discoveryItemAnimation,
			*starAnimation, *leaderBoardTokenAnimation, *storageAnimal, *animalPointAnimation;
};
