/*
 * Runs the tourney window from its opening to its hiding. Show keeps the tourney until the view
 * opens; OnShowStart then listens to its changes, fills the window through SetView and puts the
 * walker where it was last seen, and OnViewShowDone lets it walk on to the present points. A
 * change runs SetView again, which rebuilds the list, so a row lasts only until then. Scrolling
 * leads to PinOwnPlace, which shows a copy of the player's line at the edge where the real one
 * leaves the list. OnViewHideDone stops the listening and lets go of the tourney.
 */
#include "events/tourney/LeaderBoardRewardRoadPopUp.h"

#include "events/core/RewardRoad.h"
#include "events/core/RewardRoadView.h"
#include "events/tourney/LeaderBoardInfoPopUp.h"
#include "events/tourney/LeaderBoardLeaugeInfoView.h"
#include "events/tourney/LeaderBoardManager.h"
#include "events/tourney/LeaderBoardPlayerInfoView.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/CountdownLabel.h"

static constexpr float width = 1020, room = width - 2 * Theme::margin, listHeight = 700;

void LeaderBoardRewardRoadPopUp::Build() {
	BuildPopup(width, 1640).With([this](Ui panel) {
		panel.Button("", ButtonRole::Ghost).Named("League").Size(150, 150).At(Anchor::TopLeft, {36, 74})
				.OnClick(this, [] { GameplayUIManager::ShowView<LeaderBoardLeaugeInfoView>(); }).With([this](Ui button) {
					leaugeIconImage = button.Icon("").Size(150, 150);
				});
		leaugeTitleText = panel.Text("", TextRole::Heading).Size(370, 64).At(Anchor::TopLeft, {210, 84});
		leaugeTitleText->align = Align::Left;
		timerText = panel.Add<CountdownLabel>("Timer", TextRole::Heading).Size(330, 64).At(Anchor::TopRight, {-Theme::margin, 84});
		fillbar = panel.Bar(BarRole::Premium).Size(640, 60).At(Anchor::TopLeft, {204, 158});
		fillBarText = Ui(*fillbar).Text("", TextRole::Counter).Size(600, 50);
		panel.Button("", ButtonRole::Ghost).Named("Info").Size(96, 96).At(Anchor::TopRight, {-Theme::margin, 140}).OnClick(this, [this] {
			if (auto* info = GameplayUIManager::GetView<LeaderBoardInfoPopUp>(); info && tourney)
				tourney->dates.HasEnded() ? ToastMessageView::Tell("Event ended") : info->Show(*tourney);
		}).With([](Ui button) { button.Icon("ℹ️").Size(60, 60); });
		road = panel.Add<RewardRoad>("Road").Size(width - 34, 590).At(Anchor::Top, {0, 242});
		road->onPress.Add(this, [this](int stop, bool) { OnPress(stop); });

		// This card and the column of places below share the bottom of the window, and SetView
		// turns on just one of them.
		leaderBoardCloseState = &panel.Panel(Look::Card).Named("Entry").Size(room, 710).At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui card) {
			discriptionText = card.Text("", TextRole::Body).Size(room - 100, 130).At(Anchor::Top, {0, 34});
			card.Icon("rays").Size(560, 560).At(Anchor::Center, {0, -10})->tint = Color::Hex(0xffd45c, 0.55f);
			card.Icon("silver prize chest").Size(250, 250).At(Anchor::Center, {-210, 10});
			card.Icon("bronze prize chest").Size(230, 230).At(Anchor::Center, {210, 20});
			card.Icon("gold prize chest").Size(350, 350).At(Anchor::Center, {0, -10});
			closeStateText = card.Text("", TextRole::Heading).Size(room - 120, 150).At(Anchor::Bottom, {0, -28});
		})->Object();

		Stack* open = panel.Column(8).Named("Places").At(Anchor::Bottom, {0, -34}).With([this](Ui column) {
			rivalText = column.Text("", TextRole::Heading).Size(room, 58);
			places = column.List(Axis::Vertical, 10).Size(width - 50, listHeight);
		});
		leaderBoardOpenState = &open->Object();
		places->onScroll.Add(this, [this](float) { PinOwnPlace(); });
		// Before what lies over it.
		places->Content();
		topPlayerInfoView = Ui(*places).Add<LeaderBoardPlayerInfoView>("OwnAbove").At(Anchor::Top).Hidden();
		bottomPlayerInfoView = Ui(*places).Add<LeaderBoardPlayerInfoView>("OwnBelow").At(Anchor::Bottom).Hidden();
	});
}

void LeaderBoardRewardRoadPopUp::Show(LeaderBoardEvent& newTourney) {
	// While one showing waits or is open, further calls are dropped, even for another tourney.
	// OnHideStart clears the flag.
	if (std::exchange(isWaiting, true))
		return;
	Show([this, next = Ref(&newTourney)] { tourney = next; });
}

