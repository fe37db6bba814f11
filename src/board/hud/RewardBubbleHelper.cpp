/*
 * Creates, places, saves and removes the reward bubbles of the current board. OnCreate brings back
 * those that were saved, and OnStart listens for found characters, loaded areas and unlocked land.
 * New rewards go into a bubble that is filled, and thereby saved, before it is shown. Save writes
 * the whole list anew each time, so a bubble has to be in that list to be kept.
 */
#include "board/hud/RewardBubbleHelper.h"

#include "board/cells/AreaManager.h"
#include "board/hud/ItemRewardseparateHelper.h"
#include "board/hud/RewardBubble.h"
#include "engine/draw/BoardCamera.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/BoardRecord.h"
#include "framework/effects/BubbleFxView.h"

// Around the middle of the screen, so that several don't hide each other.
static constexpr Vec3 places[]{{0, 0, 0}, {1.4f, 0, -1.4f}, {-1.4f, 0, 1.4f}, {1.5f, 0, 1.5f}, {-1.5f, 0, -1.5f}};
static constexpr float bubbleWidth = 1.7f;

// Before anything is paid while the board starts: that saves them all.
void RewardBubbleHelper::OnCreate() {
	Manager::OnCreate();
	const BoardRecord* record = GameMode::Current().record;
	if (!record)
		return;
	for (const Json& data : record->GetAllBubbleData())
		if (!Member<Json>(data, "PendingReward").empty()) {
			RewardBubble* bubble = Create();
			bubble->Object().SetActive(true);
			// Init doesn't save, unlike InitWithReward. Saving here after the first of three
			// bubbles would write a list that lacks the other two.
			bubble->Init(data);
		}
}

void RewardBubbleHelper::OnStart() {
	BoardRecord* record = GameMode::Current().record;
	if (!record)
		return;
	record->discovery.onAddToDiscovery.Add(this, [this](int itemId, int, Vec3) {
		if (itemId != ItemIDConstant::Character)
			return;
		for (RewardBubble* bubble : bubbles)
			bubble->ChangeCurruntCharaterItemToNext();
		// Once after the loop, as the bubbles only change their rewards and don't save them.
		Save();
	});
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, &RewardBubbleHelper::TakeParkedRewards);
	AreaManager::Instance()->onAreaUnlock.Add(this, [this](int) { TakeParkedRewards(); });
}

void RewardBubbleHelper::TakeParkedRewards() {
	const std::vector<RewardConfig> rewards = ParkedRewards::TakeForHere();
	if (rewards.empty())
		return;
	RewardBubble* bubble = GetEmptyBubble();
	// Before the animation, so that the rewards are already saved while their pictures still
	// travel.
	bubble->InitWithReward(rewards);
	// Runs when the effect gets there, by which time the bubble may be gone; hence the Ref and the
	// test.
	const auto show = [bubble = Ref(bubble)] {
		if (bubble)
			bubble->Object().SetActive(true);
	};
	if (BubbleFxView* effect = GameplayUIManager::Instance()->GetView<BubbleFxView>())
		effect->ShowTravelToGameAnimation({}, ItemRewardseparateHelper::Pictures(rewards), show);
	else
		show();
}

RewardBubble* RewardBubbleHelper::Create() {
	SceneObject* object = Object().AddHiddenChild("RewardBubble");
	bubbles.push_back(object->AddComponent<RewardBubble>());
	return bubbles.back();
}

RewardBubble* RewardBubbleHelper::GetEmptyBubble() {
	const BoardCamera& camera = BoardCamera::Main();
	// Takes the first place that is at least 1.7 from every bubble, hidden ones included. With one
	// in the middle, the second place is about 1.98 away and is free.
	const auto free = std::ranges::find_if(places, [&](Vec3 place) {
		return std::ranges::none_of(bubbles, [&](const RewardBubble* other) {
			return Distance(other->Object().position, camera.target + place) < bubbleWidth;
		});
	});
	// With all places taken they are used in turn, and bubbles overlap: the sixth, with 5 in the
	// list, gets 5 % 5 = 0, the middle.
	const Vec3 place = free == std::end(places) ? places[bubbles.size() % std::size(places)] : *free;
	RewardBubble* bubble = Create();
	bubble->Object().position = camera.target + place;
	return bubble;
}

void RewardBubbleHelper::AddNewBubble(const std::vector<RewardConfig>& rewards) {
	RewardBubble* bubble = GetEmptyBubble();
	bubble->InitWithReward(rewards);
	bubble->Object().SetActive(true);
}

void RewardBubbleHelper::RemoveFromList(RewardBubble& bubble) {
	// Out of the list before Save, which would otherwise still go through the destroyed bubble.
	std::erase(bubbles, &bubble);
	bubble.Object().Destroy();
	Save();
}

void RewardBubbleHelper::Save() const {
	Json all = Json::array();
	for (const RewardBubble* bubble : bubbles)
		if (bubble->HasPanddingReward())
			all.push_back(bubble->GetSaveData());
	if (BoardRecord* record = GameMode::Current().record)
		record->SaveSection("bubbleData", std::move(all));
}
