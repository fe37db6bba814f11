/*
 * Takes a castle from ruin to standing building and then through rounds of paid crafting. Parts
 * come in through AddItemInCastle, which counts buildingCount down to zero; then the construction
 * job can run, and its end sets isFirstTimeConstructed. From there parts turn into star points,
 * while a craft draws rewards into pendingReward, a tap deals them out and the rest job starts.
 * SetUp has to come before Load, since Load clamps against the config and fills the jobs that
 * SetUp creates. UpdateLook derives the whole look from these fields, so it is called after they
 * change.
 */
#include "production/castles/CastleBeauty.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/cells/BaseCell.h"
#include "board/hands/CameraMovement.h"
#include "board/hands/ItemMovementHelper.h"
#include "board/hud/BigMoments.h"
#include "board/items/BaseAnimationConfig.h"
#include "board/items/BaseVFX.h"
#include "board/items/PendingRewards.h"
#include "board/items/ResourceManager.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/Sprite.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/SoundManager.h"
#include "framework/data/BoardRecord.h"
#include "framework/data/DataManager.h"
#include "framework/effects/ParticleEffect.h"
#include "production/EnergyWork.h"
#include "production/TimedJob.h"
#include "production/builders/InstantWorker.h"
#include "production/builders/WorkerHelper.h"
#include "production/castles/BuildCastlePopUp.h"
#include "production/castles/CastleAndMineHelper.h"
#include "production/castles/CastleLevelUpView.h"
#include "production/castles/CastleNextLevelView.h"
#include "production/castles/CraftPopupView.h"
#include "production/castles/HowToUpgradeCastleView.h"
#include "production/castles/StarPanel.h"
#include "production/timers/ItemTimeDetailView.h"
#include "services/analytics/AnalyticsEventManager.h"

static constexpr int pointsForCoin = 2;
static constexpr float craftSeconds = 2, flightSeconds = 0.75f, partHeight = 1.05f;

// ---- Its life ----

void CastleBeauty::SetUp(const ItemContainer& chain, int itemLevel) {
	PlacedBuilding::SetUp(chain, itemLevel);
	const ItemConfig& level = *chain.GetItemConfig(itemLevel);
	FromJson(level.settings, config);
	// Star(), front() and back() read this list without a check, and the clamp in Load needs
	// size() - 1 to be at least 0, so one default star stands in for an empty list.
	if (config.stars.empty())
		config.stars.emplace_back();
	// PointsOf subtracts 1 from the size, which would wrap around for an empty list. With this
	// entry a part of any level is worth 1 point.
	if (config.itemPutPoint.empty())
		config.itemPutPoint = {1};
	part = ResourceManager::Instance()->FindItem(config.part).value_or(ItemContainer::Place());

	const float top = level.height * 0.62f;
	pendingReward = Object().AddComponent<PendingRewards>(top);
	construction = Object().AddComponent<TimedJob>(TimedJob::Rules{.endTime = "ConstructionEndTime",
																   .instantWorkerUse = "IsInstantWokerUse",
																   .isFastBuild = true,
																   .hasAd = true,
																   .canGiveUp = true}, top);
	construction->time = TimeSpan::FromSeconds(config.timeToBuildCastle);
	construction->onDone.Add(this, &CastleBeauty::OnConstructionEnd);
	construction->onGiveUp.Add(this, &CastleBeauty::UpdateLook);
	// Both jobs load from and save into the same castle record, so each needs its own key for its
	// end time.
	rest = Object().AddComponent<TimedJob>(TimedJob::Rules{.endTime = "EndTimeForCastle", .needsBuilder = false, .showsTicker = false}, top);
	rest->time = TimeSpan::FromSeconds(config.timeToReBuildCastle);
	rest->onDone.Add(this, &CastleBeauty::UpdateLook);

	timeDetailView = BaseItemPopup::Create<ItemTimeDetailView>(Object(), top);
	timeDetailView->Offer(*construction);
	timeDetailView->onTimerButton.Add(this, &CastleBeauty::OnBuildButton);
	craftView = BaseItemPopup::Create<CraftPopupView>(Object(), top);
	craftView->onCraftButtonClick.Add(this, &CastleBeauty::OnCraftButtonClick);
	starPanel = BaseItemPopup::Create<StarPanel>(Object(), -0.55f);
	starPanel->SetStars(int(config.stars.size()));

	SceneObject& render = animationConfig->Object();
	slots = render.AddChild("Slots");
	scaffold = render.AddHiddenChild("Scaffold");
	auto* poles = scaffold->AddComponent<Sprite>("scaffold", level.height);
	poles->pivot = BaseAnimationConfig::foot;
	poles->order = 12;
	questionTag = render.AddHiddenChild("Question");
	questionTag->position.y = 1.6f;
	questionTag->AddComponent<Sprite>("❔", 0.7f)->order = 15;
	glitter = Object().AddHiddenChild("Glitter");
	glitter->AddComponent<ParticleEffect>("itemGlitter");
}

