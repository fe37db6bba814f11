/*
 * Finds and opens the fonts on the first call of FindFont and keeps them from then on.
 * FindFontFile prefers the file beside the content folder and otherwise asks fontconfig; OpenFont
 * maps the file into memory for SDL_ttf. The families stand in the order of FontFace, whose value
 * is the index.
 */
#include "engine/draw/Fonts.h"

#include "engine/core/ContentFolder.h"
#include "engine/core/Log.h"

#include <SDL_ttf.h>
#include <fcntl.h>
#include <fontconfig/fontconfig.h>
#include <sys/mman.h>
#include <unistd.h>

struct Family {
	const char* name;
	// As the installed game has it with its content.
	const char* file;
};

static std::string FindFontFile(const Family& searched) {
	const std::filesystem::path own = ContentFolder().parent_path() / "fonts" / searched.file;
	if (std::filesystem::exists(own))
		return own;
	const char* family = searched.name;
	FcPattern* wanted = FcPatternCreate();
	FcPatternAddString(wanted, FC_FAMILY, reinterpret_cast<const FcChar8*>(family));
	FcPatternAddInteger(wanted, FC_WEIGHT, FC_WEIGHT_BOLD);
	FcConfigSubstitute(nullptr, wanted, FcMatchPattern);
	FcDefaultSubstitute(wanted);
	FcResult result;
	// Fontconfig answers with the closest font, not only with an exact match, so the names are
	// compared below. The name sans is generic and stands for whatever is found.
	FcPattern* found = FcFontMatch(nullptr, wanted, &result);
	FcChar8 *file = nullptr, *foundFamily = nullptr;
	std::string path;
	if (found && FcPatternGetString(found, FC_FILE, 0, &file) == FcResultMatch &&
		FcPatternGetString(found, FC_FAMILY, 0, &foundFamily) == FcResultMatch) {
		// The text belongs to the pattern and has to be copied before that is destroyed.
		path = reinterpret_cast<const char*>(file);
		if (std::string_view(family) != "sans" && std::string_view(reinterpret_cast<const char*>(foundFamily)) != family)
			LogError("The font {} is not installed; {} takes its place", family, path);
	}
	if (found)
		FcPatternDestroy(found);
	FcPatternDestroy(wanted);
	return path;
}

// Letters are looked up all over the file, which stays for as long as the program runs.
static TTF_Font* OpenFont(const std::string& path, int size) {
	const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
	// If the file didn't open, this gives -1 and nothing is mapped.
	const off_t length = lseek(file, 0, SEEK_END);
	void* content = length > 0 ? mmap(nullptr, size_t(length), PROT_READ, MAP_PRIVATE, file, 0) : MAP_FAILED;
	// The mapping outlives the descriptor.
	if (file >= 0)
		close(file);
	return content == MAP_FAILED ? nullptr : TTF_OpenFontRW(SDL_RWFromConstMem(content, int(length)), 1, size);
}

static std::vector<std::filesystem::path> files;

TTF_Font* FindFont(FontFace face) {
	static const std::array<TTF_Font*, 4> fonts = [] {
		std::array<TTF_Font*, 4> opened{};
		// The colour font has this one size; all others are set to the size that is needed.
		constexpr int emojiSize = 109;
		constexpr Family families[]{{"Quicksand Medium", "Quicksand-Medium.ttf"}, {"Quicksand", "Quicksand-Bold.ttf"},
									{"sans", "DejaVuSans-Bold.ttf"}, {"Noto Color Emoji", "NotoColorEmoji.ttf"}};
		const bool ready = TTF_Init() == 0;
		for (size_t i = 0; i < opened.size(); ++i) {
			const std::string path = FindFontFile(families[i]);
			// Kept even if opening fails, so a path in files may be empty.
			files.push_back(path);
			opened[i] = ready ? OpenFont(path, emojiSize) : nullptr;
			if (!opened[i])
				LogError("No font could be opened for {}: {}", families[i].name, TTF_GetError());
		}
		// Gives back all that it knows about the installed fonts.
		FcFini();
		return opened;
	}();
	return fonts[size_t(face)];
}

const std::vector<std::filesystem::path>& FontFiles() {
	// Any face would do: the first call opens them all and fills files.
	FindFont(FontFace::Regular);
	return files;
}
