/*
 * Lays out text with marks as glyphs and draws them. Writer goes through the text once: a mark
 * changes the state in now, and a character becomes a letter or a picture at pen, measured from
 * the baseline. When a line grows too wide, BreakLine takes what came after the last break place
 * to a new one. PlaceLines comes last, since centring needs the widths of all lines, and moves the
 * glyphs to where Draw expects them.
 */
#include "engine/draw/Font.h"

#include "engine/core/Log.h"
#include "engine/draw/ColorText.h"
#include "engine/draw/Letters.h"

#include <SDL_ttf.h>

#include <charconv>
#include <set>

// Parts of the text size.
static constexpr float ascent = 1, lineHeight = 1.25f, capHeight = 0.7f, iconSize = 1.15f;

// Takes the next character off the text. Broken text gives '?' and goes on.
static char32_t NextCharacter(std::string_view& text) {
	// The text must not be empty here; Write, Peek and the others check that first.
	const uint8_t first = uint8_t(text[0]);
	const size_t length = first < 0x80 ? 1 : first >> 5 == 6 ? 2 : first >> 4 == 14 ? 3 : first >> 3 == 30 ? 4 : 0;
	if (length == 0 || length > text.size()) {
		text.remove_prefix(1);
		return U'?';
	}
	// The mask leaves the first byte's share of the number: for the bytes c3 a9 that is 3, and 3
	// << 6 | 0x29 gives 0xe9, é.
	char32_t character = length == 1 ? first : first & (0xffu >> (length + 1));
	for (size_t i = 1; i < length; ++i) {
		if ((uint8_t(text[i]) & 0xc0) != 0x80) {
			// The byte that doesn't fit stays in the text, as it may begin a character of its own.
			text.remove_prefix(i);
			return U'?';
		}
		character = character << 6 | (uint8_t(text[i]) & 0x3f);
	}
	text.remove_prefix(length);
	return character;
}

static char32_t Peek(std::string_view text) {
	return text.empty() ? 0 : NextCharacter(text);
}

// What belongs to the emoji before it: variants, skin, joined figures, the second half of a flag.
static bool GoesOn(char32_t previous, char32_t next, bool isSecond) {
	// Two flag letters join only while isSecond holds, so four in a row make two flags and not one
	// long emoji.
	auto isFlagLetter = [](char32_t c) { return c >= 0x1f1e6 && c <= 0x1f1ff; };
	return previous == 0x200d || next == 0x200d || next == 0xfe0f || next == 0x20e3 || (next >= 0x1f3fb && next <= 0x1f3ff) ||
		   (next >= 0xe0020 && next <= 0xe007f) || (isSecond && isFlagLetter(previous) && isFlagLetter(next));
}

// Writes one text from left to right and keeps what the marks have changed.
class TextLayout::Writer {
public:
	Writer(TextLayout& layout, const TextStyle& style, float maxWidth, Align align)
		: layout(layout), style(style), maxWidth(maxWidth), align(align) {
		now = {style.color, style.size, style.bold, false};
		ChooseLetters();
	}

	void Write(std::string_view text) {
		while (!text.empty()) {
			if (text[0] == '<' && style.marks && ReadMark(text))
				continue;
			const std::string_view before = text;
			const char32_t character = NextCharacter(text);
			if (character == '\n') {
				EndLine();
				continue;
			}
			if (character == 0xfe0f)
				continue;
			if (character == 0xad) {
				AllowHyphen();
				continue;
			}
			// A following U+FE0F asks for the emoji even if the font has the letter. The test of
			// the byte spares decoding after plain letters.
			const Letter& letter = letters->Get(character);
			if (letter.missing || (!text.empty() && uint8_t(text[0]) >= 0x80 && Peek(text) == 0xfe0f))
				WriteUnusual(before, text, character);
			else
				Put(letter, scale, character == ' ');
		}
		EndLine();
		PlaceLines();
	}

private:
	struct State {
		Color color;
		float size;
		bool bold, struck;
	};
	struct Line {
		size_t firstGlyph;
		float width, height;
	};

	void ChooseLetters() {
		letters = &Letters::Find(now.bold ? FontFace::Bold : FontFace::Regular, now.size, style.weight, style.outline, style.drop);
		scale = now.size / float(letters->PixelSize());
		// The largest size chosen in a line decides its height.
		lineSize = std::max(lineSize, now.size);
	}

	void Put(const Letter& letter, float letterScale, bool isSpace) {
		const float advance = letter.advance * letterScale;
		// A line may end before a space and go on after it. With pen at 100 and a space of 10, the
		// old line is 100 wide, and the next word moves from 110 to 0.
		if (isSpace) {
			hyphen.reset();
			breakGlyph = layout.glyphs.size();
			breakWidth = pen;
			afterBreak = pen + advance;
		} else if (maxWidth > 0 && pen + advance > maxWidth + 0.01f && breakGlyph > lineStart) {
			// Reached only with a break place in this line; a single word that is too long stands
			// out over the width instead. The hundredth in the test leaves room for rounding.
			BreakLine();
		}
		if (letter.fill)
			layout.glyphs.push_back(GlyphOf(letter, letterScale));
		if (now.struck)
			Strike(advance);
		pen += advance;
	}

