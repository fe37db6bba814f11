// A misty square of the festival's island. Clovers heal it; when it has got enough, the mist lifts, and a gift lies there. With
// each new season the mist comes back to wherever nothing stands.
//
//	"cells": {"a": {"kind": "SeasonalEventCell", "healCount": 5, "gift": "season item 0"}}
#pragma once

#include "board/cells/BaseCell.h"

class TileHealPopup;

struct SeasonalCellSettings {
	// Of clovers, in all.
	int healCount = 5;
	std::string gift;
	// The next ones are explained when it opens.
	bool canShowAreaHealPopUp = false;
};
JSON_FIELDS(SeasonalCellSettings, healCount, gift, canShowAreaHealPopUp)

class SeasonalEventCell : public BaseCell {
public:
	// Of the island; see content/boards/main.json.
	static constexpr int areaId = 36;

	// Spends clovers on all such cells in open areas, in their order, from that place. False if none needs any.
	static bool HealAll(int points, Vec3 from);
	// The first one of the island that is still in the mist. None if all are open.
	static SeasonalEventCell* Next();
	// Shows at that one how much it needs.
	static void ShowNextBar();
	// Whose they are now. A new season covers them anew; one that had been cut off by a wrong clock finds them as it left them.
	static void GiveTo(int season, bool isNew);

	int Target() const { return settings.healCount; }
	int Missing() const { return config ? config->healCount : 0; }
	int Done() const { return Target() - Missing(); }

	void SetUp(const Json& json) override { FromJson(json, settings); }
	void SaveData() override;
	void OnCellClick() override;

protected:
	void Prepare(CellConfig& saved, bool isNew) const override;
	bool IsShut(const CellConfig& saved) const override { return saved.healCount > 0; }

private:
	// What is left.
	int Heal(int points, Vec3 from);
	void OnHealed();
	void ShowHealBar();
	void ExplainClovers();

	SeasonalCellSettings settings;
	TileHealPopup* tileHealPopup = nullptr;
	Tween barLeaves;
};
