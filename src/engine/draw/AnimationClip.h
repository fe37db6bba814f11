// One motion of a picture's parts, from content/animations.json. Between two keys, everything moves smoothly.
#pragma once

#include "engine/store/Json.h"

// How far a part has moved away from its rest.
struct PartKey {
	float time = 0;
	std::array<float, 2> at{0, 0}, scale{1, 1};
	float rotation = 0, alpha = 1;
};
JSON_FIELDS(PartKey, time, at, scale, rotation, alpha)

struct ClipMoment {
	float time = 0;
	std::string name;
};
JSON_FIELDS(ClipMoment, time, name)

struct AnimationClip {
	float length = 1;
	bool repeats = false;
	// By the name of the part; "whole" moves them all, around the picture's foot.
	std::map<std::string, std::vector<PartKey>> parts;
	std::vector<ClipMoment> moments;

	const std::vector<PartKey>* KeysOf(const std::string& part) const;
	static PartKey At(const std::vector<PartKey>& keys, float time);

	// The picture's own clip of that name, or the one that all share. Null if there is none.
	static const AnimationClip* Find(std::string_view picture, std::string_view clip);
};
JSON_FIELDS(AnimationClip, length, repeats, parts, moments)
