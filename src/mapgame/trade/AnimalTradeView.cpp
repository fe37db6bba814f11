/*
 * Lets the player choose one fully grown animal and the kind to get for it, then carries out the
 * trade. give and receive hold the two choices; each change to them ends in SetSlots, which builds
 * both lists, the two pictures and the button anew from them. The receive list depends on the
 * category of the given animal, so give must be chosen first, and emptying it empties receive as
 * well. TradeItem takes the animal before it pays.
 */
#include "mapgame/trade/AnimalTradeView.h"

#include "board/items/ResourceManager.h"
#include "economy/RewardCollector.h"
#include "engine/ui/Tabs.h"
#include "framework/GameplayUIManager.h"
#include "framework/SoundManager.h"
#include "framework/views/Localized.h"
#include "framework/views/MessageView.h"
#include "framework/views/ToastMessageView.h"

// Each category here must have a next one, because SetSlots offers the category after the given
// one in return. Its value plus 1 is also its tab, as tab 0 stands for all.
static constexpr AnimalCategory given[]{AnimalCategory::Botany, AnimalCategory::Bird};

void AnimalTradeView::Build() {
	BuildPopup(1020, 1500, "Animal Trade").With([this](Ui panel) {
		panel.Row(34).At(Anchor::Top, {0, 110}).With([this](Ui row) {
			AddChoice(row, "Give", give, &AnimalTradeView::OnGiveClick);
			row.Icon("chevron").Size(70, 70)->tint = Theme::accent;
			AddChoice(row, "Receive", receive, &AnimalTradeView::OnReceiveClick);
		});
		tradeButton = panel.Button("Trade").At(Anchor::Top, {0, 440}).Do(Localized::Add).OnClick(this, &AnimalTradeView::OnTradeButtonClick);

		// Only an empty place for now; AddFilter puts the tabs into it when the window is first
		// shown.
		filterPlace = &panel.Add<Widget>("Filter").Size(500, 110).At(Anchor::Top, {0, 610})->Object();
		giveList = panel.List(Axis::Horizontal, 14).Size(908, 300).At(Anchor::Top, {0, 740});
		panel.Text("For one of them, you get:", TextRole::Heading).At(Anchor::Top, {0, 1062}).Size(880, 60).Do(Localized::Add);
		receiveList = panel.List(Axis::Horizontal, 14).Size(908, 300).At(Anchor::Top, {0, 1136});
		bubble = panel.Add<RewardCollector>("Traded").At(Anchor::TopLeft, {-20, -230});
	});
}

// Stores the new picture and label in choice, where ShowChoice expects to find them.
void AnimalTradeView::AddChoice(Ui row, const char* name, Choice& choice, void (AnimalTradeView::*onClick)()) {
	row.Column(6).With([&](Ui column) {
		column.Button("", ButtonRole::Ghost).Named(name).Size(220, 220).OnClick(this, onClick).With([&](Ui place) {
			choice.picture = place.Icon("").Size(180, 180);
		});
		choice.name = column.Text("", TextRole::Small).Size(380, 76);
	});
}

void AnimalTradeView::AddFilter() {
	filter = Ui(*filterPlace).Add<Tabs>("Tabs", std::vector<std::string>{"All", "", ""}, 150.f);
	Localized::Add(*filter->Tab(0));
	for (const AnimalCategory category : given)
		Ui(*filter->Tab(int(category) + 1)).Icon(AnimalCategoryHelper::Picture(category)).Size(76, 76);
	filter->onChoose.Add(this, [this](int) { EmptyChoices(); });
}

void AnimalTradeView::OnShowStart() {
	PopupView::OnShowStart();
	// The window can be shown many times, but the tabs and their handler are added once.
	if (!filter)
		AddFilter();
	// The lists are filled by way of the tab's onChoose, which runs EmptyChoices and then
	// SetSlots, so choices from an earlier visit don't stay.
	filter->Choose(0);
}

void AnimalTradeView::ShowChoice(const Choice& choice, const char* hint) const {
	choice.picture->Object().SetActive(choice.offer.has_value());
	if (!choice.offer)
		return choice.name->SetText(Localized::Translate(hint));
	const auto& [id, level] = choice.offer->item;
	choice.picture->SetPicture(ResourceManager::Instance()->GetIconRender(id, level));
	choice.name->SetText(Localized::Translate("{0} selected", {Localized::Translate(ResourceManager::Instance()->GetItemName(id, level))}));
}

