// What is seen beside and below the islands: soft light and small clouds far down that move less than the board, or a sea
// with ripples, in which the islands stand. Each board names its own in content/grounds.json.
#pragma once

#include "engine/draw/Drawable.h"

#include <string>

class BoardSky : public Drawable {
public:
	struct Colors {
		Color top, below, cloud, cover, shining, fog, foam;
		bool isSea = false;
	};

	explicit BoardSky(const std::string& name);

	static bool Knows(const std::string& name);
	// Of the board that is played.
	static const Colors& Now();
	// Seconds, for clouds and mist. It comes in small gusts: between two of them nothing of it has to be painted.
	static float Wind();

	void OnCreate() override;
	void Draw(DrawList& list) override;

private:
	Colors colors;
	std::string lights, weather;
	static inline Ref<BoardSky> now;
};
