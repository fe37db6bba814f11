// A button that costs something, in the colour of what it costs. The price is red while the player can't pay it; a higher
// price from before stands struck through beside it. Paying is the owner's: Currency::Add answers a shortage.
//
//	button->SetPrice(DataManager::Gems(), 20);
#pragma once

#include "engine/ui/Button.h"

class Currency;

class PriceButton : public Button {
public:
	explicit PriceButton(ButtonRole role = ButtonRole::Premium) : Button(role) {}

	// Before is the old price, if there was a higher one. A price of 0 reads "Free". Text stands in front of the price.
	void SetPrice(Currency& currency, int amount, int before = 0, std::string text = {});
	// In real money, as the store writes it.
	void SetStorePrice(std::string price);
	int Amount() const { return amount; }

	// The sign of a currency for use in texts.
	static const char* Mark(const Currency& currency);

	void OnCreate() override;

private:
	void Write(int owned);

	Currency* currency = nullptr;
	int amount = 0, before = 0;
	std::string text;
};
