/*
 * Reads the looks from their file at the first call, keeps them, and turns their texts into
 * colours.
 */
#include "board/cells/BoardLooks.h"

#include "engine/draw/ColorText.h"
#include "engine/store/ContentFile.h"

static constexpr const char* fileName = "grounds.json";

const BoardLooks& BoardLooks::Content() {
	static const auto looks = ContentFile(fileName).Read<BoardLooks>();
	return looks;
}

Color BoardLooks::ColorOf(const std::string& text, const std::string& place) {
	const std::optional<Color> found = ColorFromText(text);
	if (!found)
		ContentFile(fileName).Expect(false, place, "colours like #8fd3ff, not " + text);
	// A text that is no colour gives the default one here.
	return found.value_or(Color());
}
