// Many small pictures that fly from one point: sparks of a merge, confetti, falling leaves. Works on the board and on a
// canvas. Takes no part in the game's chance, so that effects never change what happens.
//
//	effect.AddComponent<Particles>(ParticleStyle{.pictures = {"spark", "star"}, .burst = 16});
#pragma once

#include "engine/core/Curve.h"
#include "engine/draw/Drawable.h"

#include <random>
#include <string>

// Lengths are in units (see Drawable), angles in degrees.
struct ParticleStyle {
	// Each particle is one of these.
	std::vector<std::string> pictures{"spark"};
	// How many start at once, and how many follow per second, for how long (0: until it is stopped).
	int burst = 12;
	float rate = 0, duration = 0;
	// Chance takes up to that part off each one's life, speed and size.
	float life = 0.8f, speed = 3, size = 0.3f, variation = 0.5f;
	// 90 is up. They fly out within the spread around it, and start within the radius.
	float direction = 90, spread = 360, radius = 0;
	// Per second, downwards, and how fast the air slows them.
	float gravity = 0, drag = 1.5f;
	float spin = 180;
	// On the board: those in the air stay where they are when their source moves on. Makes a trail.
	bool staysBehind = false;
	// Over the life from 0 to 1; multiply size and picture.
	Curve sizeOverLife{{0, 0.4f}, {0.15f, 1}, {1, 0}};
	Gradient colorOverLife{};
};

class Particles : public Drawable {
public:
	explicit Particles(ParticleStyle style = {}, bool playsAtOnce = true);

	ParticleStyle style;

	// From the start, also while the last ones still fly.
	void Play();
	// No new ones; those in the air end their flight.
	void Stop() { emitting = false; }
	// True until the last one is gone.
	bool IsPlaying() const { return emitting || !particles.empty(); }

	void OnStart() override;
	void OnFrame() override;
	void Draw(DrawList& list) override;

private:
	struct Particle {
		const Picture* picture;
		Vec2 at, speed;
		float age, life, size, rotation, spin;
	};

	void Emit();
	void LeaveBehind();
	float Chance(float from, float to) { return std::uniform_real_distribution<float>(from, to)(chance); }

	std::vector<Particle> particles;
	std::minstd_rand chance;
	float time = 0, owed = 0;
	Vec3 source;
	bool emitting = false, playsAtOnce;
};
