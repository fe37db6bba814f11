/*
 * Shows what one trading house asks and pays, with a tab for every house. Show passes on the
 * house, OnShowStart updates the tab pictures and chooses its tab, and SetTab fills the panel.
 * Both buttons close the window first; then one starts the exchange and the other leads to a
 * missing item. A tab's number is the house's index in the helper's list, so tabs, tabPictures and
 * that list must keep the same order.
 */
#include "island/trading/EventTradingView.h"

#include "board/items/AreaToastMessageView.h"
#include "board/items/ResourceManager.h"
#include "engine/ui/Tabs.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "island/events/ActiveEventDataManager.h"
#include "island/trading/ActiveEventTradingItemHelper.h"
#include "island/trading/BaseEventTradingItem.h"
#include "progression/FirstTimeArrow.h"
#include "progression/Guide.h"
#include "progression/quests/QuestConfig.h"

static constexpr float width = 860;

void EventTradingView::Build() {
	BuildPopup(width + 2 * Theme::margin, 1440, " ").With([this](Ui panel) {
		panelObject = &panel.Object();
		panel.Panel(Look::Card).Size(width, 430).At(Anchor::Top, {0, 240}).With([this](Ui card) {
			card.Icon("rays").Size(460, 460).At(Anchor::Left, {10, 0})->tint = Color::Hex(0xffe9a8, 0.8f);
			logoImage = card.Icon("").Size(400, 400).At(Anchor::Left, {30, -4});
			card.Panel(Look::Tooltip).Size(360, 260).At(Anchor::Right, {-30, -20}).With([this](Ui bubble) {
				wishText = bubble.Text("", TextRole::Body).Size(320, 220);
			});
		});
		// Puts a heading at y and an empty row 62 below it: the first row starts at 692 + 62 =
		// 754. SetOrder later fills the returned row.
		const auto addRow = [&](const char* heading, float y) {
			panel.Text(heading, TextRole::Heading).Do(Localized::Add).Size(width, 56).At(Anchor::Top, {0, y});
			return &panel.Row(22).At(Anchor::Top, {0, y + 62})->Object();
		};
		eventOrder = addRow("They ask for", 692);
		eventReward = addRow("You get", 968);
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) {
			exchangeButton = row.Button("Exchange").Do(Localized::Add).Size(460, 146).OnClick(this, &EventTradingView::OnExchangeButtonClick);
			findButton = row.Button("Where?", ButtonRole::Secondary).Do(Localized::Add).Size(460, 146).OnClick(this, &EventTradingView::OnFindButtonClick);
		});
	});
}

// Called on the first show, not in Build, and it makes tabs for the houses that are in the list by
// then.
void EventTradingView::AddTabs() {
	const auto& houses = ActiveEventTradingItemHelper::Instance()->Houses();
	tabs = Ui(*panelObject).Add<Tabs>("Tabs", std::vector<std::string>(houses.size()), 170.f).At(Anchor::Top, {0, 116});
	for (size_t i = 0; i < houses.size(); ++i) {
		Ui tab(*tabs->Tab(int(i)));
		Icon* house = tab.Icon(ResourceManager::Instance()->GetItemRender(houses[i]->itemID, houses[i]->level)).Size(92, 92).At(Anchor::Center, {0, -4});
		tabPictures.push_back({house, tab.Icon("🔒").Size(52, 52).At(Anchor::TopRight, {10, -14})});
	}
	tabs->onChoose.Add(this, &EventTradingView::SetTab);
	// The key begins with the event's name, so each event keeps its own record of the arrow.
	exchangeButton->Object().AddComponent<FirstTimeArrow>(ActiveEventDataManager::Instance()->event.eventName + "IsExchangePopUpTutorialComplete");
}

void EventTradingView::Show(BaseEventTradingItem& house) {
	// The house is chosen inside the function given to the base Show, so selected keeps its old
	// value until that function runs. A Ref is captured, not the bare reference.
	Show([this, shown = Ref(&house)] { selected = shown; });
}

