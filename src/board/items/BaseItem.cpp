/*
 * Gives an item its body, its place and its reactions. Create makes the right kind on a hidden
 * object and calls SetUp, which copies the level's values and builds picture, shadow and effects;
 * InitItem then ties it to its cell. Many later methods read myCell without a test, so it must be
 * set before they run. Motion comes from the glide tween or from a flight in vfx.
 */
#include "board/items/BaseItem.h"

#include "board/Deeds.h"
#include "board/cells/BaseCell.h"
#include "board/cells/AreaManager.h"
#include "board/items/AreaToastMessageView.h"
#include "board/items/BaseAnimationConfig.h"
#include "board/items/BaseVFX.h"
#include "board/items/ItemAnimation.h"
#include "board/items/ItemKinds.h"
#include "board/items/ItemNotification.h"
#include "board/items/ResourceManager.h"
#include "board/items/SkeletalAnimationConfig.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/draw/DrawGroup.h"
#include "engine/draw/Sprite.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/SoundManager.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "services/analytics/AnalyticsEventManager.h"

// ---- Its life ----

BaseItem* BaseItem::Create(int itemID, int level, SceneObject& parent) {
	const ResourceManager& resources = *ResourceManager::Instance();
	// Callers have to expect null, for instance when an id or level is no longer in the content.
	if (!resources.HasItem(itemID, level)) {
		LogError("No item has id {} and level {}", itemID, level);
		return nullptr;
	}
	const ItemContainer& chain = *resources.GetItemContainer(itemID);
	BaseItem* item = ItemKinds::Find(chain.kind)(*parent.AddHiddenChild(chain.GetItemConfig(level)->name));
	item->SetUp(chain, level);
	return item;
}

void BaseItem::SetUp(const ItemContainer& chain, int itemLevel) {
	const ItemConfig& config = *chain.GetItemConfig(itemLevel);
	itemID = chain.id;
	level = itemLevel;
	// In a chain of five levels, level 3 upgrades to level 4 of the same id. Level 4 takes id and
	// level from becomes if there is one. If not, it is final, and its upgradeItemLevel of 5 names
	// nothing, so ask isFinalItem before using it.
	const bool isLast = itemLevel + 1 == int(chain.levels.size());
	isFinalItem = isLast && !chain.becomes;
	upgradeItemID = isLast && chain.becomes ? chain.becomes->id : itemID;
	upgradeItemLevel = isLast && chain.becomes ? chain.becomes->level : itemLevel + 1;
	irremovable = config.irremovable;
	mergeXp = config.mergeXp;
	mergeCoin = config.mergeCoin;

	auto* shadow = Object().AddComponent<Sprite>("spot");
	shadow->lying = true;
	shadow->layer = Layer::Ground;
	shadow->order = 10;
	shadow->tint = Color::Hex(0x24300c);
	SceneObject* render = Object().AddChild("Render", [&](SceneObject& object) {
		// The DrawGroup has to be on this object, because the picture looks for it there when it
		// turns gray or fogged.
		object.AddComponent<DrawGroup>(Layer::ItemLayer);
		if (config.moves.empty())
			animationConfig = object.AddComponent<BaseAnimationConfig>(config.picture, config.height);
		else
			animationConfig = object.AddComponent<SkeletalAnimationConfig>(config.picture, config.height, config.moves);
		animationConfig->Build();
	});
	vfx = Object().AddComponent<BaseVFX>();
	vfx->Init(*render, shadow);
	for (const std::string& animation : chain.animations)
		animations.push_back(Object().AddComponent<ItemAnimation>(animation));
	if (!chain.notifications.empty())
		Object().AddComponent<ItemNotification>(chain.notifications);
}

// The saved values are ignored here; a kind that keeps more than id and level has to read them in
// its override.
void BaseItem::InitItem(BaseCell* cell, const Json&) {
	myCell = cell;
	animationConfig->StartAnimations();
}

