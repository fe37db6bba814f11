/*
 * Keeps a button's label in step with a price and with the balance it is paid from. SetPrice moves
 * the subscription from the old currency to the new one, picks the colour and writes the label
 * through Write, which runs again whenever that balance changes. SetStorePrice ends the
 * subscription and shows a finished text instead.
 */
#include "framework/widgets/PriceButton.h"

#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"

// Compares addresses, not contents: whatever isn't one of the three shared objects gets the energy
// sign.
const char* PriceButton::Mark(const Currency& currency) {
	return &currency == &DataManager::Coin()   ? Constant::CoinIcon
		   : &currency == &DataManager::Gems() ? Constant::GemsIcon
		   : &currency == &DataManager::Keys() ? Constant::KeyIcon
											   : Constant::EnergyIcon;
}

void PriceButton::OnCreate() {
	Button::OnCreate();
	Ui(*this).Text("").Do([this](Label& label) { label.SetStyle(Theme::Text(role)); }).FillWidth(24).FillHeight(12);
	currency ? Write(currency->Value()) : SetText(text);
}

void PriceButton::SetPrice(Currency& newCurrency, int newAmount, int newBefore, std::string newText) {
	// The old currency has to let go first, or its changes would go on rewriting the label.
	if (currency)
		currency->onCurrencyChange.Remove(this, &PriceButton::Write);
	currency = &newCurrency;
	// The exchange stores the new amount and hands back the old one, so only a rise gets here: 20
	// after 10 does, 10 after 20 doesn't.
	if (newAmount > std::exchange(amount, newAmount))
		BeginAnew();
	before = newBefore;
	text = std::move(newText);
	currency->onCurrencyChange.Add(this, &PriceButton::Write);
	const bool isMoney = currency == &DataManager::Coin() || currency == &DataManager::Keys();
	SetRole(amount > 0 && isMoney							 ? ButtonRole::Coins
			: amount > 0 && currency == &DataManager::Gems() ? ButtonRole::Premium
															 : ButtonRole::Primary);
	Write(currency->Value());
}

void PriceButton::SetStorePrice(std::string price) {
	if (currency)
		currency->onCurrencyChange.Remove(this, &PriceButton::Write);
	currency = nullptr;
	text = std::move(price);
	SetRole(ButtonRole::Money);
	SetText(text);
}

void PriceButton::Write(int owned) {
	std::string price = text.empty() ? "" : text + " ";
	if (amount <= 0)
		return SetText(price + Localized::Translate(LocalizationKeyConstant::FREE));
	price += Mark(*currency);
	if (before > amount)
		price += fmt::format(" <size=75%><s>{}</s></size>", before);
	// Owning exactly the price is enough: for 20, a balance of 20 stays plain and 19 turns it red.
	price += owned < amount ? fmt::format(" <color=#ffa08c>{}</color>", amount) : fmt::format(" {}", amount);
	SetText(std::move(price));
}
