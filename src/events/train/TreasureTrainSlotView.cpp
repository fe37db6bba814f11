/*
 * Builds one wagon from pictures that are made once, and shows its state by turning them on and
 * off. OnCreate() makes them and ends with SetView(), which asks the manager anew at each call.
 * Unlock() plays the lock first and leaves the rest to SetView(); the window calls it for all
 * wagons after the train has moved on.
 */
#include "events/train/TreasureTrainSlotView.h"

#include "engine/ui/Ui.h"
#include "events/core/EventReward.h"
#include "events/train/TreasureTrainManager.h"
#include "framework/widgets/Sparks.h"

static constexpr float wheelSize = 96;

void TreasureTrainSlotView::OnCreate() {
	Widget::OnCreate();
	SetSize({width, height});
	Ui ui(*this);
	rays = ui.Icon("rays").Size(560, 560).At(Anchor::Center, {0, -90}).LetsTouchThrough();
	rays->tint = Color::Hex(0xfff0a0, 0.75f);
	TurnTo(rays->Object(), 360, 16).With(Ease::Linear).Repeat();
	ui.Icon("train wagon").Size(width + 12, width + 12).At(Anchor::Top, {0, 0});
	for (size_t i = 0; i < boxWheel.size(); ++i)
		boxWheel[i] = ui.Icon("train wheel").Size(wheelSize, wheelSize).At(Anchor::Center, {i ? 108.f : -108.f, 84});
	Stack* window = ui.Row(6).At(Anchor::Top, {0, 118});
	gifts = &window->Object();
	AddGifts(*gifts);
	lock = ui.Icon("🔒").Size(110, 110).At(Anchor::Top, {0, 34});
	claimedMark = ui.Icon("check").Size(150, 150).At(Anchor::Top, {0, 140});
	claimedMark->tint = Color::Hex(0x6fdc4a);
	claimButton = ui.Button("")
						  .Named(fmt::format("Open {}", id))
						  .Size(290, 118)
						  .At(Anchor::Bottom, {0, -8})
						  .OnClick(this, [this] { TreasureTrainManager::Instance()->Claim(id); });
	SetView();
}

// Equal ones stand together.
void TreasureTrainSlotView::AddGifts(SceneObject& window) {
	std::vector<std::pair<RewardConfig, int>> kinds;
	for (const RewardConfig& reward : rewards) {
		// Only things are merged, by itemID and level: two alike become one picture with count 2.
		// Currencies each keep a place of their own.
		const auto same = std::ranges::find_if(kinds, [&](const auto& kind) {
			return !reward.isCurruncyReward && !kind.first.isCurruncyReward && kind.first.itemID == reward.itemID &&
				   kind.first.level == reward.level;
		});
		same == kinds.end() ? void(kinds.emplace_back(reward, 1)) : void(++same->second);
	}
	// One or two kinds get 150, three get 316 / 3 - 6 = 99.3. The 6 is the row's spacing, and the
	// max keeps an empty wagon from dividing by 0.
	const float size = std::min(150.f, 316.f / float(std::max<size_t>(kinds.size(), 1)) - 6);
	for (const auto& [reward, count] : kinds)
		Ui(window).Add<Widget>("Gift").Size(size, 172).With([&, reward = reward, count = count](Ui gift) {
			gift.Icon(reward.GetRewardSprite()).Size(size, size).At(Anchor::Center, {0, -20});
			gift.Text(EventReward::CountText(reward, count), TextRole::Light).Size(size, 46).At(Anchor::Bottom);
		});
}

void TreasureTrainSlotView::SetView() {
	const TreasureTrainManager& train = *TreasureTrainManager::Instance();
	const bool isClaimed = train.IsCurrentTrainSlotUse(id), isNext = !isClaimed && id == train.GetCurrentBoxIndex();
	const TreasureTrainBoxConfig& wagon = train.CurrentTrain()[size_t(id)];
	rays->Object().SetActive(isNext);
	lock->Object().SetActive(!isClaimed && !isNext);
	claimedMark->Object().SetActive(isClaimed);
	gifts->frame->gray = isClaimed ? 1 : 0;
	gifts->frame->alpha = isClaimed ? 0.45f : 1;
	claimButton->Object().SetActive(!isClaimed);
	claimButton->SetText(wagon.GetButtonText());
	claimButton->SetRole(!isNext							? ButtonRole::Disabled
						 : wagon.claim == TrainClaim::Store ? ButtonRole::Money
						 : wagon.claim == TrainClaim::Ad	? ButtonRole::Ad
															: ButtonRole::Primary);
	// SetView() runs many times, so the old pulse has to end and its scale be undone; a button
	// stopped at 1.04 would otherwise stay that large.
	breath.Kill();
	claimButton->Object().scale = {1, 1, 1};
	if (isNext)
		breath = ScaleTo(claimButton->Object(), 1.06f, 0.6f).With(Ease::InOutSine).ThereAndBack().Repeat();
}

void TreasureTrainSlotView::Unlock() {
	const TreasureTrainManager& train = *TreasureTrainManager::Instance();
	// The lock still shows what the last SetView() found, which tells a wagon that has just become
	// the next one from one that was so before.
	if (train.IsCurrentTrainSlotUse(id) || id != train.GetCurrentBoxIndex() || !lock->Object().IsActiveSelf())
		return SetView();
	PunchPosition(lock->Object(), {0, -34}, 0.5f, 5);
	After(Object(), 0.5f, [this] {
		BurstSparks(Object(), {0, -height / 2 + 90});
		SetView();
	});
}

void TreasureTrainSlotView::TurnWheels(float way) {
	// The way divided by the radius of 48 is the angle in radians, and 57.3 makes degrees of it: a
	// way of 48 gives -57.3.
	for (Icon* wheel : boxWheel)
		wheel->Object().rotation = -way / (wheelSize / 2) * 57.3f;
}
