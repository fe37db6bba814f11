/*
 * Pops a sign up over a locked area, shrinks it away again, and fades it out near the top of the
 * screen.
 */
#include "board/cells/AreaSign.h"

#include "engine/draw/BoardCamera.h"
#include "engine/ui/Canvas.h"

// Where the counters end, and over how much of the way a sign goes; in canvas units.
static constexpr float countersEnd = 300, fadeWay = 90;

SceneObject& AreaSign::AddCanvas(SceneObject& area, int order) {
	SceneObject* object = area.AddHiddenChild("Sign");
	object->scale = {0, 0, 1};
	object->AddComponent<Canvas>(order, Layer::UI);
	object->frame = std::make_unique<Frame>();
	return *object;
}

void AreaSign::Show() {
	if (isShown)
		return;
	isShown = true;
	// A Hide that is still running would otherwise switch the object off at its end.
	motion.Kill();
	Object().SetActive(true);
	motion = ScaleTo(Object(), 1, 0.3f).With(Ease::OutBack);
}

void AreaSign::Hide() {
	if (!isShown)
		return;
	isShown = false;
	motion.Kill();
	motion = ScaleTo(Object(), 0, 0.3f).With(Ease::InOutExpo).Then([this] { Object().SetActive(false); });
}

void AreaSign::OnFrame() {
	const float free = BoardCamera::Main().WorldToCanvas(Object().WorldPosition()).y - Canvas::SafeTop() - countersEnd;
	// With 45 units free the sign is half transparent; at 0 or less it is invisible and lets
	// touches through.
	Object().frame->alpha = std::clamp(free / fadeWay, 0.f, 1.f);
	Object().frame->blocksTouch = free > 0;
}
