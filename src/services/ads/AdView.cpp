/*
 * Shows a picture in place of an ad and tells the caller whether it ran to its end. Show stores
 * the callback and picks a picture, then Run counts the seconds down and sets watched when they
 * are over. Whichever way the popup closes, OnViewHideDone passes on what watched holds at that
 * moment.
 */
#include "services/ads/AdView.h"

#include "engine/core/Random.h"
#include "engine/store/ContentFile.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"

struct AdPicture {
	std::string picture, name, slogan;
};
JSON_FIELDS(AdPicture, picture, name, slogan)

static const std::vector<AdPicture>& Pictures() {
	// Read from ads.json on the first call and kept for all later ones.
	static const auto pictures = [] {
		std::vector<AdPicture> read;
		const ContentFile file("ads.json");
		FromJson(Member<Json>(file.Root(), "pictures"), read);
		return read;
	}();
	return pictures;
}

void AdView::Build() {
	BuildPopup(980, 1480, "A Word from Our Friends").With([this](Ui panel) {
		panel.Panel(Look::Card).At(Anchor::Top, {0, 120}).Size(860, 700).With([this](Ui card) {
			card.Icon("cloud").Size(560, 330).At(Anchor::Bottom, {-60, -20})->tint = Color::Hex(0xd9efff);
			raysImage = card.Icon("rays").Size(680, 680);
			raysImage->tint = Color::Hex(0xffd45c, 0.55f);
			pictureImage = card.Icon("").Size(430, 430).At(Anchor::Center, {0, 10});
		});
		nameText = panel.Text("", TextRole::Title).At(Anchor::Top, {0, 850}).Size(860, 90);
		nameText->tint = Theme::accent;
		sloganText = panel.Text("", TextRole::Heading).At(Anchor::Top, {0, 950}).Size(820, 130);
		panel.Text("This picture stands for an ad. Nobody sells you anything here.", TextRole::Small).Do(Localized::Add)
				.At(Anchor::Top, {0, 1085}).Size(820, 84);
		stateText = panel.Text("", TextRole::Body).At(Anchor::Bottom, {0, -230}).Size(820, 60);
		timeBar = panel.Bar(BarRole::Time).At(Anchor::Bottom, {0, -110}).Size(760, 56);
		goOnButton = panel.Button("Thank you!").Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin})
							 .OnClick(this, [this] { Hide(); });
	});
}

void AdView::Show(const AdUnit& unit, AdType type, std::function<void(bool)> closed) {
	// A request that comes while the view is already called up is answered false at once, and the
	// onClosed and watched of the earlier one stay untouched.
	if (ShowCalled())
		return closed(false);
	Show([&] {
		watched = false;
		onClosed = std::move(closed);
		// Without pictures the ad still runs, and the labels keep what they had.
		if (!Pictures().empty()) {
			const AdPicture& shown = Random::Pick(Pictures());
			pictureImage->SetPicture(shown.picture);
			nameText->SetText(Localized::Translate(shown.name));
			sloganText->SetText(Localized::Translate(shown.slogan));
		}
	});
	running = Run(unit.seconds, type == AdType::RewardedAd);
}

// Starts from a clean state, since the same view may serve many ads: the button is hidden again,
// and the old tweens are ended before new endless ones begin, or they would pile up.
Routine AdView::Run(int seconds, bool isRewarded) {
	goOnButton->Object().SetActive(false);
	timeBar->Object().SetActive(true);
	timeBar->SetValue(0);
	KillTweens(raysImage->Object());
	KillTweens(pictureImage->Object());
	TurnTo(raysImage->Object(), 360, 24).With(Ease::Linear).Repeat();
	PunchScale(pictureImage->Object(), 0.05f, 1.6f, 2).Repeat();
	timeBar->SetValue(1, float(seconds));
	const std::string countdown = Localized::Translate(isRewarded ? "Your reward comes in {0}" : "The game goes on in {0}");
	// With 5 seconds the text counts from 5 to 1, one second each, and only then does watched
	// become true. With 0 the loop is skipped and the ad counts as watched at once.
	for (int left = seconds; left > 0; --left) {
		stateText->SetText(countdown, {std::to_string(left)});
		co_await Seconds(1);
	}
	watched = true;
	stateText->SetText(Localized::Translate(isRewarded ? "Your reward is ready!" : "That was it already!"));
	timeBar->Object().SetActive(false);
	goOnButton->Object().SetActive(true);
	PunchScale(goOnButton->Object(), 0.15f, 0.5f, 3);
}

// onClosed is emptied before the call, so the caller hears only once, and a new Show from within
// the callback isn't overwritten.
void AdView::OnViewHideDone() {
	if (const auto closed = std::exchange(onClosed, {}))
		closed(watched);
}
