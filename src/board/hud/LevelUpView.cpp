/*
 * Shows the new level with its star, ribbon and rewards, and lets the rewards fly off when it
 * closes. Build makes the parts, Show fills them for one level, and the callback runs once the
 * view is fully hidden.
 */
#include "board/hud/LevelUpView.h"

#include "engine/core/Clock.h"
#include "framework/GameMode.h"
#include "framework/SoundManager.h"
#include "framework/views/Localized.h"

void LevelUpView::Build() {
	BuildStage({0, -190});
	AddLight(2000, Color::Hex(0xffffff, 0.25f), -26);
	AddLight(1500, Color::Hex(0xffd85a, 0.8f), 16);
	AddConfetti();

	Ui ui(*this);
	Icon* star = ui.Icon("points").Size(600, 600).At(Anchor::Center, middle);
	levelText = Ui(*star).Text("", TextRole::Title).Size(320, 240).At(Anchor::Center, {0, 16}).Do([](Label& label) {
		TextStyle style = Theme::Text(TextRole::Title);
		style.size = 190;
		style.outline = 12;
		style.outlineColor = Color::Hex(0xb5560a);
		label.SetStyle(style);
	});
	viewAnimation->AddPart(star->Object());

	AddRibbon(760, -400, "Level Up!");
	rewards = &ui.Row(28).At(Anchor::Center, middle + Vec2{0, 440})->Object();
	viewAnimation->AddPartAfter(*rewards);
	AddButton("Claim", 680);
}

void LevelUpView::Show(int newLevel, std::function<void()> newOnHide) {
	// The values are set inside the action and not before it, so a level waiting in the queue
	// doesn't overwrite the one on screen.
	Show([=, this] {
		level = newLevel;
		onHide = newOnHide;
		unlockRewards = GameMode::Current().kind == GameMode::MapGame ? UnlockRewards::OfMapLevel(level + 1)
																	   : UnlockRewards::GetUnlockReward(level + 1);
		// Stored levels count from 0: a stored 4 is shown as 5.
		levelText->SetText(std::to_string(level + 1));
		unlockRewards.ShowIn(*rewards);
		SoundManager::PlaySfx(SFXType::Level_Up);
	});
}

void LevelUpView::OnViewShowDone() {
	CelebrationView::OnViewShowDone();
	openedAt = Clock::RunningTime();
}

// Who was about to touch the board didn't mean this.
void LevelUpView::OnBackgroundClick() {
	// A tap on the background counts only from one second after the view has fully opened.
	if (Clock::RunningTime() - openedAt > 1)
		BaseView::OnBackgroundClick();
}

void LevelUpView::Hide() {
	// A second call would send the rewards flying again.
	if (HideCalled())
		return;
	unlockRewards.PlayAnimaion(Canvas::Place(*rewards).Center());
	BaseView::Hide();
}

// Once for each level.
void LevelUpView::OnViewHideDone() {
	// Emptied before it is called, so the callback can set a new one without losing it.
	if (const auto done = std::exchange(onHide, {}))
		done();
}
