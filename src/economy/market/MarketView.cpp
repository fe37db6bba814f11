/*
 * Runs the market's window with its pages, tabs, badges, countdown and paid reset. The first
 * InitMarketView adds the pages that the present market has goods for; each call then refreshes
 * price, timer and tabs and chooses a page. The choice goes through the Tabs widget to ChoosePage,
 * which shows that page, lays it out and remembers it in openTab. A reset, whether by time or for
 * gems, returns through MarketManager's onReset and lays out the open window again.
 */
#include "economy/market/MarketView.h"

#include "economy/RewardCollector.h"
#include "economy/market/MarketCoinTab.h"
#include "economy/market/MarketManager.h"
#include "economy/market/MarketTab.h"
#include "engine/ui/Tabs.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/hud/HudButton.h"
#include "framework/views/Localized.h"
#include "framework/views/MessageView.h"
#include "framework/widgets/CountdownLabel.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "framework/widgets/PriceButton.h"
#include "services/analytics/AnalyticsEventManager.h"

static constexpr float height = 1460, tabsHeight = 130;
static constexpr std::pair<MarketTabType, const char*> itemTabs[]{
		{MarketTabType::Ingredients, "🧺"}, {MarketTabType::Houses, "🏠"}, {MarketTabType::Special, "🎁"},
		{MarketTabType::Eventitem, "🎪"},	{MarketTabType::MetaItem, "🗺️"}};

void MarketView::Build() {
	BuildPopup(1020, height, "Market").With([this](Ui panel) {
		// Kept because InitMarketView changes the height of the frame.
		window = panel.Object().frame.get();
		pageArea = &panel.Add<Widget>("Pages").At(Anchor::Bottom, {0, -150}).Size(940, 1000)->Object();
		panel.Row().At(Anchor::Bottom, {0, -36}).Named("Reset").Do([this](Stack& bar) { resetMarketTimerinfoBar = &bar.Object(); })
				.With([this](Ui bar) {
					timerText = bar.Add<CountdownLabel>("Timer").Size(460, 90);
					resetButton = bar.Add<PriceButton>("NewGoods", ButtonRole::Secondary).Size(420, 104)
										  .OnClick(this, &MarketView::OnResetButtonClick);
				});
		rewardBubbleObject = panel.Add<RewardCollector>("Bought").At(Anchor::TopLeft, {-20, -230});
	});
}

void MarketView::AddTabs() {
	if (!MarketManager::Instance()->Data().marketCoinSlotData.empty())
		AddPage<MarketCoinTab>(MarketTabType::Coin, "coin");
	// Content decides: a type that it names gets a tab even if its list of slots is empty.
	for (const auto& [type, picture] : itemTabs)
		if (MarketManager::Instance()->Data().marketItemSlotData.contains(type))
			AddPage<MarketTab>(type, picture)->tabType = type;
	onAddPages(*this);
	// Sorted after the listeners have added theirs and before the tabs are made, because from then
	// on tab number i belongs to pages[i]. Pages of the same type keep the order in which they
	// were added.
	std::ranges::stable_sort(pages, {}, &PageEntry::type);

	tabs = Ui(*pageArea->Parent()).Add<Tabs>("Tabs", std::vector<std::string>(pages.size()), 150.f).At(Anchor::Top, {0, 110});
	for (int i = 0; i < int(pages.size()); ++i) {
		SceneObject& tab = tabs->Tab(i)->Object();
		tab.SetName(EnumName(pages[size_t(i)].type) + "Tab");
		Ui(tab).Icon(pages[size_t(i)].picture).Size(76, 76);
		pages[size_t(i)].badge = Ui(tab).Add<ExclamationMarkAnimationView>("Badge").At(Anchor::TopRight, {26, -42}).LetsTouchThrough();
	}
	tabs->onChoose.Add(this, &MarketView::ChoosePage);
	// A closed window is left alone, as OnShowStart lays it out when it opens.
	const auto refresh = [this] {
		if (IsActive())
			InitMarketView();
	};
	MarketManager::Instance()->onReset.Add(this, refresh);
	// Which may bring the first free chest.
	TutorialProgress::onTutorialStepComplete.Add(this, [refresh](int, int) { refresh(); });
}

