/*
 * Moves the parts of a composed picture by the keys of a clip. SetPicture gathers the parts and
 * starts "idle", Begin looks up the keys for each part, OnFrame lets the time run, and Draw places
 * the parts as the keys have them at that time. Without a clip the picture still draws, at rest.
 */
#include "engine/draw/PartAnimator.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/draw/AnimationClip.h"
#include "engine/draw/PictureBook.h"

#include <set>

void PartAnimator::SetPicture(std::string_view name) {
	pictureName = name;
	parts.clear();
	if (const std::vector<PicturePart>* composed = PictureBook::Find(name)) {
		for (const PicturePart& part : *composed) {
			const Picture& picture = part.Colored();
			const auto under = std::ranges::find(*composed, part.on, &PicturePart::Name);
			// One part is added for each entry and in the same order, so the place in the list
			// also serves as index into parts; -1 means that it rests on no other.
			parts.push_back({picture, part.Placement(picture.size), part.alpha, part.Name(), nullptr,
							 under == composed->end() ? -1 : int(under - composed->begin())});
		}
	} else if (const Picture& picture = Picture::Find(name)) {
		const float scale = PictureBook::fieldSize / picture.size.y;
		Affine placement = Affine::At({}, 0, {scale, scale});
		placement.origin = placement * (picture.size / -2);
		parts.push_back({picture, placement, 1, pictureName, nullptr});
	}
	Begin("idle", FindClip("idle"));
}

const AnimationClip* PartAnimator::FindClip(std::string_view name) const {
	return AnimationClip::Find(pictureName, name);
}

float PartAnimator::ClipLength(std::string_view name) const {
	const AnimationClip* found = FindClip(name);
	return found ? found->length : 0;
}

bool PartAnimator::Play(std::string_view name) {
	const AnimationClip* found = FindClip(name);
	if (!found) {
		// Reported once for each picture and name, as this may be asked in every frame. The
		// current clip goes on.
		static std::set<std::string> told;
		if (told.insert(fmt::format("{}/{}", pictureName, name)).second)
			LogError("{} has no clip \"{}\"", pictureName, name);
		return false;
	}
	Begin(name, found);
	return true;
}

void PartAnimator::Begin(std::string_view name, const AnimationClip* newClip) {
	clip = newClip;
	playing = clip ? name : "";
	time = 0;
	keysOfWhole = clip ? clip->KeysOf("whole") : nullptr;
	// Parts that the clip doesn't mention get no keys and keep their placement.
	for (Part& part : parts)
		part.keys = clip ? clip->KeysOf(part.name) : nullptr;
}

void PartAnimator::TellMoments(float from, float to) {
	for (const ClipMoment& moment : clip->moments)
		if (moment.time >= from && moment.time < to)
			onMoment(moment.name);
}

void PartAnimator::OnFrame() {
	if (!clip || speed <= 0)
		return;
	const AnimationClip* now = clip;
	const float before = time;
	time += Clock::FrameTime() * speed;
	TellMoments(before, time);
	// A listener may have begun another clip.
	if (clip != now || time < clip->length)
		return;
	// With length 1, a time of 1.05 becomes 0.05, so the rhythm doesn't drift. Other clips hand
	// over to "idle", or hold their last pose if there is none or it is the one that ended.
	if (clip->repeats)
		time = std::fmod(time, clip->length);
	else if (const AnimationClip* idle = FindClip("idle"); idle && idle != clip)
		Begin("idle", idle);
	else
		time = clip->length;
}

static Affine Moved(const PartKey& key, Vec2 around) {
	// Turns and scales about the given point, which itself ends up shifted by the key's place.
	Affine move = Affine::At(around + Vec2{key.at[0], key.at[1]}, key.rotation, {key.scale[0], key.scale[1]});
	move.origin = move * (around * -1);
	return move;
}

Affine PartAnimator::Carried(const Part& part) const {
	if (part.on < 0)
		return {};
	const Part& under = parts[size_t(part.on)];
	// Goes down through all that the part rests on, so parts must not rest on each other in a
	// circle. The part's own keys are left to Draw.
	const Affine carried = Carried(under);
	return under.keys ? carried * Moved(AnimationClip::At(*under.keys, time), under.placement * (under.picture.size / 2)) : carried;
}

void PartAnimator::Draw(DrawList& list) {
	constexpr float field = PictureBook::fieldSize;
	const float unit = height / field;
	// A pivot of (0.5, 1) moves the picture up by half its height, so its lower edge stands at the
	// placement.
	Affine whole = placement * Affine::At((Vec2{0.5f, 0.5f} - pivot) * height, 0, {flipped ? -unit : unit, unit});
	Color color = tint;
	if (keysOfWhole) {
		const PartKey key = AnimationClip::At(*keysOfWhole, time);
		// Turns and scales about the middle of the field's lower edge.
		whole = whole * Moved(key, {0, field / 2});
		color.a *= key.alpha;
	}
	for (const Part& part : parts) {
		Affine at = whole * Carried(part);
		float alpha = part.alpha;
		if (part.keys) {
			const PartKey key = AnimationClip::At(*part.keys, time);
			at = at * Moved(key, part.placement * (part.picture.size / 2));
			// A part takes over the movement of what it rests on, but not its opacity.
			alpha *= key.alpha;
		}
		list.Add(part.picture, at * part.placement, part.picture.size, color.WithAlpha(color.a * alpha), gray);
	}
}
