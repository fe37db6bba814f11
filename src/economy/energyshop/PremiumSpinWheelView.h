// A wheel that is spun for gems, in sets of a few turns. Each turn has its own price and its own prizes: energy at once, or
// things that come in a bubble when the window closes. The record "PremiumSpinConfig" describes it.
#pragma once

#include "engine/store/Json.h"
#include "framework/views/PopupView.h"

#include <map>

class PriceButton;
class RewardCollector;
class SpinWheel;

struct PremiumSpinWheelRewardConfig {
	// -1 is energy.
	int itemId = -1, level = 0;
	int amount = 0, priority = 0;
};
JSON_FIELDS(PremiumSpinWheelRewardConfig, itemId, level, amount, priority)

struct PremiumSpinWheelRemoteConfigData {
	int defaultTurns = 3;
	// By turn.
	std::vector<int> gemsCostList;
	std::vector<std::map<int, PremiumSpinWheelRewardConfig>> premiumSpinWheelRewardConfigs;
	// The first sets are decided beforehand: set -> the prize of each turn.
	std::map<int, std::vector<int>> predefinedRewardIndexDirectory;
};
JSON_FIELDS(PremiumSpinWheelRemoteConfigData, defaultTurns, gemsCostList, premiumSpinWheelRewardConfigs, predefinedRewardIndexDirectory)

class PremiumSpinWheelView : public PopupView {
public:
	void Build() override;
	// Goes on with a set, or begins one.
	void Show(std::function<void()> action = {}, bool isForceShow = false) override;
	void OnShowStart() override;
	// Not while it turns.
	void Hide() override;

private:
	const std::map<int, PremiumSpinWheelRewardConfig>& Prizes() const;
	void ShowTurn();
	void OnGemsSpinButtonClick();
	int GetRewardIndex() const;
	void GiveReward(const PremiumSpinWheelRewardConfig& prize);
	void OnSpinStop(int index, const PremiumSpinWheelRewardConfig& prize);

	PremiumSpinWheelRemoteConfigData config;
	size_t currentTurn = 0;
	// The set was begun at an earlier visit.
	bool isContinueSpin = false;
	SpinWheel* wheel = nullptr;
	PriceButton* spinButton = nullptr;
	Label* remainingTurnText = nullptr;
	RewardCollector* collector = nullptr;
};