void EventTradingView::OnShowStart() {
	PopupView::OnShowStart();
	if (!tabs)
		AddTabs();
	const auto& houses = ActiveEventTradingItemHelper::Instance()->Houses();
	for (size_t i = 0; i < houses.size(); ++i) {
		// Locks and gray pictures are set on every show, as land may have been opened since the
		// last one.
		tabPictures[i].house->gray = houses[i]->IsCellsBlock();
		tabPictures[i].lock->Object().SetActive(houses[i]->IsCellsBlock());
	}
	// The position in the list is the tab's number: the third house is tab 2. SetTab listens to
	// onChoose.
	tabs->Choose(int(std::find(houses.begin(), houses.end(), selected.Get()) - houses.begin()));
}

void EventTradingView::SetTab(int number) {
	BaseEventTradingItem& house = *ActiveEventTradingItemHelper::Instance()->Houses()[size_t(number)];
	// A blocked house, or one that still owes rewards, can't be opened: the player is told why and
	// the panel keeps what it showed.
	if (house.IsCellsBlock() || house.IsRewardPending()) {
		ToastMessageView::Tell(house.IsCellsBlock() ? ToastMessageConstant::AreaLock : ToastMessageConstant::AreaFull);
		// Goes back to the last tab that did open; -1 means there was none. If that very tab can't
		// be opened now, choosing it again would lead straight back here, hence the second test.
		if (openTab >= 0 && openTab != number)
			tabs->Choose(openTab);
		return;
	}
	openTab = number;
	// The buttons act on selected, so it has to follow the tab.
	selected = &house;
	const ResourceManager& resources = *ResourceManager::Instance();
	titleText->SetText(Localized::Translate(resources.GetItemName(house.itemID, house.level)));
	logoImage->SetPicture(resources.GetItemRender(house.itemID, house.level));
	wishText->SetText(Localized::Translate(house.Wish()));
	SetOrder(*eventOrder, house.GetOrderData(), false);
	SetOrder(*eventReward, house.GetOrderRewardData(), true);
	// Just one of the two buttons is shown: exchange for a complete order, search for any other.
	exchangeButton->Object().SetActive(house.IsAllOrderComplete());
	findButton->Object().SetActive(!house.IsAllOrderComplete());
}

void EventTradingView::SetOrder(SceneObject& row, const std::vector<Order>& orders, bool isReward) {
	row.DestroyChildren();
	for (const Order& order : orders)
		Ui(row).Panel(Look::Slot).Size(190, 184).With([&](Ui slot) {
			slot.Icon(ResourceManager::Instance()->GetItemRender(order.itemID, order.level)).Size(134, 134).At(Anchor::Top, {0, 8});
			// A reward reads "x2", an asked item "1/3" with what is on the board first.
			slot.Text(isReward ? fmt::format("x{}", order.numberOfOrder) : order.CountText(), TextRole::Body).Size(150, 42).At(Anchor::Bottom, {0, -2});
			if (!isReward && order.CanOrderComplete())
				slot.Icon("check").Size(62, 62).At(Anchor::TopRight, {14, -14})->tint = Theme::good;
			// The handlers below hold their own copy of the order, because the house replaces its
			// lists when it moves on to the next one.
			ClickArea* area = slot.ClickArea().Fill();
			// Held, it tells what it is made from.
			area->onDown.Add(area, [order](const Touch&) {
				if (auto* chain = GameplayUIManager::GetView<AreaToastMessageView>())
					chain->Show(order.itemID, order.level);
			});
			area->onUp.Add(area, [](const Touch&) {
				if (auto* chain = GameplayUIManager::GetView<AreaToastMessageView>())
					chain->ResetView();
			});
		});
}

void EventTradingView::OnExchangeButtonClick() {
	// A second press while the window is already closing does nothing, so one press can't start
	// two exchanges.
	if (HideCalled() || !selected)
		return;
	Hide();
	selected->ExchangeItem();
}

void EventTradingView::OnFindButtonClick() {
	if (HideCalled() || !selected)
		return;
	Hide();
	const std::vector<Order>& orders = selected->GetOrderData();
	// Only the first entry that falls short is looked for. If the order has been completed since
	// the button was drawn, there is none and the window just closes.
	if (const auto missing = std::ranges::find_if_not(orders, &Order::CanOrderComplete); missing != orders.end())
		Guide::LeadTo(QuestConfig::HelpToMake(missing->itemID, missing->level));
}
