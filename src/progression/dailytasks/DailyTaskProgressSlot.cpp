/*
 * Builds the card of one bonus day once, and recolours and switches its parts at each SetLayout by
 * comparing its index with the manager's current day. The result is kept in canClaim, which stays
 * as it was until the next SetLayout.
 */
#include "progression/dailytasks/DailyTaskProgressSlot.h"

#include "framework/effects/ScaleWithCurve.h"
#include "framework/views/Localized.h"
#include "progression/dailytasks/DailyTaskManager.h"

static constexpr float width = 118, size = 98;

void DailyTaskProgressSlot::AddParts() {
	SetSize({width, 176});
	Ui ui(*this);
	ui.Panel(Look::Slot).Size(size, size).At(Anchor::Top, {0, 10}).LetsTouchThrough();
	Icon* frame = ui.Icon("outline").Size(size + 12, size + 12).At(Anchor::Top, {0, 4}).Hidden();
	frame->tint = Color::Hex(0xffb52e);
	border = &frame->Object();
	itemImage = ui.Icon("").Size(size - 20, size - 20).At(Anchor::Top, {0, 20});
	itemAnimation = itemImage->Object().AddComponent<ScaleWithCurve>();
	itemAnimation->startsWhenEnabled = false;
	rightIcon = &ui.Icon("✅").Size(50, 50).At(Anchor::Top, {32, 68}).Hidden()->Object();
	dayText = ui.Text("", TextRole::Body).Size(size, 40).At(Anchor::Bottom, {0, -20});
}

void DailyTaskProgressSlot::SetLayout(const RewardConfig& reward) {
	const DailyTaskManager& tasks = *DailyTaskManager::Instance();
	const int today = tasks.CurrentProgressIndex();
	// Indices start at 0: with today at 2, slots 0 and 1 are over, and slot 3 reads "Day 4".
	const bool isToday = index == today, isOpen = isToday && !tasks.IsGiveTodayReward();
	itemImage->SetPicture(reward.GetRewardSprite());
	itemImage->gray = index < today ? 1 : 0;
	itemImage->tint = index < today ? Color{0.8f, 0.8f, 0.8f} : Color{};
	rightIcon->SetActive(index < today || (isToday && !isOpen));
	border->SetActive(isOpen);
	dayText->SetText(Localized::Translate(isToday ? "Today" : "Day {0}"), {std::to_string(index + 1)});

	canClaim = isOpen && tasks.IsAllRewardClaim();
	// A slot is laid out many times. The last animation has to end and its scale be undone first,
	// or the picture could stay at a size from the middle of it.
	itemAnimation->StopAnimation();
	itemImage->Object().scale = {1, 1, 1};
	if (canClaim)
		itemAnimation->StartAnimation();
}
