/*
 * Holds a queue of rewards, draws them inside a floating bubble and hands them out on a tap. The
 * rewards come from saved data or from InitWithReward, and SetRender redraws the bubble after the
 * queue changes. A tap pays from the front until one finds no room; an emptied bubble has itself
 * removed by RewardBubbleHelper, which also does the saving. The object itself stays on the ground
 * and is what gets moved and saved, while its child body floats above it.
 */
#include "board/hud/RewardBubble.h"

#include "board/CharacterChains.h"
#include "board/cells/AreaManager.h"
#include "board/hud/BubbleSpots.h"
#include "board/hud/ItemRewardseparateHelper.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/items/WaitingReward.h"
#include "engine/core/Tween.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/DrawGroup.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/SoundManager.h"
#include "framework/views/ToastMessageView.h"

// Above the ground, and its own height.
static constexpr float floatHeight = 1.5f, size = 1.7f;

void RewardBubble::OnCreate() {
	touchHeight = floatHeight;
	touchRadius = size / 2;
	Sprite* shadow = Object().AddComponent<Sprite>("spot", 0.9f);
	shadow->lying = true;
	shadow->tint = Color::Hex(0x24300c, 0.35f);
	shadow->layer = Layer::Clouds;

	body = Object().AddChild("Body", [this](SceneObject& object) {
		object.position.y = floatHeight;
		object.AddComponent<DrawGroup>(Layer::Clouds, 2);
		object.AddComponent<Sprite>("glow", size * 1.5f)->tint = Color::Hex(0xfff2a8, 0.8f);
		// Made ahead and reused: SetRender gives pictures to as many as it needs and empties the
		// others, so at most four different pictures show at once.
		for (int i = 0; i < 4; ++i) {
			render.push_back(object.AddChild("Picture")->AddComponent<Sprite>());
			render.back()->order = 1;
		}
		Sprite* skin = object.AddComponent<Sprite>("bubble", size);
		// Within the group the glow lies at the back, the pictures have order 1, and the skin with
		// 2 covers them.
		skin->order = 2;
		if (GameMode::Current().kind == GameMode::MapGame)
			object.AddChild("Count", [this](SceneObject& count) {
				count.position = BoardCamera::Main().Up() * (-0.36f * size);
				count.frame = std::make_unique<Frame>();
				count.AddComponent<Canvas>(0, Layer::UI);
				rewardCountText = Ui(count).Text("", TextRole::Counter).LetsTouchThrough();
			});
	});
	// Only the body bobs, between 1.5 and 1.72. The shadow stays on the ground, and the position
	// that is saved isn't touched by the movement.
	MoveTo(*body, {0, floatHeight + 0.22f, 0}, 1.3f).With(Ease::InOutSine).ThereAndBack().Repeat();
	SetRender();
}

void RewardBubble::OnEnable() {
	TouchObject::OnEnable();
	// Starts from nothing each time the object is switched on, so that it pops up after a short
	// wait.
	Object().scale = {0, 0, 0};
	ScaleTo(Object(), 1, 0.45f).With(Ease::OutBack).Wait(0.4f);
}

void RewardBubble::Init(const Json& data) {
	Object().position = Member(data, "Position", Vec3{0, 0, 0});
	pendingRewards = Member<std::vector<RewardConfig>>(data, "PendingReward");
	SetRender();
}

void RewardBubble::InitWithReward(const std::vector<RewardConfig>& rewards) {
	pendingRewards.insert(pendingRewards.end(), rewards.begin(), rewards.end());
	SetRender();
	// The helper saves the bubbles in its own list, so this one has to be in there already, as
	// those that it creates are.
	RewardBubbleHelper::Instance()->Save();
}

Json RewardBubble::GetSaveData() const {
	return {{"Position", ToJson(Object().position)}, {"PendingReward", ToJson(pendingRewards)}};
}

void RewardBubble::SetRender() {
	std::vector<std::string> pictures;
	for (const RewardConfig& reward : pendingRewards)
		if (const std::string picture = reward.GetRewardSprite(); std::find(pictures.begin(), pictures.end(), picture) == pictures.end())
			pictures.push_back(picture);
	const std::vector<BubbleSpot>& spots = BubbleSpots(pictures.size());
	// Counts the rewards, not the pictures: three of the same item show one picture and "x3".
	if (rewardCountText)
		rewardCountText->SetText(pendingRewards.size() >= 99 ? "99+" : fmt::format("x{}", pendingRewards.size()));
	for (size_t i = 0; i < render.size(); ++i) {
		render[i]->SetPicture(i < spots.size() ? pictures[i] : "");
		if (i >= spots.size())
			continue;
		render[i]->height = spots[i].size * size;
		// The camera's axes keep the pictures flat to the screen. The y of a spot counts
		// downwards, hence the minus.
		render[i]->Object().position = (BoardCamera::Main().Right() * spots[i].at.x - BoardCamera::Main().Up() * spots[i].at.y) * size;
	}
}

void RewardBubble::SyncPosition(Vec3 position) {
	// The height belongs to the body, so the object is kept at 0 while it is dragged.
	Object().position = {position.x, 0, position.z};
}

void RewardBubble::OnPointerUp() {
	RewardBubbleHelper::Instance()->Save();
}

void RewardBubble::OnClick() {
	GivePendingReward();
	if (HasPanddingReward())
		return;
	SoundManager::PlaySfx(SFXType::Reward);
	// Comes last, because it destroys the object that this component sits on.
	RewardBubbleHelper::Instance()->RemoveFromList(*this);
}

// In their order: what finds no room keeps all behind it waiting, too.
void RewardBubble::GivePendingReward() {
	size_t given = 0;
	// If a coin and an item are given but the third reward finds no room, given is 2: those two
	// are erased and the third becomes the first.
	while (given < pendingRewards.size() && Give(pendingRewards[given]))
		++given;
	pendingRewards.erase(pendingRewards.begin(), pendingRewards.begin() + long(given));
	// Saved after the erasing, so that what was paid isn't in the saved bubble any more.
	RewardBubbleHelper::Instance()->Save();
	if (!HasPanddingReward())
		return;
	SetRender();
	ToastMessageView::Tell(ToastMessageConstant::AreaFull);
}

bool RewardBubble::Give(RewardConfig reward) {
	if (reward.isCurruncyReward) {
		reward.GiveCurrencyReward();
		reward.ShowCurrencyAnimation(body->WorldPosition());
		return true;
	}
	// On an island, bubbles hold only what belongs there.
	if (GameMode::Current().kind != GameMode::Island && ItemRewardseparateHelper::CanRewardToOtherGameRewardBubble(reward))
		return true;
	// Works on a copy: if AddItem finds no room, the queue still holds the reward as it was.
	reward = WaitingReward(reward);
	return AreaManager::Instance()->AddItem(body->WorldPosition(), reward.itemID, reward.level, true);
}

void RewardBubble::ChangeCurruntCharaterItemToNext() {
	for (RewardConfig& reward : pendingRewards)
		CharacterChains::KeepUseful(reward);
	// The rewards may have turned into others with other pictures. Saving is left to the caller,
	// which does it once for all bubbles.
	SetRender();
}
