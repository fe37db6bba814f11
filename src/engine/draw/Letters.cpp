/*
 * Draws the letters of a font with SDL_ttf and gives them to the atlas, along with their measures.
 * Find keeps one set for each look that was asked for, Add fills a set letter by letter on first
 * use, and Draw reads the font. The atlas gets functions that make the thickened pictures, which
 * share the pixels drawn here.
 */
#include "engine/draw/Letters.h"

#include "engine/draw/Atlas.h"

#include <SDL_ttf.h>

#include <deque>

// Advances are measured at this size, or rounding would move long texts out of their exact measure.
static constexpr int exactSize = 512;

Letters& Letters::Find(FontFace face, float size, float weight, float outline, float drop) {
	// A deque, because the references handed out must stay valid when further sets are added at
	// its end.
	static std::deque<Letters> all;
	const int pixelSize = std::clamp(int(size + 0.5f), 4, 400);
	// Rounded to quarters, so that nearly equal looks share their pictures: a weight of 0.3
	// becomes 1. Without an outline the drop has no effect and counts as 0.
	const int weightQuarters = int(weight * 4 + 0.5f), outlineQuarters = int(outline * 4 + 0.5f);
	const int dropQuarters = outline > 0 ? int(drop * 4 + 0.5f) : 0;
	for (Letters& letters : all)
		if (letters.face == face && letters.pixelSize == pixelSize && letters.weight == weightQuarters &&
			letters.outline == outlineQuarters && letters.drop == dropQuarters)
			return letters;
	all.push_back(Letters(face, pixelSize, weightQuarters, outlineQuarters, dropQuarters));
	return all.back();
}

Letter& Letters::Add(char32_t character) {
	// The map doesn't move its entries when it grows, so common may point at them. A missing
	// letter is entered too, and so isn't looked up in the font again.
	const auto [place, isNew] = letters.try_emplace(character);
	Letter& letter = place->second;
	if (isNew)
		Draw(character, letter);
	if (character < common.size())
		common[character] = &letter;
	return letter;
}

// How much a round pen of that radius, whose ink runs down by drop, covers each pixel when it follows the letter.
static Image Thickened(const Image& letter, float radius, float drop) {
	// With radius 1.5 and drop 1, the pen is 5 pixels wide and 6 high. The letter must have that
	// much empty room around it, or ink would run over into the neighbouring row.
	const int across = int(std::ceil(radius)), down = int(std::ceil(radius + drop)), width = 2 * across + 1;
	std::vector<uint8_t> pen;
	for (int y = -across; y <= down; ++y)
		for (int x = -across; x <= across; ++x) {
			// Distance to the nearest point of a line that runs from the middle down by drop. The
			// cover fades over one pixel: just at the radius it is 0.5, stored as 127.
			const float away = Vec2{float(x), float(y) - std::clamp(float(y), 0.f, drop)}.Length();
			pen.push_back(uint8_t(std::clamp(radius + 0.5f - away, 0.f, 1.f) * 255));
		}
	const auto isInside = [&letter](int x, int y) {
		// Pixels at the border are never inside, so no neighbour beyond the picture is read. The
		// opacities joined by & give 255 only if all four are 255.
		return x > 0 && y > 0 && x + 1 < letter.width && y + 1 < letter.height &&
			   (letter.At(x - 1, y).a & letter.At(x + 1, y).a & letter.At(x, y - 1).a & letter.At(x, y + 1).a) == 255;
	};
	// The pen's empty corners may lie beyond the picture.
	const size_t beyond = size_t((down + 1) * letter.width + across);
	std::vector<uint8_t> covered(letter.pixels.size() + 2 * beyond);
	for (int y = 0; y < letter.height; ++y)
		for (int x = 0; x < letter.width; ++x) {
			const int ink = letter.At(x, y).a;
			uint8_t* pixel = &covered[beyond + size_t(y * letter.width + x)];
			if (ink == 255 && isInside(x, y)) {
				// The pen reaches further from the pixels around it.
				*pixel = 255;
				continue;
			}
			if (ink == 0)
				continue;
			for (int row = -across; row <= down; ++row) {
				const uint8_t* cover = &pen[size_t((row + across) * width)];
				// The strongest cover wins instead of the sum, or soft edges would grow hard where
				// strokes overlap. Full ink leaves the pen's cover as it is: 256 * cover >> 8.
				uint8_t* reached = pixel + row * letter.width - across;
				for (int i = 0; i < width; ++i)
					reached[i] = std::max(reached[i], uint8_t((ink + 1) * cover[i] >> 8));
			}
		}
	Image thick(letter.width, letter.height);
	for (size_t i = 0; i < thick.pixels.size(); ++i)
		if (covered[beyond + i])
			thick.pixels[i] = {255, 255, 255, covered[beyond + i]};
	return thick;
}