void CastleBeauty::Load(const Json& record) {
	// A record without the key means a fresh ruin that misses all its parts. The clamp keeps an
	// old record valid when the config asks for fewer: 5 saved with 3 needed gives 3.
	buildingCount = std::clamp(Member(record, "BuildingCount", config.noOfBuildingForCastle), 0, config.noOfBuildingForCastle);
	isFirstTimeConstructed = Member<bool>(record, "IsFirstTimeConstructed");
	// The upper bound is the last index, as Star() uses starNum to index the list.
	starNum = std::clamp(Member(record, "StarCount", 0), 0, int(config.stars.size()) - 1);
	// So its first star is full as soon as it stands.
	currentPoint = std::max(0, Member(record, "CurrentCount", config.stars.front().upgradePoint));
	pendingReward->Add(Member<PendingRewards::List>(record, "LastPeddingReward"));
	if (ItemMovementHelper* hands = ItemMovementHelper::Instance()) {
		hands->onItemPick.Add(this, [this](int itemId, int, BaseCell*) { FollowHeldItem(itemId, true); });
		hands->onItemLetGo.Add(this, [this](int itemId, int) { FollowHeldItem(itemId, false); });
	}
	construction->Load(record);
	rest->Load(record);
	pendingReward->Show();
}

Json CastleBeauty::GetSaveData() const {
	Json data = PlacedBuilding::GetSaveData();
	data["LastPeddingReward"] = ToJson(pendingReward->Waiting());
	data["StarCount"] = starNum;
	data["CurrentCount"] = currentPoint;
	rest->Save(data);
	// This and IsDeadCastle are derived from other state. Load itself reads BuildingCount and
	// IsFirstTimeConstructed instead.
	data["IsAllItemPut"] = IsAllItemPut();
	data["IsDeadCastle"] = !isFirstTimeConstructed && !construction->IsRunning();
	data["BuildingCount"] = buildingCount;
	data["IsFirstTimeConstructed"] = isFirstTimeConstructed;
	construction->Save(data);
	return data;
}

const Json& CastleBeauty::Record() const {
	return GameMode::Current().record->GetEntry("castleData", std::to_string(Id()));
}

void CastleBeauty::SaveRecord(Json record) {
	GameMode::Current().record->SaveEntry("castleData", std::to_string(Id()), std::move(record));
}

void CastleBeauty::AddToDiscovery() {
	// A ruin isn't a discovery yet; OnConstructionEnd calls this again once the flag is set.
	if (isFirstTimeConstructed)
		PlacedBuilding::AddToDiscovery();
}

// ---- Touch ----

void CastleBeauty::OnItemClicked() {
	PlacedBuilding::OnItemClicked();
	// isCrafting is tested first, because Craft has already put the rewards into pendingReward and
	// a tap during the work would deal them out too early.
	if (isCrafting || construction->OnTap())
		return;
	// The checks follow the stages of the castle, and each one returns. So the craft bubble at the
	// end can count on a castle that stands, holds no rewards and isn't resting.
	if (!IsAllItemPut())
		return TellWhatItNeeds();
	if (!isFirstTimeConstructed)
		return timeDetailView->IsActive() ? timeDetailView->Hide() : timeDetailView->Show();
	if (!pendingReward->IsEmpty())
		return GiveRemainItems();
	if (rest->IsRunning()) {
		if (auto* view = GameplayUIManager::GetView<CastleLevelUpView>())
			view->Show(*this);
		// Returns even if there was no view to show, so that the craft bubble stays closed during
		// the rest.
		return;
	}
	craftView->IsActive() ? craftView->Hide() : craftView->Show(Star().energy);
}

void CastleBeauty::TellWhatItNeeds() {
	if (!IsAllItemPut()) {
		if (auto* popup = GameplayUIManager::GetView<BuildCastlePopUp>())
			popup->Show(*this);
	} else if (isFirstTimeConstructed) {
		if (auto* view = GameplayUIManager::GetView<HowToUpgradeCastleView>())
			view->Show(*this);
	} else {
		// OnItemClicked calls back here just while parts are missing, which is ruled out on this
		// branch, so the two can't call each other forever.
		OnItemClicked();
	}
}

