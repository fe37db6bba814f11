/*
 * Takes a friend's wish from the draw to the payment. SetUp creates the popups and the timed job,
 * InitItem restores what was saved, and PickRecipe draws a dish from CharacterManager. MakeRecipe
 * starts the job, OnTimerEnd turns the dish into a pending reward, and a touch leads to
 * GiveReward, which releases the dish and requests the next wish. Refresh chooses the popup that
 * fits the state. recipeId and currentRecipe change together, and the manager counts the dish as
 * held until it is paid.
 */
#include "production/characters/Character.h"

#include "board/Deeds.h"
#include "board/cells/BaseCell.h"
#include "board/items/BaseAnimationConfig.h"
#include "board/items/BaseVFX.h"
#include "board/items/ItemContainer.h"
#include "board/items/TutorialInfoPopup.h"
#include "engine/draw/PartAnimator.h"
#include "framework/Boosts.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/effects/VFXManager.h"
#include "production/characters/AnimatedTimeTicker.h"
#include "production/characters/CharacterManager.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/characters/OrderView.h"
#include "production/characters/WishBubble.h"
#include "services/ads/AdConfigManager.h"

// Between moving in and the first wish, and between two wishes.
static constexpr float settleSeconds = 1, nextWishSeconds = 10;

// ---- Its life ----

void Character::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseItem::SetUp(chain, itemLevel);
	isFinalItem = irremovable = true;
	const float top = chain.GetItemConfig(itemLevel)->height * 0.8f;
	wishBubble = BaseItemPopup::Create<WishBubble>(Object(), top);
	timerTicker = BaseItemPopup::Create<AnimatedTimeTicker>(Object(), top);
	tutorialInfoPopup = BaseItemPopup::Create<TutorialInfoPopup>(Object(), top);
	timerTicker->onSkip.Add(this, &Character::OnSkip);
	pendingReward = Object().AddComponent<PendingRewards>(top);
	// The reward shares the wish's bubble, so Refresh shows one or the other in it, not both.
	pendingReward->view = wishBubble;
	cooking = Object().AddComponent<TimedJob>(
			TimedJob::Rules{.endTime = "RecipeEndTime", .needsBuilder = false, .showsTicker = false}, top);
	cooking->onDone.Add(this, &Character::OnTimerEnd);
	cooking->onTick.Add(this, [this](TimeSpan left) {
		timerTicker->SetTimer(left, GetRecipeTime());
		const AdConfigManager* ads = AdConfigManager::Instance();
		timerTicker->SetAdIcon(ads && ads->IsCharacterOrderAdAvailable(left));
		onTimerTick(left);
	});
}

void Character::InitItem(BaseCell* cell, const Json& data) {
	BaseItem::InitItem(cell, data);
	recipeId = Member(data, "RecipeId", -1);
	lastRecipeId = Member(data, "LastRecipeId", -1);
	pendingReward->Add(Member<PendingRewards::List>(data, "PendingReward"));

	// Without a manager the friend gets no wish, listens to nothing and leaves its popups as they
	// are.
	CharacterManager* characters = CharacterManager::Instance();
	if (!characters)
		return;
	characters->AddCharacter(*this);
	IngredientAndRecipeHelper::Instance()->onIngredientAdd.Add(this, &Character::Refresh);
	// Once flowers are learned, a wish is drawn without waiting for the timer, so there is one to
	// show when the lesson on hunger is done.
	TutorialProgress::onTutorialStepStart.Add(this, [this](int, int) {
		if (TutorialProgress::IsLearned("flowers") && !TutorialProgress::IsLearned("hunger"))
			PickRecipe();
		Refresh();
	});
	// Looking a dish up by its id also marks it as held, so that other friends don't draw it.
	currentRecipe = recipeId >= 0 ? characters->GetRecipeConfig(recipeId) : nullptr;
	// A dish that is no longer cooked is forgotten; what was finished can still be claimed.
	if (currentRecipe) {
		cooking->time = TimeSpan::FromSeconds(currentRecipe->timeInSeconds);
		cooking->Load(data);
	} else {
		recipeId = -1;
	}
	Refresh();
	// Harmless if a wish or a reward was restored, because PickRecipe then returns at once.
	RequestRecipe(settleSeconds);
}

Json Character::GetSaveData() const {
	Json data = BaseItem::GetSaveData();
	data["RecipeId"] = recipeId;
	data["LastRecipeId"] = lastRecipeId;
	cooking->Save(data);
	if (HasPendingReward())
		data["PendingReward"] = ToJson(pendingReward->Waiting());
	return data;
}

void Character::SetGray(bool) {
	// Whatever the argument says, the figure keeps its look; but the popups depend on whether the
	// square is blocked, so they are chosen anew.
	vfx->SetLayer(Layer::ItemLayer);
	SetAnimation();
	Refresh();
}

// The first order comes in the middle of a lesson, which hides it again until the next one.
bool Character::IsMyTutorialComplete() {
	const auto knows = TutorialProgress::IsLearned;
	return (knows("hunger") && !knows("cooking")) || knows("dishes");
}

