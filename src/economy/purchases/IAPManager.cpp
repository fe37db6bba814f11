/*
 * Takes requests to buy, hands paid purchases to whoever grants the product, and finishes them at
 * the store once the result is saved. PurchaseProduct holds one request at a time; the store
 * answers through ProcessPurchase or OnPurchaseFailed, and EndRequest clears the request.
 * Purchases that nobody can grant yet stay open at the store, and SetGrant looks for them when a
 * grant appears. The transaction ids under GrantedPurchases keep a purchase that comes again from
 * being granted twice, until FinishPurchases has closed it.
 */
#include "economy/purchases/IAPManager.h"

#include "engine/core/Log.h"
#include "engine/store/StoredSettings.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GlobalUIManager.h"
#include "framework/InternetManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/ProductStore.h"
#include "framework/SceneManager.h"
#include "framework/TimeManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/InGameLoadingView.h"
#include "framework/views/InfoView.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "services/analytics/AdjustManager.h"
#include "services/analytics/AnalyticsEventManager.h"
#include "services/backend/PlayfabManager.h"
#include "services/backend/PlayfabPlayerStatisticsManager.h"
#include "services/store/StoreService.h"

static constexpr const char* PurchaseCount = "IapPurchaseCountt";
// Purchases whose goods are saved, but which the store may bring again.
static constexpr const char* GrantedPurchases = "GrantedPurchases";

// The board on which each product was asked for last.
static constexpr const char* PurchaseBoards = "PurchaseBoards";

static std::map<std::string, std::string> Boards() {
	return FromText<std::map<std::string, std::string>>(StoredSettings::Main().GetString(PurchaseBoards));
}

static std::vector<std::string> Granted() {
	return FromText<std::vector<std::string>>(StoredSettings::Main().GetString(GrantedPurchases));
}

bool IapProductIdsConfig::Holds(const std::string& productId) const {
	return std::ranges::count(consumableProductIds, productId) + std::ranges::count(nonConsumableProductIds, productId) > 0;
}

static void Tell(const std::string& title, const std::string& message) {
	InfoView::Answer(title, message);
}

// ---- The store ----

void IAPManager::OnCreate() {
	Manager::OnCreate();
	StoreService::onPurchase.Add(this, &IAPManager::ProcessPurchase);
	StoreService::onPurchaseFailed.Add(this, &IAPManager::OnPurchaseFailed);
	// Purchases held back because the account wasn't adopted yet are finished as soon as it is.
	PlayfabManager::onAccountAdopted.Add(this, &IAPManager::FinishPurchases);
	// A grant set through this hook has no owner, so it stands until it is replaced or OnDestroy
	// clears it.
	ProductStore::setGrant = [](const std::string& productId, ProductStore::Answer grant) { SetGrant(productId, std::move(grant)); };
	ProductStore::priceText = PriceText;
	// This uses Instance() without asking whether there is one, so the hook must not outlive the
	// manager; OnDestroy takes it away.
	ProductStore::purchase = [](const std::string& productId, const ProductStore::Answer& bought, const ProductStore::Answer& failed) {
		Instance()->PurchaseProduct(productId, [bought](const std::string&) { bought(); }, [failed](const std::string&) { failed(); });
	};
}

void IAPManager::OnStart() {
	iapProductIds = FirebaseRemoteConfig::GetRemoteData("IapProductIds", iapProductIds);
	if (InternetManager* internet = InternetManager::Instance())
		internet->CheckNetConnection([this] { InitializePurchasing(); });
	else
		InitializePurchasing();
}

void IAPManager::OnDestroy() {
	ProductStore::setGrant = {}, ProductStore::priceText = {}, ProductStore::purchase = {};
	// Whoever grants comes anew with the next start.
	grants.clear();
	Manager::OnDestroy();
}

void IAPManager::InitializePurchasing() {
	StoreService::Connect(WhileAlive(this, [this](bool connected) {
		isConnected = connected;
		if (!connected)
			Log("OnInitializeFailed InitializationFailureReason:PurchasingUnavailable");
		// Loading counts as done without a store, too. PurchaseProduct tries to connect again
		// later.
		OnLoadingDone();
	}));
}

std::pair<std::string, std::string> IAPManager::GetLocalPrice(const std::string& productId) const {
	const StoreProduct* product = isConnected ? StoreService::Catalogue().products.Get(productId) : nullptr;
	if (!product)
		return {"None", "None"};
	return {fmt::format("{:.2f}", product->price), StoreService::Catalogue().currency};
}

