/*
 * Builds a celebration stage with picture, ribbon and star row, and fills it for a castle that has
 * gained a star or filled its last one. CastleBeauty opens it from FillStar and FeedToCastle.
 */
#include "production/castles/CastleNextLevelView.h"

#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/SoundManager.h"
#include "framework/views/Localized.h"
#include "production/castles/CastleBeauty.h"
#include "production/castles/StarRow.h"

static constexpr int starCount = 5;

void CastleNextLevelView::Build() {
	BuildStage({0, -120});
	AddLight(1700, Color::Hex(0xffd85a, 0.7f), 18);
	AddConfetti();

	Ui ui(*this);
	castleImage = ui.Icon("").Size(820, 820).At(Anchor::Center, middle);
	viewAnimation->AddPart(castleImage->Object());
	titleText = AddRibbon(820, -540);
	stars = ui.Add<StarRow>("Stars", starCount, 120.f).At(Anchor::Center, middle + Vec2{0, 480});
	viewAnimation->AddPartAfter(stars->Object());
	nameText = ui.Text("", TextRole::Light).Size(900, 80).At(Anchor::Center, middle + Vec2{0, 590});
	AddButton("Wonderful!", 740);
}

void CastleNextLevelView::Show(const CastleBeauty& castle) {
	const bool isMaxLevel = castle.IsMaxLevel();
	// The values are read from the castle now and copied into the lambda, which therefore doesn't
	// depend on the castle when it runs. Stage() is a whole number, so a castle at 2.4 stars shows
	// 2 here.
	Show([=, this, stage = castle.Stage(), picture = castle.PictureName(),
		  name = ResourceManager::Instance()->GetItemName(castle.itemID, castle.level)] {
		titleText->SetText(Localized::Translate(isMaxLevel ? LocalizationKeyConstant::MAXIMUM_LEVEL : "A New Star!"));
		nameText->SetText(Localized::Translate(name));
		castleImage->SetPicture(picture);
		stars->SetValue(float(stage));
		SoundManager::PlaySfx(SFXType::Level_Up);
	});
}
