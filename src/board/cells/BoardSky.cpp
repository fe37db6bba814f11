#include "board/cells/BoardSky.h"

#include "engine/core/Clock.h"
#include "engine/draw/BoardCamera.h"

BoardSky::BoardSky() {
	layer = Layer::Ground;
	order = -1;
}

void BoardSky::Draw(DrawList& list) {
	static const Picture &white = Picture::Find("white"), &shade = Picture::Find("shade"),
						 &cloud = Picture::Find("cloud");
	const BoardCamera& camera = BoardCamera::Main();
	const Vec2 screen = camera.canvasSize;
	list.Add(white, {}, screen, Color::Hex(0x7cc4f8));
	list.Add(shade, {}, screen, Color::Hex(0xd5f1ff));

	// They stand on a plane far below, in a pattern that repeats.
	constexpr int count = 9;
	const float unit = camera.CanvasUnitsPerWorldUnit(), wind = float(Clock::RunningTime()) * 0.12f;
	const Vec2 seen{camera.target.Dot(camera.Right()) - wind, -camera.target.Dot(camera.Up())};
	const Vec2 room = screen + Vec2{3, 3} * unit;
	for (int i = 0; i < count; ++i) {
		const float n = float(i), far = 0.25f + 0.03f * n, width = (1.4f + 0.25f * float(i * 5 % 7)) * unit;
		const Vec2 size{width, width * cloud.size.y / cloud.size.x},
				at = Vec2{n * 0.618f, n * 0.377f + 0.1f} * room - seen * far * unit;
		const Vec2 place{at.x - std::floor(at.x / room.x) * room.x, at.y - std::floor(at.y / room.y) * room.y};
		list.Add(cloud, {{1, 0}, {0, 1}, place - size}, size, Color{1, 1, 1, 0.4f + 0.03f * n});
	}
}
