/*
 * Each frame moves one shared phase on, and drawing derives every spark from it, so no spark has a
 * state of its own. The way is rebuilt at each drawing from the targets that still exist.
 */
#include "framework/effects/Follower.h"

#include "engine/core/Clock.h"
#include "engine/core/SceneObject.h"
#include "engine/draw/BoardCamera.h"
#include "engine/ui/Frame.h"

void Follower::OnFrame() {
	time = std::fmod(time + Clock::FrameTime() / life, 1.f);
}

void Follower::Draw(DrawList& list) {
	std::vector<Vec2> points{placement.origin};
	for (const Ref<SceneObject>& target : targets)
		if (target)
			points.push_back(target->frame ? target->frame->Center()
										   : BoardCamera::Main().WorldToCanvas(target->WorldPosition()));
	if (points.size() < 2)
		return;
	const Picture& spark = Picture::Find("spark");
	for (int i = 0; i < count; ++i) {
		// Each leg takes equal time, whatever its length: with three points, done 0.75 gives along
		// 1.5, the middle of the second leg.
		const float done = std::fmod(time + float(i) / float(count), 1.f), along = done * float(points.size() - 1);
		// Rounding may bring along to the last point, which begins no leg.
		const size_t leg = std::min(size_t(along), points.size() - 2);
		// Small where they come and where they go.
		const float height = size * std::min(1.f, 4 * std::min(done, 1 - done));
		const Vec2 at = Lerp(points[leg], points[leg + 1], along - float(leg));
		list.Add(spark, Affine::At(at - Vec2{height, height} / 2), {height, height}, tint);
	}
}
