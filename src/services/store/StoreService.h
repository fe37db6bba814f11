// Stands in for the store that sells for real money. Nothing is real here: its products and prices are those of
// content/store.json, and its own window says that a purchase is a trial and costs nothing.
//
// Like a real store it keeps each paid purchase in a file of its own until the game has finished it, and brings it again
// at every start until then.
#pragma once

#include "engine/core/Signal.h"
#include "engine/store/Json.h"
#include "engine/store/OrderedMap.h"
#include "engine/store/StandIn.h"

#include <optional>

struct StoreProduct {
	std::string name;
	double price = 0;
};
JSON_FIELDS(StoreProduct, name, price)

struct StorePurchase {
	std::string productId, transactionId, receipt;
};
JSON_FIELDS(StorePurchase, productId, transactionId, receipt)

struct StoreCatalogue {
	// ISO 4217.
	std::string currency = "EUR";
	OrderedMap<std::string, StoreProduct> products;
};
JSON_FIELDS(StoreCatalogue, currency, products)

class StoreService {
public:
	// How a purchase is answered.
	enum Answer {
		// The player decides in the store's window.
		Ask,
		Buy,
		Cancel,
		Fail,
		// It is paid, but the game hears of it only at its next start.
		Interrupt
	};
	static inline Answer answer = Ask;
	static StandIn line;

	// A paid purchase; and a request that came to nothing, with the reason.
	static inline Signal<const StorePurchase&> onPurchase;
	static inline Signal<const std::string&, const std::string&> onPurchaseFailed;

	// Says whether the store can be used, and then brings what was paid and not finished.
	static void Connect(std::function<void(bool connected)> done);
	static const StoreCatalogue& Catalogue();
	static void Purchase(const std::string& productId);
	// The player is still deciding.
	static bool IsAsking();
	// The goods were handed over.
	static void Finish(const std::string& transactionId);
	static std::vector<StorePurchase> Unfinished();
};
