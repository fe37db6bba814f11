#include "engine/draw/Picture.h"

#include "engine/core/Log.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/ColorText.h"
#include "engine/draw/Fonts.h"
#include "engine/draw/ImageTarget.h"
#include "engine/draw/Shapes.h"
#include "engine/store/ContentFile.h"

#include <SDL_ttf.h>

// One of the pictures that a composed one is made of. All stand in a field of 128 units, measured from its middle.
struct PicturePart {
	std::string picture;
	std::array<float, 2> at{};
	float scale = 1, rotation = 0, alpha = 1;
	// A gray picture takes any tint.
	float gray = 0;
	std::string tint;
	bool flip = false;
};
JSON_FIELDS(PicturePart, picture, at, scale, rotation, alpha, gray, tint, flip)

// content/pictures.json
struct PictureBook {
	std::map<int, std::string> icons;
	std::map<std::string, std::vector<PicturePart>, std::less<>> pictures;
};
JSON_FIELDS(PictureBook, icons, pictures)

static const PictureBook& Book() {
	static const PictureBook book = [] {
		ContentFile file("pictures.json");
		auto read = file.Read<PictureBook>();
		for (const auto& [name, parts] : read.pictures)
			for (size_t i = 0; i < parts.size(); ++i)
				file.Expect(parts[i].tint.empty() || ColorFromText(parts[i].tint), fmt::format("pictures.{}[{}].tint", name, i),
							"a colour like #ffcc00");
		return read;
	}();
	return book;
}

static Picture DrawEmoji(std::string_view text) {
	TTF_Font* font = FindFont(FontFace::Emoji);
	SDL_Surface* drawn = font ? TTF_RenderUTF8_Blended(font, std::string(text).c_str(), {255, 255, 255, 255}) : nullptr;
	if (!drawn)
		return {};
	// The font's pictures stand in the middle of a slightly wider field.
	const int size = drawn->h, left = std::max(0, (drawn->w - size) / 2);
	Image image(size, size);
	for (int y = 0; y < size; ++y)
		for (int x = 0; x < std::min(size, drawn->w); ++x) {
			const uint32_t argb = reinterpret_cast<const uint32_t*>(static_cast<char*>(drawn->pixels) + y * drawn->pitch)[left + x];
			const uint32_t a = argb >> 24;
			auto divided = [a](uint32_t value) { return uint8_t(a ? std::min(255u, (value & 255) * 255 / a) : 0); };
			image.At(x, y) = {divided(argb >> 16), divided(argb >> 8), divided(argb), uint8_t(a)};
		}
	SDL_FreeSurface(drawn);
	return Atlas::Add(image, float(size) / 128);
}

static Picture Compose(const std::vector<PicturePart>& parts) {
	constexpr float size = 128, fineness = 1.5f;
	DrawList list;
	list.Clear({size, size});
	for (const PicturePart& part : parts) {
		const Picture& picture = Picture::Find(part.picture);
		const Vec2 at = Vec2{part.at[0], part.at[1]} + Vec2{size, size} / 2;
		Affine placement = Affine::At(at, part.rotation, {part.flip ? -part.scale : part.scale, part.scale});
		placement.origin = placement * (picture.size / -2);
		const Color tint = ColorFromText(part.tint).value_or(Color{});
		list.Add(picture, placement, picture.size, tint.WithAlpha(tint.a * part.alpha), part.gray);
	}
	list.Sort();
	ImageTarget target(int(size * fineness), int(size * fineness));
	target.Draw(list, {0, 0, 0, 0});
	return Atlas::Add(target.Result(), fineness);
}

static Picture DrawNew(std::string_view name) {
	if (const auto composed = Book().pictures.find(name); composed != Book().pictures.end())
		return Compose(composed->second);
	const bool isPlain = std::all_of(name.begin(), name.end(), [](char c) { return uint8_t(c) < 128; });
	return isPlain ? DrawShape(name) : DrawEmoji(name);
}

const Picture& Picture::Find(std::string_view name) {
	static std::map<std::string, Picture, std::less<>> known;
	if (const auto found = known.find(name); found != known.end())
		return found->second;
	// Known as empty while it is drawn, so that a picture composed of itself comes to an end.
	Picture& picture = known[std::string(name)];
	picture = DrawNew(name);
	if (!picture)
		LogError("There is no picture \"{}\"", name);
	return picture;
}

const Picture& Picture::Icon(int number) {
	const auto found = Book().icons.find(number);
	return Find(found == Book().icons.end() ? fmt::format("icon {}", number) : found->second);
}
