/*
 * Stages the welcome of an animal: Build() sets up lights, a figure, its name and a row for
 * rewards, and Show() fills them and plays the sound. The reward is kept in unlockRewards from
 * Show() to Hide(), where it is animated from the place of its row as the view closes.
 */
#include "mapgame/habitats/WildlifeUnlockView.h"

#include "board/items/ResourceManager.h"
#include "engine/ui/Canvas.h"
#include "framework/SoundManager.h"
#include "framework/views/Localized.h"
#include "progression/story/DailogueCharacterView.h"

void WildlifeUnlockView::Build() {
	BuildStage({0, -190});
	AddLight(1900, Color::Hex(0xffffff, 0.25f), -30);
	AddLight(1450, Color::Hex(0xc9f28a, 0.8f), 20);
	AddConfetti();

	Ui ui(*this);
	creature = ui.Add<DailogueCharacterView>("Creature", "").Do(DailogueCharacterView::Build).Size(560, 560).At(Anchor::Center, middle + Vec2{0, 10});
	viewAnimation->AddPart(creature->Object());
	AddRibbon(820, -400, "Welcome home!");
	creatureName = ui.Text("", TextRole::Title).Size(900, 84).At(Anchor::Center, middle + Vec2{0, 330});
	rewards = &ui.Row(28).At(Anchor::Center, middle + Vec2{0, 490})->Object();
	viewAnimation->AddPartAfter(*rewards);
	AddButton("Claim", 720);
}

void WildlifeUnlockView::Show(int itemId, int level, const UnlockRewardsConfig& reward) {
	// Captures a copy of the reward, so the caller's own may be gone when this runs.
	Show([=, this] {
		const ResourceManager& resources = *ResourceManager::Instance();
		creature->SetCharacter(resources.GetItemRender(itemId, level), true);
		creature->SetCharacterActiveState("hop");
		creatureName->SetText(Localized::Translate(resources.GetItemName(itemId, level)));
		// Kept as a member because Hide() needs it again.
		unlockRewards = reward;
		unlockRewards.ShowIn(*rewards);
		SoundManager::PlaySfx(SFXType::Unlock);
	});
}

void WildlifeUnlockView::Hide() {
	// Stops here if HideCalled() says so, and the reward animation isn't played.
	if (HideCalled())
		return;
	// The place of the row is taken before the base class hides the view.
	unlockRewards.PlayAnimaion(Canvas::Place(*rewards).Center());
	BaseView::Hide();
}
