// What it costs to end a wait at once: gems, fewer with the time that is left, or coins while the golden timer runs. The end
// of every wait is free.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Vec.h"

#include <functional>
#include <string>

class Currency;
class PriceButton;
class TimedJob;

struct SkipPrice {
	explicit SkipPrice(TimeSpan left);

	Currency* currency;
	// 0 is free.
	int amount = 0;

	bool IsInGems() const;
	// The text is a term in front of the price.
	void ShowOn(PriceButton& button, const std::string& text = {}) const;
	// The action runs when it was paid. Who has too little is offered more, and nothing else happens.
	void Pay(Vec3 from, const std::function<void()>& action) const;

	// Ends a builder's job or a castle's rest for what it costs now.
	static void Finish(TimedJob& job, Vec3 from, const std::function<void()>& finished, const std::string& reason = {});
};
