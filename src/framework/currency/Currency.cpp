/*
 * Keeps an amount between 0 and highest, both when it is read and when it is written. Word of a
 * change comes by way of the store: SetValue writes the key, and the listener that Init adds there
 * passes the value on as onCurrencyChange.
 */
#include "framework/currency/Currency.h"

#include "framework/PlayerPrefbsHelper.h"

#include <climits>

// Leaves room to reckon with.
static constexpr int highest = 2'000'000'000;
// A damaged store may hold any number.
static int Sound(int value) { return std::clamp(value, 0, highest); }

int Currency::Value() const { return Sound(PlayerPrefbsHelper::GetInt(key, defaultValue)); }
int Currency::SavedValue() const { return Sound(PlayerPrefbsHelper::GetSavedInt(key, defaultValue)); }
void Currency::SetValue(int value) { PlayerPrefbsHelper::SetInt(key, Sound(value)); }

void Currency::Init() {
	PlayerPrefbsHelper::onValueChange[key].Add(this, &Currency::OnCurrencyValueChange);
}

void Currency::OnDestroy() {
	PlayerPrefbsHelper::onValueChange[key].Remove(this, &Currency::OnCurrencyValueChange);
}

void Currency::Add(int amount, const Action& onSuccess, Vec3 position) {
	// In 64 bits, because 2,000,000,000 + 500,000,000 doesn't fit an int; the sum is capped below.
	// With 30 left, a spend of 50 gives -20, and 20 is what's missing.
	const int64_t sum = int64_t(Value()) + amount;
	if (amount < 0 && sum < 0) {
		// The other kind announces in IsSufficentValue, so asking first and then spending doesn't
		// announce twice.
		if (!announcesWhenAsked)
			onShortage(int(std::min<int64_t>(-sum, INT_MAX)));
		return;
	}
	SetValue(int(std::min<int64_t>(sum, highest)));
	if (amount > 0)
		onCurrencyEarned(amount, position);
	else
		onCurrencySpend(-amount, position);
	if (amount < 0 && onSuccess)
		onSuccess();
}

void Currency::RemoveAllCallback() {
	onCurrencyChange.Clear();
	onCurrencySpend.Clear();
	onCurrencyEarned.Clear();
}

bool Currency::IsSufficentValue(int amount) {
	const int value = Value();
	if (value >= amount)
		return true;
	if (announcesWhenAsked)
		onShortage(amount - value);
	return false;
}
