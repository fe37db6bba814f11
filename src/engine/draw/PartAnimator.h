// A picture that moves. What content/pictures.json composes of several parts can move each of them: a balloon whose
// basket sways. The clips come from content/animations.json; those under "all" are there for every picture.
//
//	auto* balloon = object.AddComponent<PartAnimator>("balloon");
//	balloon->Play("land");
//	co_await Seconds(balloon->ClipLength("land"));
#pragma once

#include "engine/core/Signal.h"
#include "engine/draw/Drawable.h"

#include <string>

struct AnimationClip;
struct PartKey;

class PartAnimator : public Drawable {
public:
	explicit PartAnimator(std::string_view picture, float height = 1) : height(height) { SetPicture(picture); }

	// In units.
	float height;
	Color tint;
	// 0 in colour, 1 without any.
	float gray = 0;
	// A multiple of the clip's own; 0 stands still.
	float speed = 1;
	bool flipped = false;
	// The point of the picture that stands at the object, as in Sprite.
	Vec2 pivot{0.5f, 0.5f};

	// The clip has come to a moment that content names.
	Signal<std::string> onMoment;

	// It plays "idle" then, if it has that.
	void SetPicture(std::string_view name);
	const std::string& PictureName() const { return pictureName; }
	// From its start. A clip that doesn't repeat is followed by "idle". False, and one log line, if there is none.
	bool Play(std::string_view clip);
	// In seconds at normal speed; 0 if there is no such clip.
	float ClipLength(std::string_view clip) const;
	const std::string& Playing() const { return playing; }

	void OnFrame() override;
	void Draw(DrawList& list) override;

private:
	struct Part {
		Picture picture;
		// How it stands at rest, in the field of a composed picture.
		Affine placement;
		float alpha;
		std::string name;
		const std::vector<PartKey>* keys;
		// The part that takes it along; -1 if there is none.
		int on = -1;
	};

	// How far the parts that it sits on have moved it.
	Affine Carried(const Part& part) const;
	const AnimationClip* FindClip(std::string_view name) const;
	void Begin(std::string_view name, const AnimationClip* newClip);
	void TellMoments(float from, float to);

	std::string pictureName, playing;
	std::vector<Part> parts;
	const AnimationClip* clip = nullptr;
	const std::vector<PartKey>* keysOfWhole = nullptr;
	float time = 0;
};
