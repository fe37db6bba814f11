// Pays visibly: a few icons burst out of the place where something was earned and fly to the counter that shows it. The
// amount is split over them, and the counter hears of each share as it lands. No stored value changes here; who pays
// credits the currency when the flight starts.
//
//	if (VFXView* effects = VFXView::Instance())
//		effects->CoinAnimation().StartAnimation(cell->WorldPosition(), 10);
//
// Icons fly to the place of the Hud that has this flight's name (see content/currency-flights.json), until a start names another
// target.
#pragma once

#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "framework/effects/Flight.h"

#include <map>
#include <string>

class CurrencyAnimation : public Component {
public:
	explicit CurrencyAnimation(std::string name) : name(std::move(name)) {}

	// An icon has landed: its share, and whether it was the last one of its flight. Shares add up to the amount.
	Signal<int, bool> onObjectAnimationComplete;
	// The same for flights that were started with that key, told before the others.
	std::map<std::string, Signal<int, bool>, std::less<>> onObjectAnimationComepleted;

	// From a place on the board.
	void StartAnimation(Vec3 startWorldPos, int amount);
	void StartAnimation(Vec3 startWorldPos, int amount, const std::string& rewardSprite, bool isReverseAnimation = false);
	// The new target also holds for later flights.
	void StartAnimation(Vec3 startWorldPos, int amount, SceneObject& endPosition);
	void StartAnimation(const std::string& key, Vec3 startWorldPos, int amount, SceneObject& endPosition);

	// From a point of the canvas, as Canvas::Place(object).Center() gives it. Reversed, they fly from the counter to there.
	void UIStartAnimation(Vec2 anchorPosition, int objects, bool isReverseAnimation = false);
	void UIStartAnimation(Vec2 anchorPosition, const std::string& sprite, int objects, bool isReverseAnimation = false);

	// While any icon has not landed.
	bool IsAnimationInProgress() const { return !animatedObjectList.empty(); }

	void OnCreate() override;
	void OnDisable() override;

private:
	// One start: its icons share what they say when they land.
	struct Payment {
		std::string key;
		int iconsLeft;
	};

	void Start(Vec2 start, int amount, bool isReversed, const std::string& key);
	Routine Launch(std::vector<Ref<SceneObject>> icons, Vec2 start, int amount, bool isReversed, std::string key);
	Routine FlyIcon(Ref<SceneObject> icon, Vec2 start, int share, bool isReversed, std::shared_ptr<Payment> payment);
	void Land(SceneObject& icon, int share, Payment& payment);
	void AnswerLanding();
	SceneObject& Target() const;

	std::string name, sprite;
	// Given by a start; the place of the Hud; where neither is, a point at the edge of the screen.
	Ref<SceneObject> target;
	SceneObject *endPos = nullptr, *feedBackParticles = nullptr;
	std::vector<Ref<SceneObject>> animatedObjectList;
};
