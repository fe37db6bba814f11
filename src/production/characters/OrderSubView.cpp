/*
 * Runs the view in which one friend's dish is cooked, hurried and served, with a row of those who
 * wait below. Show picks the friend; OnOrderChange, called by hand and by the manager's signal,
 * then redraws the view for that friend or, failing that, for the first with a recipe. The
 * handlers for cooking, hurrying and serving check the state again before they change anything,
 * and cooking and serving may move on through NextToServe. The character's signals hang on
 * selectedCharacter, so Listen(false) has to come before another is put there.
 */
#include "production/characters/OrderSubView.h"

#include "board/FindAction.h"
#include "board/items/ResourceManager.h"
#include "engine/draw/PartAnimator.h"
#include "framework/Boosts.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/GameplayUIManager.h"
#include "framework/SoundManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/effects/ParticleEffect.h"
#include "framework/effects/ScaleWithCurve.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/PriceButton.h"
#include "production/builders/SkipPrice.h"
#include "production/characters/Character.h"
#include "production/characters/CharacterManager.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/characters/IngredientItem.h"
#include "production/characters/IngredientsBuyView.h"
#include "production/characters/OrderItem.h"
#include "production/characters/OrderView.h"
#include "services/ads/AdConfigManager.h"
#include "services/ads/AdManager.h"
#include "services/analytics/AnalyticsEventManager.h"

static constexpr Vec2 dishPlace{-30, 96};
static constexpr size_t shownRewards = 7;
// To see how the dish is begun, before the next friend comes.
static constexpr float cookSeconds = 1.4f;

// ---- What it looks like ----

static SceneObject* AddEffect(SceneObject& parent, const char* name) {
	// The child is added hidden; SetButtons and OnCharacterItemReady switch the effects on.
	SceneObject* effect = parent.AddHiddenChild(name);
	effect->frame = std::make_unique<Frame>();
	effect->AddComponent<ParticleEffect>(name);
	return effect;
}

void OrderSubView::Build() {
	// OnOrderChange shows either these objects or completeOrderMessage. The four buttons share one
	// row, and the state of the dish decides which of them are there.
	orderObjects = &Ui(*this).Add<Widget>("Order").Fill().With([this](Ui order) {
		order.Panel(Look::Card).Size(size.x, 770).At(Anchor::Top).With([this](Ui stage) { BuildStage(stage); });
		order.Row().At(Anchor::Top, {0, 794}).With([this](Ui row) {
			makeButton = row.Button("Cook").Do(Localized::Add).Size(480, 146).OnClick(this, &OrderSubView::OnMakeButton);
			gemsButton = row.Add<PriceButton>("Hurry").Size(420, 146).OnClick(this, &OrderSubView::OnGemsButton);
			adButton = row.Button(Constant::VideoIcon, ButtonRole::Ad).Named("AdButton").Size(240, 146)
							   .OnClick(this, &OrderSubView::OnAdButtonClick);
			claimButton = row.Button("Serve").Do(Localized::Add).Size(480, 146).OnClick(this, &OrderSubView::OnClaimButton);
			claimButton->Object().AddComponent<ScaleWithCurve>();
		});
		orderItems = order.List(Axis::Horizontal, 16).Size(size.x, 290).At(Anchor::Bottom);
	})->Object();
	completeOrderMessage = &Ui(*this).Column(30).Hidden().With([this](Ui column) {
		column.Icon("cooking pot").Size(360, 360);
		message = column.Text("", TextRole::Heading).Size(700, 0);
	})->Object();
}

