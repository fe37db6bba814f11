/*
 * Shows a pointing finger with two nested objects: the body is placed, turned and scaled, while
 * the hand bobs inside it, so the two movements don't disturb each other. A pointer is spawned,
 * shown and hidden, and can be shown again. Hide leaves it out of the pool; only ShowBriefly gives
 * it back by itself, so other callers have to recycle it.
 */
#include "board/TutorialPointer.h"

#include "engine/ui/Ui.h"
#include "framework/ObjectPool.h"
#include "framework/hud/PointingHand.h"

static constexpr float unitsPerWorldUnit = 100;

static void BuildPointer(SceneObject& object) {
	object.AddComponent<Canvas>(10, Layer::UI);
	object.AddComponent<TutorialPointer>();
}

TutorialPointer* TutorialPointer::Spawn(SceneObject& parent, Vec3 position) {
	ObjectPool::CreatePool(BuildPointer, 1);
	return ObjectPool::Spawn(BuildPointer, parent, position)->GetComponent<TutorialPointer>();
}

void TutorialPointer::OnCreate() {
	Widget* holder = Ui(*this).Add<Widget>("Pointer").With([this](Ui ui) {
		text = ui.Text("", TextRole::Heading).At(Anchor::Center, {0, -120});
		hand = ui.Icon("👇").Size(130, 130).At(Anchor::Center);
	});
	body = &holder->Object();
}

void TutorialPointer::Show(Vec3 positionOffset, float rotation, const std::string& label) {
	text->SetText(label);
	// The y axis is turned round on the way to canvas units: an offset of {1, 2} becomes {100,
	// -200}.
	body->position = Vec3{positionOffset.x, -positionOffset.y} * unitsPerWorldUnit;
	body->rotation = rotation;
	// A pointer that is still shrinking after Hide would otherwise work against the growth started
	// below.
	KillTweens(*body);
	body->scale = {0, 0, 1};
	ScaleTo(*body, 1, 0.3f).With(Ease::OutBack);
	SceneObject& moving = hand->Object();
	KillTweens(moving);
	// The last bob may have been stopped halfway; without this the new one would start from there.
	moving.position = {};
	MoveTo(moving, {0, -36}, 0.4f).With(Ease::InOutSine).ThereAndBack().Repeat();
}

void TutorialPointer::Hide(std::function<void()> onHideComplete) {
	KillTweens(*body);
	ScaleTo(*body, 0, 0.2f).With(Ease::InBack).Then([this, done = std::move(onHideComplete)] {
		// The bobbing repeats without end, so it has to be stopped by hand. It goes on until the
		// body has shrunk away.
		KillTweens(hand->Object());
		if (done)
			done();
	});
}

void TutorialPointer::ShowBriefly(Vec3 positionOffset, float rotation, std::function<void()> onGone) {
	static constexpr float seconds = 1.5f;
	Show(positionOffset, rotation);
	PointingHand::Rest(seconds);
	After(Object(), seconds, [this, onGone = std::move(onGone)] {
		Hide([this, onGone] {
			// Goes back to the pool first, so that onGone may already spawn a pointer again.
			ObjectPool::Recycle(Object());
			if (onGone)
				onGone();
		});
	});
}
