// What the store sells for real money in one piece: amounts of currencies, and perhaps things that come in a reward bubble.
// Records of remote configuration list them; offers, shops and the piggy bank sell them in the same way:
//
//	pack.Register(this);             // when the feature starts, so that a late purchase finds its goods
//	pack.Buy(StorePack::ReportsOf("Picnic"), button.Object(), [this] { Hide(); });
#pragma once

#include "board/items/ItemContainer.h"

#include <functional>

class SceneObject;
class Tracked;

struct StorePack {
	std::string productId;
	int energyValue = 0, gemsValue = 0, coinValue = 0;
	// A reward table.
	std::string rewards;

	// What analytics are told of a purchase.
	enum Step { Pressed, Bought, Failed };
	using Reports = std::function<void(Step)>;
	// Those of an offer with that name.
	static Reports ReportsOf(const std::string& offerName);

	// The goods need the owner's board.
	void Register(const Tracked* owner) const;
	// Icons fly from that place when the pack was bought; then done is called.
	void Buy(const Reports& report, SceneObject& from, std::function<void()> done = {}) const;
	// What is in it, in the order in which it is shown.
	struct Thing {
		std::string picture, amount;
		// Of a chest, which holds something itself.
		std::optional<ItemContainer::Place> chest = {};
	};
	std::vector<Thing> Contents() const;

	// For whoever grants it, or gives it free. Its energy is that of the board where it was bought; things know theirs.
	void Give(const std::string& boughtAt) const;
	void PlayAnimation(SceneObject& from) const;

	static void Report(const std::string& offerName, const std::string& action);
};
JSON_FIELDS(StorePack, productId, energyValue, gemsValue, coinValue, rewards)
