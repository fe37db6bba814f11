/*
 * Keeps the count of water and the bar that drinks fill. Check() hands out thirst to as many items
 * as there is water for; a tap on one comes back through FeedItem(), which takes a portion, adds
 * points and turns a full bar into a waiting basket. The feed button shows the bar or the waiting
 * baskets, and GiveReward() pays them all out. Points and baskets are saved in data, while the
 * water lies in the inventory of the game mode's record.
 */
#include "mapgame/feeding/MetaFeedManager.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/hud/ItemRewardseparateHelper.h"
#include "board/items/ResourceManager.h"
#include "engine/store/ContentFile.h"
#include "engine/ui/Ui.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/SoundManager.h"
#include "framework/data/BoardRecord.h"
#include "framework/effects/VFXView.h"
#include "framework/hud/HudEventButton.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "mapgame/feeding/MetaFeedItem.h"
#include "mapgame/info/AnimalChestInfoView.h"
#include "mapgame/info/BlueBerryBasketInfoView.h"
#include "progression/FirstTimeArrow.h"

static constexpr const char* firstBasketKey = "IsTutorialChestCompleted";

void MetaFeedManager::OnCreate() {
	Manager::OnCreate();
	ContentFile file("mapgame/feeding.json");
	file.Read(config);
	const auto find = [&](const std::string& name, const char* place) {
		const auto found = ResourceManager::Instance()->FindItem(name);
		file.Expect(found.has_value(), place, "name and level of a chain, not " + name);
		// A name that isn't found becomes id 0, level 0, so that both places hold a value in any
		// case.
		return found.value_or(ItemContainer::Place{0, 0});
	};
	feedItem = find(config.feedItem, "feedItem");
	rewardItem = find(config.rewardItem, "rewardItem");
	// Both limits have to be above zero, since ShowFeedButton() divides by the one that MaxPoint()
	// returns.
	file.Expect(config.maxPoint > 0 && config.firstPoint > 0, "maxPoint", "at least 1");
}

void MetaFeedManager::OnStart() {
	Hud& hud = *Hud::Instance();
	feedButton = hud.Add<HudEventButton>(Hud::BottomLeft, "feed", 0, ResourceManager::Instance()->GetIconRender(rewardItem.id, rewardItem.level));
	feedButton->onClick.Add(this, &MetaFeedManager::OnFeedButtonClick);
	// Flights look up their goal by name: the points of MetaFeedItem end at this icon, and the
	// drop of ShowDrink() starts from the water button, registered below as "feedItem".
	Hud::SetPlace("animalPoint", feedButton->icon->Object());
	waterButton = hud.Add<HudEventButton>(Hud::BottomLeft, "water", 10, GetFeedItemSprite());
	waterButton->onClick.Add(this, [] { GameplayUIManager::ShowView<BlueBerryBasketInfoView>(); });
	for (const char* flight : {"collectableItem", "feedItem"})
		Hud::SetPlace(flight, waterButton->icon->Object());
	// Collecting water happens outside this class, so the number on the button follows the deed.
	Deeds::onDeed.Add(this, [this](const Deed& deed) {
		if (deed.kind == Deed::IngredientCollected)
			ShowWater();
	});
	ShowFeedButton();
	ShowWater();
	Check();
}

int MetaFeedManager::MaxPoint() const {
	// The lower limit holds until FeedItem() has filled the first bar and set the key.
	return PlayerPrefbsHelper::GetInt(firstBasketKey) == 1 ? config.maxPoint : config.firstPoint;
}

int MetaFeedManager::GetIngredientSize() const {
	return GameMode::Current().record->GetInventory(feedItem.id);
}

std::string MetaFeedManager::GetFeedItemSprite() const {
	return ResourceManager::Instance()->GetIconRender(feedItem.id, feedItem.level);
}