Ui OrderSubView::BuildStage(Ui stage) {
	recipeName = stage.Text("", TextRole::Heading).Size(size.x - 80, 64).At(Anchor::Top, {0, 22});
	SceneObject* friendly = stage.Object().AddChild("Friend", [this](SceneObject& object) {
		object.frame = std::make_unique<Frame>();
		object.frame->size = {370, 370};
		characterImage = object.AddComponent<PartAnimator>("clover");
	});
	SetAnchor(*friendly, Anchor::TopLeft, {30, 84});

	stage.Panel(Look::Tooltip).Size(34, 34).At(Anchor::TopLeft, {368, 250});
	stage.Panel(Look::Tooltip).Size(54, 54).At(Anchor::TopLeft, {392, 196});
	Panel* wish = stage.Panel(Look::Tooltip).Size(420, 346).At(Anchor::TopRight, dishPlace);
	Ui bubble(*wish);
	readyLight = bubble.Icon("rays").Size(420, 420).At(Anchor::Center, {0, -10}).Hidden();
	readyLight->tint = Color::Hex(0xffd45c, 0.8f);
	TurnTo(readyLight->Object(), 360, 14).With(Ease::Linear).Repeat();
	recipeImage = bubble.Icon("").Size(250, 250).At(Anchor::Top, {0, 12});
	timerBar = bubble.Bar(BarRole::Time).Size(340, 44).At(Anchor::Bottom, {0, -20});
	timerText = bubble.Text("", TextRole::Counter).Size(330, 54).At(Anchor::Bottom, {0, -16});
	cookParticles = AddEffect(wish->Object(), "cook");
	packParticles = AddEffect(wish->Object(), "dishReady");

	ingredientItems = &stage.Row(18).At(Anchor::Top, {0, 470})->Object();
	stage.Row(14).At(Anchor::Bottom, {0, -20}).With([this](Ui row) {
		row.Icon("🎁").Size(70, 70);
		rewardImages = &row.Row(8)->Object();
	});
	return stage;
}

// ---- What it shows ----

void OrderSubView::Show(Character* character) {
	// This comes before the new choice because Listen works on the selected character; otherwise
	// the former one would go on driving the timer.
	Listen(false);
	selectedCharacter = character;
	// Two friends may want the same dish. Forgetting the recipe makes SetItems draw the new friend
	// in full.
	shownRecipe = nullptr;
	SubView::Show();
	CharacterManager::Instance()->onOrderChange.Add(this, &OrderSubView::OnOrderChange);
	// The signal tells of later changes, so the first drawing is done by hand.
	OnOrderChange();
}

void OrderSubView::Hide() {
	// Otherwise the jump to the next friend that OnMakeButton has planned could call Show after
	// the view was closed.
	goingOn.Kill();
	Listen(false);
	// The manager may be null here, whereas Show relies on it.
	if (CharacterManager* characters = CharacterManager::Instance())
		characters->onOrderChange.Remove(this, &OrderSubView::OnOrderChange);
	SubView::Hide();
}

void OrderSubView::Listen(bool isListening) {
	Character* character = selectedCharacter.Get();
	if (!character)
		return;
	// Removing first lets OnOrderChange call Listen(true) each time and still leaves one handler
	// on each signal.
	character->onTimerTick.Remove(this, &OrderSubView::SetTimerText);
	character->onItemReady.Remove(this, &OrderSubView::OnCharacterItemReady);
	if (!isListening)
		return;
	character->onTimerTick.Add(this, &OrderSubView::SetTimerText);
	character->onItemReady.Add(this, &OrderSubView::OnCharacterItemReady);
}

void OrderSubView::OnOrderChange() {
	// A friend who is gone or wants nothing any more gives way to the first in the manager's list
	// who has a recipe. If nobody has one, the selection stays empty and the message takes the
	// place of the order.
	if (!selectedCharacter || !selectedCharacter->Recipe()) {
		Listen(false);
		const std::vector<Character*> all = CharacterManager::Instance()->Characters();
		const auto waiting = std::find_if(all.begin(), all.end(), [](const Character* c) { return c->Recipe(); });
		selectedCharacter = waiting == all.end() ? nullptr : *waiting;
	}
	orderObjects->SetActive(bool(selectedCharacter));
	completeOrderMessage->SetActive(!selectedCharacter);
	if (!selectedCharacter)
		return message->SetText(Localized::Translate(
				CharacterManager::Instance()->IsAnyCharacterDiscovered()
						? "Everybody is full and happy. The next wish is sure to come!"
						: "Nobody lives here yet. Merge what a friend loves, and soon somebody hungry will move in!"));
	Listen(true);
	SetItems();
	CreateItemList();
	SetButtons();
}

