#include "progression/Guide.h"

#include "board/FindAction.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/PointerArrowConfig.h"

void Guide::LeadTo(const Json& findActions) {
	if (!FindAction::FindFirst(FindAction::Create(findActions)))
		ToastMessageView::Tell("Nothing like that around here yet. Merge on!");
}

PointerArrowConfig* Guide::PointAt(SceneObject& target) {
	static constexpr float upperHalf = 900, distance = 120;
	const bool fromBelow = Canvas::Place(target).Center().y < upperHalf;
	const auto direction = fromBelow ? PointerArrowConfig::Up : PointerArrowConfig::Down;
	PointerArrowConfig* arrow = Ui(target).Add<PointerArrowConfig>("Arrow", direction).Hidden().LetsTouchThrough();
	arrow->Show(fromBelow ? Anchor::Bottom : Anchor::Top, {0, fromBelow ? distance : -distance});
	return arrow;
}