void CastleBeauty::UseBooster(BaseItem* item) {
	if (auto* worker = dynamic_cast<InstantWorker*>(item); worker && CanUseInstantWorker())
		construction->UseInstantWorker(*worker);
	UpdateLook();
}

bool CastleBeauty::TakeItem(BaseItem& item) {
	return item.itemID == part.id ? AddItemInCastle(item) : PlacedBuilding::TakeItem(item);
}

// ---- Parts ----

bool CastleBeauty::CanTake(const BaseItem& item) const {
	if (MyCell()->IsBlock() || item.itemID != part.id)
		return false;
	// While parts are missing, one must be ready to be built in; afterwards it must be ready to be
	// given away, and the castle must stand. Between the last part and the end of construction
	// nothing fits, as IsAllItemPut() is true and isFirstTimeConstructed still false.
	return IsAllItemPut() ? isFirstTimeConstructed && item.IsItemReadyToGiveAnySystem() : item.IsReadyToPutInCastle();
}

bool CastleBeauty::AddItemInCastle(BaseItem& item) {
	if (!CanTake(item)) {
		// A matching part refused while others are missing opens the window that explains it. On a
		// blocked cell or during construction the refusal stays silent.
		if (!MyCell()->IsBlock() && item.itemID == part.id && !IsAllItemPut())
			TellWhatItNeeds();
		return false;
	}
	IsAllItemPut() ? FeedToCastle(item) : PutBuildingInCastle(item);
	// FlyIn reads the item's picture and position, so the item leaves its cell after that. Saving
	// comes last, so the record holds the new count or points.
	item.MyCell()->RemoveItem();
	SaveData();
	return true;
}

void CastleBeauty::PutBuildingInCastle(BaseItem& item) {
	// Uses the count before it drops: with 3 parts needed and 3 missing, the first goes to square
	// 0, the next to square 1. The modulo starts over when there are more parts than squares.
	// ShowSlots picks squares by the same rule, so the part lands on its slot.
	FlyIn(item, footprint[size_t(config.noOfBuildingForCastle - buildingCount) % footprint.size()]);
	--buildingCount;
	CastleAndMineHelper::Instance()->Update();
	// The count has changed at once, but the slot fills in when the picture lands, since the
	// flight takes the same flightSeconds.
	After(Object(), flightSeconds, [this] {
		UpdateLook();
		Cheer();
		if (CanUseInstantWorker() && !construction->IsRunning())
			timeDetailView->Show();
	});
}

void CastleBeauty::FeedToCastle(BaseItem& item) {
	FlyIn(item, {});
	const int points = PointsOf(item.level);
	// A complete castle says thanks.
	if (IsMaxLevel()) {
		// Integer division, but at least one coin: 5 points pay 2 coins, and 1 point still pays 1.
		const int coins = std::max(1, points / pointsForCoin);
		DataManager::Coin().Add(coins);
		return PlayCoinAnimation(coins);
	}
	currentPoint += points;
	vfx->PointAnimation(Constant::StarIcon, points, flightSeconds);
	FillStar();
	// FillStar doesn't go past the last star, so its completion is noticed here. A full castle has
	// returned above, so the view comes with the part that completes it and not with later ones.
	if (auto* view = IsMaxLevel() ? GameplayUIManager::GetView<CastleNextLevelView>() : nullptr)
		view->Show(*this);
	After(Object(), flightSeconds, [this] {
		UpdateLook();
		ShakePosition(Object(), 0.03f, 0.65f, 7);
	});
}

void CastleBeauty::FillStar() {
	// Read before starNum grows, because Star() then means the next star. One call fills at most
	// one star and the surplus counts on: 12 points with 10 needed leave 2. The last star keeps
	// its points, which IsMaxLevel looks at.
	const int needed = Star().upgradePoint;
	if (currentPoint < needed || starNum + 1 == int(config.stars.size()))
		return;
	currentPoint -= needed;
	++starNum;
	Deeds::onDeed({Deed::StarEarned, itemID, level, 1, MyCell()});
	// The first star comes with the end of construction, which has its own unveiling, so this view
	// starts with the second.
	if (auto* view = starNum > 1 ? GameplayUIManager::GetView<CastleNextLevelView>() : nullptr)
		view->Show(*this);
}

bool CastleBeauty::IsMaxLevel() const {
	return starNum + 1 == int(config.stars.size()) && currentPoint >= config.stars.back().upgradePoint;
}

int CastleBeauty::PointsOf(int partLevel) const {
	// Levels past the end of the list count as its last entry: with {1, 3, 9}, level 5 gives 9
	// points.
	return config.itemPutPoint[std::min(size_t(partLevel), config.itemPutPoint.size() - 1)];
}