std::string IAPManager::PriceText(const std::string& productId) {
	return Instance() ? Extension::GetIapPriceText(Instance()->GetLocalPrice(productId)) : "None";
}

int IAPManager::IapPurchaseCount() {
	return StoredSettings::Main().GetInt(PurchaseCount);
}

// ---- A purchase ----

void IAPManager::PurchaseProduct(const std::string& productId, Action onSuccess, Action onFailed) {
	if (TutorialProgress::IsTutorialRunning())
		return ToastMessageView::Tell(ToastMessageConstant::CompleteTutorial);
	// Connecting again serves the next press. This one ends with the message, and neither action
	// is called.
	if (!isConnected) {
		InitializePurchasing();
		return Tell(ToastMessageConstant::PurchaseFailedTitle, ToastMessageConstant::PurchaseFailedMessage);
	}
	// While another request runs, this one is dropped without calling either of its actions, since
	// there is room for only one pair.
	if (!requested.empty())
		return;
	// The request is noted before the product is checked, because OnPurchaseFailed takes the
	// failed action from here and hides the overlay.
	requested = productId;
	successAction = std::move(onSuccess);
	failedAction = std::move(onFailed);
	if (auto* overlay = GlobalUIManager::GetView<InGameLoadingView>())
		overlay->Show(Localized::Translate("Connecting to Store"));
	if (!iapProductIds.Holds(productId))
		return OnPurchaseFailed(productId, "ProductUnavailable");
	// Saved before the store is asked: the purchase may arrive in a later run, when another board
	// is open, and its grant still has to learn where it was bought.
	auto boards = Boards();
	boards[productId] = SceneManager::CurrentScene();
	StoredSettings::Main().SetString(PurchaseBoards, ToText(boards));
	StoreService::Purchase(productId);
	WaitForAnswer();
}

// A store may never answer. The player isn't kept behind "Connecting" then; what was paid is asked for once more.
void IAPManager::WaitForAnswer() {
	// Looks after 20 seconds, and again every 20 while the store is still asking the player.
	// Otherwise it connects anew and gives the store 5 more seconds before the request counts as
	// failed. An answer in between kills the timer through EndRequest.
	waiting = After(Object(), 20, [this] {
		if (StoreService::IsAsking())
			return WaitForAnswer();
		InitializePurchasing();
		// Passes a copy, because EndRequest clears the member while OnPurchaseFailed still uses
		// its productId, which is a reference.
		waiting = After(Object(), 5, [this] { OnPurchaseFailed(std::string(requested), "NoAnswer"); });
	});
}

void IAPManager::EndRequest() {
	waiting.Kill();
	requested.clear();
	successAction = failedAction = {};
	GlobalUIManager::HideView<InGameLoadingView>();
}

void IAPManager::OnPurchaseFailed(const std::string& productId, const std::string& reason) {
	Log("OnPurchaseFailed: FAIL. Product: '{}', PurchaseFailureReason: {}", productId, reason);
	// Copied because EndRequest empties the member. It is called last, when no request is in
	// progress any more, so it may start a new one.
	const Action failed = failedAction;
	EndRequest();
	Tell(ToastMessageConstant::PurchaseFailedTitle, ToastMessageConstant::PurchaseFailedMessage);
	if (failed)
		failed(productId);
}

void IAPManager::SetGrant(const std::string& productId, std::function<void()> grant, const Tracked* owner) {
	Grant& current = grants[productId];
	// Asked before the new grant is stored. Replacing one that still stands changes nothing for
	// open purchases; only where there was none, or its owner had gone, can some be waiting.
	const bool isNew = !current.Stands();
	current.give = std::move(grant);
	current.owner = owner ? std::optional(owner->Life()) : std::nullopt;
	if (!isNew || !Instance() || !Instance()->isConnected)
		return;
	// A moment later: who sets it may still be in the making.
	After(Instance()->Object(), 0.1f, [productId] {
		// A product that is being asked for right now is left out, as its purchase arrives with
		// the answer to that request.
		for (const StorePurchase& purchase : StoreService::Unfinished())
			if (purchase.productId == productId && Instance()->requested != productId)
				Instance()->ProcessPurchase(purchase);
	});
}

