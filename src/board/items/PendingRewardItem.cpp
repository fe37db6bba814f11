/*
 * An item that opens into a store of rewards and deals them out tap by tap. A tap on a closed one
 * either opens it or first asks through OpenChestPopup; Open rolls the rewards into the
 * PendingRewards component, and GiveReward deals them. InitItem and GetSaveData keep the open
 * state and the rewards still waiting, so a reload doesn't roll again.
 */
#include "board/items/PendingRewardItem.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/items/PendingRewards.h"
#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/SoundManager.h"
#include "framework/data/BoardRecord.h"
#include "framework/data/TutorialProgress.h"
#include "services/ads/AdConfigManager.h"
#include "services/analytics/AnalyticsEventManager.h"

// A chest has its lesson soon after this one.
static bool AreChestsExplained() {
	return TutorialProgress::IsLearned("builders");
}

void PendingRewardItem::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseItem::SetUp(chain, itemLevel);
	// The key is the name and level: "Chest" at level 2 looks for "Chest 2".
	rewardData = ResourceManager::Instance()->GetRewardData(fmt::format("{} {}", chain.rewards, itemLevel));
	// The price stands in the level's settings. The level must exist in the chain, since
	// GetItemConfig answers null otherwise.
	price = FromJson<ChestPrice>(chain.GetItemConfig(itemLevel)->settings);
	pendingReward = Object().AddComponent<PendingRewards>();
	pendingReward->makeReady = AsksFirst();
	pendingReward->isSilent = kind == Recipe;
	// Dishes share a chain, but none is a step towards the next.
	isFinalItem |= kind == Recipe;
}

void PendingRewardItem::InitItem(BaseCell* cell, const Json& data) {
	BaseItem::InitItem(cell, data);
	isOpen = Member<bool>(data, "IsOpen");
	// Rewards are rolled on opening, so a closed item has none to restore.
	if (isOpen)
		pendingReward->Add(Member<std::vector<RewardConfig>>(data, "PendingReward"));
	pendingReward->Show();
}

Json PendingRewardItem::GetSaveData() const {
	Json data = BaseItem::GetSaveData();
	data["IsOpen"] = isOpen;
	if (!pendingReward->IsEmpty())
		data["PendingReward"] = ToJson(PendingReward());
	return data;
}

const std::vector<RewardConfig>& PendingRewardItem::PendingReward() const {
	return pendingReward->Waiting();
}

void PendingRewardItem::OnItemClicked() {
	BaseItem::OnItemClicked();
	// Until that lesson is learned, a tap does no more than the base class does.
	if (!AreChestsExplained())
		return;
	if (isOpen)
		return GiveReward();
	// A free chest is opened without a question unless it could still be merged, as opening it
	// would give up the better one.
	auto* question = AsksFirst() && (!price.IsFree() || CouldBeMerged()) ? GameplayUIManager::GetView<OpenChestPopup>() : nullptr;
	if (!question)
		return OpenChest();
	const std::vector<RewardContent> contents = rewardData ? rewardData->GetContents() : std::vector<RewardContent>();
	// It may have been merged or given away by the time of the question, or of the answer.
	const auto canOpen = [self = Ref(this)] { return self && self->CanOpen(); };
	// CanOpen is checked again on the answer, because the board may have changed while the popup
	// was up.
	question->Show(itemID, level, contents, price, WhileAlive(this, [this] {
					   if (CanOpen())
						   OpenChest();
				   }), canOpen);
}

bool PendingRewardItem::CanOpen() const {
	// The cell must still hold this very item; one that was merged or moved out fails here.
	return !isOpen && MyCell()->Item() == this;
}

// Merged, it would hold more.
bool PendingRewardItem::CouldBeMerged() const {
	return CanMergeItem() && AreaManager::Instance()->GetSameTypeMergebleItemCell(itemID, level).size() >= 3;
}

void PendingRewardItem::OpenChest() {
	// Only chests on the main board go through the ad break; the rest open at once.
	if (kind != Chest || GameMode::Current().kind != GameMode::MainBoard)
		return Open();
	// It may have been opened or merged while an ad ran.
	AdConfigManager::Interrupt(InterstitialAdType::ChestOpen, "ChestItem", WhileAlive(this, [this] {
								   if (CanOpen())
									   Open();
							   }));
}

void PendingRewardItem::Open() {
	// Set before anything is dealt, so CanOpen refuses a second opening from here on.
	isOpen = true;
	if (rewardData)
		for (const RewardConfig& reward : rewardData->GetRewards())
			if (ResourceManager::Instance()->HasItem(reward.itemID, reward.level))
				pendingReward->Add({reward});
	// Filled in before GiveReward, which may let the rewards take this item's place, so the deed
	// keeps the id, level and cell from the moment of opening.
	const Deed deed{kind == CropBag ? Deed::SackOpened : Deed::ChestOpened, itemID, level, 1, MyCell()};
	if (kind == Recipe)
		SoundManager::PlaySfx(SFXType::Discovery);
	GiveReward();
	// Recipes and other kinds are neither announced as a deed nor reported.
	if (kind != Chest && kind != CropBag)
		return;
	Deeds::onDeed(deed);
	if (kind == Chest) {
		const std::string name = ResourceManager::Instance()->GetReportName(deed.itemId, deed.level);
		AnalyticsEventManager::LogEvent("Chest_Data", {{"ChestName_", name}}, name);
	}
}

void PendingRewardItem::GiveReward() {
	// Deals one reward per call. When Deal answers true, TakePlace finishes the item; otherwise
	// the cell is saved with what is still waiting.
	if (pendingReward->Deal(1))
		return pendingReward->TakePlace();
	MyCell()->SaveData();
}
