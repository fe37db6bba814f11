#include "production/castles/CastleNextLevelView.h"

#include "board/items/ResourceManager.h"
#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/SoundManager.h"
#include "framework/effects/ParticleEffect.h"
#include "framework/views/Localized.h"
#include "framework/views/PopUpAnimation.h"
#include "production/castles/CastleBeauty.h"
#include "production/castles/StarRow.h"

static constexpr Vec2 middle{0, -120};
static constexpr int starCount = 5;

void CastleNextLevelView::Build() {
	viewAnimation = Object().AddComponent<PopUpAnimation>("Zoom");
	Ui ui(*this);
	ClickArea* behind = ui.ClickArea().Fill().OnClick(this, [this](const Touch&) { OnBackgroundClick(); });
	Panel* dim = Ui(behind->Object()).Panel(Look::Dim).Fill().LetsTouchThrough();
	viewAnimation->SetBackground(dim->Object());

	Icon* light = ui.Icon("rays").Size(1700, 1700).At(Anchor::Center, middle);
	light->tint = Color::Hex(0xffd85a, 0.7f);
	TurnTo(light->Object(), 360, 18).With(Ease::Linear).Repeat();
	viewAnimation->AddPart(light->Object());

	celebration = ui.Object().AddHiddenChild("Confetti");
	celebration->frame = std::make_unique<Frame>();
	celebration->position = middle;
	celebration->AddComponent<ParticleEffect>("confetti");

	castleImage = ui.Icon("").Size(820, 820).At(Anchor::Center, middle);
	viewAnimation->AddPart(castleImage->Object());
	Panel* ribbon = ui.Panel(Look::Ribbon).Size(820, 168).At(Anchor::Center, middle + Vec2{0, -540});
	titleText = Ui(*ribbon).Text("", TextRole::Title).At(Anchor::Center, {0, -12}).Size(640, 110);
	viewAnimation->AddPart(ribbon->Object());

	stars = ui.Add<StarRow>("Stars", starCount, 120.f).At(Anchor::Center, middle + Vec2{0, 480});
	viewAnimation->AddPartAfter(stars->Object());
	nameText = ui.Text("", TextRole::Light).Size(900, 80).At(Anchor::Center, middle + Vec2{0, 590});
	Button* button = ui.Button("Wonderful!").Do(Localized::Add).Size(460, 150).At(Anchor::Center, middle + Vec2{0, 740});
	button->onClick.Add(this, [this] { Hide(); });
	viewAnimation->AddPartAfter(button->Object());
}

void CastleNextLevelView::Show(const CastleBeauty& castle) {
	const bool isMaxLevel = castle.IsMaxLevel();
	Show([=, this, stage = castle.Stage(), picture = castle.PictureName(),
		  name = ResourceManager::Instance()->GetItemName(castle.itemID, castle.level)] {
		titleText->SetText(Localized::Translate(isMaxLevel ? LocalizationKeyConstant::MAXIMUM_LEVEL : "A New Star!"));
		nameText->SetText(Localized::Translate(name));
		castleImage->SetPicture(picture);
		stars->SetValue(float(stage));
		SoundManager::PlaySfx(SFXType::Level_Up);
	});
}

void CastleNextLevelView::OnViewShowDone() {
	celebration->SetActive(true);
}

void CastleNextLevelView::OnHideStart() {
	BaseView::OnHideStart();
	celebration->SetActive(false);
}
