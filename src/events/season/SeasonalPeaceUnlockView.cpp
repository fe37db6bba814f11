/*
 * Presents a new piece on a stage with light, confetti and a ribbon. Build creates the empty
 * parts, Show fills them and keeps a copy of the rewards, and OnHideStart lets these fly off.
 */
#include "events/season/SeasonalPeaceUnlockView.h"

#include "board/items/ResourceManager.h"
#include "framework/SoundManager.h"
#include "framework/views/Localized.h"

void SeasonalPeaceUnlockView::Build() {
	BuildStage({0, -170});
	AddLight(1600, Color::Hex(0xffd0f0, 0.6f), 22);
	AddConfetti();
	unlockItemImage = Ui(*this).Icon("").Size(500, 500).At(Anchor::Center, middle);
	viewAnimation->AddPart(unlockItemImage->Object());
	unlockItemName = AddRibbon(860, -400);
	rewards = &Ui(*this).Row(28).At(Anchor::Center, middle + Vec2{0, 430})->Object();
	viewAnimation->AddPartAfter(*rewards);
	AddButton("Onwards!", 680);
}

void SeasonalPeaceUnlockView::Show(int itemId, int level, const UnlockRewardsConfig& unlockRewardsConfig) {
	Show([=, this] {
		unlockRewards = unlockRewardsConfig;
		unlockItemImage->SetPicture(ResourceManager::Instance()->GetIconRender(itemId, level));
		unlockItemName->SetText(Localized::Translate(ResourceManager::Instance()->GetItemName(itemId, level)));
		unlockRewards.ShowIn(*rewards);
		SoundManager::PlaySfx(SFXType::Event);
	});
}

void SeasonalPeaceUnlockView::OnHideStart() {
	CelebrationView::OnHideStart();
	// The exchange empties the member, so the same rewards can't fly twice. They start from the
	// middle of the row that showed them.
	std::exchange(unlockRewards, {}).PlayAnimaion(Canvas::Place(*rewards).Center());
}
