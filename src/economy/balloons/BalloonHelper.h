// Sends balloons over the board that carry something to buy: the next thing of what the player is just working on. They
// drift on until they are bought, dragged aside or gone, also over a restart. Over areas that are for sale, one stands
// still and shows the way in. The prices stand in content/balloons.json.
#pragma once

#include "economy/balloons/ItemBuyBalloon.h"
#include "engine/store/OrderedMap.h"
#include "framework/data/Saved.h"
#include "framework/Manager.h"

#include <map>

struct BalloonItemBuyConfig {
	int gemsPurchaseCount = 0;
	// The discount is shown; it always counts.
	bool isActiveOffer = false;
	int offerPercentage = 0;

	int Price() const { return gemsPurchaseCount - gemsPurchaseCount * offerPercentage / 100; }
};
JSON_FIELDS(BalloonItemBuyConfig, gemsPurchaseCount, isActiveOffer, offerPercentage)

class BalloonHelper : public Manager<BalloonHelper> {
public:
	// A file of content/ with the prices.
	explicit BalloonHelper(std::string content = "balloons.json") : content(std::move(content)) {}

	// What hung on one was paid and given.
	Signal<> onSold;

	// Nothing if one like it flies already, or the thing has no price.
	void AddBalloon(int itemId, int itemLevel);
	// None for what is not sold this way.
	const BalloonItemBuyConfig* GetPrice(int itemId, int itemLevel) const;
	// All that fly.
	void Save();

	void OnCreate() override;
	void OnStart() override;

private:
	static bool IsBalloonEnable();
	ItemBuyBalloon* Create(const BalloonData& data);
	void OnDeedReady(int itemId, int itemLevel);
	void AddAreaBalloons();

	const std::string content;
	std::map<int, std::map<int, BalloonItemBuyConfig>> prices;
	Saved<std::vector<BalloonData>> saved{"balloonsdata", besideBoard};
	std::vector<Ref<ItemBuyBalloon>> balloons;
};
