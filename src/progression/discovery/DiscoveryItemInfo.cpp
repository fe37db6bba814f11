/*
 * Draws one item of the book and lets the player take its gift. What shows depends on two
 * questions put to the board's collection: was this level found, and is its gift still unclaimed.
 * Build makes every part and leaves it to SetItemInfoUI to choose which are seen; OnItemClick then
 * changes only the parts that a taken gift touches, and tells its listeners last.
 */
#include "progression/discovery/DiscoveryItemInfo.h"

#include "framework/GameMode.h"
#include "framework/SoundManager.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "framework/widgets/BoxEffect.h"
#include "progression/Guide.h"

static constexpr float slotSize = 162;

static DiscoveryCollection& Discovery() {
	return GameMode::Current().record->discovery;
}

void SetShadow(Icon& picture, bool isShadow) {
	picture.gray = isShadow ? 1 : 0;
	picture.tint = isShadow ? Color{0.3f, 0.22f, 0.16f, 0.4f} : Color();
}

// The picture is active at once but has no size until the wait of 0.4 s is over, which leaves that
// time to the bursting box. Older tweens are stopped first, or they would pull at the same scale.
void PopIn(SceneObject& picture) {
	KillTweens(picture);
	picture.SetActive(true);
	picture.scale = {};
	ScaleTo(picture, 1, 0.3f).With(Ease::OutBack).Wait(0.4f);
}

void DiscoveryItemInfo::Build(DiscoveryItemInfo& card) {
	card.SetSize({width, height});
	Ui ui(card);
	card.frame = ui.Panel(Look::Slot).Size(slotSize, slotSize).At(Anchor::Top).LetsTouchThrough();
	Ui slot(*card.frame);
	card.boxBackground = &slot.Icon("rays")
								  .Size(slotSize * 1.1f, slotSize * 1.1f)
								  .Do([](Icon& rays) {
									  rays.tint = Color::Hex(0xffc93c, 0.9f);
									  TurnTo(rays.Object(), 360, 12).With(Ease::Linear).Repeat();
								  })
								  ->Object();
	const DiscoveryUiItemConfig& item = card.uiItemConfig;
	card.itemRender = slot.Icon(item.GetRender()).Size(item.imageSize, item.imageSize).At(Anchor::Center, {0, -2});
	card.questionMark = &slot.Text("?", TextRole::Title).Size(90, 90)->Object();
	// Stays null for an item without a sign, so each use of it has to ask first.
	if (!item.sign.empty())
		card.sign = &slot.Icon(item.sign).Size(46, 46).At(Anchor::BottomRight, {2, 2})->Object();
	card.boxIconImage = slot.Add<BoxEffect>("Box").Size(116, 116);
	if (item.hasNextPointer)
		ui.Icon("chevron").Size(26, 26).At(Anchor::Right, {14, -26})->tint = Theme::accent;
	card.itemName = ui.Text(item.GetName(), TextRole::Small).Size(width - 12, 100).At(Anchor::Bottom, {0, 6});
	card.itemName->vertical = 0;
	card.onClick.Add(&card, &DiscoveryItemInfo::OnItemClick);
	card.SetItemInfoUI();
}

bool DiscoveryItemInfo::IsItemHasReward() const {
	return !Discovery().IsItemClaimed(uiItemConfig.itemId, uiItemConfig.itemLevel);
}

// An unclaimed gift hides the picture behind box and rays. Otherwise the picture shows, in colour
// if found and as a shadow if not; the question mark is only for the first level, 0, while it
// isn't found.
void DiscoveryItemInfo::SetItemInfoUI() {
	const bool isFound = Discovery().IsItemDiscovered(uiItemConfig.itemId, uiItemConfig.itemLevel),
			   hasGift = IsItemHasReward();
	itemName->SetText(uiItemConfig.GetName());
	itemName->tint.a = isFound ? 1 : 0.55f;
	frame->tint = isFound ? Color() : Color{1, 0.97f, 0.92f, 0.55f};
	SetShadow(*itemRender, !isFound);
	itemRender->Object().SetActive(!hasGift);
	boxBackground->SetActive(hasGift);
	boxIconImage->Object().SetActive(hasGift);
	questionMark->SetActive(!isFound && uiItemConfig.itemLevel == 0);
	if (sign)
		sign->SetActive(isFound && !hasGift);
}

void DiscoveryItemInfo::OnItemClick() {
	if (!IsItemHasReward()) {
		PunchScale(itemRender->Object(), 0.12f, 0.4f, 2);
		return Guide::TellOrigin(uiItemConfig.itemId, uiItemConfig.itemLevel);
	}
	// Each touch asks the collection anew, so it is this record that keeps a second touch from
	// paying again.
	Discovery().AddRewardClaim(uiItemConfig.itemId, uiItemConfig.itemLevel);
	DataManager::Coin().Add(uiItemConfig.coin);
	if (VFXView* effects = VFXView::Instance())
		effects->CoinAnimation().UIStartAnimation(Canvas::Place(Object()).Center(), uiItemConfig.coin);
	SoundManager::PlaySfx(SFXType::Discovery);
	// The box isn't switched off here, since its burst has only begun; the next SetItemInfoUI
	// hides it.
	boxIconImage->StartBlastBoxAnimation();
	boxBackground->SetActive(false);
	PopIn(itemRender->Object());
	if (sign)
		sign->SetActive(true);
	onClaim();
}
