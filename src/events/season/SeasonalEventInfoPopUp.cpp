/*
 * Fills a popup of three cards, each a picture beside a text, with one of two explanations. Build
 * lays out empty cards and keeps their pictures and texts in two lists with the same order.
 * ShowSeason and ShowArea each fetch their own view and pass three steps to Open, which writes
 * them into the cards by index.
 */
#include "events/season/SeasonalEventInfoPopUp.h"

#include "board/items/ResourceManager.h"
#include "events/season/SeasonalEventData.h"
#include "events/season/SeasonalEventHelper.h"
#include "framework/GameplayUIManager.h"
#include "framework/Season.h"
#include "framework/views/Localized.h"

static constexpr int steps = 3;
// The cards start at 100, 390 and 680 and are 290 - 24 = 266 high, which leaves a gap of 24
// between them.
static constexpr float room = 800, stepHeight = 290;

void SeasonalEventInfoPopUp::Build() {
	BuildPopup(room + 2 * Theme::margin, 1240).With([this](Ui panel) {
		for (int i = 0; i < steps; ++i)
			panel.Panel(Look::Card).Size(room, stepHeight - 24).At(Anchor::Top, {0, 100 + float(i) * stepHeight}).With([this](Ui card) {
				card.Icon("glow").Size(330, 330).At(Anchor::Left, {-20, 0})->tint = Color::Hex(0xffe27a, 0.7f);
				pictures.push_back(card.Icon("").Size(220, 220).At(Anchor::Left, {30, 0}));
				texts.push_back(card.Text("", TextRole::Body).Size(490, 220).At(Anchor::Right, {-30, 0}));
			});
		friendImage = panel.Icon("").Size(250, 250).At(Anchor::BottomLeft, {10, -14});
		panel.Button("Off we go!").Do(Localized::Add).At(Anchor::Bottom, {90, -Theme::margin}).OnClick(this, [this] { Hide(); });
	});
}

// Needs no more entries in shown than there are steps, as each one is written to the card of the
// same index. Without a running season nothing opens.
void SeasonalEventInfoPopUp::Open(const std::string& title, const std::vector<Step>& shown) {
	const SeasonalEvent* season = SeasonalEventHelper::Instance()->GetActiveSeaSonalEvent();
	if (!season)
		return;
	// Title and steps are captured by value and the walker is read at once, so the lambda needs
	// neither the caller's arguments nor the season when it runs.
	Show([=, this, walker = season->data.walker] {
		friendImage->SetPicture(walker);
		titleText->SetText(Localized::Translate(title));
		for (size_t i = 0; i < shown.size(); ++i) {
			pictures[i]->SetPicture(shown[i].picture);
			texts[i]->SetText(Localized::Translate(shown[i].term));
		}
	});
}

static std::string Piece(int level) {
	return ResourceManager::Instance()->GetItemRender(Season::itemId, level);
}

void SeasonalEventInfoPopUp::ShowSeason() {
	// Without a season the ids in Season are -1 and have no pictures, so this leaves before they
	// are used.
	auto* view = GameplayUIManager::GetView<SeasonalEventInfoPopUp>();
	if (!view || !Season::isActive)
		return;
	view->Open("How the Season Works",
		 {{ResourceManager::Instance()->GetItemRender(Season::chestId, 1), "The season's chests hold its pieces. Events, the market and the road have them."},
		  {Piece(ResourceManager::Instance()->GetItemMaxLevel(Season::itemId)), "Merge the pieces. Each new one opens the next rewards on the road."},
		  {"lucky clover", "Clovers are left where pieces merge. Tap them: they lift the mist from the festival's island!"}});
}

void SeasonalEventAreaInfoPopup::ShowArea() {
	auto* view = GameplayUIManager::GetView<SeasonalEventAreaInfoPopup>();
	if (!view || !Season::isActive)
		return;
	view->Open("Mist on the Island",
		 {{Piece(0), "Merge the season's pieces, wherever you like."},
		  {"lucky clover", "Each merge leaves a clover. Tap it, and it flies here."},
		  {"ribboned gift", "Land that got enough clovers is yours, and a gift lies on it."}});
}
