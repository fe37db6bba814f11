/*
 * Covers an area with one cloud for each of its cells and draws them. Cover builds them through
 * Spread, which gives each cloud a place, a size and a bunch. Draw then derives growth, rise,
 * transparency and glow from two values: fadeSeconds, which OnFrame advances and which is negative
 * unless a fade runs, and light, which the blinking tween sets.
 */
#include "board/cells/CloudAnimation.h"

#include "board/cells/AreaManager.h"
#include "board/cells/BoardSky.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/draw/BoardCamera.h"

CloudAnimation::CloudAnimation() : picture(Picture::Find("cloud")) {
	layer = Layer::Clouds;
}

CloudAnimation* CloudAnimation::Cover(Area& area) {
	SceneObject& object = *area.Object().AddHiddenChild("Clouds");
	CloudAnimation* cover = object.AddComponent<CloudAnimation>();
	cover->animationWaitTime = 0.14f;
	std::vector<Vec3> places;
	for (const BaseCell* cell : area.Cells())
		places.push_back(cell->Position());
	cover->Spread(places);
	return area.lockCloudObject = cover;
}

void CloudAnimation::Spread(const std::vector<Vec3>& places) {
	for (const Vec3 place : places)
		covered.push_back(place - Object().WorldPosition());
	// Built anew from all of covered, as a further call adds places and can change how many
	// neighbours the earlier ones have.
	clouds.clear();
	int firstBunch = 0;
	for (const Vec3 at : covered) {
		// On a grid with steps of 1, the count takes in the cell itself and its eight neighbours,
		// as a diagonal is 1.41. That makes 9/9 in the middle and 4/9 at the corner of a square.
		const auto around = std::ranges::count_if(covered, [at](Vec3 other) { return Distance(at, other) < 1.5f; });
		// Small and drawn in at the rim, so that no cell beside the area is hidden; piled up in the middle.
		const float inside = float(around) / 9;
		const Vec3 place =
				at * (0.88f + 0.12f * inside) + Vec3{Random::ForPlace(at, 1) - 0.5f, inside, Random::ForPlace(at, 2) - 0.5f} * 0.35f;
		const int bunch = int(std::lround(at.x - at.z));
		clouds.push_back({place, 1 + inside + 0.4f * Random::ForPlace(at, 3), bunch});
		firstBunch = std::min(firstBunch, bunch);
	}
	// No bunch may be negative, or it would be partly gone when the fade begins: -3 to 2 become 0
	// to 5.
	for (Cloud& cloud : clouds)
		cloud.bunch -= firstBunch;
	std::sort(clouds.begin(), clouds.end(),
			  [](const Cloud& a, const Cloud& b) { return a.position.x + a.position.z > b.position.x + b.position.z; });
}

void CloudAnimation::StartCloudFadeOutAnimation() {
	StopBlinkingAnimation();
	fadeSeconds = 0;
}

void CloudAnimation::PlayBlinkAnimation() {
	if (IsFading() || blinking.IsRunning())
		return;
	for (const Area* area : AreaManager::Instance()->GetAreas())
		if (area->lockCloudObject)
			area->lockCloudObject->StopBlinkingAnimation();
	// Five pulses in five seconds, each weaker: the first peaks at t = 0.1 with 0.9, the last at t
	// = 0.9 with 0.1.
	blinking = Animate(Object(), 5, [this](float t) { light = (0.5f - 0.5f * std::cos(t * 10 * 3.14159f)) * (1 - t); });
}

void CloudAnimation::StopBlinkingAnimation() {
	blinking.Kill();
	light = 0;
}

void CloudAnimation::OnFrame() {
	if (!IsFading())
		return;
	fadeSeconds += Clock::FrameTime();
	const auto last = std::max_element(clouds.begin(), clouds.end(),
									   [](const Cloud& a, const Cloud& b) { return a.bunch < b.bunch; });
	// With the 0.14 of Cover and a last bunch of 5, it is over after 1 + 0.7 seconds. Empty clouds
	// are tested first, as last then points to nothing.
	if (clouds.empty() || fadeSeconds >= animationTime + animationWaitTime * float(last->bunch)) {
		fadeSeconds = -1;
		Object().SetActive(false);
	}
}

void CloudAnimation::Draw(DrawList& list) {
	const BoardCamera& camera = BoardCamera::Main();
	const float unit = camera.CanvasUnitsPerWorldUnit(), wind = BoardSky::Wind() * 0.4f;
	const Color color = isShining ? BoardSky::Now().shining : BoardSky::Now().cover;
	for (const Cloud& cloud : clouds) {
		const float p = IsFading() ? std::clamp((fadeSeconds - animationWaitTime * float(cloud.bunch)) / animationTime,
												0.f, 1.f)
								   : 0;
		const float phase = cloud.position.x * 1.7f + cloud.position.z * 2.3f;
		const Vec3 drift = camera.Right() * (0.08f * std::sin(wind + phase)) +
						   Vec3{0, 0.05f * std::sin(wind * 1.3f + phase) + p, 0};
		const float width = cloud.size * scaleCurve.At(p) * unit;
		const Vec2 size{width, width * picture.size.y / picture.size.x};
		const Vec2 at = camera.WorldToCanvas(worldPosition + cloud.position + drift);
		list.Add(picture, {{1, 0}, {0, 1}, at - size * 0.5f}, size,
				 (color + Color{light, light, light * 0.6f, 0} * 0.2f).WithAlpha(1 - p));
	}
}