// Adds up the points still wanted and takes off what lies on the board. With 1 part missing worth
// 9, 4 points held and stars of 10 and 20 to fill, that is 9 - 4 + 30 = 35, so board parts worth
// 35 or more make it false.
bool CastleBeauty::NeedsMoreParts() const {
	if (IsMaxLevel())
		return false;
	// The parts that are still missing count as much as towers.
	int points = buildingCount * PointsOf(part.level) - currentPoint;
	for (size_t star = size_t(starNum); star < config.stars.size(); ++star)
		points += config.stars[star].upgradePoint;
	for (const BaseCell* cell : AreaManager::Instance()->GetItemsWithItemId(part.id, false))
		points -= PointsOf(cell->Item()->level);
	return points > 0;
}

float CastleBeauty::Stars() const {
	// One star and 5 of 20 points give 1.25. The share is capped at 1, as the last star may hold
	// more points than it needs, and the divisor is at least 1 in case the config says 0.
	return float(starNum) + std::min(1.f, float(currentPoint) / float(std::max(1, Star().upgradePoint)));
}

const std::string& CastleBeauty::RewardTable() const {
	// starNum counts the filled stars, so the table is one entry lower: 2 stars use stars[1]. On a
	// full castle starNum stays at the last index though that star is filled too, so it is used as
	// it is. The max covers a castle without stars.
	return config.stars[size_t(IsMaxLevel() ? starNum : std::max(0, starNum - 1))].reward;
}

void CastleBeauty::FlyIn(const BaseItem& item, Vec3 square) {
	// The flier is an object of its own, because the item is removed from its cell while the
	// picture is still in the air. It destroys itself on landing.
	SceneObject* flier = Object().Parent()->AddHiddenChild("Part");
	auto* sprite = flier->AddComponent<Sprite>(ResourceManager::Instance()->GetItemRender(item.itemID, item.level), partHeight);
	sprite->layer = Layer::PickItem;
	sprite->pivot = BaseAnimationConfig::foot;
	flier->SetActive(true);
	flier->SetWorldPosition(item.Object().WorldPosition());
	flier->AddChild("Trail")->AddComponent<ParticleEffect>("itemGlitter");
	// The flier has the same parent as the castle, so the castle's local position plus the square
	// can serve as its target.
	JumpTo(*flier, Object().position + square, 2.4f, flightSeconds).Then([flier] { flier->Destroy(); });
	PunchScale(*flier, 0.35f, flightSeconds, 1);
	// The eye follows it to a castle that is out of sight.
	const Vec2 seen = BoardCamera::Main().WorldToViewport(Object().WorldPosition());
	// Measured from the middle of the screen: a castle at (0.9, 0.5) is 0.4 away and the camera
	// moves; at (0.7, 0.5) it is 0.2 away and the camera stays.
	if (CameraMovement* camera = CameraMovement::Instance(); camera && (Vec2{0.5f, 0.5f} - seen).Length() > 0.32f)
		camera->SetCameraPosition(Object().WorldPosition());
}

void CastleBeauty::FollowHeldItem(int itemId, bool isHeld) {
	if (itemId == part.id && isFirstTimeConstructed && !IsMaxLevel())
		starPanel->Highlight(isHeld);
}

// ---- Construction ----

void CastleBeauty::OnBuildButton() {
	// Checked again at the press, so that a running job isn't started twice and a standing castle
	// isn't built anew.
	if (CanUseInstantWorker() && !construction->IsRunning())
		WorkerHelper::Work(*this, [this] { construction->Start(); });
	UpdateLook();
}

void CastleBeauty::OnConstructionEnd() {
	// Set before the calls below, since UpdateLook and AddToDiscovery read it.
	isFirstTimeConstructed = true;
	FillStar();
	if (BigMoments* moments = BigMoments::Instance()) {
		// Keeps the scaffold up and the finished picture hidden until Unveil. Without BigMoments
		// the flag stays false and the castle shows at once.
		isVeiled = true;
		moments->Unveil(Object().WorldPosition() + footprint.back() / 2, ResourceManager::Instance()->GetItemName(itemID, level),
						WhileAlive(this, [this] { Unveil(); }));
	}
	UpdateLook();
	AddToDiscovery();
	Deeds::onDeed({Deed::TimerItemReady, itemID, level, 1, MyCell()});
	Deeds::onDeed({Deed::BuildingFinished, itemID, level, 1, MyCell()});
	const std::string name = ResourceManager::Instance()->GetReportName(itemID, level);
	AnalyticsEventManager::LogEventOf("FinalCastle_Data", name, fmt::format("XpLevel_{}", DataManager::Level().Value()));
}

