#include "board/hud/LevelUpView.h"

#include "engine/core/Clock.h"
#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/SoundManager.h"
#include "framework/effects/ParticleEffect.h"
#include "framework/views/Localized.h"
#include "framework/views/PopUpAnimation.h"

static constexpr Vec2 middle{0, -190};

void LevelUpView::Build() {
	viewAnimation = Object().AddComponent<PopUpAnimation>("Zoom");
	Ui ui(*this);
	ClickArea* behind = ui.ClickArea().Fill().OnClick(this, [this](const Touch&) { OnBackgroundClick(); });
	Panel* dim = Ui(behind->Object()).Panel(Look::Dim).Fill().LetsTouchThrough();
	viewAnimation->SetBackground(dim->Object());

	const auto addLight = [&](float size, Color tint, float turn, float seconds) {
		Icon* light = ui.Icon("rays").Size(size, size).At(Anchor::Center, middle);
		light->tint = tint;
		TurnTo(light->Object(), turn, seconds).With(Ease::Linear).Repeat();
		viewAnimation->AddPart(light->Object());
	};
	addLight(2000, Color::Hex(0xffffff, 0.25f), -360, 26);
	addLight(1500, Color::Hex(0xffd85a, 0.8f), 360, 16);

	celebration = ui.Object().AddHiddenChild("Confetti");
	celebration->frame = std::make_unique<Frame>();
	celebration->position = middle;
	celebration->AddComponent<ParticleEffect>("confetti");

	Icon* star = ui.Icon("points").Size(600, 600).At(Anchor::Center, middle);
	levelText = Ui(*star).Text("", TextRole::Title).Size(320, 240).At(Anchor::Center, {0, 16}).Do([](Label& label) {
		TextStyle style = Theme::Text(TextRole::Title);
		style.size = 190;
		style.outline = 12;
		style.outlineColor = Color::Hex(0xb5560a);
		label.SetStyle(style);
	});
	viewAnimation->AddPart(star->Object());

	Panel* ribbon = ui.Panel(Look::Ribbon).Size(760, 168).At(Anchor::Center, middle + Vec2{0, -400});
	Ui(*ribbon).Text("Level Up!", TextRole::Title).Do(Localized::Add).At(Anchor::Center, {0, -12}).Size(600, 110);
	viewAnimation->AddPart(ribbon->Object());

	rewards = &ui.Row(28).At(Anchor::Center, middle + Vec2{0, 440})->Object();
	viewAnimation->AddPartAfter(*rewards);
	Button* button = ui.Button("Claim").Do(Localized::Add).Size(460, 150).At(Anchor::Center, middle + Vec2{0, 680});
	button->onClick.Add(this, &LevelUpView::Hide);
	viewAnimation->AddPartAfter(button->Object());
}

void LevelUpView::Show(int level, std::function<void()> newOnHide) {
	Show([=, this] {
		onHide = newOnHide;
		unlockRewards = UnlockRewards::GetUnlockReward(level + 1);
		levelText->SetText(std::to_string(level + 1));
		ShowRewards();
		SoundManager::PlaySfx(SFXType::Level_Up);
	});
}

void LevelUpView::ShowRewards() {
	rewards->DestroyChildren();
	const auto add = [this](const char* picture, int amount) {
		if (amount > 0)
			Ui(*rewards).Panel(Look::Card).Size(200, 220).LetsTouchThrough().With([&](Ui card) {
				card.Icon(picture).Size(120, 120).At(Anchor::Top, {0, 22});
				card.Text(std::to_string(amount), TextRole::Counter).Size(170, 56).At(Anchor::Bottom, {0, -16});
			});
	};
	add("experience", unlockRewards.xp);
	add("energy", unlockRewards.energy);
	add("coin", unlockRewards.coins);
	add("gem", unlockRewards.gems);
}

void LevelUpView::OnViewShowDone() {
	celebration->SetActive(true);
	openedAt = Clock::RunningTime();
}

// Who was about to touch the board didn't mean this.
void LevelUpView::OnBackgroundClick() {
	if (Clock::RunningTime() - openedAt > 1)
		BaseView::OnBackgroundClick();
}

void LevelUpView::Hide() {
	if (HideCalled())
		return;
	celebration->SetActive(false);
	unlockRewards.PlayAnimaion(Canvas::Place(*rewards).Center());
	BaseView::Hide();
}

// Once for each level.
void LevelUpView::OnViewHideDone() {
	if (const auto done = std::exchange(onHide, {}))
		done();
}
