/*
 * Puts a glow and twelve sparks around one point and destroys each object when its tween ends, so
 * nothing stays behind on the parent.
 */
#include "framework/widgets/Sparks.h"

#include "engine/core/Random.h"
#include "engine/ui/Ui.h"

void BurstSparks(SceneObject& parent, Vec2 at, float reach) {
	Ui ui(parent);
	Icon* glow = ui.Icon("glow").Size(reach * 2.4f, reach * 2.4f).At(Anchor::Center, at);
	FadeTo(glow->Object(), 0, 0.5f);
	glow->Object().Destroy(0.5f);

	constexpr int count = 12;
	for (int i = 0; i < count; ++i) {
		Icon* spark = ui.Icon("spark").Size(reach / 3, reach / 3).At(Anchor::Center, at);
		spark->tint = i % 2 ? Color::Hex(0xfff2a0) : Color();
		SceneObject& object = spark->Object();
		// The directions are even, 30 degrees apart, so spark 3 leaves at 90. Only the distance is
		// random: 120 to 240 for a reach of 200.
		const Vec2 way = Vec2{reach * Random::Range(0.6f, 1.2f), 0}.Turned(float(i) * 360 / count);
		MoveTo(object, object.position + way, 0.7f).With(Ease::OutCubic);
		ScaleTo(object, 0, 0.7f).With(Ease::InQuad);
		object.Destroy(0.7f);
	}
}
