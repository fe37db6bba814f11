// What the texts and numbers of content stand for. A member means the same in whatever file it stands, so that a new file is
// checked by itself: "picture" names a picture, and a "chance" is out of a hundred.
#pragma once

#include "engine/store/Json.h"

#include <string>
#include <vector>

// Each with file and place. Boards must have been opened before: they know the items.
std::vector<std::string> WrongWords();

// What speaks of an item without giving it, such as wishes and stories. The place as "boards/map.json/areas/unlock/animal".
bool IsMention(const std::string& path);

// All JSON files, such as "chains/castles.json".
std::vector<std::string> ContentFileNames();
// One file alone, without its parts. Null if it can't be read; the error then tells line and column.
Json PlainContent(const std::string& file, std::string* error = nullptr);
