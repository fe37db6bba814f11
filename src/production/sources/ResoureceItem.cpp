#include "production/sources/ResoureceItem.h"

#include "board/CharacterChains.h"
#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/items/ItemContainer.h"
#include "board/items/PendingRewardView.h"
#include "board/items/ResourceManager.h"
#include "board/items/TimerTicker.h"
#include "engine/core/Random.h"
#include "framework/Boosts.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/SoundManager.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXManager.h"
#include "framework/views/ToastMessageView.h"
#include "production/builders/CompleteActionPopup.h"
#include "production/builders/WorkerHelper.h"
#include "production/castles/CastleItems.h"
#include "production/sources/HarvestFillbar.h"
#include "production/sources/HarvestView.h"
#include "production/sources/StepBar.h"

static constexpr float stepSeconds = 0.4f;

// ---- Its life ----

void ResoureceItem::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseItem::SetUp(chain, itemLevel);
	const ItemConfig& level = *chain.GetItemConfig(itemLevel);
	itemName = level.name;
	FromJson(level.settings, config);
	if (config.harvestConfigs.empty())
		config.harvestConfigs.emplace_back();

	const float top = level.height * 0.75f;
	pendingRewardView = BaseItemPopup::Create<PendingRewardView>(Object(), top);
	timerTicker = BaseItemPopup::Create<TimerTicker>(Object(), top);
	harvestView = BaseItemPopup::Create<HarvestView>(Object(), top);
	harvestFillbar = BaseItemPopup::Create<HarvestFillbar>(Object(), -0.4f);
	timerTicker->onSkip.Add(this, &ResoureceItem::OnRemoveTimeOver);
	harvestView->onButtonClick.Add(this, &ResoureceItem::OnHarvestButton);
	harvestView->onHide.Add(this, &ResoureceItem::UpdateFillbar);
}

void ResoureceItem::InitItem(BaseCell* cell, const Json& data) {
	BaseItem::InitItem(cell, data);
	currentCount = Member(data, "HarvestCount", StepCount());
	if (currentCount < 1 || currentCount > StepCount())
		currentCount = 1;
	pendingReward = Member<std::map<int, std::vector<RewardConfig>>>(data, "PendingReward");
	endTime = Member<DateTime>(data, "EndTime");
	canRemoveAfter = Member<bool>(data, "RemoveAfterReward");
	isCutTreeDone = Member<bool>(data, "isCutTree");
	if (data.is_null())
		PrepareReward();

	GameMode::Current().record->discovery.onAddToDiscovery.Add(this, [this](int itemId, int, Vec3) {
		if (itemId == ItemIDConstant::Character)
			OnCharacterFound();
	});
	for (StepBar* steps : {harvestView->steps, harvestFillbar->steps})
		steps->SetSize(StepCount());
	if (endTime.IsSet() && endTime > TimeManager::Now()) {
		WorkerHelper::Instance()->ResumeWorker(*this);
		ShowTimer();
	} else if (endTime.IsSet()) {
		OnRemoveTimeOver();
	}
	UpdateFillbar();
	ShowPendingReward();
}

Json ResoureceItem::GetSaveData() const {
	Json data = BaseItem::GetSaveData();
	data["HarvestCount"] = currentCount;
	data["RemoveAfterReward"] = canRemoveAfter;
	data["isCutTree"] = isCutTreeDone;
	data["PendingReward"] = ToJson(pendingReward);
	if (endTime.IsSet())
		data["EndTime"] = endTime;
	return data;
}

static std::vector<RewardConfig> Draw(const std::string& table) {
	const RewardData* rewards = ResourceManager::Instance()->GetRewardData(table);
	return rewards ? rewards->GetRewards() : std::vector<RewardConfig>();
}

