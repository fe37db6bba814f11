/*
 * Shows a short text over a board object, lets it climb and fade, and hands it back to a pool.
 * Rise and Pop both go through Spawn, which places and styles a pooled object, and then run Start,
 * a coroutine that waits, animates frame by frame and recycles the object.
 */
#include "board/items/FloatingText.h"

#include "engine/core/Clock.h"
#include "engine/core/SceneTree.h"
#include "engine/ui/Ui.h"
#include "framework/ObjectPool.h"

static constexpr float animationTime = 1;

static void Build(SceneObject& object) {
	object.AddComponent<Canvas>(10, Layer::LockItem);
	object.AddComponent<FloatingText>();
}

void FloatingText::OnCreate() {
	label = Ui(*this).Text("", TextRole::Counter);
	label->GetFrame().blocksTouch = false;
}

FloatingText& FloatingText::Spawn(const SceneObject& from, const std::string& text, float size) {
	ObjectPool::CreatePool(Build);
	SceneObject* object = ObjectPool::Spawn(Build, SceneTree::Current().ActiveScene(), from.WorldPosition());
	auto* floating = object->GetComponent<FloatingText>();
	TextStyle style = Theme::Text(TextRole::Counter);
	// A pooled label may still have the size of its last use, 40 or 56, so the style is set anew
	// at each spawn.
	style.size = size;
	floating->label->SetStyle(style);
	floating->label->SetText(text);
	return *floating;
}

void FloatingText::Rise(const SceneObject& from, const std::string& text, float wait) {
	Spawn(from, text, 40).Start(false, wait);
}

void FloatingText::Pop(const SceneObject& from, const std::string& text, float wait) {
	Spawn(from, text, 56).Start(true, wait);
}

Routine FloatingText::Start(bool pops, float wait) {
	Frame& frame = label->GetFrame();
	// Keeps the text unseen during the wait.
	frame.alpha = 0;
	co_await Seconds(wait);
	const Vec3 start = Object().position;
	static const Curve shown{{0, 0}, {0.12f, 1}, {0.7f, 1}, {1, 0}};
	static const Curve popped{{0, 0}, {0.15f, 1.3f}, {0.25f, 0.95f}, {0.35f, 1}, {1, 1}};
	for (float t = 0; t < 1; t += Clock::FrameTime() / animationTime) {
		const float risen = Eased(Ease::OutCubic, t);
		// A popping text climbs from 1.6 to 2.1 above its start, a plain one from 0.7 to 1.7.
		Object().position = start + Vec3{0, pops ? 1.6f + 0.5f * risen : 0.7f + risen, 0};
		frame.alpha = shown.At(t);
		const float size = pops ? popped.At(t) : 1;
		label->Object().scale = {size, size, 1};
		co_await NextFrame();
	}
	ObjectPool::Recycle(Object());
}
