// One task of the ad pass: something to do a number of times, and what it pays. What is to be done is a kind, registered
// once: it says what stands on the button and does it. content/ad-pass.json has the tasks.
#pragma once

#include "engine/store/KindOf.h"
#include "engine/ui/Theme.h"
#include "framework/currency/CurrencyType.h"

#include <functional>

// What the button of a task does.
class AdPassAction : public KindOf<AdPassAction> {
public:
	virtual ~AdPassAction() = default;

	virtual std::string SetFindButtonText() const = 0;
	// Its colour tells what it costs.
	virtual ButtonRole Role() const = 0;
	// Done runs when it was paid.
	virtual void OnFindButtonClick(const std::function<void()>& done) const = 0;
	// What is bought in the store counts when it is granted, which may be in a later run. Empty for all others.
	virtual std::string GetProductIdIAP() const { return {}; }
};

enum class AdPassRewardType { ItemReward, GemsReward, CoinReward, KeysReward, EnergyReward };
ENUM_NAMES(AdPassRewardType, ItemReward, GemsReward, CoinReward, KeysReward, EnergyReward)

struct AdPassTaskConfig {
	int taskId = 0;
	// The kind of its action, and what that needs.
	std::string kind;
	Json action;
	int totalCount = 1;

	AdPassRewardType adPassRewardType = AdPassRewardType::ItemReward;
	// Of an item reward, as "Coins 2".
	std::string item;
	// Of items, or of the currency.
	int itemAmount = 1;
};
JSON_FIELDS(AdPassTaskConfig, taskId, kind, action, totalCount, adPassRewardType, item, itemAmount)

struct AdPassProgress {
	int CurrentCount = 0;
	bool IsClaimedReward = false;
};
JSON_FIELDS(AdPassProgress, CurrentCount, IsClaimedReward)

// A task of the present period.
struct AdPassTask {
	const AdPassTaskConfig* config = nullptr;
	std::shared_ptr<const AdPassAction> action;
	AdPassProgress progress;

	bool IsFinishedTask() const { return progress.CurrentCount >= config->totalCount; }
};
