// Bundles of things for gems. The player picks what they are about; each bundle can be taken a few times, until all
// are there anew. Everything taken comes in one reward bubble when the window closes. Described in content/bundles.json.
#pragma once

#include "engine/store/Json.h"
#include "framework/views/PopupView.h"

class CountdownLabel;
class RewardCollector;

struct BundleSlotConfig {
	bool isFreeClaim = false;
	int limit = 1, costAmount = 0;
	// As "Seeds 2", with how many of each.
	OrderedMap<std::string, int> slotItemData;
};
JSON_FIELDS(BundleSlotConfig, isFreeClaim, limit, costAmount, slotItemData)

struct BundleSetConfig {
	// A term, and the picture of its tab.
	std::string name, picture;
	std::vector<BundleSlotConfig> slots;
};
JSON_FIELDS(BundleSetConfig, name, picture, slots)

struct BundlesConfig {
	// After so many, sold out bundles come again.
	int days = 7;
	std::vector<BundleSetConfig> sets;
};
JSON_FIELDS(BundlesConfig, days, sets)

class ProgressionBundleIAPView : public PopupView {
public:
	void Build() override;
	void OnShowStart() override;

private:
	void Renew();
	void ShowSet();
	void AddSlot(Ui list, const BundleSlotConfig& bundle, int number);
	void Take(const BundleSlotConfig& bundle, int number, SceneObject& from);
	static std::string LimitKey(int number) { return "BundleSlot" + std::to_string(number) + "slotLimit"; }
	int SlotBuyLimit(int number) const;
	std::string LimitText(int number) const;

	BundlesConfig config;
	int selectionId = 0;
	Label* selectedItemNameText = nullptr;
	CountdownLabel* timerText = nullptr;
	ScrollList* slotList = nullptr;
	RewardCollector* collector = nullptr;
};
