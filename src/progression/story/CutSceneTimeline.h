// Plays the pictures of a cut scene, from content/cut-scene.json. After each part but the last it halts until it is
// resumed.
//
//	{"seconds": 4, "skyTop": "#3fa9f5", "skyBottom": "#e8fbff", "hills": "#8fdc7a", "text": "Once upon a time...",
//"actors": [
//		{"picture": "clover", "from": [-600, 400], "to": [-200, 400], "size": 300, "clip": "hop"}]}
#pragma once

#include "engine/core/Routine.h"
#include "engine/store/Json.h"

class Label;

struct CutSceneActor {
	std::string picture;
	// From the middle of the screen's lower edge to the foot, y going up. Without a way it stands where it begins.
	std::array<float, 2> from{0, 0};
	std::optional<std::array<float, 2>> to;
	float size = 300;
	// Seconds until it sets out, or pops up where it stands.
	float wait = 0;
	// Of content/animations.json.
	std::string clip = "idle";
	bool flipped = false;
};
JSON_FIELDS(CutSceneActor, picture, from, to, size, wait, clip, flipped)

struct CutScenePart {
	float seconds = 4;
	std::string skyTop, skyBottom, hills;
	// A term.
	std::string text;
	// Later ones stand in front.
	std::vector<CutSceneActor> actors;
};
JSON_FIELDS(CutScenePart, seconds, skyTop, skyBottom, hills, text, actors)

class CutSceneTimeline : public Component {
public:
	// Also while it is halted.
	bool IsPlaying() const { return isPlaying; }
	bool IsHalted() const { return isHalted; }
	void Resume() { isHalted = false; }

	void OnStart() override;

private:
	Routine Play();
	void ShowPart(const CutScenePart& part);
	static void AddActor(SceneObject& stage, const CutSceneActor& actor, float seconds);

	std::vector<CutScenePart> parts;
	SceneObject *stage = nullptr, *goOn = nullptr;
	Label* text = nullptr;
	bool isPlaying = true, isHalted = false;
};
