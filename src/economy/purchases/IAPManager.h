// The game's one door to the store. Who sells something says what it gives, and asks for the purchase:
//
//	IAPManager::SetGrant(productId, [this] { GiveReward(); });
//	IAPManager::Instance()->PurchaseProduct(productId, [this](const std::string&) { Celebrate(); });
//
// What was paid is given once, whatever happens in between: the goods and the note that they were given are saved in one
// step, and only then is the purchase finished at the store. A purchase that the game never heard of, because it was
// killed or offline, comes again at a later start and is granted then.
//
// While the copy of an account may still take the place of the game that got the goods, the purchase stays unfinished: the
// other copy gets them, too.
#pragma once

#include "engine/core/Tween.h"
#include "engine/store/Json.h"
#include "framework/Manager.h"

struct StorePurchase;

struct IapProductIdsConfig {
	// Bought any number of times; and once.
	std::vector<std::string> consumableProductIds, nonConsumableProductIds;

	bool Holds(const std::string& productId) const;
};
JSON_FIELDS(IapProductIdsConfig, consumableProductIds, nonConsumableProductIds)

class IAPManager : public Manager<IAPManager> {
public:
	using Action = std::function<void(const std::string& productId)>;

	IapProductIdsConfig iapProductIds;

	// What a product gives, at once and without asking for any view. It runs before the success action of the request.
	// Set it as soon as the feature stands: a purchase from an earlier run may wait for it. While its owner is gone,
	// say on another board, purchases wait again.
	static void SetGrant(const std::string& productId, std::function<void()> grant, const Tracked* owner = nullptr);

	// For whoever grants right now: the scene of the board on which it was bought, however late it comes.
	static const std::string& BoughtAt() { return boughtAt; }

	// One of them is called, unless a tutorial runs or the store can't be reached.
	void PurchaseProduct(const std::string& productId, Action onSuccess = {}, Action onFailed = {});
	// The price and its currency; "None" for both while the store doesn't know it.
	std::pair<std::string, std::string> GetLocalPrice(const std::string& productId) const;
	// The same as one label.
	static std::string PriceText(const std::string& productId);
	// Purchases completed on this device. Who has bought something sees fewer ads.
	static int IapPurchaseCount();

	void OnCreate() override;
	void OnStart() override;
	void OnDestroy() override;

private:
	void InitializePurchasing();
	void ProcessPurchase(const StorePurchase& purchase);
	// Of those whose goods are saved.
	void FinishPurchases();
	void OnPurchaseFailed(const std::string& productId, const std::string& reason);
	void EndRequest();
	void WaitForAnswer();
	void Report(const StorePurchase& purchase) const;

	struct Grant {
		std::function<void()> give;
		// None is never gone.
		std::optional<std::weak_ptr<const char>> owner;

		bool Stands() const { return give && (!owner || !owner->expired()); }
	};
	static inline std::map<std::string, Grant> grants;

	static inline std::string boughtAt;

	bool isConnected = false;
	// The request in progress.
	std::string requested;
	Action successAction, failedAction;
	Tween waiting;
};
