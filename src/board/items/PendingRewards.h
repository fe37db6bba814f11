// Rewards that something on the board owes the player: a chest, a source, a crop, a castle. They are drawn once and saved
// with it, so that no restart changes them; the first one shows over it. A tap brings them out onto the free cells around,
// and what finds no room waits for the next tap.
//
//	rewards->Add(RewardData::Draw("brambles"));
//	if (rewards->Deal())
//		StartNextStep();
//
// Things for friends who were found meanwhile, and for decorations that are complete, turn into what is of use now.
#pragma once

#include "board/items/RewardConfig.h"
#include "engine/core/SceneObject.h"

#include <functional>

class BaseItem;
class PendingRewardView;

class PendingRewards : public Component {
public:
	using List = std::vector<RewardConfig>;

	// For those who draw everything at once and give it in steps: the rewards of each step, and the step whose rewards
	// wait, -1 if none does. All others have just the one list.
	std::map<int, List> lists;
	int turn = 0;
	// What comes out can be used at once.
	bool makeReady = false;
	bool isSilent = false;
	// A harvest, which a boost can make richer.
	bool isHarvest = false;
	// The item itself shows that they are ready; a sign shows just what is wrong or special.
	bool isSeenOnItem = false;
	// The camera goes to where they land.
	bool isRedirectCamera = false;
	// Shows them; without one, they bring their own.
	PendingRewardView* view = nullptr;
	// Which of them tells the most, and is shown before the first.
	bool (*isTelling)(const RewardConfig&) = nullptr;
	// The last word on each reward before it comes out.
	std::function<void(RewardConfig&)> adapt;

	// How high above the item they show, in cells.
	explicit PendingRewards(float height = 1) : height(height) {}

	const List& Waiting() const;
	bool IsEmpty() const { return Waiting().empty(); }
	void Add(const List& rewards);

	// Brings out all but the last few. False if not all found room: the player is told. Who owns them saves.
	bool Deal(size_t keep = 0);
	// The item goes, and the reward that is left takes its place.
	void TakePlace();

	// What waits shows over the item, or nothing, as in the fog.
	void Show();
	void Hide();

	void OnCreate() override;

private:
	BaseItem& Item() const;
	void ShowSign();
	void KeepUseful();
	void SendToMap();

	float height;
};
