/*
 * Lays out the question with five pulsing stars and two buttons, which hand over to
 * ReviewAndHelpManager for help or for a review. The popup keeps no answer itself.
 */
#include "services/RateUsPopUp.h"

#include "engine/core/Tween.h"
#include "framework/views/Localized.h"
#include "services/ReviewAndHelpManager.h"

void RateUsPopUp::Build() {
	BuildPopup(900, 960, "Do you like it here?").With([this](Ui panel) {
		panel.Icon("clover").Size(340, 340).At(Anchor::Top, {0, 120});
		panel.Row(8).At(Anchor::Top, {0, 470}).With([](Ui row) {
			for (int i = 0; i < 5; ++i) {
				Icon* star = row.Icon("⭐").Size(90, 90);
				// Each star starts 0.15 seconds after the one before it, at 1, 1.15, 1.3, 1.45 and
				// 1.6 seconds, so the pulse runs along the row.
				PunchScale(star->Object(), 0.2f, 1, 2).Wait(0.15f * float(i) + 1).Repeat();
			}
		});
		panel.Text("A kind word helps others find their way to Wendlow. And if something bothers you, tell us: we listen.",
				   TextRole::Body).Do(Localized::Add).At(Anchor::Top, {0, 580}).Size(760, 150);
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) {
			row.Button("Tell us", ButtonRole::Secondary).Do(Localized::Add).OnClick(this, [] {
				ReviewAndHelpManager::Instance()->OpenHelp();
			});
			row.Button("Rate us").Do(Localized::Add).OnClick(this, [] { ReviewAndHelpManager::Instance()->StartReview(); });
		});
	});
}
