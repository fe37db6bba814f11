// One friend's order: who wants what, which ingredients are missing, what the dish holds, and the buttons to cook it, to
// wait no longer, and to serve it. Then comes the next friend for whom something can be done. Below stand all who wait.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/ui/Ui.h"
#include "framework/views/SubView.h"

class Character;
class IngredientItem;
class OrderItem;
class PartAnimator;
class PriceButton;
struct RecipeConfig;

class OrderSubView : public SubView {
public:
	static constexpr Vec2 size{900, 1270};

	void Build() override;
	// The first friend with an order is chosen if there is nobody in particular.
	void Show() override { Show(nullptr); }
	void Show(Character* character);
	void Hide() override;

	void OnMakeButton();
	void OnGemsButton();
	void OnAdButtonClick();
	void OnClaimButton();

private:
	Ui BuildStage(Ui stage);
	void Listen(bool isListening);
	void OnOrderChange();
	// The order is another one.
	void SetItems();
	void CreateItemList();
	void SetButtons();
	void SetTimerText(TimeSpan left);
	void OnCharacterItemReady();
	// Another friend whose dish is ready, or can be cooked now.
	Character* NextToServe() const;
	void Report(const char* button) const;

	Ref<Character> selectedCharacter;
	Tween goingOn;
	const RecipeConfig* shownRecipe = nullptr;

	SceneObject *orderObjects = nullptr, *completeOrderMessage = nullptr;
	PartAnimator* characterImage = nullptr;
	Icon *recipeImage = nullptr, *readyLight = nullptr;
	Label *recipeName = nullptr, *timerText = nullptr, *message = nullptr;
	FillBar* timerBar = nullptr;
	SceneObject *ingredientItems = nullptr, *rewardImages = nullptr, *cookParticles = nullptr, *packParticles = nullptr;
	PriceButton* gemsButton = nullptr;
	Button *makeButton = nullptr, *adButton = nullptr, *claimButton = nullptr;
	ScrollList* orderItems = nullptr;
};