Json BaseItem::GetSaveData() const {
	return {{"Level", level}, {"ItemID", itemID}};
}

void BaseItem::AddToDiscovery() {
	BoardRecord* record = GameMode::Current().record;
	if (!record)
		return;
	// Asked before the item is entered, since afterwards it would count as discovered. The entry
	// is made each time, but the deed and the report come only with the first discovery.
	const bool isNew = !record->discovery.IsItemDiscovered(itemID, level);
	record->discovery.AddToDiscovery(itemID, level, Object().WorldPosition());
	if (!isNew)
		return;
	if (itemID == ItemIDConstant::Character)
		Deeds::onDeed({Deed::FriendFound, itemID, level, 1, MyCell()});
	if (ResourceManager::Instance() && AreaManager::Instance())
		AnalyticsEventManager::LogEvent("Discovery_Info",
										{{"ItemName ", ResourceManager::Instance()->GetReportName(itemID, level)},
										 {"XpLevel_", std::to_string(DataManager::Level().Value())},
										 {"LastHealCell ", AreaManager::Instance()->GetLastHealCellName()}});
}

void BaseItem::RemoveItems(BaseCell* putCell, float animationTime) {
	// A glide still running would pull against the removal. The item is destroyed when the
	// animation calls back, so don't keep pointers to it beyond that.
	glide.Kill();
	vfx->RemoveAnimation([this] { Object().Destroy(); }, putCell, animationTime);
}

// ---- Touch ----

void BaseItem::OnItemPick() {
	isHeld = true;
	SoundManager::PlaySfx(SFXType::ObjectPick);
	vfx->PlayItemTrailAnimation();
	PlaySelectionParticle();
}

void BaseItem::OnItemPut(BaseCell*) {
	// A tap has a sound of its own.
	if (std::exchange(isHeld, false))
		SoundManager::PlaySfx(SFXType::ObjectSnap);
	StopSelectionParticle();
	vfx->StopItemTrailAnimation();
}

void BaseItem::OnHoldItem() {
	isHeld = false;
	StopSelectionParticle();
	vfx->StopItemTrailAnimation();
	if (auto* chain = GameplayUIManager::GetView<AreaToastMessageView>())
		chain->Show(itemID, level);
}

void BaseItem::OnItemClicked() {
	vfx->PlayOnclickAnimation();
	myCell->AnnounceItemClick();
}

void BaseItem::SyncPosition(Vec3 position) {
	// Both other sources of motion end here, or they would fight with the finger.
	glide.Kill();
	vfx->EndFlight();
	const Vec3 now = Object().WorldPosition();
	// At 60 frames per second, 28 / 60 covers about 47% of the remaining way per frame. From about
	// 36 ms per frame the clamp gives 1, so a slow frame lands on the finger and doesn't
	// overshoot.
	Object().SetWorldPosition(Lerp(now, position + positionOffSet, std::clamp(Clock::FrameTime() * 28, 0.f, 1.f)));
}

void BaseItem::ResetItemPosition() {
	// An item in flight isn't caught by a glide; its flight gets the cell as its new goal.
	if (vfx->IsFlying())
		return vfx->Redirect(*myCell);
	// The glide aims at the cell's position within its parent, so the item must hang below the
	// same parent first.
	Object().SetParent(myCell->Object().Parent(), true);
	glide.Kill();
	glide = MoveTo(Object(), myCell->Object().position, 0.5f).With(Ease::OutCubic);
}

void BaseItem::SetScaleZero(bool isZero) {
	const float size = isZero ? 0 : 1;
	Object().scale = {size, size, size};
}

// ---- What a merge pays ----

void BaseItem::GiveXp() {
	// PayExperience both pays and tells whether this board does so; if it refuses, nothing is
	// shown either.
	if (!GameMode::Current().PayExperience(mergeXp))
		return;
	vfx->PointAnimation(Constant::XPIcon, mergeXp, 1);
	PayLater(&BaseItem::PlayXpAnimation, mergeXp);
}

