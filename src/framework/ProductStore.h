// What is sold for real money, as features below the shops see it. The economy fills it in; without it the store is closed,
// and nobody offers what could not be bought.
#pragma once

#include <functional>
#include <string>

struct ProductStore {
	using Answer = std::function<void()>;

	// What a product gives. Set it as soon as the feature stands: a purchase from an earlier run may wait for it.
	static inline std::function<void(const std::string& productId, Answer grant)> setGrant;
	// One of the two answers is called, perhaps much later; what was bought has been given by then.
	static inline std::function<void(const std::string& productId, Answer bought, Answer failed)> purchase;
	// As the store writes it, in the player's currency.
	static inline std::function<std::string(const std::string& productId)> priceText;

	static bool IsOpen() { return setGrant && purchase && priceText; }
};
