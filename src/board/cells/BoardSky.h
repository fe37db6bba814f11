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
	// Of the board that is played. None before it is built.
	static BoardSky* Instance() { return now.Get(); }
	// Of the board that is played.
	static const Colors& Now();
	// Seconds, for clouds and mist. It comes in small gusts: between two of them nothing of it has to be painted.
	static float Wind();

	// For a while another one, such as a season's; without a name the board's own again.
	void Show(const std::string& name);

	void OnCreate() override { Show(own); }
	void Draw(DrawList& list) override;

private:
	void SetWeather(const std::string& effect);

	const std::string own;
	Colors colors;
	std::string lights;
	Ref<SceneObject> weather;
	static inline Ref<BoardSky> now;
};
