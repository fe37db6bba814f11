/*
 * Lets the player choose one of a pixie's gifts, plays an ad for it and hands it over. Show copies
 * the gifts and the position out of the pixie and builds a slot for each gift; the button of a
 * slot locks all buttons and starts the ad, whose result either goes to OnAdShowSuccess or just
 * closes the view. In both cases the pixie is sent off. Hide reports the gifts as not taken unless
 * isRewardClaim was set before, so the order of steps matters on the way to it.
 */
#include "production/pixies/AdPixiRewardView.h"

#include "board/CharacterChains.h"
#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/views/InfoView.h"
#include "framework/views/Localized.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/pixies/AdPixies.h"
#include "services/ads/AdManager.h"
#include "services/analytics/AnalyticsEventManager.h"

static constexpr float slotHeight = 210, headHeight = 270;

// ---- Reports ----

static std::string ReportName(const RewardConfig& reward) {
	return ResourceManager::Instance()->GetReportName(reward.itemID, reward.level);
}

static std::string NamesOf(const std::vector<RewardConfig>& rewards) {
	// Each name is followed by an underscore, the last one too: gifts reported as a and b give
	// "a_b_".
	std::string names;
	for (const RewardConfig& reward : rewards)
		names += ReportName(reward) + "_";
	return names;
}

void AdPixiRewardView::LogEvent_Ads_pixie_IconClick(const std::vector<RewardConfig>& rewards) {
	AnalyticsEventManager::LogEvent("Ads_pixie", {{"IconClick", NamesOf(rewards)}}, "IconClick:" + NamesOf(rewards));
}

static void LogEvent_Ads_pixie_RewardClick(const std::string& action, const std::vector<RewardConfig>& rewards,
										   const std::string& chosen) {
	// The joined names of all gifts are the key of the second parameter, and the chosen one is its
	// value.
	AnalyticsEventManager::LogEvent("Ads_pixie", {{"RewardClick", action}, {NamesOf(rewards), chosen}},
									"RewardClick:" + action + ":" + NamesOf(rewards) + ":" + chosen);
}

// ---- The view ----

void AdPixiRewardView::Build() {
	BuildPopup(940, headHeight + slotCount * slotHeight, "A Pixie's Gifts").With([this](Ui panel) {
		window = panel.Object().frame.get();
		panel.Text("One of them is yours, for a little ad.", TextRole::Heading).Do(Localized::Add)
				.At(Anchor::Top, {0, 115}).Size(800, 80);
		slots = panel.Column(16).At(Anchor::Top, {0, 215});
	});
	// An ad that was closed early or couldn't be shown leaves the choice open.
	if (AdManager* ads = AdManager::Instance())
		ads->onAdWatchFailed.Add(this, [this](AdType) { SetButtons(true); });
}

void AdPixiRewardView::Show(AdPixi& shownPixi) {
	if (ShowCalled())
		return;
	isRewardClaim = false;
	pixi = &shownPixi;
	pixiPosition = shownPixi.Object().WorldPosition();
	rewards = shownPixi.rewards;
	// The cut is made in the view's own copy, so slots, window height and the RewardClick report
	// agree on at most three gifts, while the pixie keeps its full list.
	rewards.resize(std::min(rewards.size(), slotCount));
	// Two gifts make it 270 + 2 * 210 = 690 high.
	window->size.y = headHeight + float(rewards.size()) * slotHeight;
	// These point to buttons in the slots that are destroyed next, and SetButtons would still
	// follow them.
	buttons.clear();
	slots->Object().DestroyChildren();
	for (const RewardConfig& reward : rewards)
		BuildSlot(*slots, reward);
	Show();
}

