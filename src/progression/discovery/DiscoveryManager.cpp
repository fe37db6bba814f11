/*
 * Ties the board's collection to the book and its button on the HUD. OnCreate reads the book and
 * listens to the collection; OnStart adds the button, if there is a HUD. From then on a discovery
 * sends the item's picture flying to the button, and each change of a gift brings the badge up to
 * date.
 */
#include "progression/discovery/DiscoveryManager.h"

#include "board/CharacterChains.h"
#include "board/cells/AreaManager.h"
#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "framework/hud/HudButton.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "progression/FirstTimeArrow.h"
#include "progression/discovery/DiscoveryView.h"

// For each change of a friend's gift; the friend's card pays as much again.
static constexpr int friendCoins = 2;

static DiscoveryCollection& Discovery() {
	return GameMode::Current().record->discovery;
}

void DiscoveryManager::OnCreate() {
	Manager::OnCreate();
	book = DiscoveryBook::Read(content);
	// Needs the book, which IsShown asks. It runs before the listeners are added, so that these
	// silent claims neither pay friend coins nor raise the count on the badge.
	ClaimWhatIsNotShown();
	Discovery().onAddToDiscovery.Add(this, &DiscoveryManager::OnDiscovery);
	Discovery().onUnClaimedItemValueChange.Add(this, &DiscoveryManager::OnGiftChange);
}

void DiscoveryManager::OnStart() {
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, [this] { isBoardReady = true; });
	Hud* hud = Hud::Instance();
	if (!hud)
		return;
	button = hud->Add<HudButton>(Hud::BottomLeft, "discovery", 20, "collection book");
	Hud::SetPlace("discoveryItem", button->icon->Object());
	button->Object().AddComponent<FirstTimeArrow>("IsDiscoveryArrowShown", 2);
	button->onClick.Add(this, [] { GameplayUIManager::ShowView<DiscoveryView>(); });
	ShowGifts();
}

bool DiscoveryManager::IsShown(int itemId) const {
	return book.GetDiscoveryConfigUI(itemId) ||
		   (HasFriends() && (itemId == ItemIDConstant::Character || CharacterChains::IsCharacterItem(itemId)));
}

void DiscoveryManager::ClaimWhatIsNotShown() {
	for (const auto& [id, chain] : ResourceManager::Instance()->Chains())
		if (Discovery().HasUnClaimedItem(id) && !IsShown(id))
			for (int level = 0; level < int(chain.levels.size()); ++level)
				if (!Discovery().IsItemClaimed(id, level))
					Discovery().AddRewardClaim(id, level);
}

void DiscoveryManager::OnDiscovery(int itemId, int level, Vec3 position) {
	if (!IsShown(itemId))
		return Discovery().AddRewardClaim(itemId, level);
	VFXView* effects = isBoardReady && !GameMode::Current().InMainTutorial() ? VFXView::Instance() : nullptr;
	if (effects)
		effects->To("discoveryItem")
				.StartAnimation(position, 1, ResourceManager::Instance()->GetIconRender(itemId, level));
}

// Adds one if the level is unclaimed after the change and nothing if it was just claimed. Two new
// finds bring the count from 1 to 3, and taking a gift leaves it there; the badge goes once no
// gift is left.
void DiscoveryManager::OnGiftChange(int itemId, int level) {
	if (itemId == ItemIDConstant::Character && HasFriends())
		DataManager::Coin().Add(friendCoins);
	gifts += !Discovery().IsItemClaimed(itemId, level);
	ShowGifts();
}

void DiscoveryManager::ShowGifts() {
	// Gifts may change before OnStart has made the button, and without a HUD there is none.
	if (button)
		button->badge->ShowRedNotificationIcon(Discovery().HasUnClaimedItem() ? gifts : 0);
}

void DiscoveryManager::RemoveAllFromUnClaimItem(int itemId) {
	// Without this check a chain that has no gift would get all its levels marked too.
	if (!Discovery().HasUnClaimedItem(itemId))
		return;
	for (int level = 0; level <= ResourceManager::Instance()->GetItemMaxLevel(itemId); ++level)
		Discovery().AddRewardClaim(itemId, level);
}

// With a top level of 5 and levels 0 to 2 found, the loop stops at 3 and the answer is 2. With all
// of them found it stops at 5 and gives 4.
int DiscoveryManager::GetMaxLevelDiscoverItem(int itemId) const {
	const int top = ResourceManager::Instance()->GetItemMaxLevel(itemId);
	int level = 0;
	while (level < top && Discovery().IsItemDiscovered(itemId, level))
		++level;
	return level - 1;
}