void LeaderBoardRewardRoadPopUp::OnShowStart() {
	PopupView::OnShowStart();
	// The showing may have waited, so the tourney is tested again here. Without one the window
	// stays unfilled and OnViewShowDone hides it.
	if (!tourney)
		return;
	tourney->onChange.Add(this, &LeaderBoardRewardRoadPopUp::SetView);
	titleText->SetText(Localized::Translate(tourney->data.eventName));
	discriptionText->SetText(Localized::Translate(tourney->data.eventDiscription));
	road->SetWalker(tourney->data.walker);
	road->SetLandscape(tourney->data.landscape);
	SetView();
	// The map makes a missing entry 0, so for an event not seen before the walker starts from the
	// place of 0 points.
	const float place = tourney->Progress().Position(seenPoints[tourney->dates.eventID]);
	road->PutWalker(place);
	road->ShowPlace(place);
}

void LeaderBoardRewardRoadPopUp::OnViewShowDone() {
	PopupView::OnViewShowDone();
	if (!tourney)
		return Hide();
	const RoadProgress& progress = tourney->Progress();
	const float place = progress.Position(progress.curruntPoint);
	road->ShowPlace(place, 1);
	road->WalkTo(place);
	road->PointAtReady();
	// Stored only now, as OnShowStart needs the old points for the start of the walk. The next
	// opening begins from here.
	seenPoints[tourney->dates.eventID] = progress.curruntPoint;
	ShowOwnPlace();
}

void LeaderBoardRewardRoadPopUp::ShowOwnPlace() {
	if (ownRow)
		places->ShowRow(*ownRow, 0.9f);
}

void LeaderBoardRewardRoadPopUp::OnHideStart() {
	PopupView::OnHideStart();
	isWaiting = false;
}

void LeaderBoardRewardRoadPopUp::OnViewHideDone() {
	// Undoes the Add in OnShowStart and has to come before the tourney is let go. A later change
	// would otherwise still call SetView, which uses the tourney without a check.
	if (tourney)
		tourney->onChange.RemoveAll(this);
	tourney = {};
}

void LeaderBoardRewardRoadPopUp::SetView() {
	const LeaderBoardLeaugeConfig& league = LeaderBoardManager::Instance()->GetCurrentLeaderBoardConfig();
	leaugeIconImage->SetPicture(league.icon);
	leaugeTitleText->SetText(Localized::Translate(league.name));
	if (tourney->dates.HasEnded()) {
		timerText->Stop();
		timerText->SetText(Localized::Translate("Event ended"));
	} else {
		timerText->CountTo(tourney->dates.endDate, std::string(Constant::TimerIcon) + " {0}");
	}
	road->SetStops(RewardRoadView::StopsOf(tourney->Progress(), false));
	const bool isIn = tourney->IsUserParticipants();
	leaderBoardOpenState->SetActive(isIn);
	leaderBoardCloseState->SetActive(!isIn);
	closeStateText->SetText(Localized::Translate("{0} until you have {1} stars, and compete with others for these chests!"),
							{Localized::Translate(tourney->data.description), std::to_string(LeaderBoardDataAsset::Get().requiredPointUnlockLeaderBoard)});
	ShowPoints();
	SetPlaces();
}

void LeaderBoardRewardRoadPopUp::ShowPoints() {
	const RoadProgress& progress = tourney->Progress();
	const int length = progress.StageLength();
	// A stage without length shows a full bar, which also avoids a division by zero.
	fillbar->SetValue(length > 0 ? float(progress.PointsInStage(progress.curruntPoint)) / float(length) : 1);
	// The text counts from the start of the road, not of the stage: 120 points in a stage that
	// starts at 100 and is 50 long read 120/150.
	fillBarText->SetText(progress.IsReachMaxLevel() ? Localized::Translate("you have reached maximum points")
													: fmt::format("{}/{}", progress.curruntPoint, progress.StageStart() + length));
}

// ---- Places ----

// What the places from here on lead to.
void LeaderBoardRewardRoadPopUp::AddZone(int place) {
	struct Zone {
		const char* text;
		unsigned tint;
	};
	// Indexed by Move, so the order must stay Down, Retained, Up.
	static constexpr Zone zones[]{{"League Down", 0xff9a8a}, {"League Retained", 0xffe08a}, {"League Up", 0x9be07a}};
	const int league = LeaderBoardManager::Instance()->PlayerCurruntLeauge();
	const LeaderBoardManager::Move move = LeaderBoardManager::MoveOf(league, place);
	// Only the first place of a zone gets a band. If places 0 to 4 lead up and place 5 stays, the
	// bands come before 0 and 5.
	if (place > 0 && move == LeaderBoardManager::MoveOf(league, place - 1))
		return;
	const auto& [text, tint] = zones[move];
	Panel* band = Ui(places->Content()).Panel(Look::Card).Named("Zone").Size(LeaderBoardPlayerInfoView::size.x, 62);
	band->tint = Color::Hex(tint);
	Ui(*band).Text(Localized::Translate(text), TextRole::Body).Size(600, 48);
}

