/*
 * Turns a name into a picture in the atlas and remembers the answer. Find asks Plan once per name,
 * and Plan tries a composed picture, then an emoji, or for plain ASCII names a drawing and then a
 * shape. Emoji, compositions and drawings go to Atlas::Add with their size in pixels and a
 * function that paints them, which carries its own copy of the name, list or path. Composing calls
 * Find again for the parts, so Find must cope with being entered while it is still planning.
 */
#include "engine/draw/Picture.h"

#include "engine/core/ContentFolder.h"
#include "engine/core/Log.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/Fonts.h"
#include "engine/draw/ImageTarget.h"
#include "engine/draw/PictureBook.h"
#include "engine/draw/Shapes.h"

#include <SDL_ttf.h>

#include <fstream>
#include <mutex>

// The font's pictures stand in the middle of a slightly wider field.
static Image DrawEmoji(const std::string& text, int size) {
	// SDL_ttf doesn't promise that one font can be used by several threads at once.
	static std::mutex oneAtATime;
	const std::lock_guard lock(oneAtATime);
	Image image(size, size);
	SDL_Surface* drawn = TTF_RenderUTF8_Blended(FindFont(FontFace::Emoji), text.c_str(), {255, 255, 255, 255});
	if (!drawn)
		return image;
	// A glyph wider than the field loses the same on both sides: 140 pixels in a field of 128
	// start at column 6. A narrower one starts at 0.
	const int left = std::max(0, (drawn->w - size) / 2);
	for (int y = 0; y < std::min(size, drawn->h); ++y)
		for (int x = 0; x < std::min(size, drawn->w); ++x) {
			const uint32_t argb = reinterpret_cast<const uint32_t*>(static_cast<char*>(drawn->pixels) + y * drawn->pitch)[left + x];
			const uint32_t a = argb >> 24;
			// Undoes colours multiplied by their alpha: 64 at alpha 128 becomes 127. The cap
			// catches values above their alpha, and alpha 0 gives 0 instead of a division by zero.
			auto divided = [a](uint32_t value) { return uint8_t(a ? std::min(255u, (value & 255) * 255 / a) : 0); };
			image.At(x, y) = {divided(argb >> 16), divided(argb >> 8), divided(argb), uint8_t(a)};
		}
	SDL_FreeSurface(drawn);
	return image;
}

static Picture PlanEmoji(std::string_view name) {
	TTF_Font* font = FindFont(FontFace::Emoji);
	if (!font)
		return {};
	const int size = TTF_FontHeight(font);
	// This fineness makes the emoji 128 units tall whatever height the font has: 160 pixels are
	// 1.25 per unit.
	return Atlas::Add(name, size, size, [=, text = std::string(name)] { return DrawEmoji(text, size); }, float(size) / PictureBook::fieldSize);
}

// Pixels per unit, for drawings.
static constexpr float fineness = 1.5f;
static constexpr int fieldPixels = int(PictureBook::fieldSize * fineness);

static Picture Compose(std::string_view name, const std::vector<PicturePart>& parts) {
	constexpr float size = PictureBook::fieldSize;
	DrawList list;
	list.Clear({size, size});
	for (const PicturePart& part : parts) {
		const Picture& picture = part.Colored();
		Affine placement = part.Placement(picture.size);
		// Parts are measured from the middle of the field, the list from its corner: a part at 0,
		// 0 lands at 64, 64.
		placement.origin += Vec2{size, size} / 2;
		list.Add(picture, placement, picture.size, Color{}.WithAlpha(part.alpha));
	}
	list.Sort();
	// Copied before the list moves into the paint function below, which would leave nothing to
	// take them from.
	std::vector<DrawQuad> quads = list.Quads();
	const auto paint = [list = std::move(list)] {
		ImageTarget target(fieldPixels, fieldPixels);
		target.Draw(list, {0, 0, 0, 0});
		return target.Result();
	};
	return Atlas::Add(name, fieldPixels, fieldPixels, paint, fineness, 0, std::move(quads));
}

// Large things on the board are drawn finer: the height that a drawing gives itself tells how much.
static float HeightOf(const std::filesystem::path& drawing) {
	std::ifstream file(drawing);
	std::string head;
	std::getline(file, head, '>');
	const size_t at = head.find(" height=\"");
	// The 9 skips the searched text itself, up to the first digit. Without a height, the 0 is
	// raised to the field size by the clamp.
	const float height = at == std::string::npos ? 0 : std::strtof(head.c_str() + at + 9, nullptr);
	return std::clamp(height, float(PictureBook::fieldSize), 4.f * PictureBook::fieldSize);
}

// A drawing from content/pictures/, if there is one of that name. It never leads out of that folder.
static Picture PlanDrawing(std::string_view name) {
	const std::filesystem::path file = ContentFolder() / "pictures" / (std::string(name) + ".svg");
	std::error_code error;
	if (name.find_first_of("/\\") != std::string_view::npos || !std::filesystem::is_regular_file(file, error))
		return {};
	// Pixels and fineness grow together, so the size in units stays the same: a height of 256
	// gives 384 pixels at 3 per unit, still 128 units.
	const float grown = HeightOf(file) / PictureBook::fieldSize;
	const int pixels = int(fieldPixels * grown);
	const auto paint = [file, pixels] {
		Image image = Image::ReadDrawing(file, pixels);
		if (image.pixels.empty())
			LogError("{} can't be read", file.string());
		return image;
	};
	return Atlas::Add(name, pixels, pixels, paint, fineness * grown);
}

// Names also come from saves and services.
static constexpr size_t longestName = 100;

static Picture Plan(std::string_view name) {
	if (name.size() > longestName)
		return {};
	if (const std::vector<PicturePart>* parts = PictureBook::Find(name))
		return Compose(name, *parts);
	// In UTF-8 every byte of a character beyond ASCII is 128 or more, so one such byte sends the
	// name to the emoji font, and it is never looked up as a file.
	const bool isPlain = std::all_of(name.begin(), name.end(), [](char c) { return uint8_t(c) < 128; });
	if (!isPlain)
		return PlanEmoji(name);
	const Picture drawing = PlanDrawing(name);
	return drawing ? drawing : DrawShape(name);
}

const Picture& Picture::Find(std::string_view name) {
	static std::map<std::string, Picture, std::less<>> known;
	if (const auto found = known.find(name); found != known.end())
		return found->second;
	// Known as empty while it is planned, so that a picture composed of itself comes to an end.
	Picture& picture = known[std::string(name)];
	// Planning may add other names to the map meanwhile; the reference holds, because a std::map
	// doesn't move its elements. Another container might break this.
	picture = Plan(name);
	if (!picture && !name.empty())
		LogError("There is no picture \"{}\"", name.substr(0, longestName));
	return picture;
}

const Picture& Picture::Icon(int number) {
	const auto& icons = PictureBook::Get().icons;
	const auto found = icons.find(number);
	return Find(found == icons.end() ? fmt::format("icon {}", number) : found->second);
}
