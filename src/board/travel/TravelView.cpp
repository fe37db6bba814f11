/*
 * Offers the way to other boards through a HUD button and a popup window. TravelWatch polls the
 * places and updates the button, while TravelView builds one card for each place whenever it opens
 * or a countdown ends. Both take a fresh list from TravelDestination::All and keep none of it, so
 * places may come and go between two looks. A click on a card's button closes the window and hands
 * the scene name to Travel::To.
 */
#include "board/travel/TravelView.h"

#include "board/travel/Travel.h"
#include "engine/core/Clock.h"
#include "framework/Constant.h"
#include "framework/CrossSceneNotificationManager.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/hud/HudButton.h"
#include "framework/views/Localized.h"
#include "framework/widgets/CountdownLabel.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"

static constexpr Vec2 size{900, 320};
static constexpr float gap = 22;

// ---- The button ----

// Looks once a second whether there is another place, and what waits there. Of rewards it shows the first.
class TravelWatch : public Component {
public:
	explicit TravelWatch(HudButton& button) : button(button) {}

	void OnStart() override {
		sign = Ui(button).Panel(Look::Slot).Named("Waiting").Size(86, 86).At(Anchor::TopRight, {26, -36}).LetsTouchThrough().Hidden();
		reward = Ui(*sign).Icon("").Size(78, 78).LetsTouchThrough();
	}

	void OnFrame() override {
		// The counter starts at 0, so the first frame already looks; after that the list is built
		// about once a second and not in each frame.
		if ((untilLook -= Clock::FrameTime()) > 0)
			return;
		untilLook = 1;
		const TravelDestination::List all = TravelDestination::All();
		const auto isAny = [&all](auto is) { return std::any_of(all.begin(), all.end(), is); };
		// This asks for less than CanTravel: a place that is only announced makes the button
		// appear too, so that the player can see its countdown.
		button.Object().SetActive(isAny([](const TravelDestination& place) { return !place.IsHere() && place.lock.empty(); }));
		std::vector<RewardConfig> rewards;
		// The first place with parked rewards wins, in the order of the list; later ones aren't
		// asked any more.
		for (const TravelDestination& place : all)
			if (place.CanTravel() && rewards.empty())
				rewards = place.Parked();
		sign->Object().SetActive(!rewards.empty());
		if (!rewards.empty())
			reward->SetPicture(rewards.front().GetRewardSprite());
		// The red mark gives way to the reward sign, so the two aren't shown together. It tells of
		// free chests only, not of spins or energy.
		button.badge->ShowRedNotificationIcon(
				rewards.empty() && isAny([](const TravelDestination& place) {
					return place.CanTravel() && CrossSceneNotificationManager::IsChestAvailable(place.sceneName);
				}));
	}

private:
	HudButton& button;
	Panel* sign = nullptr;
	Icon* reward = nullptr;
	float untilLook = 0;
};

void TravelView::AddButton(Hud& hud) {
	HudButton* button = hud.Add<HudButton>(Hud::BottomRight, "travel", 50, "travel balloon");
	button->onClick.Add(button, [] { GameplayUIManager::ShowView<TravelView>(); });
	// The watch sits on the HUD and not on the button, because it switches the button off and must
	// go on running to switch it on again.
	hud.Object().AddComponent<TravelWatch>(*button);
}

// ---- The window ----

void TravelView::Build() {
	BuildPopup(size.x + 2 * Theme::margin, 1440, "Where to?").With([this](Ui panel) {
		window = panel.Object().frame.get();
		places = panel.List(Axis::Vertical, gap).Size(size.x, 1250).At(Anchor::Bottom, {0, -Theme::margin});
	});
}

void TravelView::OnShowStart() {
	PopupView::OnShowStart();
	ShowPlaces();
	places->SetPosition(1);
}

void TravelView::ShowPlaces() {
	const TravelDestination::List all = TravelDestination::All();
	// As high as the places need; more than four are scrolled.
	const float height = std::min(float(all.size()), 4.f) * (size.y + gap) - gap;
	// Two places give 2 * (320 + 22) - 22 = 662, since no gap follows the last card. Five places
	// are cut to the height of four, 1346.
	places->SetSize({size.x, height});
	// The window is 200 higher than the list, so 662 makes it 862. Whoever changes the list's
	// height must change both.
	window->size.y = height + 200;
	// The old cards go first, or each opening would add the same places again.
	places->Content().DestroyChildren();
	for (const TravelDestination& place : all)
		AddPlace(places->Content(), place);
}

void TravelView::AddPlace(Ui list, const TravelDestination& place) {
	list.Panel(place.lock.empty() ? Look::Card : Look::CardMuted).Size(size.x, size.y).Named(place.sceneName).With([&](Ui card) {
		Icon* picture = card.Icon(place.picture).Size(290, 290).At(Anchor::Left, {14, 0});
		picture->GetFrame().gray = !place.lock.empty();
		card.Text(Localized::Translate(place.title), TextRole::Heading).Size(560, 70).At(Anchor::TopRight, {-24, 24});
		if (!place.about.empty())
			card.Text(Localized::Translate(place.about), TextRole::Body).Size(560, 60).At(Anchor::TopRight, {-24, 96});
		card.Row(20).At(Anchor::BottomRight, {-30, -30}).With([&](Ui row) { AddState(row, place); });
		// CanTravel comes first, so the board where the player is, and locked or announced ones,
		// get no mark whatever waits there.
		if (place.CanTravel() && place.IsAnythingWaiting())
			card.Add<ExclamationMarkAnimationView>("Badge").At(Anchor::TopLeft, {16, 16}).LetsTouchThrough()->ShowRedNotificationIcon(true);
	});
}

// How much time there is, what waits there, and the way.
void TravelView::AddState(Ui row, const TravelDestination& place) {
	// From here on the cases exclude one another by returning early. An announced place shows just
	// the countdown to its start; one that has started shows the time to its end and goes on to
	// the lock, the note that the player is here, or the button.
	if (place.period.IsSet()) {
		const bool isAnnounced = place.IsAnnounced();
		CountdownLabel* time = row.Add<CountdownLabel>("Timer", TextRole::Body).Size(isAnnounced ? 530 : 250, 80);
		time->CountTo(isAnnounced ? place.period.start : place.period.end,
					  (isAnnounced ? Localized::Translate("Event Start In:") + " " : std::string(Constant::TimerIcon)) + "{0}");
		// ShowPlaces destroys the cards, and with them this label. It is therefore put off through
		// After instead of running inside the label's own event. The new cards then show the place
		// in its next state.
		time->onEnd.Add(this, [this] { After(Object(), 0, [this] { ShowPlaces(); }); });
		if (isAnnounced)
			return;
	}
	if (!place.lock.empty()) {
		row.Text(place.lock).Size(530, 80);
		return;
	}
	if (place.IsHere()) {
		row.Text(Localized::Translate("You are here"), TextRole::Heading).Size(270, 80);
		return;
	}
	if (CrossSceneNotificationManager::IsEnergyFull(place.sceneName))
		row.Icon("energy").Size(70, 70);
	if (const auto rewards = place.Parked(); !rewards.empty())
		row.Icon(rewards.front().GetRewardSprite()).Size(80, 80);
	// The scene name is copied, because place belongs to a list that is gone by the time of the
	// click.
	row.Button("Go!").Do(Localized::Add).Named("Go " + place.sceneName).Size(270, 120).OnClick(this, [this, sceneName = place.sceneName] {
		Hide();
		Travel::To(sceneName);
	});
}