// With water for three, three show that they are thirsty.
Routine MetaFeedManager::Check() {
	while (true) {
		co_await Seconds(1);
		// Only an item that can be fed uses up a portion. With 2 portions and a thirsty, a resting
		// and two thirsty items in this order, the first and the third get a bubble, and the last
		// has to wait.
		int left = GetIngredientSize();
		for (BaseItem* item : AreaManager::Instance()->GetAllItems())
			if (auto* thirsty = dynamic_cast<MetaFeedItem*>(item))
				thirsty->OnFeedItemAvalible(thirsty->CanBeFed() && left-- > 0);
		// The second at the start of the loop is part of the interval: a setting of 5 gives 1 + 4.
		co_await Seconds(float(config.waitTimeForCheckFeeding) - 1);
	}
}

bool MetaFeedManager::FeedItem(int point) {
	if (GetIngredientSize() <= 0) {
		ToastMessageView::Tell("Feed item is not available");
		return false;
	}
	GameMode::Current().record->AddInventory(feedItem.id, -1);
	data.Change([&](MetaFeedSystemSaveConfig& bar) {
		// With 2 points a drink and a first limit of 6, the third drink fills the bar. With the
		// next limit at 10, it then takes five.
		bar.currentPoint += point;
		if (bar.currentPoint < MaxPoint())
			return;
		// Points beyond the limit are lost: 9 + 2 with a limit of 10 leaves 0, not 1.
		bar.currentPoint = 0;
		++bar.rewardCount;
		// Raises the limit for the next bar. It comes after the comparison above, which still
		// needs the old one.
		PlayerPrefbsHelper::SetInt(firstBasketKey, 1);
	});
	ShowWater();
	// The water is updated at once, but the bar waits until the points that MetaFeedItem sends off
	// after 1.5 seconds have had time to fly.
	After(Object(), 2.2f, [this] { ShowFeedButton(); });
	return true;
}

void MetaFeedManager::ShowDrink(const MetaFeedItem& item) {
	if (VFXView* flights = VFXView::Instance())
		flights->To("feedItem").StartAnimation(item.Object().WorldPosition(), 1, GetFeedItemSprite(), true);
}

void MetaFeedManager::ShowWater() {
	waterButton->SetNote(std::to_string(GetIngredientSize()));
}

void MetaFeedManager::ShowFeedButton() {
	// A waiting basket counts as a full bar, even though the points behind it have started again
	// from 0.
	const bool isFull = IsRewardAvalible();
	feedButton->badge->ShowRedNotificationIcon(isFull);
	feedButton->SetFill(isFull ? 1 : float(CurrentPoint()) / float(MaxPoint()));
	// Until the first one is taken.
	if (isFull && !feedButton->GetComponent<FirstTimeArrow>())
		feedButton->Object().AddComponent<FirstTimeArrow>("isAnimalPointArrowShown", 0);
	feedButton->SetNote(isFull ? "Open!" : fmt::format("{}/{}", CurrentPoint(), MaxPoint()));
}

void MetaFeedManager::OnFeedButtonClick() {
	if (GameMode::Current().InTutorial())
		return ToastMessageView::Tell("Please complete Tutorial first");
	if (!IsRewardAvalible())
		return GameplayUIManager::ShowView<AnimalChestInfoView>();
	GiveReward();
}

void MetaFeedManager::GiveReward() {
	// Holds one entry for each waiting basket, and has to be built before the count is cleared.
	const ParkedRewards::Rewards rewards(size_t(data->rewardCount), RewardConfig{.itemID = rewardItem.id, .level = rewardItem.level});
	// Cleared before the reward screen opens, so another tap on the button finds nothing to pay a
	// second time.
	data.Change([](MetaFeedSystemSaveConfig& bar) { bar.rewardCount = 0; });
	ShowFeedButton();
	SoundManager::PlaySfx(SFXType::Reward);
	ItemRewardseparateHelper::GiveAllRewardWithRewardScreen(rewards, true);
}
