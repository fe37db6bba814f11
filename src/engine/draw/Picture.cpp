#include "engine/draw/Picture.h"

#include "engine/core/ContentFolder.h"
#include "engine/core/Log.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/Fonts.h"
#include "engine/draw/ImageTarget.h"
#include "engine/draw/PictureBook.h"
#include "engine/draw/Shapes.h"

#include <SDL_ttf.h>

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
	constexpr float size = PictureBook::fieldSize, fineness = 1.5f;
	DrawList list;
	list.Clear({size, size});
	for (const PicturePart& part : parts) {
		const Picture& picture = part.Colored();
		Affine placement = part.Placement(picture.size);
		placement.origin += Vec2{size, size} / 2;
		list.Add(picture, placement, picture.size, Color{}.WithAlpha(part.alpha));
	}
	list.Sort();
	ImageTarget target(int(size * fineness), int(size * fineness));
	target.Draw(list, {0, 0, 0, 0});
	return Atlas::Add(target.Result(), fineness);
}

// A drawing from content/pictures/, if there is one of that name.
static Picture DrawFile(std::string_view name) {
	constexpr float fineness = 1.5f;
	const std::filesystem::path file = ContentFolder() / "pictures" / (std::string(name) + ".svg");
	const Image image = Image::ReadDrawing(file, int(PictureBook::fieldSize * fineness));
	if (image.pixels.empty())
		return {};
	return Atlas::Add(image, fineness);
}

static Picture DrawNew(std::string_view name) {
	if (const std::vector<PicturePart>* parts = PictureBook::Find(name))
		return Compose(*parts);
	const bool isPlain = std::all_of(name.begin(), name.end(), [](char c) { return uint8_t(c) < 128; });
	if (!isPlain)
		return DrawEmoji(name);
	const Picture drawing = DrawFile(name);
	return drawing ? drawing : DrawShape(name);
}

const Picture& Picture::Find(std::string_view name) {
	static std::map<std::string, Picture, std::less<>> known;
	if (const auto found = known.find(name); found != known.end())
		return found->second;
	// Known as empty while it is drawn, so that a picture composed of itself comes to an end.
	Picture& picture = known[std::string(name)];
	picture = DrawNew(name);
	if (!picture && !name.empty())
		LogError("There is no picture \"{}\"", name);
	return picture;
}

const Picture& Picture::Icon(int number) {
	const auto& icons = PictureBook::Get().icons;
	const auto found = icons.find(number);
	return Find(found == icons.end() ? fmt::format("icon {}", number) : found->second);
}