void AnimalTradeView::SetSlots() {
	const AnimalTradeManager& trade = *AnimalTradeManager::Instance();
	std::vector<AnimalTradeManager::Offer> offers, wanted;
	for (const AnimalCategory category : given)
		if (filter->Chosen() == 0 || filter->Chosen() == int(category) + 1)
			std::ranges::copy(trade.GetAllMaxLeveltem(category), std::back_inserter(offers));
	// A given Bird has the value 1, so the offers come from category 2. Without a given animal,
	// wanted stays empty and the list shows its hint.
	if (give.offer)
		wanted = trade.GetAllRecieveItem(AnimalCategory(int(AnimalCategoryHelper::GetCatagaryById(give.offer->item.id)) + 1));

	Fill(*giveList, offers, give, "Plants and birds can be traded when they are fully grown.");
	Fill(*receiveList, wanted, receive, give.offer ? "You haven't met any of them yet. Open more land!" : "First choose whom you give.");
	ShowChoice(give, "Tap on a wildlife to select and see available trades");
	ShowChoice(receive, "");
	tradeButton->SetRole(give.offer && receive.offer ? ButtonRole::Primary : ButtonRole::Disabled);
}

void AnimalTradeView::Fill(ScrollList& list, const std::vector<AnimalTradeManager::Offer>& offers, Choice& choice, const char* hint) {
	list.Content().DestroyChildren();
	Ui row(list.Content());
	if (offers.empty())
		row.Text(Localized::Translate(hint)).Size(900, 260);
	for (const AnimalTradeManager::Offer& offer : offers) {
		// Comparing ids is enough, since one list holds each kind at a single level.
		const bool isChosen = choice.offer && choice.offer->item.id == offer.item.id;
		row.Button("", isChosen ? ButtonRole::Primary : ButtonRole::Ghost).Named(ResourceManager::Instance()->GetItemName(offer.item.id, offer.item.level)).Size(212, 270).With([&](Ui card) {
			card.Icon(ResourceManager::Instance()->GetIconRender(offer.item.id, offer.item.level)).Size(180, 180).At(Anchor::Top, {0, 16});
			card.Text(fmt::format("x{}", offer.count), TextRole::Amount).At(Anchor::Bottom, {0, -18}).Size(190, 50);
		}).OnClick(this, [this, offer, &choice] {
			// Only called once give.offer is known to be set. It compares the old choice with the
			// tapped one, so it has to run before choice.offer is overwritten.
			const auto isOtherSort = [&] {
				return AnimalCategoryHelper::GetCatagaryById(give.offer->item.id) != AnimalCategoryHelper::GetCatagaryById(offer.item.id);
			};
			// Another category makes the chosen reward invalid, while another kind of the same
			// category keeps it: from one plant to another, the chosen bird stays.
			if (&choice == &give && give.offer && isOtherSort())
				receive.offer = {};
			// The card holds its own copy of offer, because the list it came from ends with
			// SetSlots; choice refers to give or receive in the window itself. SetSlots comes
			// last, as it destroys the cards, this one included.
			choice.offer = offer;
			SetSlots();
		});
	}
}

void AnimalTradeView::EmptyChoices() {
	give.offer = receive.offer = {};
	SetSlots();
}

void AnimalTradeView::OnGiveClick() {
	// Tapping a filled place undoes the choice. The reward goes too, as it was offered for this
	// animal; OnReceiveClick clears only its own side.
	give.offer ? EmptyChoices() : TellNext();
}

void AnimalTradeView::TellNext() const {
	ToastMessageView::Tell(give.offer ? "Now choose whom you get." : "First choose whom you give.");
}

void AnimalTradeView::OnReceiveClick() {
	if (!receive.offer)
		return TellNext();
	receive.offer = {};
	SetSlots();
}

void AnimalTradeView::OnTradeButtonClick() {
	if (!give.offer || !receive.offer)
		return TellNext();
	// Both sides are copied, since the question may be answered later and TradeItem clears the
	// choices while it still works with these values.
	const Place animal = give.offer->item;
	const auto trade = [this, animal, received = *receive.offer] { TradeItem(animal, received); };
	// Only the very last one needs a question. A count of 0 also goes straight on, and TradeItem
	// then finds nothing to remove.
	if (AnimalTradeManager::Count(animal) != 1)
		return trade();
	const std::string question = Localized::Translate("This is your last {0}. Trade it?",
													 {Localized::Translate(ResourceManager::Instance()->GetItemName(animal.id, animal.level))});
	GameplayUIManager::GetView<MessageView>()->Show(Localized::Translate("Animal Trade"), question, false,
													{{MessageView::RedButton, Localized::Translate("No")},
													 {MessageView::GreenButton, Localized::Translate("Yes"), trade}},
													{}, true);
}

void AnimalTradeView::TradeItem(const Place& animal, const AnimalTradeManager::Offer& received) {
	// Taking comes before paying: if the animal has gone since it was chosen, nothing is paid and
	// the lists are just brought up to date.
	if (!AnimalTradeManager::Instance()->RemoveItem(animal))
		return SetSlots();
	// One entry for each animal received: a count of 3 gives three equal rewards of one.
	bubble->Keep(std::vector<RewardConfig>(size_t(received.count), {.itemID = received.item.id, .level = received.item.level}));
	// Starts from the picture of the reward, so it has to come before the choices are cleared,
	// after which SetSlots hides that picture.
	bubble->Fly(receive.picture->Object(), receive.picture->PictureName());
	SoundManager::PlaySfx(SFXType::Reward);
	give.offer = receive.offer = {};
	SetSlots();
}