	Glyph GlyphOf(const Letter& letter, float letterScale) const {
		// Only the glyph's place is rounded. The pen keeps its fraction, so the errors don't add
		// up along the line. The glyph points into the letter, which has to stay where it is as
		// long as the layout is drawn.
		return {&letter.fill, letter.outline ? &letter.outline : nullptr, Vec2{std::round(pen), 0} + letter.offset * letterScale,
				letter.fill.size * letterScale, now.color};
	}

	// Here a long word may go on in the next line. Only then there is a hyphen.
	void AllowHyphen() {
		const Letter& letter = letters->Get('-');
		// The hyphen has to fit too. If it doesn't, the earlier break place remains.
		const float end = pen + letter.advance * scale;
		if (maxWidth <= 0 || end > maxWidth)
			return;
		hyphen = GlyphOf(letter, scale);
		breakGlyph = layout.glyphs.size();
		breakWidth = end;
		afterBreak = pen;
	}

	void PutPicture(const Picture& picture, float height) {
		if (!picture)
			return;
		const Vec2 extent{height * picture.size.x / picture.size.y, height};
		if (maxWidth > 0 && pen + extent.x > maxWidth + 0.01f && breakGlyph > lineStart)
			BreakLine();
		// Centred on half the height of the capitals. The picture keeps its own colours and takes
		// only the opacity from the text.
		layout.glyphs.push_back({&picture, nullptr, {pen, -capHeight * now.size / 2 - height / 2}, extent,
								 Color{}.WithAlpha(now.color.a)});
		if (now.struck)
			Strike(extent.x);
		pen += extent.x;
	}

	void Strike(float width) {
		static const Picture& line = Picture::Find("white");
		const float thickness = std::max(2.f, now.size / 12);
		layout.glyphs.push_back({&line, nullptr, {pen, -capHeight * now.size * 0.45f - thickness / 2}, {width, thickness}, now.color});
	}

	// An emoji, or a letter that the game's own font doesn't have.
	void WriteUnusual(std::string_view from, std::string_view& text, char32_t character) {
		TTF_Font* emoji = FindFont(FontFace::Emoji);
		if (emoji && TTF_GlyphIsProvided32(emoji, character)) {
			char32_t previous = character;
			// Takes in all characters that form one emoji, as the picture is found by their whole
			// sequence.
			for (bool isSecond = true; !text.empty() && GoesOn(previous, Peek(text), isSecond); isSecond = false)
				previous = NextCharacter(text);
			PutPicture(Picture::Find(from.substr(0, from.size() - text.size())), now.size * iconSize);
			return;
		}
		Letters& others = Letters::Find(FontFace::Fallback, now.size, style.weight, style.outline, style.drop);
		const Letter& letter = others.Get(character);
		// Each missing letter is logged once, however many texts have it, and not at all for text
		// without marks.
		static std::set<char32_t> told;
		if (letter.missing && style.marks && told.insert(character).second)
			LogError("No font has the letter \"{}\"", from.substr(0, from.size() - text.size()));
		Put(letter.missing ? others.Get('?') : letter, scale, false);
	}

	// Moves what came after the last space or hyphen to a new line.
	void BreakLine() {
		// The hyphen goes in at the break and breakGlyph steps past it, so it ends the old line
		// and the new one starts behind it.
		if (hyphen)
			layout.glyphs.insert(layout.glyphs.begin() + std::ptrdiff_t(breakGlyph++), *hyphen);
		hyphen.reset();
		lines.push_back({lineStart, breakWidth, lineSize * lineHeight});
		for (size_t i = breakGlyph; i < layout.glyphs.size(); ++i)
			layout.glyphs[i].at.x -= afterBreak;
		// With lineStart at breakGlyph, the next break needs a new space or soft hyphen.
		lineStart = breakGlyph;
		pen -= afterBreak;
		lineSize = now.size;
	}

	void EndLine() {
		// Empty lines count as well: an empty text at size 40 has one line, 0 wide and 50 high.
		lines.push_back({lineStart, pen, lineSize * lineHeight});
		lineStart = breakGlyph = layout.glyphs.size();
		hyphen.reset();
		pen = 0;
		lineSize = now.size;
	}

	void PlaceLines() {
		float widest = 0, top = 0;
		for (const Line& line : lines)
			widest = std::max(widest, line.width);
		const float room = maxWidth > 0 ? maxWidth : widest;
		for (size_t i = 0; i < lines.size(); ++i) {
			// Negative for a word that is wider than the room; centred, it stands out equally on
			// both sides.
			const float free = room - lines[i].width;
			const Vec2 move{align == Align::Left ? 0 : std::round(align == Align::Center ? free / 2 : free),
							std::round(top + lines[i].height * ascent / lineHeight)};
			const size_t end = i + 1 < lines.size() ? lines[i + 1].firstGlyph : layout.glyphs.size();
			for (size_t glyph = lines[i].firstGlyph; glyph < end; ++glyph)
				layout.glyphs[glyph].at += move;
			top += lines[i].height;
		}
		layout.size = {widest, top};
	}

