/*
 * Keeps lists of rewards by step and gives out the list of the current turn, front first. Deal
 * hands what belongs to the map to the reward screen, then puts one reward after another on cells
 * near the item, until just the ones to keep are left or one finds no room. A reward leaves its
 * list only once it is placed, so after a failure the next Deal goes on from there. When
 * characters or decorations are added, what waits in all steps is looked through again and saved.
 */
#include "board/items/PendingRewards.h"

#include "board/CharacterChains.h"
#include "board/cells/AreaManager.h"
#include "board/hud/ItemRewardseparateHelper.h"
#include "board/items/BaseBuilding.h"
#include "board/items/DecorationManager.h"
#include "board/items/PendingRewardView.h"
#include "board/items/WaitingReward.h"
#include "framework/Boosts.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/SoundManager.h"
#include "framework/data/BoardRecord.h"
#include "framework/views/ToastMessageView.h"

static constexpr float launchInterval = 0.07f;

void PendingRewards::OnCreate() {
	if (BoardRecord* record = GameMode::Current().record)
		record->discovery.onAddToDiscovery.Add(this, [this](int itemId, int, Vec3) {
			if (itemId == ItemIDConstant::Character)
				KeepUseful();
		});
	if (DecorationManager* decorations = DecorationManager::Instance())
		decorations->onDecorationItemAdd.Add(this, &PendingRewards::KeepUseful);
}

BaseItem& PendingRewards::Item() const {
	return *GetComponent<BaseItem>();
}

// A turn without a list gets a shared empty one, so that merely reading adds no entry to lists.
const PendingRewards::List& PendingRewards::Waiting() const {
	static const List none;
	const auto found = lists.find(turn);
	return found == lists.end() ? none : found->second;
}

void PendingRewards::Add(const List& rewards) {
	List& list = lists[turn];
	list.insert(list.end(), rewards.begin(), rewards.end());
}

// What belongs to the map flies there. It needs no room here.
void PendingRewards::SendToMap() {
	if (GameMode::Current().kind != GameMode::MainBoard)
		return;
	List& list = lists[turn];
	const auto isOfMap = [](const RewardConfig& reward) { return ParkedRewards::IsMetaGameItem(reward.itemID); };
	List sent;
	std::ranges::copy_if(list, std::back_inserter(sent), isOfMap);
	if (sent.empty())
		return;
	std::erase_if(list, isOfMap);
	ItemRewardseparateHelper::GiveAllRewardWithRewardScreen(sent, false);
}

bool PendingRewards::Deal(size_t keep) {
	SendToMap();
	BaseCell* cell = Item().MyCell();
	for (int given = 0; Waiting().size() > keep; ++given) {
		// A copy: if no cell is found, the list still holds the reward as it was before the
		// changes below.
		RewardConfig reward = WaitingReward(Waiting().front());
		CharacterChains::KeepUseful(reward);
		if (adapt)
			adapt(reward);
		// The first starts at once, the third 0.14 seconds later.
		const float delay = launchInterval * float(given);
		if (!AreaManager::Instance()->AddItemNearbyCell(cell, reward.itemID, reward.level, delay, makeReady, isRedirectCamera)) {
			ToastMessageView::Tell(ToastMessageConstant::AreaFull);
			// The sign comes first, since showing it sets its colour and size back.
			ShowSign();
			view->SetRedBG();
			ShakeScale(Object(), 0.12f, 0.25f);
			return false;
		}
		if (!isSilent)
			SoundManager::PlaySfx(SFXType::Sweep);
		lists[turn].erase(lists[turn].begin());
	}
	Hide();
	return true;
}

void PendingRewards::TakePlace() {
	BaseCell* cell = Item().MyCell();
	if (IsEmpty())
		return cell->RemoveItem();
	const RewardConfig reward = WaitingReward(Waiting().front());
	cell->RemoveAndCreteItem(reward.itemID, reward.level, makeReady);
}

void PendingRewards::KeepUseful() {
	// With nothing waiting in any step there is nothing to change, and the item needn't be saved.
	if (std::all_of(lists.begin(), lists.end(), [](const auto& list) { return list.second.empty(); }))
		return;
	for (auto& [step, rewards] : lists)
		for (RewardConfig& reward : rewards) {
			CharacterChains::KeepUseful(reward);
			DecorationManager::KeepUseful(reward);
		}
	Show();
	BaseBuilding::SaveItem(Item());
}

void PendingRewards::Show() {
	if (IsEmpty() || Item().MyCell()->IsBlock())
		return Hide();
	if (isSeenOnItem && !(isHarvest && Boosts::IsRunning(Boosts::HarvestBoost)))
		return Hide();
	ShowSign();
}

// Something must be waiting: if no reward is telling, the front one is taken.
void PendingRewards::ShowSign() {
	if (!view)
		view = BaseItemPopup::Create<PendingRewardView>(Object(), height);
	const auto telling = isTelling ? std::find_if(Waiting().begin(), Waiting().end(), isTelling) : Waiting().end();
	view->Show((telling == Waiting().end() ? Waiting().front() : *telling).GetRewardSprite(), isHarvest);
}

void PendingRewards::Hide() {
	if (view && view->IsActive())
		view->Hide();
}
