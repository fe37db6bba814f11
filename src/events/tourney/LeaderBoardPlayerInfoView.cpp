/*
 * Lays out one line of the list of places and fills it from a place and a player. The parts are
 * made once in OnCreate, while Show can be called again to refill them and also works before they
 * exist, as it keeps both values in fields.
 */
#include "events/tourney/LeaderBoardPlayerInfoView.h"

#include "engine/ui/Ui.h"
#include "framework/Constant.h"

// Places 0 to 2 take their metal, 3 to 9 are steel, and from 10 on it is a parcel.
std::string LeaderBoardPlayerInfoView::ChestOf(int place) {
	static constexpr const char* metals[]{"gold", "silver", "bronze"};
	return place >= chests ? "parcel" : fmt::format("{} prize chest", place < 3 ? metals[place] : "steel");
}

void LeaderBoardPlayerInfoView::OnCreate() {
	Panel::OnCreate();
	SetSize(size);
	Ui ui(*this);
	medal = ui.Icon("").Size(92, 92).At(Anchor::Left, {14, 0});
	placeText = ui.Text("", TextRole::Heading).Size(92, 64).At(Anchor::Left, {14, 0});
	ground = ui.Icon("circle").Size(98, 98).At(Anchor::Left, {118, 0});
	face = Ui(*ground).Icon("").Size(92, 92);
	playerName = ui.Text("", TextRole::Heading).Size(330, 60).At(Anchor::Left, {234, 0}).Do([](Label& label) { label.align = Align::Left; });
	ticket = ui.Icon("golden ticket").Size(60, 60).At(Anchor::Left, {180, 34});
	playerPoint = ui.Text("", TextRole::Heading).Size(200, 60).At(Anchor::Right, {-146, 0}).Do([](Label& label) { label.align = Align::Right; });
	Button* button = ui.Button("", ButtonRole::Ghost).Named("Chest").Size(120, 116).At(Anchor::Right, {-12, 0}).OnClick(this, [this] { onChest(); });
	box = &button->Object();
	chest = Ui(*button).Icon("").Size(112, 112);
	Show(place, player);
}

void LeaderBoardPlayerInfoView::Show(int newPlace, const LeaderBoardPlayer& newPlayer) {
	place = newPlace;
	player = newPlayer;
	// The chest is the last part that OnCreate makes, so without it the line is not built yet.
	// OnCreate then calls Show with the stored values.
	if (!chest)
		return;
	static constexpr const char* medals[]{"🥇", "🥈", "🥉"};
	static constexpr unsigned grounds[]{0x9adcff, 0xffd08a, 0xb9e38a, 0xf7b3d2, 0xcdb8ff};
	const bool hasMedal = place < 3;
	medal->SetPicture(hasMedal ? medals[place] : "");
	placeText->SetText(hasMedal ? "" : std::to_string(place + 1));
	// The length of the name picks the colour, so a player keeps it across refills: 7 bytes give 7
	// % 5 = 2, the third one.
	ground->tint = Color::Hex(grounds[player.name.size() % std::size(grounds)]);
	face->SetPicture(player.picture);
	playerName->SetText(player.name);
	playerPoint->SetText(fmt::format("{} {}", player.points, Constant::StarIcon));
	ticket->Object().SetActive(player.isSeasonalPassBuy);
	chest->SetPicture(ChestOf(place));
	box->SetActive(place < chests);
	tint = player.isUser ? Color::Hex(0xffd84f) : Color();
}
