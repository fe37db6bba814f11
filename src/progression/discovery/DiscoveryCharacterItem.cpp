/*
 * Draws a friend's card and pays out its gift. SetCharacterInfoUI chooses between picture, shadow,
 * question mark and gift box from what the record says. A press claims first if the friend's own
 * gift is waiting, and then tells onChoose in any case. The config is held by reference and must
 * outlive the card.
 */
#include "progression/discovery/DiscoveryCharacterItem.h"

#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/SoundManager.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "framework/views/Localized.h"
#include "framework/widgets/BoxEffect.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "progression/discovery/DiscoveryItemInfo.h"
#include "progression/discovery/DiscoveryManager.h"
#include "progression/friends/Friend.h"

static constexpr float width = 212, slotSize = 202;
// The collection pays as much when it hears of the claim; see DiscoveryManager.
static constexpr int coins = 2;

// Not const, since Claim writes to the record.
static DiscoveryCollection& Discovery() {
	return GameMode::Current().record->discovery;
}

void DiscoveryCharacterItem::Build(DiscoveryCharacterItem& card) {
	card.SetSize({width, slotSize + 58});
	Ui ui(card);
	Panel* frame = ui.Panel(Look::Slot).Size(slotSize, slotSize).At(Anchor::Top).LetsTouchThrough();
	Ui slot(*frame);
	card.boxBackground = &slot.Icon("rays")
								  .Size(220, 220)
								  .Do([](Icon& rays) {
									  rays.tint = Color::Hex(0xffc93c, 0.9f);
									  // Linear, so that one turn runs into the next without
									  // slowing down.
									  TurnTo(rays.Object(), 360, 12).With(Ease::Linear).Repeat();
								  })
								  ->Object();
	card.itemRender = slot.Icon(card.config.sprite).Size(176, 176).At(Anchor::Center, {0, -4});
	card.questionMark = &slot.Text("?", TextRole::Title).Size(90, 90)->Object();
	card.boxIconImage = slot.Add<BoxEffect>("Box").Size(146, 146);
	card.nameText = ui.Text("", TextRole::Body).Size(width, 50).At(Anchor::Bottom);
	card.notifyIcon = ui.Add<ExclamationMarkAnimationView>("Badge").At(Anchor::TopRight, {14, -18}).LetsTouchThrough();
	card.onClick.Add(&card, &DiscoveryCharacterItem::OnItemClick);
}

bool DiscoveryCharacterItem::HasFriendGift(const CharacterDiscoveryConfig& config) {
	// Either the friend's own gift or one on an item of the chain that leads there. Extra
	// characters have neither.
	return !config.isExtraCharacter &&
		   (!Discovery().IsItemClaimed(config.unlockItemId, config.level) ||
			Discovery().HasUnClaimedItem(CharacterManager::GetCharacterItemID(config.level)));
}

void DiscoveryCharacterItem::SetCharacterInfoUI() {
	const bool isFound = config.IsCharacterDiscovered();
	// Narrower than HasGift: only the friend's own gift puts the box on the card. A gift in the
	// chain shows as a badge alone.
	const bool hasGift = !config.isExtraCharacter && !Discovery().IsItemClaimed(config.unlockItemId, config.level);
	SetShadow(*itemRender, !isFound);
	itemRender->Object().SetActive(!hasGift);
	boxBackground->SetActive(hasGift);
	boxIconImage->Object().SetActive(hasGift);
	// A friend who isn't found but whose item is known shows as a shadow without the mark. Extra
	// characters keep the mark until they are found.
	questionMark->SetActive(!isFound && (config.isExtraCharacter ||
										 !CharacterManager::Instance()->IsCharacterItemDiscovered(config.level)));
	nameText->SetText(
			Localized::Translate(isFound ? Friend::Get(config.sprite).name : LocalizationKeyConstant::UNKNOWN));
	nameText->tint.a = isFound ? 1 : 0.55f;
	SetNotificationIcon();
}

void DiscoveryCharacterItem::SetNotificationIcon() {
	notifyIcon->ShowRedNotificationIcon(HasGift());
}

void DiscoveryCharacterItem::OnItemClick() {
	// The claim comes before onChoose, so whoever listens reads a record in which the gift is
	// already taken.
	if (!config.isExtraCharacter && !Discovery().IsItemClaimed(config.unlockItemId, config.level))
		Claim();
	onChoose();
}

void DiscoveryCharacterItem::Claim() {
	Discovery().AddRewardClaim(config.unlockItemId, config.level);
	DiscoveryManager::Instance()->RemoveAllFromUnClaimItem(CharacterManager::GetCharacterItemID(config.level));
	DataManager::Coin().Add(coins);
	// Four coins fly, the two added here and the two from the collection. Without effects the
	// coins are added all the same.
	if (VFXView* effects = VFXView::Instance())
		effects->CoinAnimation().UIStartAnimation(Canvas::Place(Object()).Center(), 2 * coins);
	SoundManager::PlaySfx(SFXType::Discovery);
	boxIconImage->StartBlastBoxAnimation();
	// The card isn't laid out again after a claim, so its parts are changed by hand. The badge
	// waits for the next SetNotificationIcon.
	boxBackground->SetActive(false);
	PopIn(itemRender->Object());
}
