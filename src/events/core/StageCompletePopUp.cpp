/*
 * Shows which stage was completed out of how many, with a slot each for energy and gems that is
 * hidden when its amount is 0. The amounts are kept from Show until the view hides, when they are
 * handed to the flying effect. It only displays them and adds nothing to the player's balance.
 */
#include "events/core/StageCompletePopUp.h"

#include "events/core/RoadSlot.h"
#include "framework/SoundManager.h"
#include "framework/effects/VFXView.h"
#include "framework/views/Localized.h"

void StageCompletePopUp::Build() {
	BuildStage({0, -140});
	AddLight(1500, Color::Hex(0xffe06a, 0.7f), 20);
	AddConfetti();

	Ui ui(*this);
	Icon* star = ui.Icon("points").Size(460, 460).At(Anchor::Center, middle);
	viewAnimation->AddPart(star->Object());
	progressText = Ui(*star).Text("", TextRole::Title).Size(300, 140).At(Anchor::Center, {0, 14});
	AddRibbon(820, -400, "Stage complete!");
	Stack* rewards = ui.Row(40).At(Anchor::Center, middle + Vec2{0, 380}).With([this](Ui row) {
		energyImage = row.Add<RoadSlot>("Energy").LetsTouchThrough();
		gemImage = row.Add<RoadSlot>("Gems").LetsTouchThrough();
	});
	viewAnimation->AddPartAfter(rewards->Object());
	AddButton("Onwards!", 640);
}

void StageCompletePopUp::Show(int curruntIndex, int totalIndexCount, int energyCount, int gemCount) {
	// The numbers are copied into the callback, so it doesn't need this call's arguments to be
	// alive when it runs.
	Show([=, this] {
		energy = energyCount, gems = gemCount;
		progressText->SetText(fmt::format("{}/{}", curruntIndex, totalIndexCount));
		energyImage->Show({"energy", std::to_string(energy)});
		energyImage->Object().SetActive(energy > 0);
		gemImage->Show({"gem", std::to_string(gems)});
		gemImage->Object().SetActive(gems > 0);
		SoundManager::PlaySfx(SFXType::Event);
	});
}

void StageCompletePopUp::OnHideStart() {
	CelebrationView::OnHideStart();
	// Taking the amount and leaving 0 keeps a second hide from sending the same energy again; gems
	// work alike.
	VFXView::FlyFrom(energyImage->Object(), "energy", std::exchange(energy, 0));
	VFXView::FlyFrom(gemImage->Object(), "gems", std::exchange(gems, 0));
}