void ResoureceItem::PrepareReward() {
	// Those for castles, and all others; each in a random order.
	std::vector<RewardConfig> drawn[2];
	for (const RewardConfig& reward : Draw(config.totalReward)) {
		std::vector<RewardConfig>& list = drawn[CastleItems::items.contains(reward.itemID) ? 0 : 1];
		list.insert(list.begin() + Random::Range(0, int(list.size()) + 1), reward);
	}
	for (int i = 0; i < StepCount() - 1; ++i) {
		const SourceItemConfig& step = config.harvestConfigs[size_t(i)];
		std::vector<RewardConfig>& given = pendingReward[i];
		const int counts[]{step.castleItemDropCount, step.otherItemDropCount};
		for (int kind : {0, 1})
			for (int count = counts[kind]; count > 0 && !drawn[kind].empty(); --count) {
				given.push_back(drawn[kind].back());
				drawn[kind].pop_back();
			}
	}
	pendingReward[StepCount() - 1] = Draw(config.removeReward);
}

void ResoureceItem::OnCharacterFound() {
	for (auto& [index, rewards] : pendingReward)
		for (RewardConfig& reward : rewards)
			CharacterChains::KeepUseful(reward);
	ShowPendingReward();
	MyCell()->SaveData();
}

// ---- Touch ----

void ResoureceItem::OnItemClicked() {
	if (isStatic && MyCell()->IsBlock())
		return;
	BaseItem::OnItemClicked();
	if (VFXManager* effects = VFXManager::Instance(); effects && isStatic)
		effects->PlaySourceClickParticle(*MyCell());

	if (timerTicker->IsTicking())
		return timerTicker->IsSkipEnable() ? OnRemoveTimeOver() : OfferToFinish();
	if (isWorkInProgress)
		return;
	if (isCutTreeDone)
		return GiveReward();
	if (harvestView->IsOpen())
		return harvestView->Hide();
	const auto time = TimeSpan::FromSeconds(config.removeTimeInSeconds);
	harvestView->Show(currentCount > 1 ? itemName : Constant::TimerIcon + Extension::FormateTimeSpanForDaysInTwoDigit(time), Step().energy);
	UpdateFillbar();
}

// ---- A step ----

void ResoureceItem::OnHarvestButton() {
	if (!isWorkInProgress && DataManager::Energy().IsSufficentValue(Boosts::EnergyPrice(Step().energy)))
		WorkerHelper::Instance()->UseWorker(*this, [this] { StartStep(); });
}

void ResoureceItem::StartStep() {
	harvestView->Hide();
	SoundManager::PlaySfx(SFXType::MainSource);
	isWorkInProgress = true;
	if (currentCount > 1)
		After(Object(), stepSeconds, [this] { CutTree(); });
	else
		StartRemoval();
}

bool ResoureceItem::Pay() {
	bool isPaid = false;
	const int energy = Step().energy;
	DataManager::Energy().Add(-Boosts::EnergyPrice(energy), [&] { isPaid = true; }, MyCell()->Position());
	if (isPaid) {
		Deeds::onDeed({Deed::EnergyWorkedOff, itemID, level, energy, MyCell()});
		Deeds::onDeed({Deed::ObstacleRemoved, itemID, level, 1, MyCell()});
	}
	return isPaid;
}

void ResoureceItem::CutTree() {
	isWorkInProgress = false;
	WorkerHelper::Instance()->FreeWorker(*this);
	// The energy may have gone elsewhere since the builder came.
	if (!Pay())
		return;
	isCutTreeDone = true;
	--currentCount;
	UpdateFillbar();
	ShowPendingReward();
	MyCell()->SaveData();
	if (VFXManager* effects = VFXManager::Instance())
		effects->PlayChopReadyParticle(*MyCell());
}

// ---- The removal ----

void ResoureceItem::StartRemoval() {
	Pay();
	endTime = TimeManager::Now() + TimeSpan::FromSeconds(config.removeTimeInSeconds);
	isCutTreeDone = true;
	ShowTimer();
	UpdateFillbar();
	MyCell()->SaveData();
}

void ResoureceItem::ShowTimer() {
	timerTicker->Show(endTime, {}, [this] { OnRemoveTimeOver(); });
}

