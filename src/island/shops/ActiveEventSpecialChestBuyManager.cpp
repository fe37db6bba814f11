/*
 * Reads the special chests from content, shows a HUD button for them and keeps track of which can
 * be claimed for free. OnCreate ties each chest to a board item, OnStart adds the button, and a
 * routine keeps its badge up to date. Claims are saved by slotId, so chests with the same slotId
 * would share one wait.
 */
#include "island/shops/ActiveEventSpecialChestBuyManager.h"

#include "board/items/ResourceManager.h"
#include "engine/store/ContentFile.h"
#include "engine/core/Clock.h"
#include "framework/GameplayUIManager.h"
#include "framework/HasEnded.h"
#include "framework/Hud.h"
#include "framework/Period.h"
#include "framework/hud/HudButton.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "island/shops/SpecialChestBuyView.h"

void ActiveEventSpecialChestBuyManager::OnCreate() {
	Manager::OnCreate();
	ContentFile file(content);
	file.Read(chests);
	for (SpecialChestConfig& chest : chests) {
		const auto item = ResourceManager::Instance()->FindItem(chest.chest);
		file.Expect(item.has_value(), fmt::format("[{}].chest", chest.slotId), "a chest");
		if (item)
			std::tie(chest.itemId, chest.level) = std::pair(item->id, item->level);
	}
	// A chest without an item is dropped here, so the code after it can use itemId and level
	// unchecked.
	std::erase_if(chests, [](const SpecialChestConfig& chest) { return chest.itemId < 0; });
}

void ActiveEventSpecialChestBuyManager::OnStart() {
	if (chests.empty() || !Hud::Instance())
		return;
	// The last entry in the content gives the button its picture, so the order there matters.
	const SpecialChestConfig& best = chests.back();
	button = Hud::Instance()->Add<HudButton>(Hud::BottomLeft, "specialChests", 30,
											 ResourceManager::Instance()->GetItemRender(best.itemId, best.level));
	button->onClick.Add(this, [] { GameplayUIManager::ShowView<SpecialChestBuyView>(); });
	// Started last, since the routine uses the button from its first step.
	news = ShowNews();
}

Routine ActiveEventSpecialChestBuyManager::ShowNews() {
	// A chest becomes free just by time passing, which nothing announces; so the count is taken
	// anew each second.
	for (;;) {
		button->badge->ShowRedNotificationIcon(int(std::ranges::count_if(chests, [this](const auto& chest) { return IsFree(chest); })));
		co_await Seconds(1);
	}
}

// An unset time means there is nothing to wait for: the slot was never claimed, or its wait has
// ended.
DateTime ActiveEventSpecialChestBuyManager::GetEndTime(const SpecialChestConfig& chest) const {
	const ActiveEventSpecialChestSaveData* claim = claims->Get(chest.slotId);
	// The chest's reset time is passed along with the saved end, so a wait is judged by the
	// content as it is now.
	const bool isWaiting = claim && !HasEnded(claim->endTime, TimeSpan::FromSeconds(chest.resetTimeInSecond));
	return isWaiting ? claim->endTime : DateTime();
}

bool ActiveEventSpecialChestBuyManager::IsFree(const SpecialChestConfig& chest) const {
	return chest.isFreeToClaim && GetEndTime(chest) <= Clock::Now();
}

// Only records the claim, replacing the slot's earlier one. It neither asks IsFree nor hands out
// the chest; both are up to the caller.
void ActiveEventSpecialChestBuyManager::ClaimFreeReward(const SpecialChestConfig& chest) {
	claims.Change([&](auto& all) {
		all[chest.slotId] = {Period::For(TimeSpan::FromSeconds(chest.resetTimeInSecond)).end, true};
	});
}
