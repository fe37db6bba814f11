#include "board/items/PendingRewardItem.h"

#include "board/CharacterChains.h"
#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/items/DecorationManager.h"
#include "board/items/PendingRewardView.h"
#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/SoundManager.h"
#include "framework/data/BoardRecord.h"
#include "framework/effects/VFXManager.h"
#include "framework/views/ToastMessageView.h"
#include "services/analytics/AnalyticsEventManager.h"

// The tutorial explains chests in this step.
static constexpr int chestTutorialStep = 3;
static constexpr float launchInterval = 0.07f;

static bool AreChestsExplained() {
	if (!GameMode::Current().InMainTutorial())
		return true;
	const TutorialServerData played = GameMode::Current().record->GetLocalSaveTutorialData();
	return played.tutorialId > 0 || played.tutorialStep > chestTutorialStep;
}

void PendingRewardItem::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseItem::SetUp(chain, itemLevel);
	rewardData = ResourceManager::Instance()->GetRewardData(fmt::format("{} {}", chain.rewards, itemLevel));
	price = FromJson<ChestPrice>(chain.GetItemConfig(itemLevel)->settings);
}

void PendingRewardItem::InitItem(BaseCell* cell, const Json& data) {
	BaseItem::InitItem(cell, data);
	isOpen = Member<bool>(data, "IsOpen");
	pendingReward = Member<std::vector<RewardConfig>>(data, "PendingReward");
	ShowPendingReward();

	if (BoardRecord* record = GameMode::Current().record)
		record->discovery.onAddToDiscovery.Add(this, [this](int itemId, int, Vec3) {
			if (itemId == ItemIDConstant::Character)
				KeepRewardsUseful();
		});
	if (DecorationManager* decorations = DecorationManager::Instance())
		decorations->onDecorationItemAdd.Add(this, &PendingRewardItem::KeepRewardsUseful);
}

Json PendingRewardItem::GetSaveData() const {
	Json data = BaseItem::GetSaveData();
	data["IsOpen"] = isOpen;
	if (!pendingReward.empty())
		data["PendingReward"] = ToJson(pendingReward);
	return data;
}

void PendingRewardItem::OnItemClicked() {
	BaseItem::OnItemClicked();
	if (!AreChestsExplained())
		return;
	if (isOpen)
		return GiveReward();
	const GameplayUIManager* views = GameplayUIManager::Instance();
	auto* question = AsksFirst() && views ? views->GetView<OpenChestPopup>() : nullptr;
	if (!question)
		return OpenChest();
	const std::vector<std::string> contents = rewardData ? rewardData->GetRewardsSprites() : std::vector<std::string>();
	// It may have been merged or given away by the time of the answer.
	question->Show(itemID, level, contents, price, WhileAlive(this, [this] {
					   if (!isOpen && MyCell()->Item() == this)
						   OpenChest();
				   }));
}

void PendingRewardItem::OpenChest() {
	isOpen = true;
	PrepareReward();
	const Deed deed{kind == CropBag ? Deed::SackOpened : Deed::ChestOpened, itemID, level, 1, MyCell()};
	if (kind == Recipe)
		SoundManager::PlaySfx(SFXType::Discovery);
	GiveReward();
	if (kind != Chest && kind != CropBag)
		return;
	Deeds::onDeed(deed);
	if (kind == Chest) {
		const std::string name = ResourceManager::Instance()->GetItemName(deed.itemId, deed.level);
		AnalyticsEventManager::LogEvent("Chest_Data", {{"ChestName_", name}}, name);
	}
}

void PendingRewardItem::PrepareReward() {
	if (rewardData)
		for (const RewardConfig& reward : rewardData->GetRewards())
			if (ResourceManager::Instance()->HasItem(reward.itemID, reward.level))
				pendingReward.push_back(reward);
}

void PendingRewardItem::GiveReward() {
	const bool makeReady = AsksFirst();
	float delay = 0;
	while (pendingReward.size() > 1) {
		const RewardConfig& reward = pendingReward.front();
		if (!AreaManager::Instance()->AddItemNearbyCell(MyCell(), reward.itemID, reward.level, delay, makeReady)) {
			ToastMessageView::Tell(ToastMessageConstant::AreaFull);
			break;
		}
		delay += launchInterval;
		if (kind != Recipe)
			SoundManager::PlaySfx(SFXType::Sweep);
		pendingReward.erase(pendingReward.begin());
	}
	if (pendingReward.empty())
		return MyCell()->RemoveItem();
	if (pendingReward.size() == 1)
		return MyCell()->RemoveAndCreteItem(pendingReward.front().itemID, pendingReward.front().level, makeReady);
	ShowPendingReward();
	pendingRewardView->SetRedBG();
	MyCell()->SaveData();
}

void PendingRewardItem::ShowPendingReward() {
	if (!isOpen || pendingReward.empty())
		return;
	if (!pendingRewardView)
		pendingRewardView = BaseItemPopup::Create<PendingRewardView>(Object());
	pendingRewardView->Show(pendingReward.front().GetRewardSprite());
}

void PendingRewardItem::KeepRewardsUseful() {
	if (pendingReward.empty())
		return;
	for (RewardConfig& reward : pendingReward) {
		CharacterChains::KeepUseful(reward);
		DecorationManager::KeepUseful(reward);
	}
	ShowPendingReward();
	MyCell()->SaveData();
}
