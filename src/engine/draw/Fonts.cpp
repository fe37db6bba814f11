#include "engine/draw/Fonts.h"

#include "engine/core/Log.h"

#include <SDL_ttf.h>
#include <fontconfig/fontconfig.h>

// The one size that the colour font has.
static constexpr int emojiSize = 109;

static std::string FindFontFile(const char* family, bool bold) {
	FcPattern* wanted = FcPatternCreate();
	FcPatternAddString(wanted, FC_FAMILY, reinterpret_cast<const FcChar8*>(family));
	FcPatternAddInteger(wanted, FC_WEIGHT, bold ? FC_WEIGHT_BOLD : FC_WEIGHT_REGULAR);
	FcConfigSubstitute(nullptr, wanted, FcMatchPattern);
	FcDefaultSubstitute(wanted);
	FcResult result;
	FcPattern* found = FcFontMatch(nullptr, wanted, &result);
	FcChar8 *file = nullptr, *foundFamily = nullptr;
	std::string path;
	if (found && FcPatternGetString(found, FC_FILE, 0, &file) == FcResultMatch) {
		path = reinterpret_cast<const char*>(file);
		FcPatternGetString(found, FC_FAMILY, 0, &foundFamily);
		if (std::string_view(family) != "sans" && std::string_view(reinterpret_cast<const char*>(foundFamily)) != family)
			LogError("The font {} is not installed; {} takes its place", family, path);
	}
	if (found)
		FcPatternDestroy(found);
	FcPatternDestroy(wanted);
	return path;
}

static TTF_Font* OpenFont(const char* family, bool bold, int size) {
	const std::string path = FindFontFile(family, bold);
	if (TTF_Font* font = path.empty() ? nullptr : TTF_OpenFont(path.c_str(), size))
		return font;
	LogError("No font could be opened for {}: {}", family, TTF_GetError());
	return nullptr;
}

TTF_Font* FindFont(FontFace face) {
	static const bool ready = TTF_Init() == 0;
	if (!ready)
		return nullptr;
	switch (face) {
	case FontFace::Regular: {
		static TTF_Font* font = OpenFont("Quicksand", false, 32);
		return font;
	}
	case FontFace::Bold: {
		static TTF_Font* font = OpenFont("Quicksand", true, 32);
		return font;
	}
	case FontFace::Fallback: {
		static TTF_Font* font = OpenFont("sans", true, 32);
		return font;
	}
	case FontFace::Emoji: {
		static TTF_Font* font = OpenFont("Noto Color Emoji", false, emojiSize);
		return font;
	}
	}
	return nullptr;
}
