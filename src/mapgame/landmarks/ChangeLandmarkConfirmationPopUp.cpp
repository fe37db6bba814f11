/*
 * Puts No on the left and OK on the right; a tap passes false or true to
 * MetaLandmarkItemHelper::End, which settles the trial and closes the store view.
 */
#include "mapgame/landmarks/ChangeLandmarkConfirmationPopUp.h"

#include "engine/ui/Ui.h"
#include "framework/views/Localized.h"
#include "mapgame/landmarks/MetaLandmarkItemHelper.h"

static constexpr Vec2 buttonSize{210, 104};
static constexpr float gap = 16;

void ChangeLandmarkConfirmationPopUp::Build() {
	// Two buttons of 210 and the gap of 16 make 436.
	Object().frame->size = {2 * buttonSize.x + gap, buttonSize.y};
	SetScale(0.72f);
	const auto add = [this](const char* term, ButtonRole role, Anchor side, bool isYes) {
		Ui(*this).Button(term, role).Do(Localized::Add).Size(buttonSize.x, buttonSize.y).At(side).OnClick(this, [isYes] {
			MetaLandmarkItemHelper::Instance()->End(isYes);
		});
	};
	add("No", ButtonRole::Secondary, Anchor::Left, false);
	add("OK", ButtonRole::Primary, Anchor::Right, true);
}
