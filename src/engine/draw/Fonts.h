// The fonts that the game letters and draws with, opened once: those that were installed with it, or else the system's.
#pragma once

#include <filesystem>
#include <vector>

struct _TTF_Font;

enum class FontFace { Regular, Bold, Fallback, Emoji };

// Null, after one log line, if nothing suitable is installed.
_TTF_Font* FindFont(FontFace face);
const std::vector<std::filesystem::path>& FontFiles();