void MarketView::InitMarketView() {
	// Done once. AddTabs also connects the signals, so a second run would add the pages and the
	// listeners twice.
	if (!tabs)
		AddTabs();
	timerText->CountTo(MarketManager::Instance()->EndTime(), Localized::Translate("New goods in {0}"));
	resetButton->SetPrice(DataManager::Gems(), MarketManager::Instance()->Data().resetMarketGemsAmount, 0,
						  Localized::Translate("New goods"));
	for (size_t i = 0; i < pages.size(); ++i)
		tabs->Tab(int(i))->Object().SetActive(pages[i].page->IsOpen());
	// One alone needs no choice.
	const bool hasChoice = std::ranges::count_if(pages, [](const PageEntry& entry) { return entry.page->IsOpen(); }) > 1;
	tabs->Object().SetActive(hasChoice);
	// Without the row of tabs the window shrinks from 1460 to 1330.
	window->size.y = height - (hasChoice ? 0 : tabsHeight);
	UpdateNews();
	// Each board's market has tabs of its own; without the one that was asked for, the first with goods opens.
	auto found = std::ranges::find(pages, openTab, &PageEntry::type);
	// The coin page does not change its goods and is passed over here. If no page does, the first
	// one is taken.
	if (found == pages.end())
		found = std::ranges::find_if(pages, [](const PageEntry& entry) { return entry.page->ChangesGoods(); });
	// There must be at least one page, since ChoosePage uses the number as an index.
	tabs->Choose(found == pages.end() ? 0 : int(found - pages.begin()));
}

void MarketView::UpdateNews() {
	for (const PageEntry& entry : pages)
		entry.badge->ShowRedNotificationIcon(entry.page->HasNews());
}

void MarketView::Show(MarketTabType tab) {
	// Set first, because InitMarketView picks the page by it.
	openTab = tab;
	if (!HideCalled())
		InitMarketView();
	Show();
}

void MarketView::OnShowStart() {
	PopupView::OnShowStart();
	InitMarketView();
}

void MarketView::ChoosePage(int number) {
	// The others are hidden in the same pass, so that one page at a time is shown.
	for (int i = 0; i < int(pages.size()); ++i)
		i == number ? pages[size_t(i)].page->Show() : pages[size_t(i)].page->Hide();
	MarketPage& page = *pages[size_t(number)].page;
	// Lets a later InitMarketView, such as the one after a reset, come back to the page the player
	// chose.
	openTab = pages[size_t(number)].type;
	// The page is laid out before it scrolls, because a MarketTab looks for the free chest among
	// the cards made here.
	page.Init();
	// Coin packs stay the same, so their page shows neither the timer nor the button for new
	// goods.
	resetMarketTimerinfoBar->SetActive(page.ChangesGoods());
	page.ScrollToFreeChest();
}

void MarketView::OnResetButtonClick() {
	const int gems = MarketManager::Instance()->Data().resetMarketGemsAmount;
	// Runs as the action of the message's button. It takes no gems itself; the amount is passed to
	// MessageView beside it. Captured once, the price in the question and the one in the log
	// agree.
	const auto reset = [gems] {
		MarketManager::Instance()->ResetMarket();
		if (GameMode::Current().kind == GameMode::MapGame)
			AnalyticsEventManager::LogEvent("ZivedeRuzizad_MarketPurchase", {{"reset", "reset"}});
		else
			AnalyticsEventManager::LogEvent("Market_MaxPurchaseData", {{"Reset", "Reset"}});
		AnalyticsEventManager::LogGemsHere(false, gems, "skip", "market");
	};
	GameplayUIManager::Instance()->GetView<MessageView>()->Show(
			"Confirm", "Do you want to reset all slots?", true,
			{{MessageView::BlueButton, fmt::format("{} {}", Constant::GemsIcon, gems), reset, gems}}, {}, true);
}
