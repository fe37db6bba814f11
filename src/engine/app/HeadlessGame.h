// The game without a window, for tests and for the program that plays itself: it drives the frames, puts fingers on the
// screen and looks at what is there. What can't be done (no such button, hidden, covered) is thrown as an error that says
// where and what was on the screen instead; in a test that is a failure.
//
//	HeadlessGame game([](Engine& engine) { engine.scenes.Load("Intro"); });
//	game.RunUntil([&] { return game.IsVisible("ShopButton"); });
//	game.Tap("ShopButton");
//	game.Drag("Carrot", cell->Object(), 0.3f);
//	game.Restart();
#pragma once

#include "engine/app/Engine.h"
#include "engine/core/DateTime.h"

#include <source_location>

class HeadlessGame {
public:
	using Start = std::function<void(Engine&)>;
	using Here = std::source_location;

	// A point of the canvas, an object, or an object by name. A name is the object's own or ends with it, as in
	// "ShopView/BuyButton"; among several the one on the screen is meant.
	struct Place {
		Place(Vec2 point) : point(point) {}
		Place(const SceneObject& object) : object(&object) {}
		Place(const char* name) : name(name) {}
		Place(std::string name) : name(std::move(name)) {}

		Vec2 point;
		const SceneObject* object = nullptr;
		std::string name;
	};

	// Start sets up the scenes. Without a data folder the game is a new player's, in a temporary folder that goes with it.
	// The date is a fixed one and chance is seeded, so that every run is the same.
	explicit HeadlessGame(Start start = {}, EngineOptions options = {});
	~HeadlessGame();

	std::unique_ptr<Engine> engine;

	// The game ends and starts again on the same saved data. Killed: without being told that it ends.
	void Restart(TimeSpan away = {}, bool killed = false);
	// The application goes to the background for that long.
	void Leave(TimeSpan away);

	// Frames at 60 a second; at least one.
	void Run(float seconds = 0);
	void RunUntil(const std::function<bool()>& condition, float seconds = 10, Here here = Here::current());

	void Tap(const Place& place, Here here = Here::current());
	void Press(const Place& place, int finger = 0, Here here = Here::current());
	void MoveTo(const Place& place, float seconds = 0, int finger = 0, Here here = Here::current());
	void Release(int finger = 0);
	// Press, move and release.
	void Drag(const Place& from, const Place& to, float seconds = 0.2f, Here here = Here::current());

	// On the screen, and nothing lies over its middle.
	bool IsVisible(const Place& place) const;
	// All texts that the player can read now, from back to front, and whether one of them holds this.
	std::vector<std::string> Texts() const;
	bool Shows(std::string_view text) const;
	// What the player sees, as a PNG file of that width.
	bool SavePicture(const std::filesystem::path& file, int width = 540) const;

	// Null if there is none. Prefers what is switched on.
	SceneObject* Find(std::string_view name) const;
	template <class T> T* Find() const { return engine->scenes.Root().GetComponentInChildren<T>(); }

private:
	[[noreturn]] void Fail(const std::string& what, Here here) const;
	Vec2 PointOf(const Place& place, Here here) const;
	// What can't be pressed through an invisible area can still be read.
	std::string WhyHidden(const SceneObject& object, bool isRead = false) const;
	void Begin();

	Start start;
	EngineOptions options;
	bool ownsFolder = false;
	std::map<int, Vec2> fingers;
};