void OrderSubView::SetItems() {
	const RecipeConfig& recipe = *selectedCharacter->Recipe();
	const bool isBegun = selectedCharacter->IsItemInProgress() || selectedCharacter->HasPendingReward();
	// The exchange notes the recipe and compares it with the one drawn last. If it is the same,
	// the items stay, and SetMaterial rereads the stock and sets how pale they are; pictures, name
	// and rewards are left alone.
	if (std::exchange(shownRecipe, &recipe) == &recipe) {
		ingredientItems->ForEachComponent<IngredientItem>([&](IngredientItem& item) { item.SetMaterial(isBegun); });
		return;
	}
	characterImage->SetPicture(ResourceManager::Instance()->GetItemRender(selectedCharacter->MyItemID(), selectedCharacter->Level()));
	characterImage->Play("hop");
	recipeImage->SetPicture(recipe.Render());
	recipeName->SetText(Localized::Translate(recipe.recipeName));
	ingredientItems->DestroyChildren();
	for (const auto& [itemId, count] : recipe.ingredients)
		Ui(*ingredientItems).Add<IngredientItem>("Ingredient", itemId, count, true)->SetMaterial(isBegun);
	rewardImages->DestroyChildren();
	std::vector<std::string> rewards = recipe.RewardSprites();
	rewards.resize(std::min(rewards.size(), shownRewards));
	for (const std::string& picture : rewards)
		Ui(*rewardImages).Icon(picture).Size(84, 84);
}

void OrderSubView::CreateItemList() {
	orderItems->Content().DestroyChildren();
	// The row is made anew at each order change, since an OrderItem reads its character's state
	// just once.
	for (Character* character : CharacterManager::Instance()->Characters())
		if (character->Recipe()) {
			OrderItem* item = Ui(orderItems->Content()).Add<OrderItem>("Order", *character);
			item->SetAsSelected(selectedCharacter.Get());
			// Each handler holds its own friend. A tap on the one already shown does nothing,
			// which spares a full redraw.
			item->onClick.Add(this, [this, chosen = Ref<Character>(character)] {
				if (chosen != selectedCharacter)
					Show(chosen.Get());
			});
		}
}

void OrderSubView::SetButtons() {
	const bool isCooking = selectedCharacter->IsItemInProgress(), isReady = selectedCharacter->HasPendingReward();
	// Cook is there while the dish is neither cooking nor ready, Hurry while it cooks, Serve once
	// it is ready.
	makeButton->Object().SetActive(!isCooking && !isReady);
	// Cook stays open to taps even when the dish can't be cooked, because OnMakeButton then points
	// at the harvest or offers what is missing. It just gets the lesser role.
	makeButton->role = selectedCharacter->CanCook() ? ButtonRole::Primary : ButtonRole::Secondary;
	gemsButton->Object().SetActive(isCooking);
	claimButton->Object().SetActive(isReady);
	readyLight->Object().SetActive(isReady);
	timerText->Object().SetActive(!isReady);
	timerBar->Object().SetActive(isCooking);
	cookParticles->SetActive(isCooking);
	// This also settles the ad button and the price, which both depend on the time left.
	SetTimerText(selectedCharacter->RecipeRemainTime());
}

