/*
 * Emits, moves and draws a swarm of small pictures. Play and OnFrame both create particles through
 * Emit, which rolls their start values. OnFrame then ages and moves them and drops those whose
 * life is over; Draw shows the rest. Positions are relative to the component's placement, with y
 * pointing down.
 */
#include "engine/draw/Particles.h"

#include "engine/core/Clock.h"
#include "engine/core/SceneObject.h"
#include "engine/draw/BoardCamera.h"

Particles::Particles(ParticleStyle style, bool playsAtOnce) : style(std::move(style)), playsAtOnce(playsAtOnce) {
	static unsigned number = 0;
	chance.seed(++number);
}

void Particles::OnStart() {
	if (playsAtOnce)
		Play();
}

void Particles::Play() {
	time = owed = 0;
	source = Object().WorldPosition();
	emitting = style.rate > 0;
	for (int i = 0; i < style.burst; ++i)
		Emit();
}

void Particles::Emit() {
	if (style.pictures.empty())
		return;
	// The distribution may round up to its upper bound: with 3 pictures, 3.0 would index past the
	// end, and the remainder makes it 0.
	const size_t which = size_t(Chance(0, float(style.pictures.size()))) % style.pictures.size();
	// The root spreads the starts evenly over the disc: a quarter of them fall within half the
	// radius, as a quarter of its area does.
	const Vec2 start = Vec2{style.radius * std::sqrt(Chance(0, 1)), 0}.Turned(Chance(0, 360));
	auto varied = [&](float most) { return most * Chance(1 - style.variation, 1); };
	const float angle = style.direction + Chance(-0.5f, 0.5f) * style.spread;
	particles.push_back({&Picture::Find(style.pictures[which]), start,
						 Vec2{varied(style.speed), 0}.Turned(-angle), 0, std::max(0.01f, varied(style.life)),
						 varied(style.size), Chance(0, 1) * style.spin, Chance(-1, 1) * style.spin});
}

void Particles::LeaveBehind() {
	// The source's step since the last call, taken off every particle along the camera's axes:
	// where the source goes 1 to the right, they go 1 to the left of it.
	const Vec3 now = Object().WorldPosition(), way = now - source;
	source = now;
	const BoardCamera& camera = BoardCamera::Main();
	for (Particle& particle : particles)
		particle.at += Vec2{-way.Dot(camera.Right()), way.Dot(camera.Up())};
}

void Particles::OnFrame() {
	if (style.staysBehind)
		LeaveBehind();
	const float seconds = Clock::FrameTime();
	const float slowed = std::exp(-style.drag * seconds);
	for (Particle& particle : particles) {
		particle.age += seconds;
		particle.speed = particle.speed * slowed + Vec2{0, style.gravity * seconds};
		particle.at += particle.speed * seconds;
		particle.rotation += particle.spin * seconds;
	}
	std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });

	if (!emitting)
		return;
	time += seconds;
	// Fractions carry over: a rate of 20 at 60 frames a second owes a third per frame, so about
	// every third frame emits one.
	owed += style.rate * seconds;
	for (; owed >= 1; --owed)
		Emit();
	emitting = style.duration <= 0 || time < style.duration;
}

void Particles::Draw(DrawList& list) {
	for (const Particle& particle : particles) {
		if (!*particle.picture)
			continue;
		const float part = particle.age / particle.life, height = particle.size * style.sizeOverLife.At(part);
		const Vec2 size{height * particle.picture->size.x / particle.picture->size.y, height};
		Affine at = placement * Affine::At(particle.at, particle.rotation);
		at.origin = at * (size / -2);
		list.Add(*particle.picture, at, size, style.colorOverLife.Empty() ? Color{} : style.colorOverLife.At(part));
	}
}
