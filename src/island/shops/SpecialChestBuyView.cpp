/*
 * Builds a popup with a card for each configured chest and switches every card between a free
 * button and a gem button. Build lays out the cards; OnShowStart, a handout and the end of a
 * countdown all lead to SetButtons, which asks the manager afresh what is free. Both ways of
 * taking a chest end in GiveItem, which passes it to the collector and refreshes the buttons.
 */
#include "island/shops/SpecialChestBuyView.h"

#include "board/items/ResourceManager.h"
#include "economy/RewardCollector.h"
#include "framework/Constant.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/widgets/CountdownLabel.h"
#include "framework/widgets/PriceButton.h"
#include "services/analytics/AnalyticsEventManager.h"

static constexpr float slotHeight = 340;

void SpecialChestBuyView::Build() {
	const std::vector<SpecialChestConfig>& chests = ActiveEventSpecialChestBuyManager::Instance()->Chests();
	// The height follows the number of chests: two of them make 190 + 2 * 340 = 870.
	BuildPopup(1000, 190 + slotHeight * float(chests.size()), "Special Chests").With([&](Ui panel) {
		panel.Column(20).At(Anchor::Top, {0, 130}).With([&](Ui column) {
			for (const SpecialChestConfig& chest : chests)
				AddSlot(column, chest);
		});
		collector = panel.Add<RewardCollector>("Bought").At(Anchor::TopLeft, {-20, -230});
	});
}

// Pictures of what is in a chest: for certain, or with luck.
static std::vector<std::string> Contents(const SpecialChestConfig& chest, bool isCertain) {
	const ResourceManager& items = *ResourceManager::Instance();
	// The table's name is the container's rewards name, a space and the chest's level. Without
	// such a table the map stays empty, both lists come out empty and AddContents draws no
	// heading.
	const RewardData* table = items.GetRewardData(fmt::format("{} {}", items.GetItemContainer(chest.itemId)->rewards, chest.level));
	std::vector<std::string> pictures;
	const auto parts = table ? table->GetRewardProbability() : std::map<RewardType, RewardProbabilityConfig>();
	// FIX parts make the certain list and all other types the lucky one. A picture comes once in a
	// list, but may stand in both.
	for (const auto& [type, part] : parts)
		if ((type == RewardType::FIX) == isCertain)
			for (const auto& reward : part.rewardWithProbabilities)
				if (const std::string picture = reward.rewardConfig.GetRewardSprite(); !std::ranges::count(pictures, picture))
					pictures.push_back(picture);
	return pictures;
}

static void AddContents(Ui column, const char* title, const std::vector<std::string>& pictures) {
	if (pictures.empty())
		return;
	column.Text(title, TextRole::Small).Do(Localized::Add).Size(350, 38)->align = Align::Left;
	column.Row(10).With([&](Ui row) {
		for (const std::string& picture : pictures)
			row.Icon(picture).Size(80, 80);
	});
}

void SpecialChestBuyView::AddSlot(Ui list, const SpecialChestConfig& chest) {
	const ResourceManager& items = *ResourceManager::Instance();
	// This reference holds only until the next chest is appended, which may move the vector's
	// storage. That is why the click handlers capture the icon pointer and the chest instead of
	// the slot. The slot also points into the manager's chest list, which must stay as it is while
	// the view uses it.
	Slot& added = slots.emplace_back(Slot{.chest = &chest});
	list.Panel(Look::Card).Size(930, slotHeight - 20).Named(fmt::format("Chest {}", chest.slotId)).With([&](Ui slot) {
		added.icon = slot.Icon(items.GetItemRender(chest.itemId, chest.level)).Size(220, 220).At(Anchor::Left, {20, 0});
		slot.Text(items.GetItemName(chest.itemId, chest.level), TextRole::Heading).Do(Localized::Add).Size(640, 56)
				.At(Anchor::TopLeft, {262, 14})->align = Align::Left;
		slot.Column(0).At(Anchor::TopLeft, {262, 72}).Do([](Stack& stack) { stack.across = 0; }).With([&](Ui column) {
			AddContents(column, "Always inside", Contents(chest, true));
			AddContents(column, "With a little luck", Contents(chest, false));
		});
		added.gemButton = slot.Add<PriceButton>("Buy").Size(230, 116).At(Anchor::Right, {-20, 40});
		// It lies exactly where the gem button does, so SetButtons must show just one of the two.
		added.freeButton = slot.Button(LocalizationKeyConstant::FREE).Named("Free").Do(Localized::Add).Size(230, 116).At(Anchor::Right, {-20, 40});
		added.timer = slot.Add<CountdownLabel>("Timer", TextRole::Small).Size(250, 70).At(Anchor::Right, {-10, -60});
	});
	added.gemButton->SetPrice(DataManager::Gems(), chest.gemCount);
	added.timer->onEnd.Add(this, &SpecialChestBuyView::SetButtons);
	Icon* icon = added.icon;
	added.freeButton->onClick.Add(this, [this, &chest, icon] {
		// The claim comes first because GiveItem ends in SetButtons, which asks IsFree again.
		ActiveEventSpecialChestBuyManager::Instance()->ClaimFreeReward(chest);
		GiveItem(chest, *icon);
	});
	added.gemButton->onClick.Add(this, [this, &chest, icon] {
		// The price goes in as a negative amount. The chest is given inside the callback and not
		// after the call, so it depends on Add running that callback.
		DataManager::Gems().Add(-chest.gemCount, [&] {
			GiveItem(chest, *icon);
			AnalyticsEventManager::LogGemsHere(false, chest.gemCount, "trade", "rewardItem");
		}, icon->Object().WorldPosition());
	});
}

void SpecialChestBuyView::GiveItem(const SpecialChestConfig& chest, Icon& from) {
	collector->Keep({{.itemID = chest.itemId, .level = chest.level}});
	collector->Fly(from.Object(), from.PictureName());
	SetButtons();
}

void SpecialChestBuyView::OnShowStart() {
	PopupView::OnShowStart();
	SetButtons();
}

void SpecialChestBuyView::SetButtons() {
	const ActiveEventSpecialChestBuyManager& shop = *ActiveEventSpecialChestBuyManager::Instance();
	for (const Slot& slot : slots) {
		const bool isFree = shop.IsFree(*slot.chest);
		slot.freeButton->Object().SetActive(isFree);
		slot.gemButton->Object().SetActive(!isFree);
		// Three cases: free shows only the free button, claimed shows the gem button with a
		// countdown, and a chest that is never free shows the gem button alone.
		slot.timer->Object().SetActive(!isFree && slot.chest->isFreeToClaim);
		if (!isFree && slot.chest->isFreeToClaim)
			slot.timer->CountTo(shop.GetEndTime(*slot.chest), Localized::Translate("Free in {0}"));
	}
}
