/*
 * Turns milestones of the game into tokens and writes them to the journal of the attribution
 * service. OnStart subscribes to level changes and tutorial steps, while ads and purchases are
 * reported through the static methods. Milestones are looked up with Find in the tables of
 * attribution.json and go out through TrackEvent, which drops empty tokens. Revenue is written
 * directly, together with its amount and currency.
 */
#include "services/analytics/AdjustManager.h"

#include "engine/store/ContentFile.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "services/ServiceJournal.h"

static const std::string service = "attribution";

struct AdJustEventConfig {
	std::string startId, completeId;
};
JSON_FIELDS(AdJustEventConfig, startId, completeId)

// content/attribution.json
struct AttributionTokens {
	std::string appToken, purchaseRevenue, purchaseRevenueForServers;
	// Keyed by level; each entry has a token for the start of the level and one for its
	// completion.
	std::map<int, AdJustEventConfig> levels;
	// Tutorial id -> step.
	std::map<int, std::map<int, AdJustEventConfig>> tutorials;
	std::map<std::string, std::string> products;
	// Keyed by the total number of ads watched.
	std::map<int, std::string> rewardedAds;
};
JSON_FIELDS(AttributionTokens, appToken, purchaseRevenue, purchaseRevenueForServers, levels, tutorials, products, rewardedAds)

static const AttributionTokens& Tokens() {
	// Read once, on first use, which is the start entry in OnCreate.
	static const auto tokens = ContentFile("attribution.json").Read<AttributionTokens>();
	return tokens;
}

// Returns a default value by copy if the key is missing. That lets lookups be nested: an unknown
// tutorial gives an empty map, its step an empty config, and its token an empty string that
// TrackEvent ignores.
template <class Map, class Key> static typename Map::mapped_type Find(const Map& map, const Key& key) {
	const auto found = map.find(key);
	return found == map.end() ? typename Map::mapped_type() : found->second;
}

void AdjustManager::OnCreate() {
	Manager::OnCreate();
	ServiceJournal::Write(service, "start", {{"app", Tokens().appToken},
											 {"environment", DataManager::developmentBuild ? "sandbox" : "production"}});
}

void AdjustManager::OnStart() {
	DataManager::Level().onCurrencyChange.Add(this, AdJust_Level_Event);
	TutorialProgress::onTutorialStepStart.Add(this, AdJust_Tutorial_Start_Event);
	TutorialProgress::onTutorialStepComplete.Add(this, AdJust_Tutorial_End_Event);
}

void AdjustManager::OnPause(bool paused) {
	ServiceJournal::Write(service, paused ? "pause" : "resume");
}

// The empty token is how a missing milestone arrives here, so callers needn't check for it.
void AdjustManager::TrackEvent(const std::string& token) {
	if (!token.empty())
		ServiceJournal::Write(service, token);
}

// Called with 4, it sends the start token of level 5 and then the completion token of level 4. If
// the table has no entry for level 5, neither is sent.
void AdjustManager::AdJust_Level_Event(int level) {
	if (!Tokens().levels.contains(level + 1))
		return;
	TrackEvent(Find(Tokens().levels, level + 1).startId);
	TrackEvent(Find(Tokens().levels, level).completeId);
}

// Those of the main board's tutorial.
void AdjustManager::AdJust_Tutorial_Start_Event(int tutorialId, int step) {
	if (GameMode::Current().kind == GameMode::MainBoard)
		TrackEvent(Find(Find(Tokens().tutorials, tutorialId), step).startId);
}

void AdjustManager::AdJust_Tutorial_End_Event(int tutorialId, int step) {
	if (GameMode::Current().kind == GameMode::MainBoard)
		TrackEvent(Find(Find(Tokens().tutorials, tutorialId), step).completeId);
}

void AdjustManager::TrackRewardedAdWatchEvent(int watchedCount) {
	TrackEvent(Find(Tokens().rewardedAds, watchedCount));
}

// Needs no token: the entry has a fixed name and carries the unit and network that paid.
void AdjustManager::TrackAdRevenue(double revenue, const std::string& network, const std::string& unitId) {
	ServiceJournal::Write(service, "ad revenue",
						  {{"revenue", revenue}, {"currency", "USD"}, {"network", network}, {"unit", unitId}});
}

void AdjustManager::Adjust_IAP_Event(const std::string& productId) {
	TrackEvent(Find(Tokens().products, productId));
}

// Shared by the two purchase totals, which differ only in their token. The transaction id goes
// along so that both reports of a purchase can be matched.
static void TrackRevenue(const std::string& token, double price, const std::string& currency, const std::string& transactionId) {
	ServiceJournal::Write(service, token, {{"revenue", float(price)}, {"currency", currency}, {"transaction", transactionId}});
}

void AdjustManager::TrackIapTotalEvent(double price, const std::string& currency, const std::string& transactionId) {
	TrackRevenue(Tokens().purchaseRevenue, price, currency, transactionId);
}

void AdjustManager::TrackIapTotalEventS2s(double price, const std::string& currency, const std::string& transactionId) {
	TrackRevenue(Tokens().purchaseRevenueForServers, price, currency, transactionId);
}
