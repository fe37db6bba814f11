/*
 * Runs a crop through its harvests and its clearing. Each harvest is drawn into the pending
 * rewards, dealt out by taps, and followed by the regrowth job, whose end draws the next one. When
 * only the last entry of the config is left, the crop withers, and a tap offers the removal job,
 * which costs energy and a builder. The rewards of that job are dealt until one remains to take
 * the crop's place. Nearly every change of state ends in SetCropRender, which derives the whole
 * look from the flags, the rewards and the tutorial's progress.
 */
#include "production/crops/HarvestItem.h"

#include "board/Deeds.h"
#include "board/cells/BaseCell.h"
#include "board/items/BaseAnimationConfig.h"
#include "board/items/ItemAnimation.h"
#include "board/items/ItemContainer.h"
#include "board/items/RewardData.h"
#include "board/items/TutorialInfoPopup.h"
#include "engine/draw/Sprite.h"
#include "framework/Boosts.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/SoundManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/effects/VFXManager.h"
#include "production/EnergyWork.h"
#include "production/builders/WorkerHelper.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/crops/HarvestTimerView.h"
#include "production/sources/HarvestFillbar.h"
#include "production/sources/HarvestView.h"
#include "production/sources/StepBar.h"

static constexpr float launchInterval = 0.07f;

static bool IsCropTutorialComplete() {
	return TutorialProgress::IsLearned("first friend");
}

// What can be cooked or planted tells most of a harvest.
static bool TellsOfHarvest(const RewardConfig& reward) {
	const IngredientAndRecipeHelper* food = IngredientAndRecipeHelper::Instance();
	return food && (food->IsIngredient(reward.itemID) || food->IsCrop(reward.itemID));
}

// ---- Its life ----

void HarvestItem::SetUp(const ItemContainer& chain, int itemLevel) {
	BaseItem::SetUp(chain, itemLevel);
	const ItemConfig& level = *chain.GetItemConfig(itemLevel);
	itemName = level.name;
	ripePicture = level.picture;
	FromJson(level.settings, config);
	// The smallest crop has a harvest and an end.
	config.harvestConfig.resize(std::max(config.harvestConfig.size(), size_t(2)));

	top = level.height * 0.75f;
	pendingReward = Object().AddComponent<PendingRewards>(top);
	pendingReward->isTelling = TellsOfHarvest;
	glow = animationConfig->Object().AddHiddenChild("Glow");
	glow->position.y = level.height * 0.3f;
	glow->AddComponent<Sprite>("glow", level.height * 1.5f)->tint = Color::Hex(0xfff3a0);
	hops = Object().AddComponent<ItemAnimation>("ripe");

	regrowth = Object().AddComponent<TimedJob>(
			TimedJob::Rules{.endTime = "EndDate", .needsBuilder = false, .showsTicker = false, .isSource = true}, top);
	regrowth->onDone.Add(this, &HarvestItem::OnItemReady);
	removal = Object().AddComponent<TimedJob>(TimedJob::Rules{.endTime = "RemoveEndDate", .isSource = true}, top);
	// The clearing has one fixed duration, that of the last entry, while the regrowth time changes
	// with the harvest count.
	removal->time = TimeSpan::FromSeconds(config.harvestConfig.back().harvestTimeInSecond);
	removal->onDone.Add(this, &HarvestItem::OnRemovetimerOver);
}

void HarvestItem::InitItem(BaseCell* cell, const Json& data) {
	BaseItem::InitItem(cell, data);
	isReady = Member(data, "IsReady", true);
	isDeadCrop = Member<bool>(data, "DeadCrop");
	// A saved count may exceed a config that has become shorter; clamping keeps it a valid index.
	currentHarvestCount = std::clamp(Member<int>(data, "HarvestCount"), 0, LastEntry());
	canRemoveAfter = Member<bool>(data, "RemoveAfterReward");
	pendingReward->Add(Member<PendingRewards::List>(data, "PendingReward"));
	// A new crop comes with its first harvest already drawn. Rewards loaded above make this call
	// do nothing.
	if (currentHarvestCount == 0)
		PrepareReward();
	// This must follow PrepareReward, which may have moved the count on to the entry whose time is
	// needed.
	SetRegrowthTime();
	regrowth->Load(data);
	removal->Load(data);

	// The look depends on what has been learned, so a finished tutorial step has to redraw crops
	// that already stand on the board.
	TutorialProgress::onTutorialStepComplete.Add(this, [this](int, int) { SetCropRender(); });
	SetCropRender();
}