void IAPManager::ProcessPurchase(const StorePurchase& purchase) {
	// Another copy of the game is about to start, and gets it.
	if (PlayerPrefbsHelper::IsSealed())
		return;
	std::vector<std::string> granted = Granted();
	// The goods were given already, but the store hasn't been told or brought it again. Only the
	// finishing is tried once more.
	if (std::ranges::count(granted, purchase.transactionId) > 0)
		return FinishPurchases();

	// Only the answer to the running request gets its success action and closes the overlay. A
	// purchase from earlier leaves a request for another product alone, and the player is told of
	// it separately.
	const bool isRequested = requested == purchase.productId;
	const Action success = isRequested ? successAction : Action();
	const auto grant = grants.find(purchase.productId);
	// If a grant was set but its owner is gone, the purchase waits, even with a success action at
	// hand. If none was set, the success action alone is enough.
	const bool hasGrant = grant != grants.end() && grant->second.give;
	// It waits at the store until somebody knows what it gives.
	if (hasGrant ? !grant->second.Stands() : !success) {
		LogError("Nobody grants what was bought: {}", purchase.productId);
		// Neither action is called: the purchase is paid and stays open at the store, so it is no
		// failure.
		return isRequested ? EndRequest() : void();
	}
	const auto boards = Boards();
	const auto board = boards.find(purchase.productId);
	// Set before the grant runs, because the grant may read it through BoughtAt(). Without a note
	// of the board, the main one is taken.
	boughtAt = board == boards.end() ? BuildInSceneName::GAMEPLAY_SCENE : board->second;
	if (hasGrant)
		grant->second.give();
	if (success)
		success(purchase.productId);
	// From here on this transaction counts as granted. The note is written next to the older ones,
	// as several purchases may wait to be finished together.
	granted.push_back(purchase.transactionId);
	StoredSettings::Main().SetString(GrantedPurchases, ToText(granted));
	StoredSettings::Main().SetInt(PurchaseCount, IapPurchaseCount() + 1);
	Report(purchase);
	isRequested ? EndRequest() : Tell("Your purchase is here", "What you bought earlier has arrived. Enjoy it!");
	FinishPurchases();
	if (PlayfabManager* account = PlayfabManager::Instance())
		account->ForceSaveLocalDataToServer();
}

void IAPManager::FinishPurchases() {
	const PlayfabManager* account = PlayfabManager::Instance();
	const std::vector<std::string> granted = Granted();
	// Until the account is adopted and the save has succeeded, the purchases stay open and the
	// notes stay, too. If the store were told first and the save then failed, the player would
	// have paid for goods that are lost. Without a PlayfabManager, only the save counts.
	if (granted.empty() || (account && !account->IsAdopted()) || !StoredSettings::Main().Flush())
		return;
	for (const std::string& transactionId : granted)
		StoreService::Finish(transactionId);
	// The notes go only after the store was told of each one; before that they are what stops a
	// second grant.
	StoredSettings::Main().Delete(GrantedPurchases);
}

// The order's number as the receipt has it.
static std::string OrderId(const StorePurchase& purchase) {
	Json receipt = ParseJson(purchase.receipt).value_or(Json());
	// The receipt is JSON text packed into JSON text, two levels deep. A level that can't be
	// parsed becomes an empty Json, and the transaction id is returned in the end.
	for (const char* inner : {"Payload", "json"})
		receipt = ParseJson(Member<std::string>(receipt, inner)).value_or(Json());
	return Member<std::string>(receipt, "orderId", purchase.transactionId);
}

void IAPManager::Report(const StorePurchase& purchase) const {
	const StoreProduct* product = StoreService::Catalogue().products.Get(purchase.productId);
	// A product that the catalogue doesn't hold is still reported, with a price of 0.
	const double price = product ? product->price : 0;
	const std::string& currency = StoreService::Catalogue().currency;
	const DateTime now = TimeManager::Now();
	// The time down to the millisecond is part of the id, so two reports of the same order differ.
	const std::string reportId = fmt::format("{}___{}_{}_{}_{}_{}_{}_{}", OrderId(purchase), now.Day(), now.Month(), now.Year(),
											 now.Hour(), now.Minute(), now.Second(), now.milliseconds % 1000);
	AdjustManager::TrackIapTotalEvent(price, currency, purchase.transactionId);
	AnalyticsEventManager::LogEvent("IapData", {{"IAPID", purchase.productId}});
	AdjustManager::Adjust_IAP_Event(purchase.productId);
	AdjustManager::TrackIapTotalEventS2s(price, currency, reportId);
	AnalyticsEventManager::LogEvent_IAP_PurchaseRepeat();
	PlayfabPlayerStatisticsManager::AddPlayerState(PlayerStatisticsNameConstant::IapPurchesCount);
	AnalyticsEventManager::LogBusinessEvent(currency, price, purchase.productId, purchase.receipt);
}
