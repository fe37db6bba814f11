#include "services/store/StoreService.h"

#include "engine/app/Engine.h"
#include "engine/core/Clock.h"
#include "engine/store/LaterContent.h"
#include "engine/store/StoredSettings.h"
#include "framework/GlobalUIManager.h"
#include "services/store/StoreView.h"

StandIn StoreService::line;

const StoreCatalogue& StoreService::Catalogue() {
	static const auto catalogue = ContentFile("store.json").Read<StoreCatalogue>();
	return catalogue;
}
static const LaterContent later{[] { StoreService::Catalogue(); }};

using Change = std::function<void(std::vector<StorePurchase>& purchases, int& orders)>;

// The store's own record. What change makes of it is kept before the game hears of it.
static std::vector<StorePurchase> Record(const Change& change = {}) {
	StoredSettings file(Engine::DataFolder() / "store.db");
	auto purchases = FromText<std::vector<StorePurchase>>(file.GetString("Unfinished"));
	if (change) {
		int orders = file.GetInt("Orders");
		change(purchases, orders);
		file.SetInt("Orders", orders);
		file.SetString("Unfinished", ToText(purchases));
		file.Flush();
	}
	return purchases;
}

std::vector<StorePurchase> StoreService::Unfinished() {
	return Record();
}

void StoreService::Connect(std::function<void(bool)> done) {
	line.Answer([done = std::move(done)](bool reached) {
		done(reached);
		if (reached)
			for (const StorePurchase& purchase : Record())
				onPurchase(purchase);
	});
}

static void Pay(const std::string& productId, bool isHeardOf) {
	StorePurchase purchase;
	purchase.productId = productId;
	Record([&](std::vector<StorePurchase>& purchases, int& orders) {
		purchase.transactionId = fmt::format("TRIAL-{}-{}", Clock::Now().milliseconds, ++orders);
		purchase.receipt = JsonText({{"Payload", JsonText({{"json", JsonText({{"orderId", purchase.transactionId}})}})}});
		purchases.push_back(purchase);
	});
	if (isHeardOf)
		StoreService::onPurchase(purchase);
}

static void Close(const std::string& productId, StoreService::Answer answer) {
	if (answer == StoreService::Buy || answer == StoreService::Interrupt)
		Pay(productId, answer == StoreService::Buy);
	else
		StoreService::onPurchaseFailed(productId, answer == StoreService::Cancel ? "UserCancelled" : "PaymentDeclined");
}

static StoreView* Window() {
	return GlobalUIManager::GetView<StoreView>();
}

bool StoreService::IsAsking() {
	return Window() && Window()->IsActive();
}

void StoreService::Purchase(const std::string& productId) {
	line.Answer([productId](bool reached) {
		const StoreProduct* product = Catalogue().products.Get(productId);
		StoreView* view = Window();
		if (!reached || !product)
			return onPurchaseFailed(productId, reached ? "ProductUnavailable" : "PurchasingUnavailable");
		if (answer != Ask || !view)
			return Close(productId, answer == Ask ? Cancel : answer);
		view->Ask(*product, [productId](bool buys) { Close(productId, buys ? Buy : Cancel); });
	});
}

void StoreService::Finish(const std::string& transactionId) {
	Record([&](std::vector<StorePurchase>& purchases, int&) {
		std::erase_if(purchases, [&](const StorePurchase& purchase) { return purchase.transactionId == transactionId; });
	});
}
