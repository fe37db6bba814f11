// Where animals are traded: above, the two that were chosen; then those that can be given, and what comes for them. A bubble
// gathers what was traded during the visit.
#pragma once

#include "framework/views/PopupView.h"
#include "mapgame/trade/AnimalTradeManager.h"

class RewardCollector;
class Tabs;

class AnimalTradeView : public PopupView {
public:
	AnimalTradeView() { fadesHud = true; }

	void Build() override;
	void OnShowStart() override;

private:
	using Place = ItemContainer::Place;
	// Above the lists; a tap empties it.
	struct Choice {
		std::optional<AnimalTradeManager::Offer> offer;
		Icon* picture = nullptr;
		Label* name = nullptr;
	};

	void AddChoice(Ui row, const char* name, Choice& choice, void (AnimalTradeView::*onClick)());
	void AddFilter();
	void SetSlots();
	void Fill(ScrollList& list, const std::vector<AnimalTradeManager::Offer>& offers, Choice& choice, const char* hint);
	void ShowChoice(const Choice& choice, const char* hint) const;
	void EmptyChoices();
	// Which of the two is missing.
	void TellNext() const;
	void OnGiveClick();
	void OnReceiveClick();
	void OnTradeButtonClick();
	void TradeItem(const Place& given, const AnimalTradeManager::Offer& received);

	Choice give, receive;
	SceneObject* filterPlace = nullptr;
	Tabs* filter = nullptr;
	ScrollList *giveList = nullptr, *receiveList = nullptr;
	Button* tradeButton = nullptr;
	RewardCollector* bubble = nullptr;
};