// Title and text, as terms.
static std::pair<std::string, std::string> Explanation(const RewardConfig& reward) {
	// The order counts: character and map items get their own text before the id is looked at, and
	// ingredients before the general line at the end. An empty title, as for gems and keys, makes
	// BuildSlot leave out the info button.
	if (CharacterChains::IsCharacterItem(reward.itemID))
		return {"Character upgrade", "Use this item to unlock a new Hero. Guess who?"};
	// Nobody there asks for ingredients.
	if (const ItemContainer* chain = ResourceManager::Instance()->GetItemContainer(reward.itemID); chain && chain->isOfMap)
		return {reward.GetRewardName(), chain->kind == "ChestItem" ? "Open it, and see who moves in!" : "Three equal ones make a bigger one."};
	switch (reward.itemID) {
	case ItemIDConstant::Gems:
	case ItemIDConstant::Key: return {};
	case ItemIDConstant::Crystal: return {"Magic star", "Use this item to create a Magic Crystal."};
	case ItemIDConstant::Coin: return {"Coin", "Coins! They let you buy EnergyIcon or useful goods in the Market."};
	default: break;
	}
	const IngredientAndRecipeHelper* kitchen = IngredientAndRecipeHelper::Instance();
	if (kitchen && kitchen->IsIngredient(reward.itemID))
		return {"Ingredient", "You need ingredients to complete orders and earn Magic Clover."};
	return {reward.GetRewardName(), "Three equal ones make a bigger one."};
}

void AdPixiRewardView::BuildSlot(Ui column, const RewardConfig& reward) {
	column.Panel(Look::Card).Size(830, slotHeight - 16).With([&](Ui slot) {
		slot.Panel(Look::Slot).Size(150, 150).At(Anchor::Left, {24, 0}).With([&](Ui frame) {
			frame.Icon(reward.GetRewardSprite()).Fill(16);
		});
		const std::string name = Localized::Translate(reward.GetRewardName());
		slot.Text(name, TextRole::Body).Size(245, 80).At(Anchor::Left, {195, -28})->align = Align::Left;
		slot.Text("x1", TextRole::Body).Size(100, 50).At(Anchor::Left, {195, 40})->align = Align::Left;
		if (const auto [title, message] = Explanation(reward); !title.empty())
			slot.Button("ℹ️", ButtonRole::Ghost).Named("Info").Size(96, 96).At(Anchor::Right, {-284, 0})
					.OnClick(this, [title = title, message = message] {
						InfoView::Answer(title, message);
					});
		// The button keeps its own copy of the gift, so it doesn't depend on the list, which the
		// next Show replaces.
		buttons.push_back(slot.Button("<sprite=5> " + Localized::Translate(LocalizationKeyConstant::WATCH), ButtonRole::Ad)
								  .Named("Watch").Size(250, 120).At(Anchor::Right, {-20, 0})
								  .OnClick(this, [this, reward] { OnFreeButtonClick(reward); }));
	});
}

void AdPixiRewardView::SetButtons(bool interactable) {
	for (Button* button : buttons)
		button->interactable = interactable;
}

void AdPixiRewardView::OnFreeButtonClick(const RewardConfig& reward) {
	// Locked before the ad is asked for, so that a second tap can't start another one. The
	// listener added in Build unlocks them again.
	SetButtons(false);
	AdManager::LogEvent_Ads_Info("AdPixi", "Click");
	AdManager::Instance()->ShowAD(WhileAlive(this, [this, reward](bool earned) {
		if (earned)
			return OnAdShowSuccess(reward);
		Hide();
		PixieGoes();
	}), AdPixies::Placement());
}

void AdPixiRewardView::OnAdShowSuccess(const RewardConfig& reward) {
	AdManager::LogEvent_Ads_Info(GameMode::Current().AdName("AdPixi"), "Success");
	AnalyticsEventManager::Firebase_AUD_Event("Aud_Ad_pixi");
	// Has to be set before Hide, which would otherwise report that nothing was chosen.
	isRewardClaim = true;
	// If the board doesn't take the gift near the pixie's last known place, it goes into a reward
	// bubble instead.
	if (!AreaManager::Instance()->AddItemNearSameItem(pixiPosition, reward.itemID, reward.level, true))
		RewardBubbleHelper::Instance()->AddNewBubble({reward});
	// Counts towards the limit of this gift, which decides whether later pixies may offer it.
	if (AdPixies* pixies = AdPixies::Instance())
		pixies->WatchedAd(reward);
	LogEvent_Ads_pixie_RewardClick("Clicked", rewards, ReportName(reward));
	Deeds::onDeed({Deed::PixieCollected});
	Hide();
	PixieGoes();
}

void AdPixiRewardView::PixieGoes() {
	// The reference is empty if the pixie went by itself meanwhile.
	if (pixi)
		pixi->Leave();
}

void AdPixiRewardView::Hide() {
	if (HideCalled())
		return;
	PopupView::Hide();
	if (!isRewardClaim)
		LogEvent_Ads_pixie_RewardClick("NotClicked", rewards, "_");
}
