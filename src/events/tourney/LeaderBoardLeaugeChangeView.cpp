/*
 * Celebrates or consoles after a tourney, with the old league's picture giving way to the new
 * one's if the result is good. Build makes the parts empty, ShowView works out the move from place
 * and league and fills them, and OnViewShowDone plays the change. isGood carries the outcome from
 * one to the other, so it has to be set before the view has finished appearing.
 */
#include "events/tourney/LeaderBoardLeaugeChangeView.h"

#include "events/tourney/LeaderBoardManager.h"
#include "framework/SoundManager.h"
#include "framework/views/Localized.h"

void LeaderBoardLeaugeChangeView::Build() {
	BuildStage({0, -160});
	AddLight(1900, Color::Hex(0xffffff, 0.25f), -26);
	AddLight(1450, Color::Hex(0xffd85a, 0.8f), 16);
	AddConfetti();

	Ui ui(*this);
	// Both pictures lie on the same spot, so only one of them may be active at a time.
	previousLeaugeImage = ui.Icon("").Size(560, 560).At(Anchor::Center, middle);
	currentLeaugeImage = ui.Icon("").Size(560, 560).At(Anchor::Center, middle);
	titleText = AddRibbon(860, -430);
	leaugeNameText = ui.Text("", TextRole::Title).Size(860, 110).At(Anchor::Center, middle + Vec2{0, 350});
	descriptionText = ui.Text("", TextRole::Counter).Size(860, 170).At(Anchor::Center, middle + Vec2{0, 500});
	viewAnimation->AddPart(previousLeaugeImage->Object());
	viewAnimation->AddPartAfter(leaugeNameText->Object());
	viewAnimation->AddPartAfter(descriptionText->Object());
	AddButton("Onwards!", 690);
}

const char* LeaderBoardLeaugeChangeView::TitleOf(int league, int place) {
	static constexpr const char* titles[]{"League Down", "League Retained", "League Up"};
	return titles[LeaderBoardManager::MoveOf(league, place)];
}

// The league has to be handed in: when GiveResults opens this view, the manager already holds the
// new one.
void LeaderBoardLeaugeChangeView::ShowView(int playerRank, int currentLeauge) {
	static constexpr const char* messages[]{
			"You did well, but the competition was fierce! Let's get to the top in next Tourney!",
			"You've retained your league! Compete in next Tourney to get another chance to League Up!",
			"Congratulations! You moved to a higher League! You will get better rewards in next Tourney!"};
	static constexpr const char* best =
			"Congratulations! You've proved yourself to be the best of the best! Try to stay at the top in next Tourney!";
	// Place and league are captured by value, so the callback doesn't depend on this call still
	// being under way.
	Show([=, this] {
		const LeaderBoardManager::Move move = LeaderBoardManager::MoveOf(currentLeauge, playerRank);
		// In the highest league the first ten places can't lead up and count as retained, which is
		// the best result there is and gets its own message.
		const bool isBest = move == LeaderBoardManager::Retained && currentLeauge >= LeaderBoardManager::TotalLeauge();
		isGood = isBest || move == LeaderBoardManager::Up;
		titleText->SetText(Localized::Translate(TitleOf(currentLeauge, playerRank)));
		descriptionText->SetText(Localized::Translate(isBest ? best : messages[move]));
		const LeaderBoardDataAsset& asset = LeaderBoardDataAsset::Get();
		// The same sum as in SetLeaugeForEndEvent: up from league 2 is 2 + 2 - 1 = 3. Down from
		// league 0 gives -1, which League turns back into 0.
		const LeaderBoardLeaugeConfig& next = asset.League(currentLeauge + int(move) - int(LeaderBoardManager::Retained));
		leaugeNameText->SetText(Localized::Translate(next.name));
		previousLeaugeImage->SetPicture(asset.League(currentLeauge).icon);
		previousLeaugeImage->Object().SetActive(true);
		currentLeaugeImage->SetPicture(next.icon);
		currentLeaugeImage->Object().SetActive(false);
		SoundManager::PlaySfx(isGood ? SFXType::Level_Up : SFXType::Event);
	});
}

void LeaderBoardLeaugeChangeView::OnViewShowDone() {
	// Leaves out the celebration and the change of pictures.
	if (!isGood)
		return BaseView::OnViewShowDone();
	CelebrationView::OnViewShowDone();
	After(Object(), 0.5f, [this] {
		previousLeaugeImage->Object().SetActive(false);
		SceneObject& next = currentLeaugeImage->Object();
		next.SetActive(true);
		// Starts larger and bounces down to its normal size. For the best of the highest league,
		// it is the same picture that comes in again.
		next.scale = {1.6f, 1.6f, 1};
		ScaleTo(next, 1, 0.5f).With(Ease::OutBounce);
	});
}
