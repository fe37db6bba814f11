// The sheet above a board scene's views on which everything earned flies to its counter. A feature names the place:
//
//	VFXView::Instance()->To("collectableItem").StartAnimation(position, 1, picture);
#pragma once

#include "framework/effects/CurrencyAnimation.h"
#include "framework/effects/EffectView.h"

class VFXView : public EffectView {
public:
	// Of the open board scene; none in a scene without effects.
	static VFXView* Instance();

	// To the place of the Hud that has this name; content/currency-flights.json says how they look.
	CurrencyAnimation& To(const std::string& place);
	CurrencyAnimation& CoinAnimation() { return To("coin"); }
	CurrencyAnimation& GemsAnimation() { return To("gems"); }
	CurrencyAnimation& EnergyAnimation() { return To("energy"); }
	CurrencyAnimation& KeysAnimation() { return To("keys"); }
	CurrencyAnimation& XpAnimation() { return To("xp"); }
	// From the middle of a widget to that place. Silent where there are no effects, or nothing to show.
	static void FlyFrom(SceneObject& widget, const std::string& place, int amount);

	// Stars burst out of a place on the board in a ring, fly to the target and make it swing.
	void PlayParticle(Vec3 worldPosition, SceneObject& target);

private:
	Routine FlyStar(Vec2 start, Vec2 outwards, Ref<SceneObject> target, float wait);

	std::map<std::string, CurrencyAnimation*> flights;
};
