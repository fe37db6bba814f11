/*
 * Paints the sky or sea behind a board and holds the colours that the ground asks for through Now.
 * The sky made last is the current one. Show picks a look and sets colours, drifting picture and
 * weather together, and Draw reads them each time. Wind gives drifting things one common clock.
 */
#include "board/cells/BoardSky.h"

#include "board/cells/BoardLooks.h"
#include "engine/core/Clock.h"
#include "engine/draw/BoardCamera.h"
#include "engine/ui/Ui.h"
#include "framework/effects/ParticleEffect.h"

static BoardSky::Colors ColorsOf(const SkyLook& look, const std::string& name) {
	const auto color = [&name](const std::string& text) { return BoardLooks::ColorOf(text, "skies." + name); };
	// The colour of the foam alone decides whether there is a sea.
	const bool isSea = !look.foam.empty();
	return {color(look.top),   color(look.below),	color(look.cloud),						 color(look.cover),
			color(look.shining), color(look.fog), isSea ? color(look.foam) : Color(), isSea};
}

BoardSky::BoardSky(const std::string& name) : own(name) {
	layer = Layer::Ground;
	// Behind the ground, which shares this layer.
	order = -1;
	now = this;
}

bool BoardSky::Knows(const std::string& name) {
	return BoardLooks::Content().skies.contains(name);
}

const BoardSky::Colors& BoardSky::Now() {
	// Without a sky, the defaults of SkyLook serve, which have no sea.
	static const Colors usual = ColorsOf({}, "usual");
	return now ? now->colors : usual;
}

float BoardSky::Wind() {
	constexpr double gustsPerSecond = 2;
	// Rounded down to half seconds, so 3.7 gives 3.5 and things move in small jerks.
	return float(std::floor(Clock::RunningTime() * gustsPerSecond) / gustsPerSecond);
}

void BoardSky::Show(const std::string& name) {
	// An unknown name falls back to the board's own sky, and if that is unknown too, the defaults
	// are shown.
	const std::string& shown = Knows(name) ? name : own;
	const auto& skies = BoardLooks::Content().skies;
	const auto found = skies.find(shown);
	const SkyLook look = found == skies.end() ? SkyLook() : found->second;
	colors = ColorsOf(look, shown);
	lights = look.lights;
	SetWeather(look.weather);
}

// Over the board and below the buttons. A unit of the effect is a hundredth of the canvas.
void BoardSky::SetWeather(const std::string& effect) {
	// The old weather goes first, also when the new sky has none.
	if (weather)
		weather->Destroy();
	weather = {};
	if (effect.empty())
		return;
	weather = Object().AddChild("Weather", [&](SceneObject& canvas) {
		canvas.AddComponent<Canvas>(1);
		Ui(canvas).Add<Widget>("Air").LetsTouchThrough().Do([&](Widget& air) { air.Object().AddComponent<ParticleEffect>(effect); });
	});
}

void BoardSky::Draw(DrawList& list) {
	static const Picture &white = Picture::Find("white"), &shade = Picture::Find("shade"), &cloud = Picture::Find("cloud"),
						 &ripples = Picture::Find("ripples");
	const BoardCamera& camera = BoardCamera::Main();
	const Vec2 screen = camera.canvasSize;
	list.Add(white, {}, screen, colors.top);
	list.Add(shade, {}, screen, colors.below);

	// They stand on a plane far below, in a pattern that repeats.
	const Picture& drifting = !lights.empty() ? Picture::Find(lights) : colors.isSea ? ripples : cloud;
	const float growth = lights.empty() ? 1 : 2.6f;
	const int count = colors.isSea ? 24 : 9;
	const float unit = camera.CanvasUnitsPerWorldUnit(), wind = Wind() * 0.04f;
	const Vec2 seen{camera.target.Dot(camera.Right()) - wind, -camera.target.Dot(camera.Up())};
	// Three units more than the screen: the widest small cloud has 2.9, so it is out of sight
	// sideways when it wraps around.
	const Vec2 room = screen + Vec2{3, 3} * unit;
	for (int i = 0; i < count; ++i) {
		// Clouds follow the camera by 0.25 to 0.49 of its way, which makes them look far off. The
		// sea follows fully, as the islands stand in it.
		const float n = float(i), far = colors.isSea ? 1 : 0.25f + 0.03f * n;
		const float width = (colors.isSea ? 0.8f + 0.1f * float(i * 5 % 7) : 1.4f + 0.25f * float(i * 5 % 7)) * growth * unit;
		const Vec2 size{width, width * drifting.size.y / drifting.size.x},
				at = Vec2{n * 0.618f, n * 0.377f + 0.1f} * room - seen * far * unit;
		// Wraps into the room, from either side: with a room of 1000, -200 becomes 800 and 2300
		// becomes 300.
		const Vec2 place{at.x - std::floor(at.x / room.x) * room.x, at.y - std::floor(at.y / room.y) * room.y};
		list.Add(drifting, {{1, 0}, {0, 1}, place - size}, size, colors.cloud * Color{1, 1, 1, std::min(0.4f + 0.03f * n, 0.7f)});
	}
}
