// A piece of a season. While its season runs, each one that comes from a merge, or that builders have finished, leaves a clover
// beside it. Later it can only be exchanged for a last one.
//
//	"settings": {"buildPoints": 3, "tradePoints": 1}
#pragma once

#include "board/cells/BaseCell.h"
#include "board/items/ConformationPopup.h"
#include "board/items/ItemContainer.h"
#include "events/season/SeasonalEventCloverHelper.h"
#include "framework/Season.h"
#include "framework/views/Localized.h"
#include "production/timers/TimerItem.h"

struct SeasonalItemConfig {
	int buildPoints = 0, tradePoints = 0;
};
JSON_FIELDS(SeasonalItemConfig, buildPoints, tradePoints)

template <class Base> class SeasonalItem : public Base {
public:
	void SetUp(const ItemContainer& chain, int itemLevel) override {
		Base::SetUp(chain, itemLevel);
		// The rest belongs to the base.
		const Json& settings = chain.GetItemConfig(itemLevel)->settings;
		config = {Member<int>(settings, "buildPoints"), Member<int>(settings, "tradePoints")};
	}

	// Merges of a season's pieces pay in clovers, too.
	void GiveMergeCoin() override {
		Base::GiveMergeCoin();
		if (IsSeasonRunning() && this->IsItemReadyToGiveAnySystem())
			DropClover(config.buildPoints);
	}

	void OnItemClicked() override {
		if (IsSeasonRunning() || !this->IsItemReadyToGiveAnySystem() || this->MyCell()->IsBlock())
			return Base::OnItemClicked();
		if (!itemSellPopUp) {
			itemSellPopUp = BaseItemPopup::Create<ConformationPopup>(this->Object());
			itemSellPopUp->onConfirm.Add(this, [this] { Sell(); });
		}
		if (itemSellPopUp->IsActive())
			return itemSellPopUp->Hide();
		itemSellPopUp->Show(fmt::format("{}<br> <sprite=22> {}", Localized::Translate("Sell for:"), config.tradePoints));
	}

	// Castles have no use for it.
	bool IsReadyToPutInCastle() const override { return false; }

private:
	bool IsSeasonRunning() const { return Season::itemId == this->itemID; }

	void DropClover(int points) {
		if (SeasonalEventCloverHelper* clovers = SeasonalEventCloverHelper::Instance(); clovers && points > 0)
			clovers->AddNewKeyObject(this->MyCell()->Position() + Vec3{0.3f, 0, 0.3f}, points);
	}

	void Sell() {
		if (config.tradePoints <= 0 || this->MyCell()->Item() != this)
			return;
		DropClover(config.tradePoints);
		this->MyCell()->RemoveItem();
	}

	SeasonalItemConfig config;
	ConformationPopup* itemSellPopUp = nullptr;
};

using SeasonalEventSimpleItem = SeasonalItem<BaseItem>;
using SeasonalEventTimerItem = SeasonalItem<TimerItem>;