void OrderSubView::SetTimerText(TimeSpan left) {
	const TimeSpan whole = selectedCharacter->GetRecipeTime();
	const bool isCooking = selectedCharacter->IsItemInProgress();
	// Before cooking the text gives the whole time, during cooking what is left of it.
	timerText->SetText(Constant::TimerIcon + Extension::FormateTimeSpanForDaysInTwoDigit(isCooking ? left : whole));
	timerText->tint = Boosts::IsRunning(Boosts::FastOrder) ? Color::Hex(0xb8ff9a) : Color{};
	// With 150 of 600 seconds left the bar stands at 0.75. The lower limit of 1 keeps a recipe
	// that takes no time from dividing by zero.
	timerBar->SetValue(1 - float(left.TotalSeconds() / std::max(1., whole.TotalSeconds())));
	const AdConfigManager* ads = AdConfigManager::Instance();
	adButton->Object().SetActive(isCooking && ads && ads->IsCharacterOrderAdAvailable(left));
	SkipPrice(left).ShowOn(*gemsButton, "Hurry!");
}

void OrderSubView::OnCharacterItemReady() {
	// Off and on again, so that the effect is switched on afresh even if it is still active from
	// an earlier dish.
	packParticles->SetActive(false);
	packParticles->SetActive(true);
	characterImage->Play("hop");
	PunchScale(recipeImage->Object(), 0.25f, 0.8f, 4);
	SoundManager::PlaySfx(SFXType::Reward);
}

// ---- What can be done ----

void OrderSubView::Report(const char* button) const {
	// The name comes from the recipe drawn last, so SetItems must have run before anything is
	// reported.
	const std::string name = Extension::GetEventTitle(shownRecipe->recipeName);
	AnalyticsEventManager::LogEventOf("Recipe_Info", name, button);
}

// What is missing may lie on the board, and nobody buys that.
static bool PointAtHarvest(const RecipeConfig& recipe) {
	// Each missing kind is listed once, at level 0, however many of it are lacking: 1 held of 3
	// needed gives one entry.
	Json missing = Json::array();
	for (const auto& [itemId, count] : recipe.ingredients)
		if (IngredientAndRecipeHelper::GetIngredientSize(itemId) < count)
			missing.push_back(ResourceManager::Instance()->GetReportName(itemId) + " 0");
	const Json action{{"kind", "FindItemWithSpecificType"}, {"items", missing}};
	// With nothing missing the search isn't made at all and the answer is false, so cooking goes
	// on.
	return !missing.empty() && FindAction::FindFirst(FindAction::Create(Json::array({action})));
}

void OrderSubView::OnMakeButton() {
	Character* character = selectedCharacter.Get();
	// IngredientsBuyView calls this again after a purchase, so the state is checked afresh and not
	// taken over from the first tap.
	if (!character || !character->Recipe() || character->IsItemInProgress() || character->HasPendingReward())
		return;
	const RecipeConfig& recipe = *character->Recipe();
	// This comes before the offer to buy: if the search finds a missing kind on the board, the
	// player is sent there first, even if other kinds would have to be bought.
	if (PointAtHarvest(recipe))
		return ToastMessageView::Tell("It's picked already. Just tap it!");
	if (!recipe.IsIngredientSufficient())
		return GameplayUIManager::Instance()->GetView<IngredientsBuyView>()->Show(recipe,
																				  WhileAlive(this, [this] { OnMakeButton(); }));

	// The stock is known to cover the recipe by now. A need of 3 goes in as -3, which takes them
	// out.
	for (const auto& [itemId, count] : recipe.ingredients)
		IngredientAndRecipeHelper::Instance()->AddIngrediant(itemId, -count);
	SoundManager::PlaySfx(SFXType::Sweep);
	character->MakeRecipe();
	gemsButton->WaitForThumb();
	ingredientItems->ForEachComponent<IngredientItem>([this](IngredientItem& item) {
		item.PlayDefauleAnimation(recipeImage->Object());
	});
	characterImage->Play("nod");
	ShakeScale(recipeImage->Object(), 0.12f, 1.2f, 8);
	Report("Cook");
	if (Boosts::IsRunning(Boosts::FastOrder))
		Boosts::onNoticed(Boosts::FastOrder);
	// There is one planned jump at a time: a dish begun within the 1.4 seconds replaces the jump
	// of the one before.
	goingOn.Kill();
	goingOn = After(Object(), cookSeconds, [this, cook = Ref<Character>(character)] {
		// The view moves on if the same friend is still selected and still cooking. If the player
		// has turned to somebody else or the dish is already done, it stays where it is.
		if (Character* next = cook && cook == selectedCharacter && cook->IsItemInProgress() ? NextToServe() : nullptr)
			Show(next);
	});
}

