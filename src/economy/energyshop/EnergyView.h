// Where energy comes from: packs for coins, an ad, the free spin; and on a second page what the store sells.
#pragma once

#include "framework/views/PopupView.h"

class CountdownLabel;
class PriceButton;
class Tabs;

class EnergyView : public PopupView {
public:
	enum Page { Shop, Offers };

	EnergyView() { fadesHud = false; }
	// The player wants the season's pass, which brings more energy. Whoever sells it listens.
	static inline Signal<> onPassWanted;

	void Build() override;
	using BaseView::Show;
	void Show(Page page);
	void OnShowStart() override;
	void OnHideStart() override;

private:
	struct Card {
		SceneObject* object;
		Label* text;
		CountdownLabel* timer;
	};
	Card AddCard(Ui list, const char* picture, const char* title);
	void BuildShop(Ui list);
	void ShowPage(int number);
	void SetLayout();
	void SetPassLayout();
	void BuildOffers();
	void OnAdWatchButtonClick();

	Page page = Shop;
	Tabs* tabs = nullptr;
	ScrollList *shopList = nullptr, *offerList = nullptr;
	Card energyPack{}, advancePack{}, ad{}, spin{}, premium{}, pass{};
	PriceButton *packButton = nullptr, *advanceButton = nullptr;
	Button *adButton = nullptr, *spinButton = nullptr, *passButton = nullptr;
};