void LeaderBoardRewardRoadPopUp::SetPlaces() {
	// The old rows go, and with them a rewards tooltip that hangs on one. The own row is forgotten
	// too, so that nothing scrolls to it or pins it if the player is not in the new list.
	places->Content().DestroyChildren();
	ownRow = {};
	if (!tourney->IsUserParticipants())
		return;
	const std::vector<LeaderBoardPlayer> players = tourney->GetLeaderBoardPlayer();
	for (size_t i = 0; i < players.size(); ++i) {
		const int place = int(i);
		AddZone(place);
		LeaderBoardPlayerInfoView* row = Ui(places->Content()).Add<LeaderBoardPlayerInfoView>("Place");
		row->Show(place, players[i]);
		row->onChest.Add(this, [this, place, row] { ShowChest(place, row->Object()); });
		if (!players[i].isUser)
			continue;
		ownRow = &row->Object();
		topPlayerInfoView->Show(place, players[i]);
		bottomPlayerInfoView->Show(place, players[i]);
	}
	ShowRival(players);
	places->SetPosition(1);
	PinOwnPlace();
	// It may have ended before the player's eyes.
	if (!HideCalled())
		After(Object(), 0.4f, [this] { ShowOwnPlace(); });
}

// Expects the list in order from the first place down, with the player's own entry in it: its
// position is read as the place, and the entry before it as the rival.
void LeaderBoardRewardRoadPopUp::ShowRival(const std::vector<LeaderBoardPlayer>& players) {
	const auto own = std::ranges::find_if(players, &LeaderBoardPlayer::isUser);
	if (tourney->dates.HasEnded())
		return rivalText->SetText(Localized::Translate("Place {0}"), {std::to_string(own - players.begin() + 1)});
	if (own == players.begin())
		return rivalText->SetText(Localized::Translate("You are in the lead!"));
	// The leader has returned above, so there is an entry before the own one. With 120 points
	// against 95 it is 25 ahead.
	const LeaderBoardPlayer& rival = *std::prev(own);
	rivalText->SetText(Localized::Translate("{0} is {1} ahead of you"), {rival.name, fmt::format("{} {}", rival.points - own->points, Constant::StarIcon)});
}

void LeaderBoardRewardRoadPopUp::PinOwnPlace() {
	// This runs on scrolling too, so moving the list closes an open rewards tooltip.
	if (chestRewards)
		chestRewards->Destroy();
	const float place = ownRow ? Canvas::Place(*ownRow).Center().y : 0, middle = Canvas::Place(places->Object()).Center().y;
	// How far the centre of a line can be from the middle of the list while all of it is in sight:
	// (700 - 124) / 2 = 288. Beyond that the edge cuts it, and the pinned copy takes over.
	const float reach = (listHeight - LeaderBoardPlayerInfoView::size.y) / 2;
	topPlayerInfoView->Object().SetActive(ownRow && place < middle - reach);
	bottomPlayerInfoView->Object().SetActive(ownRow && place > middle + reach);
}

// Hangs the tooltip on the row itself, so that it goes when the rows are rebuilt. The one before
// is destroyed first, which leaves one open at a time.
void LeaderBoardRewardRoadPopUp::ShowChest(int place, SceneObject& row) {
	static constexpr size_t most = 7;
	if (chestRewards)
		chestRewards->Destroy();
	auto rewards = LeaderBoardDataAsset::Get().GetRankReward(LeaderBoardManager::Instance()->PlayerCurruntLeauge(), place).Preview();
	rewards.resize(std::min(rewards.size(), most));
	// An icon of 96 and a gap of 8 make 104. Seven of them need 30 + 728 = 758, which fits into
	// the 930 - 134 = 796 beside the chest.
	Panel* panel = Ui(row).Panel(Look::Tooltip).Named("Rewards").Size(30 + 104 * float(rewards.size()), 118).At(Anchor::Right, {-134, 0});
	Ui(*panel).Row(8).With([&](Ui line) {
		for (const auto& [picture, count] : rewards)
			Ui(*line.Icon(picture).Size(96, 96)).Text(count, TextRole::Light).Size(96, 34).At(Anchor::Bottom);
	});
	chestRewards = &panel->Object();
	panel->Object().scale = {0, 0, 1};
	ScaleTo(panel->Object(), 1, 0.2f).With(Ease::OutBack);
}

// ---- The road ----

void LeaderBoardRewardRoadPopUp::OnPress(int stop) {
	if (!tourney)
		return;
	const RoadProgress& progress = tourney->Progress();
	const EventRewardConfig& stage = progress.eventRewardConfigs[size_t(stop)];
	// GiveReward gets the middle of the stop, not its number, and the window closes after it. For
	// a stop that cannot be claimed the window stays open and the reason is told.
	if (progress.CanClaimNormal(stage)) {
		tourney->GiveReward(road->MiddleOf(stop, false));
		Hide();
	} else {
		RewardRoadView::TellWhy(progress, stage);
	}
}
