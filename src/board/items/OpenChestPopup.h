// Asks whether a chest or a sack shall be opened, and shows what may be in it. Some chests cost something: an ad, gems or
// coins, whichever the player likes.
#pragma once

#include "engine/store/Json.h"
#include "framework/views/PopupView.h"
#include "framework/views/Question.h"

class Currency;
struct RewardContent;
class PriceButton;

struct ChestPrice {
	bool canShowAd = false;
	int gems = 0, coins = 0;

	bool IsFree() const { return !canShowAd && gems <= 0 && coins <= 0; }
};
JSON_FIELDS(ChestPrice, canShowAd, gems, coins)

class OpenChestPopup : public PopupView, public Question {
public:
	OpenChestPopup() { manageQueue = true; }
	void Build() override;
	using BaseView::Show;
	// Contents are what may be in it. Open runs once, after the price was paid. If it has to wait, canOpen is
	// asked again.
	void Show(int itemId, int level, const std::vector<RewardContent>& contents, const ChestPrice& price,
			  std::function<void()> open, std::function<bool()> canOpen = {});
	bool IsStillWanted() const override { return !isStillWanted || isStillWanted(); }

private:
	void OpenAndHide();
	void OnAdButtonClick();
	// The way is named for analytics.
	void Pay(Currency& currency, int amount, const char* way);

	Icon* mainItemImage = nullptr;
	Label* messageText = nullptr;
	ScrollList* contentsList = nullptr;
	Button *openButton = nullptr, *adButton = nullptr;
	PriceButton *gemButton = nullptr, *coinButton = nullptr;
	ChestPrice price;
	std::string itemName;
	std::function<bool()> isStillWanted;
	std::function<void()> openAction;
};
