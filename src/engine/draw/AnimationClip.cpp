/*
 * Loads the clips from animations.json on first use, checks them and looks them up by picture and
 * name. A caller takes a clip from Find, a part's keys from KeysOf and the pose at a moment from
 * At. At counts on what Check asks for: keys that aren't empty and times that rise.
 */
#include "engine/draw/AnimationClip.h"

#include "engine/draw/PictureBook.h"
#include "engine/store/ContentFile.h"

// Clips by name, by picture.
using ClipBook = std::map<std::string, std::map<std::string, AnimationClip, std::less<>>, std::less<>>;

static void Check(ContentFile& file, const std::string& picture, const std::string& place, const AnimationClip& clip) {
	file.Expect(clip.length > 0, place + ".length", "more than 0 seconds");
	for (const auto& [part, keys] : clip.parts) {
		const std::string here = place + ".parts." + part;
		const auto& pictures = PictureBook::Get().pictures;
		// For a clip under "all", it is enough that one picture has such a part.
		const bool isThere = part == "whole" || std::any_of(pictures.begin(), pictures.end(), [&](const auto& composed) {
								 return (picture == "all" || picture == composed.first) &&
										std::any_of(composed.second.begin(), composed.second.end(),
													[&](const PicturePart& known) { return known.Name() == part; });
							 });
		file.Expect(isThere, here, "\"whole\" or a part that pictures.json gives to " + picture);
		file.Expect(!keys.empty(), here, "at least one key");
		for (size_t i = 0; i < keys.size(); ++i)
			file.Expect(keys[i].time <= clip.length && (i == 0 || keys[i].time > keys[i - 1].time),
						fmt::format("{}[{}].time", here, i), "a time after the one before and within the clip's length");
	}
}

static const ClipBook& Clips() {
	// Read once; the map never changes afterwards, so the pointers from Find stay valid.
	static const ClipBook clips = [] {
		ContentFile file("animations.json");
		auto read = file.Read<ClipBook>();
		for (const auto& [picture, ownClips] : read)
			for (const auto& [name, clip] : ownClips)
				Check(file, picture, picture + "." + name, clip);
		return read;
	}();
	return clips;
}

const AnimationClip* AnimationClip::Find(std::string_view picture, std::string_view clip) {
	// A picture's own clip wins over the shared one.
	for (const std::string_view owner : {picture, std::string_view("all")})
		if (const auto ownClips = Clips().find(owner); ownClips != Clips().end())
			if (const auto found = ownClips->second.find(clip); found != ownClips->second.end())
				return &found->second;
	return nullptr;
}

const std::vector<PartKey>* AnimationClip::KeysOf(const std::string& part) const {
	// An empty list counts as none, since At takes front() or back() from it.
	const auto found = parts.find(part);
	return found == parts.end() || found->second.empty() ? nullptr : &found->second;
}

PartKey AnimationClip::At(const std::vector<PartKey>& keys, float time) {
	size_t next = 0;
	while (next < keys.size() && keys[next].time <= time)
		++next;
	// Outside the keys nothing is extrapolated: the first or the last pose holds.
	if (next == 0)
		return keys.front();
	if (next == keys.size())
		return keys.back();
	const PartKey &from = keys[next - 1], &to = keys[next];
	float t = (time - from.time) / (to.time - from.time);
	// Slow at both keys, fastest between them: t = 0.25 becomes 0.0625 * 2.5 = 0.156.
	t = t * t * (3 - 2 * t);
	return {time,
			{Lerp(from.at[0], to.at[0], t), Lerp(from.at[1], to.at[1], t)},
			{Lerp(from.scale[0], to.scale[0], t), Lerp(from.scale[1], to.scale[1], t)},
			Lerp(from.rotation, to.rotation, t),
			Lerp(from.alpha, to.alpha, t)};
}