void ResoureceItem::OnRemoveTimeOver() {
	if (!endTime.IsSet())
		return;
	isWorkInProgress = false;
	timerTicker->Hide();
	canRemoveAfter = true;
	endTime = {};
	ShowPendingReward();
	WorkerHelper::Instance()->FreeWorker(*this);
	MyCell()->SaveData();
	if (VFXManager* effects = VFXManager::Instance())
		effects->PlayChopReadyParticle(*MyCell());
}

void ResoureceItem::OfferToFinish() {
	const GameplayUIManager* views = GameplayUIManager::Instance();
	if (auto* popup = views ? views->GetView<CompleteActionPopup>() : nullptr) {
		const auto finish = WhileAlive(this, [this] { OnRemoveTimeOver(); });
		popup->Show({.endTime = endTime, .okAction = finish, .skipAction = finish, .isSourceItem = true});
	}
}

// ---- Rewards ----

void ResoureceItem::GiveReward() {
	// A damaged record ends the source, with new rewards.
	if (!pendingReward.contains(WaitingIndex())) {
		canRemoveAfter = true;
		pendingReward[StepCount() - 1] = Draw(config.removeReward);
	}
	std::vector<RewardConfig>& waiting = pendingReward[WaitingIndex()];
	const size_t last = canRemoveAfter ? 1 : 0;
	for (int given = 0; waiting.size() > last; ++given) {
		RewardConfig reward = RewardData::ValidateItem(waiting.front());
		CharacterChains::KeepUseful(reward);
		if (isStatic && CastleItems::planters.contains(reward.itemID))
			reward.itemID = CastleItems::currentPlanter;
		if (!AreaManager::Instance()->AddItemNearbyCell(MyCell(), reward.itemID, reward.level, 0.07f * float(given), true)) {
			ToastMessageView::Tell(ToastMessageConstant::AreaFull);
			ShowPendingReward();
			pendingRewardView->SetRedBG();
			return MyCell()->SaveData();
		}
		SoundManager::PlaySfx(SFXType::Sweep);
		waiting.erase(waiting.begin());
	}
	GiveStepXp(WaitingIndex());
	pendingRewardView->Hide();
	if (canRemoveAfter)
		return EndItem(waiting);
	isCutTreeDone = false;
	MyCell()->SaveData();
}

void ResoureceItem::GiveStepXp(int index) {
	const int xp = config.harvestConfigs[size_t(index)].xp;
	if (xp <= 0)
		return;
	DataManager::XP().Add(xp);
	PlayXpAnimation(xp);
}

void ResoureceItem::EndItem(const std::vector<RewardConfig>& last) {
	if (last.empty())
		return MyCell()->RemoveItem();
	const RewardConfig reward = RewardData::ValidateItem(last.front());
	MyCell()->RemoveAndCreteItem(reward.itemID, reward.level, false);
}

// ---- Look ----

void ResoureceItem::ShowPendingReward() {
	const auto waiting = pendingReward.find(WaitingIndex());
	if (isCutTreeDone && !timerTicker->IsTicking() && waiting != pendingReward.end() && !waiting->second.empty()) {
		const RewardConfig& first = waiting->second.front();
		pendingRewardView->Show(ResourceManager::Instance()->GetItemRender(first.itemID, first.level));
	}
}

void ResoureceItem::SetGray(bool isGray) {
	BaseItem::SetGray(isGray);
	UpdateFillbar();
}

void ResoureceItem::UpdateFillbar() {
	for (StepBar* steps : {harvestView->steps, harvestFillbar->steps})
		steps->SetCount(currentCount);
	const bool isUntouched = isStatic && currentCount == StepCount();
	const bool isRemovalOn = endTime.IsSet() || canRemoveAfter;
	harvestFillbar->SetShown(!MyCell()->IsBlock() && !isUntouched && !isRemovalOn && !harvestView->IsOpen());
}
