#include "engine/draw/Letters.h"

#include "engine/draw/Atlas.h"

#include <SDL_ttf.h>

#include <deque>

// Advances are measured at this size, or rounding would move long texts out of their exact measure.
static constexpr int exactSize = 512;

Letters& Letters::Find(FontFace face, float size, float weight, float outline, float drop) {
	static std::deque<Letters> all;
	const int pixelSize = std::clamp(int(size + 0.5f), 4, 400);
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
	struct Reach {
		int x, y, cover;
	};
	std::vector<Reach> pen;
	const int across = int(std::ceil(radius)), down = int(std::ceil(radius + drop));
	for (int y = -across; y <= down; ++y)
		for (int x = -across; x <= across; ++x) {
			const float away = Vec2{float(x), float(y) - std::clamp(float(y), 0.f, drop)}.Length();
			if (const int cover = int(std::clamp(radius + 0.5f - away, 0.f, 1.f) * 255); cover > 0)
				pen.push_back({x, y, cover});
		}
	Image thick(letter.width, letter.height);
	for (int y = 0; y < letter.height; ++y)
		for (int x = 0; x < letter.width; ++x)
			if (const int ink = letter.At(x, y).a)
				for (const Reach& reach : pen) {
					Pixel& pixel = thick.At(x + reach.x, y + reach.y);
					pixel = {255, 255, 255, std::max(pixel.a, uint8_t(ink * reach.cover / 255))};
				}
	return thick;
}

void Letters::Draw(char32_t character, Letter& letter) const {
	TTF_Font* font = FindFont(face);
	if (!font || !TTF_GlyphIsProvided32(font, character)) {
		letter.missing = true;
		return;
	}
	int left = 0, right = 0, below = 0, above = 0, advance = 0;
	TTF_SetFontSize(font, exactSize);
	TTF_GlyphMetrics32(font, character, &left, &right, &below, &above, &advance);
	letter.advance = float(advance) * float(pixelSize) / exactSize + float(weight) / 8;

	TTF_SetFontSize(font, pixelSize);
	TTF_GlyphMetrics32(font, character, &left, &right, &below, &above, &advance);
	if (right <= left || above <= below)
		return;
	SDL_Surface* drawn = TTF_RenderGlyph32_Blended(font, character, {255, 255, 255, 255});
	if (!drawn)
		return;

	// Only the letter itself, with room for its outline. The pen of a drawn letter stands where nothing is cut off at the
	// left, and its baseline lies below the ascent.
	const float thicker = float(weight) / 4, radius = float(outline) / 4, longer = float(drop) / 4;
	const int room = int(std::ceil(thicker + radius)), roomBelow = room + int(std::ceil(longer));
	const int fromX = std::max(0, -left) + left, fromY = TTF_FontAscent(font) - above;
	Image fill(right - left + 2 * room, above - below + room + roomBelow);
	for (int y = std::max(0, fromY); y < std::min(drawn->h, fromY + above - below); ++y)
		for (int x = std::max(0, fromX); x < std::min(drawn->w, fromX + right - left); ++x) {
			const uint32_t argb = reinterpret_cast<const uint32_t*>(static_cast<char*>(drawn->pixels) + y * drawn->pitch)[x];
			fill.At(x - fromX + room, y - fromY + room) = {255, 255, 255, uint8_t(argb >> 24)};
		}
	SDL_FreeSurface(drawn);
	if (thicker > 0)
		fill = Thickened(fill, thicker, 0);
	letter.offset = {float(left - room), float(-above - room)};
	letter.fill = Atlas::Add(fill);
	if (radius > 0)
		letter.outline = Atlas::Add(Thickened(fill, radius, longer));
}