Character* OrderSubView::NextToServe() const {
	// While a tutorial runs, nobody is next: cooking stays with the same friend, and serving
	// closes the view.
	if (TutorialProgress::IsTutorialRunning())
		return nullptr;
	// The first match in the manager's order wins, whether a reward waits there or a dish can be
	// cooked. The selected friend is left out, or the view could jump to itself.
	for (Character* character : CharacterManager::Instance()->Characters())
		if (character != selectedCharacter && (character->HasPendingReward() || character->CanCook()))
			return character;
	return nullptr;
}

void OrderSubView::OnGemsButton() {
	if (!selectedCharacter || !selectedCharacter->IsItemInProgress())
		return;
	// The price is fixed before OnSkip ends the wait, so the reports tell what the time left at
	// the tap has cost.
	const SkipPrice price(selectedCharacter->RecipeRemainTime());
	price.Pay(gemsButton->Object().WorldPosition(), [&] {
		selectedCharacter->OnSkip();
		// An amount of 0 is reported as Free whatever the currency; the gem reports below are
		// skipped for coins.
		Report(price.amount == 0 ? "Free" : price.IsInGems() ? "Gem" : "Coin");
		if (!price.IsInGems())
			return;
		AnalyticsEventManager::LogResourceEvent(false, "Gems", float(price.amount), "skip", "order");
		const std::string name = Extension::GetEventTitle(shownRecipe->recipeName);
		AnalyticsEventManager::LogEventOf("Recipe_SpeedupWithGem", name, std::to_string(price.amount));
		AnalyticsEventManager::Firebase_AUD_Event("Aud_Gems_spent_recepie");
	});
}

void OrderSubView::OnAdButtonClick() {
	AdManager::LogEvent_Ads_Info("CharacterOrder", "Click");
	// The friend is remembered from the moment of the tap, so the ad finishes that dish even if
	// another friend has been chosen meanwhile.
	AdManager::Instance()->ShowAD(WhileAlive(this, [this, character = selectedCharacter](bool isWatched) {
		if (!isWatched)
			return ToastMessageView::Tell(ToastMessageConstant::AdNotAvailable);
		// If the friend is gone, no dish is finished, but the watched ad still counts.
		if (character)
			character->OnSkip();
		AdConfigManager::Instance()->WatchedAd(AdsRewardType::CharacterOrder);
		Report("Ad");
		AdManager::LogEvent_Ads_Info("CharacterOrder", "Success");
		AnalyticsEventManager::Firebase_AUD_Event("Aud_Ad_character_order");
	}), "CharacterOrder");
}

void OrderSubView::OnClaimButton() {
	Character* character = selectedCharacter.Get();
	if (!character || !character->HasPendingReward())
		return;
	SoundManager::PlaySfx(SFXType::Discovery);
	// Reported before serving, as that may bring a new order and with it another shownRecipe.
	Report("Claim");
	// Asked before serving as well: NextToServe leaves out the selected friend, and serving may
	// change who that is. The answer also decides what OnItemClicked is told.
	Character* next = NextToServe();
	// With nobody next, the view is closed before the dish is served.
	if (!next)
		GameplayUIManager::Instance()->HideView<OrderView>();
	character->OnItemClicked(!next);
	// What found no room keeps waiting: the board is what to look at now.
	if (next)
		character->HasPendingReward() ? GameplayUIManager::HideView<OrderView>() : Show(next);
}