	// False if this is no mark; it is written as it stands then.
	bool ReadMark(std::string_view& text) {
		const size_t end = text.find('>');
		if (end == std::string_view::npos)
			return false;
		const std::string_view mark = text.substr(1, end - 1);
		const size_t equals = mark.find('=');
		const std::string_view name = mark.substr(0, equals);
		std::string_view value = equals == std::string_view::npos ? "" : mark.substr(equals + 1);
		if (value.size() >= 2 && value.front() == '"' && value.back() == '"')
			value = value.substr(1, value.size() - 2);
		// Carry must change nothing before it answers false, because the mark is then written as
		// plain text.
		if (!Carry(name, value))
			return false;
		text.remove_prefix(end + 1);
		return true;
	}

	bool Carry(std::string_view name, std::string_view value) {
		float number = 0;
		const auto [rest, error] = std::from_chars(value.data(), value.data() + value.size(), number);
		const bool isNumber = error == std::errc() && std::abs(number) < 10000;
		if (name == "br") {
			EndLine();
		} else if (name == "sprite" && isNumber) {
			PutPicture(Picture::Icon(int(number)), now.size * iconSize);
		} else if (name == "color") {
			const std::optional<Color> color = ColorFromText(value);
			if (!color)
				return false;
			Keep().color = *color;
		} else if (name == "size" && isNumber && number > 0) {
			// The number ends at the percent sign, where rest points. It is a part of the style's
			// size, not of the current one: 120% of 40 is 48, also inside another size mark.
			const bool isPart = rest != value.data() + value.size() && *rest == '%';
			Keep().size = isPart ? style.size * number / 100 : number;
		} else if (name == "b") {
			Keep().bold = true;
		} else if (name == "s") {
			Keep().struck = true;
		} else if (name == "/color" || name == "/size" || name == "/b" || name == "/s") {
			// Takes back the last mark that was opened, whatever its name, so marks have to be
			// nested properly. With none open, the closing mark vanishes without effect.
			if (!before.empty()) {
				now = before.back();
				before.pop_back();
			}
		} else {
			return false;
		}
		ChooseLetters();
		return true;
	}

	State& Keep() {
		// Saves the state before the caller changes the one it gets.
		before.push_back(now);
		return now;
	}

	TextLayout& layout;
	const TextStyle& style;
	const float maxWidth;
	const Align align;
	State now;
	std::vector<State> before;
	std::vector<Line> lines;
	Letters* letters = nullptr;
	float scale = 1, pen = 0, lineSize = 0;
	size_t lineStart = 0, breakGlyph = 0;
	// The old line's width at the break place, and the pen position that becomes 0 in the new
	// line. They count only while breakGlyph is beyond lineStart.
	float breakWidth = 0, afterBreak = 0;
	std::optional<Glyph> hyphen;
};

TextLayout::TextLayout(std::string_view text, const TextStyle& style, float maxWidth, Align align)
	: outlineColor(style.outlineColor), outlined(style.outline > 0) {
	glyphs.reserve(text.size());
	Writer(*this, style, maxWidth, align).Write(text);
}

void TextLayout::Draw(DrawList& list, const Affine& placement, Color tint) const {
	Affine at = placement;
	// Letters that are shown in their own size are sharpest on whole pixels.
	if (at.right == Vec2{1, 0} && at.down == Vec2{0, 1})
		at.origin = {std::round(at.origin.x), std::round(at.origin.y)};
	auto draw = [&](const Picture& picture, const Glyph& glyph, Color color) {
		list.Add(picture, {at.right, at.down, at * glyph.at}, glyph.size, color * tint);
	};
	// All outlines come first, so that none covers the letter beside it.
	if (outlined)
		for (const Glyph& glyph : glyphs)
			if (glyph.outline)
				draw(*glyph.outline, glyph, outlineColor.WithAlpha(outlineColor.a * glyph.color.a));
	for (const Glyph& glyph : glyphs)
		draw(*glyph.picture, glyph, glyph.color);
}

// Gives the first character that neither the regular nor the emoji font has, or an empty string.
// The fallback font isn't asked, so a letter that only it can show counts as missing.
std::string MissingLetter(std::string_view text) {
	while (!text.empty()) {
		const std::string_view before = text;
		const char32_t character = NextCharacter(text);
		// Line ends, soft hyphens, and what joins emoji.
		if (character < ' ' || character == 0xad || character == 0x200d || character == 0xfe0f)
			continue;
		const auto has = [character](FontFace face) {
			TTF_Font* font = FindFont(face);
			return font && TTF_GlyphIsProvided32(font, character);
		};
		if (!has(FontFace::Regular) && !has(FontFace::Emoji))
			return std::string(before.substr(0, before.size() - text.size()));
	}
	return {};
}
