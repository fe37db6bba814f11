/*
 * Shows how the shovel is used, as a small scene that repeats: it moves to a stone, sparks fly and
 * the stone vanishes. Build keeps the two scene objects, and the routine that OnShowStart starts
 * moves them.
 */
#include "board/hud/RemoveUsePopUp.h"

#include "framework/views/Localized.h"
#include "framework/widgets/Sparks.h"

static constexpr Vec3 shovelStart{-230, 90, 0}, itemPlace{190, 10, 0};

void RemoveUsePopUp::Build() {
	BuildPopup(900, 900, "Remove Item").With([this](Ui panel) {
		panel.Panel(Look::Slot).Size(780, 400).At(Anchor::Top, {0, 120}).With([this](Ui stage) {
			Icon* stone = stage.Icon("🪨").Size(190, 190);
			Icon* tool = stage.Icon("shovel").Size(220, 220);
			item = &stone->Object(), shovel = &tool->Object();
		});
		panel.Text("Drag the shovel onto an item that you don't need.", TextRole::Heading)
				.Do(Localized::Add)
				.Size(760, 130)
				.At(Anchor::Top, {0, 545});
		panel.Button("OK").Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, &RemoveUsePopUp::Hide);
	});
}

void RemoveUsePopUp::OnShowStart() {
	PopupView::OnShowStart();
	PlayDemonstration();
}

Routine RemoveUsePopUp::PlayDemonstration() {
	for (;;) {
		// Each round ends with the stone at scale 0 and the shovel beside it, so all three values
		// have to be reset.
		item->position = itemPlace;
		item->scale = {1, 1, 1};
		shovel->position = shovelStart;
		co_await Seconds(0.6f);
		co_await MoveTo(*shovel, itemPlace + Vec3{-30, -40, 0}, 0.9f).With(Ease::InOutCubic);
		// The sparks belong to the stage, as the stone itself is about to shrink to nothing.
		BurstSparks(*item->Parent(), itemPlace.Flat(), 150);
		co_await ScaleTo(*item, 0, 0.25f).With(Ease::InBack);
		co_await Seconds(0.9f);
	}
}
