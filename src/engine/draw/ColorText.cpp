/*
 * Turns text into a Color: first the fixed names, compared letter by letter, then # with six or
 * eight hex digits; other text gives an empty optional.
 */
#include "engine/draw/ColorText.h"

#include <charconv>

std::optional<Color> ColorFromText(std::string_view text) {
	// Friendlier than the pure colours, and readable on light panels.
	static constexpr std::pair<std::string_view, unsigned> named[]{
			{"red", 0xe5383b}, {"green", 0x2fa84f}, {"blue", 0x2f7fe0}, {"yellow", 0xffc82e}, {"orange", 0xf58a1f},
			{"purple", 0x9a4fe0}, {"white", 0xffffff}, {"black", 0x000000}, {"gray", 0x8a8a8a}};
	for (const auto& [name, rgb] : named)
		if (name == text)
			return Color::Hex(rgb);
	unsigned value = 0;
	if ((text.size() != 7 && text.size() != 9) || text[0] != '#')
		return {};
	const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
	if (error != std::errc() || end != text.data() + text.size())
		return {};
	// Eight digits carry the opacity in the last two: #ffcc0080 is colour 0xffcc00 at 128 / 255.
	return text.size() == 7 ? Color::Hex(value) : Color::Hex(value >> 8, float(value & 255) / 255);
}