// ---- The wish ----

void Character::RequestRecipe(float waitTime) {
	After(Object(), waitTime, [this] { PickRecipe(); });
}

void Character::PickRecipe() {
	// Several requests may be waiting at once; the first that succeeds makes the others do
	// nothing.
	if (currentRecipe || HasPendingReward())
		return;
	CharacterManager& characters = *CharacterManager::Instance();
	// The lesson is about the simplest one.
	const bool isLesson = !TutorialProgress::IsLearned("cooking");
	currentRecipe = isLesson ? characters.GetSimplestRecipe() : characters.GetRecipeConfig();
	// Not the same again, if there is another.
	if (currentRecipe && currentRecipe->id == lastRecipeId && !isLesson) {
		// The first draw stays held during the second, so the second can't return the same dish.
		// Only then is the first released. If nothing else was free, it is taken back by its id,
		// which marks it as held again.
		const RecipeConfig* same = currentRecipe;
		currentRecipe = characters.GetRecipeConfig();
		characters.RemoveCurrentRecipe(same->id);
		if (!currentRecipe)
			currentRecipe = characters.GetRecipeConfig(same->id);
	}
	recipeId = currentRecipe ? currentRecipe->id : -1;
	// All dishes may be taken at the moment, so it asks again later. lastRecipeId keeps its value
	// for that draw.
	if (!currentRecipe)
		return RequestRecipe(nextWishSeconds);
	lastRecipeId = recipeId;
	MyCell()->SaveData();
	Refresh();
}

bool Character::CanCook() const {
	return currentRecipe && !IsItemInProgress() && !HasPendingReward() && currentRecipe->IsIngredientSufficient();
}

// ---- Cooking ----

TimeSpan Character::GetRecipeTime() const {
	const int seconds = currentRecipe ? currentRecipe->timeInSeconds : 0;
	// The boost is a percentage: worth 20, it cuts 60 seconds to 48.
	return TimeSpan::FromSeconds(seconds - seconds * Boosts::Worth(Boosts::FastOrder) / 100);
}

void Character::MakeRecipe() {
	// Set anew at each start, because InitItem sets the plain time without the boost.
	cooking->time = GetRecipeTime();
	cooking->Start();
	Refresh();
}

void Character::OnTimerEnd() {
	// A dish's id is also its level in the chain of recipes. recipeId stays set after this, since
	// GiveReward needs it to release the dish.
	pendingReward->Add({{.itemID = ItemIDConstant::Recipe, .level = recipeId, .probability = 100}});
	if (VFXManager* effects = VFXManager::Instance())
		effects->PlaySpwanParticle(*MyCell());
	Refresh();
	onItemReady();
}

// ---- Touch ----

void Character::OnItemClicked(bool isRedirectCamera) {
	if (MyCell()->IsBlock())
		return;
	BaseItem::OnItemClicked();
	if (!IsMyTutorialComplete())
		return tutorialInfoPopup->Toggle();
	// Payment goes before the order view, so a finished dish is claimed before anything new is
	// ordered.
	if (HasPendingReward())
		return GiveReward(isRedirectCamera);
	wishBubble->Grow();
	if (auto* orders = GameplayUIManager::GetView<OrderView>())
		orders->Show(this);
}

void Character::GiveReward(bool isRedirectCamera) {
	pendingReward->isRedirectCamera = isRedirectCamera;
	// If Deal returns false, the wish is kept and no new one is requested, but the square is saved
	// with what is still waiting.
	if (!pendingReward->Deal())
		return MyCell()->SaveData();
	// Must come before recipeId is cleared, or the dish would stay held and no friend could draw
	// it. lastRecipeId remains, so that PickRecipe can avoid a repeat.
	CharacterManager::Instance()->RemoveCurrentRecipe(recipeId);
	recipeId = -1;
	currentRecipe = nullptr;
	MyCell()->SaveData();
	if (auto* figure = animationConfig->GetComponent<PartAnimator>()) {
		figure->speed = 1;
		figure->Play("hop");
	}
	Refresh();
	RequestRecipe(nextWishSeconds);
	Deeds::onDeed({Deed::OrderPaid, ItemIDConstant::Character, 0, 1, MyCell()});
}

// ---- Look ----

void Character::Refresh() {
	const bool isSeen = !MyCell()->IsBlock() && IsMyTutorialComplete();
	if (isSeen && HasPendingReward())
		pendingReward->Show();
	else if (isSeen && currentRecipe && !IsItemInProgress())
		wishBubble->ShowWish(*currentRecipe);
	else
		wishBubble->Hide();
	// The picture comes from currentRecipe, so the job must not run without one; InitItem
	// therefore loads it only for a known dish.
	if (isSeen && IsItemInProgress())
		timerTicker->Show(currentRecipe->Render());
	else
		timerTicker->Hide();
	if (CharacterManager* characters = CharacterManager::Instance())
		characters->TellOrderChange();
}
