/*
 * Loads the composed pictures and gives their parts colour and place. Get reads and checks the
 * content on first use, and mends each part whose carrier can't be followed to one that stands by
 * itself. Colored finds a part's picture and, where it asks for other colours, has Recolor plan a
 * variant of it, kept under a key of all its colour settings.
 */
#include "engine/draw/PictureBook.h"

#include "engine/draw/Atlas.h"
#include "engine/draw/ColorText.h"
#include "engine/draw/ImageTarget.h"
#include "engine/store/ContentFile.h"

static Picture Recolor(const std::string& name, const Picture& picture, float gray, float light, Color tint) {
	const Vec2 inPixels = Atlas::SpotOf(picture.number).size;
	DrawList list;
	list.Clear(inPixels);
	list.Add(picture, {}, inPixels, {}, gray);
	list.Sort();
	std::vector<DrawQuad> quads = list.Quads();
	const auto paint = [=, list = std::move(list)] {
		ImageTarget target(int(inPixels.x), int(inPixels.y));
		target.Draw(list, {0, 0, 0, 0});
		Image image = target.Result();
		for (Pixel& pixel : image.pixels) {
			// Light is capped before the tint is applied: 200 at light 1.5 becomes 255, and a tint
			// of 0.5 then makes it 127. Alpha stays as it was.
			auto colored = [light](uint8_t value, float part) { return uint8_t(std::min(255.f, float(value) * light) * part); };
			pixel = {colored(pixel.r, tint.r), colored(pixel.g, tint.g), colored(pixel.b, tint.b), pixel.a};
		}
		return image;
	};
	// Pixels per unit of the original, so that the variant is shown at the same size: 192 pixels
	// for 128 units give 1.5.
	return Atlas::Add("recolored " + name, int(inPixels.x), int(inPixels.y), paint, inPixels.y / picture.size.y, 0, std::move(quads));
}

const Picture& PicturePart::Colored() const {
	const Picture& plain = Picture::Find(picture);
	if (!plain || (gray == 0 && light == 1 && tint.empty()))
		return plain;
	static std::map<std::string, Picture> made;
	const auto [place, isNew] = made.try_emplace(fmt::format("{} {} {} {}", picture, gray, light, tint));
	if (isNew)
		place->second = Recolor(place->first, plain, gray, light, ColorFromText(tint).value_or(Color{}));
	return place->second;
}

Affine PicturePart::Placement(Vec2 pictureSize) const {
	Affine placement = Affine::At({at[0], at[1]}, rotation, {flip ? -scale : scale, scale});
	// Half the size goes through turn, scale and flip too, so the picture's middle stays at the
	// given point.
	placement.origin = placement * (pictureSize / -2);
	return placement;
}

const PictureBook& PictureBook::Get() {
	static const PictureBook book = [] {
		ContentFile file("pictures.json");
		auto read = file.Read<PictureBook>();
		for (auto& [name, parts] : read.pictures)
			for (size_t i = 0; i < parts.size(); ++i) {
				// Only what stands somewhere in the end can carry.
				const PicturePart* under = &parts[i];
				// Follows the carriers down to one without its own. The step limit ends a ring:
				// with a on b and b on a, a is found not to stand and is freed, after which b may
				// stay on a.
				for (size_t steps = 0; under && !under->on.empty() && steps <= parts.size(); ++steps) {
					const auto found = std::ranges::find(parts, under->on, &PicturePart::Name);
					under = found == parts.end() ? nullptr : &*found;
				}
				const bool stands = under && under->on.empty();
				file.Expect(stands, fmt::format("pictures.{}[{}].on", name, i), "another part that stands or sits");
				if (!stands)
					parts[i].on.clear();
				file.Expect(parts[i].tint.empty() || ColorFromText(parts[i].tint), fmt::format("pictures.{}[{}].tint", name, i),
							"a colour like #ffcc00");
			}
		return read;
	}();
	return book;
}

const std::vector<PicturePart>* PictureBook::Find(std::string_view name) {
	const auto found = Get().pictures.find(name);
	return found == Get().pictures.end() ? nullptr : &found->second;
}