void CastleBeauty::Unveil() {
	isVeiled = false;
	UpdateLook();
	PlayInitAnimation();
	Cheer();
}

// ---- Rewards ----

void CastleBeauty::OnCraftButtonClick() {
	// CanPay is just a test before a worker is asked for; the energy is taken in Craft, when the
	// work begins.
	if (!isCrafting && pendingReward->IsEmpty() && !rest->IsRunning() && EnergyWork::CanPay(Star().energy))
		WorkerHelper::Work(*this, [this] { Craft(); });
}

// What was paid for is drawn and saved at once; the player sees it when the work is done.
void CastleBeauty::Craft() {
	// After a failed payment OnCrafted still has to run, as it releases the worker. Nothing has
	// been drawn by then.
	if (!EnergyWork::Pay(*this, Star().energy))
		return OnCrafted();
	pendingReward->Add(RewardData::Draw(RewardTable()));
	SaveData();
	// This flag isn't saved. After a restart during the work, Load finds the drawn rewards in the
	// record and shows them.
	isCrafting = true;
	SoundManager::PlaySfx(SFXType::MainSource);
	UpdateLook();
	ShakeScale(Object(), 0.05f, craftSeconds, 8);
	After(Object(), craftSeconds, [this] { OnCrafted(); });
}

void CastleBeauty::OnCrafted() {
	isCrafting = false;
	WorkerHelper::Release(*this);
	pendingReward->Show();
	UpdateLook();
}

void CastleBeauty::GiveRemainItems() {
	// As long as Deal returns false, the castle just saves and the rest doesn't begin. The deed,
	// the report and the rest belong to the tap for which it returns true.
	if (!pendingReward->Deal())
		return SaveData();
	Deeds::onDeed({Deed::CastleRewardCollected, itemID, level, 1, MyCell()});
	const std::string name = ResourceManager::Instance()->GetReportName(itemID, level);
	AnalyticsEventManager::LogEvent("Castle_RewardCollect", {{"CastleName_", name}}, fmt::format("{}:StarLevel_{}", name, starNum));
	rest->Start();
	UpdateLook();
}

// ---- Look ----

void CastleBeauty::UpdateLook() {
	const bool isOpen = !IsCellsBlock(), isBuilding = construction->IsRunning() || isVeiled, isStanding = isFirstTimeConstructed && !isVeiled;
	// For a look named "Tower" this gives "Tower ruin", then a gray "Tower 1" during construction
	// and under the veil, and "Tower 3" at stage 3.
	const std::string picture = isStanding ? PictureName() : config.look + (isBuilding ? " 1" : " ruin");
	auto* sprite = animationConfig->Object().GetComponent<Sprite>();
	sprite->SetPicture(picture);
	sprite->gray = isBuilding;
	// Rises with the stage: 0.52 at stage 1, 0.72 at stage 3, and 0.8 from stage 4 on.
	animationConfig->top = isStanding ? std::min(0.42f + 0.1f * float(Stage()), 0.8f) : 0.34f;
	animationConfig->SetGrayMaterial(!isOpen);
	scaffold->SetActive(isBuilding);
	questionTag->SetActive(isOpen && !isStanding && !isBuilding);
	glitter->SetActive(isOpen && isStanding && !rest->IsRunning() && !isCrafting);
	starPanel->ShowStars(isOpen && isStanding ? std::optional(Stars()) : std::nullopt);
	ShowSlots();
}

void CastleBeauty::ShowSlots() {
	// Cleared before the early return, so that the slots vanish once construction runs.
	slots->DestroyChildren();
	if (isFirstTimeConstructed || construction->IsRunning())
		return;
	const int put = config.noOfBuildingForCastle - buildingCount;
	for (int i = 0; i < config.noOfBuildingForCastle; ++i)
		slots->AddChild("Slot", [&](SceneObject& slot) {
			slot.position = footprint[size_t(i) % footprint.size()];
			auto* sprite = slot.AddComponent<Sprite>(ResourceManager::Instance()->GetItemRender(part.id, part.level), partHeight);
			sprite->pivot = BaseAnimationConfig::foot;
			// The nearest square is the first.
			sprite->order = 10 - i;
			// With 3 parts needed and 2 missing, put is 1: slot 0 has full colour, slot 1 is the
			// next to fill at 0.6, and slot 2 is fainter at 0.3.
			if (i >= put) {
				sprite->gray = 1;
				sprite->tint.a = i == put ? 0.6f : 0.3f;
			}
		});
}
