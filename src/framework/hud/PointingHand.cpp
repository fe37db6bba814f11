/*
 * Chooses one of the waiting buttons in each frame and keeps an arrow beside it. Features enter
 * and leave through static calls that only change the list or the rest time; OnFrame does the
 * choosing and PointAt rebuilds the arrow when the target changes. Buttons are held by Ref, so a
 * destroyed one drops out by itself.
 */
#include "framework/hud/PointingHand.h"

#include "engine/core/Clock.h"
#include "engine/draw/BoardCamera.h"
#include "framework/Hud.h"
#include "framework/data/TutorialProgress.h"
#include "framework/hud/HudFold.h"
#include "framework/views/BaseView.h"
#include "framework/widgets/PointerArrowConfig.h"

void PointingHand::Call(SceneObject& button, const Wish& wish) {
	if (PointingHand* self = Instance()) {
		// One entry for each button; the new one brings its full time again.
		Leave(button);
		self->callers.push_back({wish, &button});
	}
}

void PointingHand::Leave(const SceneObject& button) {
	if (PointingHand* self = Instance())
		std::erase_if(self->callers, [&](const Caller& caller) { return caller.button.Get() == &button; });
}

void PointingHand::Rest(float seconds) {
	if (PointingHand* self = Instance())
		self->resting = std::max(self->resting, seconds);
}

const SceneObject* PointingHand::Target() const {
	return target.Get();
}

bool PointingHand::CanBeSeen(SceneObject& button) {
	const bool isCovered = BaseView::isViewOpen && button.IsUnder(&Hud::Instance()->Object());
	// A button in a closed fold is judged by the fold's button, which stands in for it.
	return button.IsActive() && Canvas::Place(HudFold::Seen(button)).realAlpha > 0 && !isCovered;
}

void PointingHand::OnFrame() {
	std::erase_if(callers, [](const Caller& caller) { return !caller.button; });
	// The order of the Reason values is the ranking; the end decides only between equal reasons.
	// With both equal, whoever called first stays.
	const auto isBefore = [](const Caller& a, const Caller& b) { return std::tie(a.reason, a.end) < std::tie(b.reason, b.end); };
	resting = std::max(0.f, resting - Clock::FrameTime());
	Caller* first = nullptr;
	if (resting <= 0 && !TutorialProgress::IsTutorialRunning())
		for (Caller& caller : callers)
			if (CanBeSeen(*caller.button) && (!first || isBefore(caller, *first)))
				first = &caller;
	if (!first)
		return PointAt(nullptr, {});
	PointAt(&HudFold::Seen(*first->button), *first);
	// Only the time of the one pointed at runs down; the others keep theirs while they wait.
	first->seconds -= Clock::FrameTime();
	if (first->seconds <= 0)
		callers.clear();
}

// From the side where there is room.
void PointingHand::PointAt(SceneObject* button, const Wish& wish) {
	static constexpr float edge = 260, wide = 480, distance = 120;
	// Called in every frame, so an arrow that already stands there is left alone. If it has gone
	// while the button is still the target, it is made again.
	if (target.Get() == button && (!button || arrow))
		return;
	if (arrow)
		arrow->Object().Destroy();
	target = button;
	if (!button)
		return;
	const Frame& place = Canvas::Place(*button);
	const Vec2 screen = BoardCamera::Main().canvasSize, at = place.Center();
	// Above and below it are others of its kind.
	const bool isInColumn = !wish.isInRow && at.y > edge && at.y < screen.y - edge && place.realSize.x < wide;
	const auto show = [&](PointerArrowConfig::ArrowDirection direction, Anchor side, Vec2 away) {
		arrow = Ui(*button).Add<PointerArrowConfig>("Arrow", direction).Hidden().LetsTouchThrough();
		arrow->Show(side, away);
	};
	if (isInColumn && at.x > screen.x / 2)
		show(PointerArrowConfig::Right, Anchor::Left, {-distance, 0});
	else if (isInColumn)
		show(PointerArrowConfig::Left, Anchor::Right, {distance, 0});
	else if (at.y < screen.y / 2 || wish.comesFromBelow)
		show(PointerArrowConfig::Up, Anchor::Bottom, {0, distance});
	else
		show(PointerArrowConfig::Down, Anchor::Top, {0, -distance});
}
