// An amount that the player owns, or a level: one integer in the store, and word to whoever shows or counts it. Coins,
// gems, keys and levels are all just this. The value is saved the moment it changes.
//
//	DataManager::Coin().Add(-price, [this] { Deliver(); }, button.WorldPosition());
//
// Nothing is taken that isn't there: onShortage tells the economy to open an offer or a shop.
#pragma once

#include "engine/core/Signal.h"
#include "engine/core/Vec.h"
#include "engine/store/Json.h"

class Currency : public Tracked {
public:
	using Action = std::function<void()>;

	std::string key;
	// Of a new player. For regenerating currencies it is the cap too.
	int defaultValue = 0;

	Signal<int> onCurrencyChange;
	// The amount, and where it happened; zero if nowhere.
	Signal<int, Vec3> onCurrencySpend, onCurrencyEarned;
	// How much is missing.
	Signal<int> onShortage;

	int Value() const;
	// What the device holds, past the cache.
	int SavedValue() const;

	// Without it the value can be read and changed, but changes are not announced.
	virtual void Init();
	virtual void OnDestroy();

	// A negative amount spends. onSuccess runs after a spend that could be covered, and never for a gain.
	virtual void Add(int amount, const Action& onSuccess = {}, Vec3 position = {});
	// Neither earned nor spent.
	void SetValue(int value);
	void Delete() { SetValue(defaultValue); }
	virtual void RemoveAllCallback();
	bool IsSufficentValue(int amount);

protected:
	// A shortage is announced when a spend is refused, or already when someone asks whether there is enough.
	bool announcesWhenAsked = false;

private:
	void OnCurrencyValueChange() { onCurrencyChange(Value()); }
};
JSON_FIELDS(Currency, key, defaultValue)

using PlayerLevel = Currency;