void Letters::Draw(char32_t character, Letter& letter) const {
	TTF_Font* font = FindFont(face);
	if (!font || !TTF_GlyphIsProvided32(font, character)) {
		letter.missing = true;
		return;
	}
	int left = 0, right = 0, below = 0, above = 0, advance = 0;
	// The size is a state of the font itself, so it is set before each measuring. An advance of
	// 256 at size 512 becomes 10 at 20 pixels. A weight of 4 quarters adds half a pixel.
	TTF_SetFontSize(font, exactSize);
	TTF_GlyphMetrics32(font, character, &left, &right, &below, &above, &advance);
	letter.advance = float(advance) * float(pixelSize) / exactSize + float(weight) / 8;

	TTF_SetFontSize(font, pixelSize);
	TTF_GlyphMetrics32(font, character, &left, &right, &below, &above, &advance);
	// A space, for instance, has an advance but no picture.
	if (right <= left || above <= below)
		return;
	SDL_Surface* drawn = TTF_RenderGlyph32_Blended(font, character, {255, 255, 255, 255});
	if (!drawn)
		return;

	// Only the letter itself, with room for its outline. The pen of a drawn letter stands where nothing is cut off at the
	// left, and its baseline lies below the ascent.
	const float thicker = float(weight) / 4, radius = float(outline) / 4, longer = float(drop) / 4;
	const int room = int(std::ceil(thicker + radius)), roomBelow = room + int(std::ceil(longer));
	// With left at -2 the ink starts in column 0, with 3 in column 3. An ascent of 20 and a letter
	// 15 high give row 5.
	const int fromX = std::max(0, -left) + left, fromY = TTF_FontAscent(font) - above;
	Image fill(right - left + 2 * room, above - below + room + roomBelow);
	for (int y = std::max(0, fromY); y < std::min(drawn->h, fromY + above - below); ++y)
		for (int x = std::max(0, fromX); x < std::min(drawn->w, fromX + right - left); ++x) {
			// Rows are pitch bytes apart, which may be more than their pixels take. The topmost
			// byte is the opacity.
			const uint32_t argb = reinterpret_cast<const uint32_t*>(static_cast<char*>(drawn->pixels) + y * drawn->pitch)[x];
			fill.At(x - fromX + room, y - fromY + room) = {255, 255, 255, uint8_t(argb >> 24)};
		}
	SDL_FreeSurface(drawn);
	letter.offset = {float(left - room), float(-above - room)};
	const int width = fill.width, height = fill.height;
	// Shared, as both the fill and the outline hold a copy of this function. Width and height were
	// read before the picture was moved away.
	const auto inked = [plain = std::make_shared<const Image>(std::move(fill)), thicker] {
		return thicker > 0 ? Thickened(*plain, thicker, 0) : *plain;
	};
	const std::string name = fmt::format("letter {} {} {} {} {} {}", int(face), pixelSize, weight, outline, drop, uint32_t(character));
	letter.fill = Atlas::Add(name, width, height, inked);
	if (radius > 0)
		letter.outline = Atlas::Add(name + " outline", width, height, [inked, radius, longer] { return Thickened(inked(), radius, longer); });
}
