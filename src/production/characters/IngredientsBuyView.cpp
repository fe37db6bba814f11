/*
 * Sells the ingredients that a recipe still lacks, for gems or for a watched ad. Show works out
 * the missing counts and the price and keeps the action to run afterwards. Both ways of paying end
 * in GiveIngredients, which fills the inventory, runs the action and hides the view. It uses up
 * the counts and the action, so a second run would hand out nothing and cook nothing.
 */
#include "production/characters/IngredientsBuyView.h"

#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/PriceButton.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/characters/IngredientItem.h"
#include "production/characters/RecipeConfig.h"
#include "services/ads/AdConfigManager.h"
#include "services/ads/AdManager.h"
#include "services/analytics/AnalyticsEventManager.h"

static void ReportPopup(const char* state) {
	AnalyticsEventManager::LogEvent("Order_NotEnoughIngredientsPopup", {{state, state}});
}

void IngredientsBuyView::Build() {
	BuildPopup(1000, 800, "Not quite enough").With([this](Ui panel) {
		panel.Text("This is still missing. Shall the pixies fetch it for you?", TextRole::Body).Do(Localized::Add)
				.Size(740, 110).At(Anchor::Top, {0, 120});
		itemParent = &panel.Row().At(Anchor::Center, {0, 30})->Object();
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) {
			gemsButton = row.Add<PriceButton>("BuyButton").Size(380, 136).OnClick(this, &IngredientsBuyView::OnGemsButtonClick);
			adButton = row.Button(Constant::VideoIcon, ButtonRole::Ad).Named("AdButton").Size(240, 136)
							   .OnClick(this, &IngredientsBuyView::OnAdButtonClick);
		});
	});
}

void IngredientsBuyView::Show(const RecipeConfig& recipe, std::function<void()> onGemsSpendSuccess) {
	// The setup goes as a function to the base view's Show. It holds the recipe by reference, so
	// the recipe must live until the function has run; the action is its own.
	Show([this, &recipe, action = std::move(onGemsSpendSuccess)] {
		onSuccess = action;
		recipeName = recipe.recipeName;
		ingredients.clear();
		itemParent->DestroyChildren();
		int missing = 0;
		// Needing 3 and 2 of two kinds while holding 1 and 0 leaves 2 + 2 = 4 missing, which makes
		// 12 gems at 3 each.
		for (const auto& [itemId, count] : recipe.ingredients)
			if (const int less = count - IngredientAndRecipeHelper::GetIngredientSize(itemId); less > 0) {
				ingredients[itemId] = less;
				missing += less;
				Ui(*itemParent).Add<IngredientItem>("Ingredient", itemId, less);
			}
		const AdConfigManager* ads = AdConfigManager::Instance();
		// The ad stands in for a single kind, however many of it are missing.
		adButton->Object().SetActive(ingredients.size() == 1 && ads && ads->IsIngredientsAdAvailable());
		gemsCount = gemsPerIngredient * missing;
		gemsButton->SetPrice(DataManager::Gems(), gemsCount);
		ReportPopup("Displayed");
	});
}

void IngredientsBuyView::OnGemsButtonClick() {
	// An empty action means that the goods were handed out or the view was closed, so a further
	// tap costs nothing.
	if (!onSuccess)
		return;
	DataManager::Gems().Add(-gemsCount, [this] {
		// The names are gathered before GiveIngredients empties the list.
		std::string bought;
		for (const auto& [itemId, count] : ingredients)
			bought += ResourceManager::Instance()->GetReportName(itemId, 0) + "_";
		const std::string name = Extension::GetEventTitle(recipeName);
		GiveIngredients();
		AnalyticsEventManager::LogResourceEvent(false, "Gems", float(gemsCount), "trade", "order");
		AnalyticsEventManager::LogEventOf("Order_NotEnoughIngredientsPurchased", name, bought);
	}, gemsButton->Object().WorldPosition());
}

void IngredientsBuyView::OnAdButtonClick() {
	AdManager::LogEvent_Ads_Info("Ingrediant", "Click");
	AdManager::Instance()->ShowAD(WhileAlive(this, [this](bool isWatched) {
		if (!isWatched)
			return ToastMessageView::Tell(ToastMessageConstant::AdNotAvailable);
		GiveIngredients();
		AdConfigManager::Instance()->WatchedAd(AdsRewardType::GetIngredients);
		AdManager::LogEvent_Ads_Info("Ingrediant", "Success");
		AnalyticsEventManager::Firebase_AUD_Event("Aud_Ad_ingredient");
		AnalyticsEventManager::LogEventOf("Ads_NotEnoughIngredients", Extension::GetEventTitle(recipeName), std::to_string(gemsCount));
	}), "Ingrediant");
}

// Once for each time that the view is shown.
void IngredientsBuyView::GiveIngredients() {
	for (const auto& [itemId, count] : std::exchange(ingredients, {}))
		IngredientAndRecipeHelper::Instance()->AddIngrediant(itemId, count);
	ReportPopup("Claimed");
	// The ingredients must be in the inventory by now, as the action may check the stock again. It
	// is taken out before it runs, so it can't run twice.
	if (const auto cook = std::exchange(onSuccess, {}))
		cook();
	Hide();
}

void IngredientsBuyView::Hide() {
	if (HideCalled())
		return;
	// Closing without buying drops the action too.
	onSuccess = {};
	ReportPopup("Closed");
	PopupView::Hide();
}