void BaseItem::PayXp(int amount) {
	if (GameMode::Current().PayExperience(amount))
		PlayXpAnimation(amount);
}

void BaseItem::GiveMergeCoin() {
	if (mergeCoin <= 0)
		return;
	vfx->PointAnimation(Constant::CoinIcon, mergeCoin, 1.5f);
	// The coins are credited at once, and only the flying icon waits. The balance doesn't depend
	// on the animation.
	DataManager::Coin().Add(mergeCoin);
	PayLater(&BaseItem::PlayCoinAnimation, mergeCoin);
}

// The cell is read when the 0.8 seconds are over, so the icon starts from where the item belongs
// by then.
void BaseItem::PayLater(void (BaseItem::*play)(int), int amount) {
	After(Object(), 0.8f, [this, play, amount] { (this->*play)(amount); });
}

void BaseItem::PlayXpAnimation(int amount) {
	// Without a VFXView, only the show is left out; the payment has been made by the caller.
	if (VFXView* effects = VFXView::Instance())
		effects->XpAnimation().StartAnimation(myCell->Position() + Vec3{0.2f, 0, 0.2f}, amount);
}

void BaseItem::PlayCoinAnimation(int amount) {
	if (VFXView* effects = VFXView::Instance())
		effects->CoinAnimation().StartAnimation(myCell->Position() + Vec3{0.2f, 0, 0.2f}, amount);
}

void BaseItem::ShowBonustext(int size) {
	vfx->BonusTextAnimation(size, 0.5f);
}

// ---- Look ----

void BaseItem::SetGray(bool isGray) {
	// Gray comes before fog, because SetFogged replaces the gray value with a weaker one that
	// SetGrayMaterial would take for gray already.
	animationConfig->SetGrayMaterial(isGray);
	vfx->SetLayer(Layer::ItemLayer);
	SetAnimation();
	// Gray alone keeps its shadow, as on a locked cell without fog. Fog counts only together with
	// gray.
	const bool isFogged = isGray && myCell->Fog() > 0;
	animationConfig->SetFogged(isFogged);
	vfx->SetShadow(!isFogged);
}

void BaseItem::SetAnimation() {
	// Asks the cell and not the picture, so call it again when the cell opens or closes.
	const bool isBlocked = myCell->IsBlock();
	for (ItemAnimation* animation : animations)
		isBlocked ? animation->StopAnimation() : animation->StartAnimation();
}

void BaseItem::SetShovelAnimation(bool isPlay) {
	isPlay ? PlaySelectionParticle() : StopSelectionParticle();
	isPlay ? PlayHighlightAnimation() : StopHighlightAnimation();
}

void BaseItem::PlaySelectionParticle() {
	vfx->StartTileSelectionAnimation();
}

void BaseItem::StopSelectionParticle() {
	vfx->StopTileSelectionAnimation();
}

void BaseItem::PlayHighlightAnimation() {
	vfx->HighlightItem();
}

void BaseItem::StopHighlightAnimation() {
	vfx->DeHighlightItem();
}

void BaseItem::PlayMergeAnimation(BaseCell* putCell) {
	vfx->StartMergeAnimation(*myCell, *putCell);
}

void BaseItem::StopMergeAnimation(bool resetLastPosition) {
	// True also sends the item back from where it leaned. Pass false when something else decides
	// where it goes next.
	if (resetLastPosition)
		ResetItemPosition();
	vfx->StopMergeAnimation();
}

// The flight ends at myCell, so the item must have its new cell before this is called.
void BaseItem::PlayPositionAnimation(Vec3 startPosition, float delay) {
	vfx->PlayPositionAnimation(startPosition, delay, *myCell);
}

void BaseItem::PlayRewardAnimation(Vec3 startPosition, float delay) {
	vfx->PlayRewardAnimation(startPosition, delay, *myCell);
}

void BaseItem::PlayInitAnimation() {
	vfx->InitAnimation();
}