Json HarvestItem::GetSaveData() const {
	Json data = BaseItem::GetSaveData();
	data["IsReady"] = isReady;
	data["DeadCrop"] = isDeadCrop;
	regrowth->Save(data);
	data["HarvestCount"] = currentHarvestCount;
	data["RemoveAfterReward"] = canRemoveAfter;
	removal->Save(data);
	if (!pendingReward->IsEmpty())
		data["PendingReward"] = ToJson(pendingReward->Waiting());
	return data;
}

bool HarvestItem::IsOpen() const {
	return !MyCell()->IsBlock();
}

// ---- Harvests ----

void HarvestItem::PrepareReward() {
	// Rewards still waiting are never added to, so calling this twice, from OnItemReady and again
	// from a tap, draws just once.
	if (!pendingReward->IsEmpty() || isDeadCrop)
		return;
	pendingReward->Add(RewardData::Draw(config.harvestConfig[size_t(currentHarvestCount)].rewardData));
	// The count moves on at the draw, not at the tap. With four entries, three harvests and a
	// clearing, the draws use entries 0, 1 and 2 and leave the count at 1, 2 and 3; there it
	// stays.
	currentHarvestCount = std::min(currentHarvestCount + 1, LastEntry());
}

void HarvestItem::OnItemReady() {
	isReady = true;
	PrepareReward();
	if (harvestTimerView)
		harvestTimerView->Hide();
	SetCropRender();
}

void HarvestItem::SetRegrowthTime() {
	// The count already points past the harvest just dealt: after entry 0 was drawn, this is the
	// time of entry 1.
	regrowth->time = TimeSpan::FromSeconds(config.harvestConfig[size_t(currentHarvestCount)].harvestTimeInSecond);
}

bool HarvestItem::GivePendingReward() {
	// While clearing, one reward is held back for TakePlace. If more are still waiting, the rest
	// is saved and the next tap goes on.
	if (!pendingReward->Deal(canRemoveAfter ? 1 : 0)) {
		MyCell()->SaveData();
		return false;
	}
	if (canRemoveAfter) {
		// The deed is put together before TakePlace, while item, level and cell are still those of
		// the crop.
		const Deed deed{Deed::CropCleared, itemID, level, 1, MyCell()};
		pendingReward->TakePlace();
		Deeds::onDeed(deed);
		// False also makes OnItemClicked stop here, so it does nothing more with a crop that has
		// been replaced.
		return false;
	}
	SoundManager::PlaySfx(SFXType::Harvest);

	// Entries count on when they are drawn, except the last one.
	const HarvestItemConfig& harvest = config.harvestConfig[size_t(currentHarvestCount - 1)];
	PayXp(harvest.xp);
	if (harvest.coin > 0) {
		DataManager::Coin().Add(harvest.coin);
		PlayCoinAnimation(harvest.coin);
	}
	isReady = false;
	// With four entries this turns true at the third harvest, when the count has reached 3; no
	// regrowth is started then.
	isDeadCrop = IsRemoveRewardPending();
	if (!isDeadCrop) {
		SetRegrowthTime();
		regrowth->Start();
	}
	// Saving comes after the flags and the start of the regrowth, so that the record holds both.
	MyCell()->SaveData();
	SetCropRender();
	return true;
}

// ---- Touch ----

void HarvestItem::OnItemClicked() {
	if (!IsOpen())
		return;
	BaseItem::OnItemClicked();
	// Between its own lesson and a later one, crops keep still.
	const bool isResting = TutorialProgress::IsLearned("clouds") && !TutorialProgress::IsLearned("first quest");
	if (isResting || !IsCropTutorialComplete())
		return ShowTutorialInfo();

	// Covers a ripe crop that has nothing drawn yet; otherwise the call changes nothing.
	if (isReady)
		PrepareReward();
	const bool isHarvest = !pendingReward->IsEmpty();
	// A harvest dealt in full goes on below, so the tap that takes the last one also offers the
	// clearing.
	if (isHarvest && !GivePendingReward())
		return;
	if (removal->OnTap())
		return;
	if (isDeadCrop)
		return ShowRemoveView();
	// Without the check for isHarvest, the tap that starts the regrowth would open the timer as
	// well.
	if (!isHarvest && regrowth->IsRunning())
		ShowTimerView();
}

// ---- Its popups. There may be many crops, so each popup is made when it is first needed; a second tap closes it. ----

void HarvestItem::ShowTutorialInfo() {
	if (!tutorialInfoPopup)
		tutorialInfoPopup = BaseItemPopup::Create<TutorialInfoPopup>(Object(), top);
	tutorialInfoPopup->Toggle();
}

void HarvestItem::ShowTimerView() {
	if (!harvestTimerView) {
		harvestTimerView = BaseItemPopup::Create<HarvestTimerView>(Object(), top);
		harvestTimerView->onHarvestNow.Add(regrowth, &TimedJob::OfferToFinish);
		// Connected only when the popup is made, so that opening it again doesn't add a second
		// listener.
		regrowth->onTick.Add(harvestTimerView, &HarvestTimerView::SetTimer);
	}
	if (harvestTimerView->IsOpen())
		return harvestTimerView->Hide();
	// Sets the text at once instead of waiting for the next tick.
	harvestTimerView->SetTimer(regrowth->TimeLeft());
	// With four entries the bar has three steps, and after the first harvest, at count 1, two are
	// left.
	harvestTimerView->ShowView(itemName, ripePicture, LastEntry(), LastEntry() - currentHarvestCount);
}

void HarvestItem::ShowRemoveView() {
	if (!removeView) {
		removeView = BaseItemPopup::Create<HarvestView>(Object(), top);
		removeView->onButtonClick.Add(this, &HarvestItem::OnRemoveButton);
	}
	if (removeView->IsOpen())
		return removeView->Hide();
	removeView->Show(Constant::TimerIcon + Extension::FormateTimeSpanForDaysInTwoDigit(removal->time), config.removeEnergy);
}

// ---- Clearing ----

void HarvestItem::OnRemoveButton() {
	// The button must not start a second clearing while one runs or while its rewards still wait.
	if (removal->IsRunning() || canRemoveAfter)
		return;
	removeView->Hide();
	// This only checks the energy; it is taken in StartRemoval, once a builder is at work.
	if (EnergyWork::CanPay(config.removeEnergy))
		WorkerHelper::Work(*this, [this] { StartRemoval(); });
}

void HarvestItem::StartRemoval() {
	// The payment can still fail here, and then the builder has to be let go.
	if (!EnergyWork::Pay(*this, config.removeEnergy))
		return WorkerHelper::Release(*this, true);
	SoundManager::PlaySfx(SFXType::MainSource);
	removal->Start();
	SetCropRender();
	if (Boosts::IsRunning(Boosts::HarvestBoost))
		Boosts::onNoticed(Boosts::HarvestBoost);
}

void HarvestItem::OnRemovetimerOver() {
	// From now on GivePendingReward holds back the last reward and lets it replace the crop.
	canRemoveAfter = true;
	pendingReward->Add(RewardData::Draw(config.harvestConfig.back().rewardData));
	if (VFXManager* effects = VFXManager::Instance())
		effects->PlayChopReadyParticle(*MyCell());
	SetCropRender();
}

// ---- Look ----

void HarvestItem::SetGray(bool isGray) {
	BaseItem::SetGray(isGray);
	SetCropRender();
}

void HarvestItem::SetCropRender() {
	// Ripeness is read from the waiting rewards, so the crop looks ripe until the last of them is
	// dealt. What a withered crop left doesn't count.
	const bool isRipe = !isDeadCrop && !pendingReward->IsEmpty();
	animationConfig->GetComponent<Sprite>()->SetPicture(isDeadCrop ? config.dead : isRipe ? ripePicture : config.growing);
	const bool isLearnt = IsOpen() && IsCropTutorialComplete();
	glow->SetActive(isRipe && isLearnt);
	isRipe && isLearnt ? hops->StartAnimation() : hops->StopAnimation();
	// The sign stands only over a withered crop that nobody is clearing and whose remains haven't
	// been released.
	const bool asksForClearing = isLearnt && isDeadCrop && !removal->IsRunning() && !canRemoveAfter;
	if (asksForClearing && !harvestFillbar)
		harvestFillbar = BaseItemPopup::Create<HarvestFillbar>(Object(), -0.4f);
	if (harvestFillbar)
		harvestFillbar->SetShown(asksForClearing);
	pendingReward->isHarvest = !IsRemoveRewardPending();
	pendingReward->isSeenOnItem = isRipe;
	isLearnt ? pendingReward->Show() : pendingReward->Hide();
}
