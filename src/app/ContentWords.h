// What the texts and numbers of content stand for. A member means the same in whatever file it stands, so that a new file is
// checked by itself: "picture" names a picture, and a "chance" is out of a hundred.
#pragma once

#include "engine/store/Json.h"

#include <string>
#include <vector>

// Each with file and place. Boards must have been opened before: they know the items.
std::vector<std::string> WrongWords(const std::vector<std::string>& files);

// Wishes of habitats and houses, and what else speaks of an item without giving it. The place as "boards/map.json/areas/unlock/animal".
bool IsWish(const std::string& path);

// One file alone, without its parts.
Json PlainContent(const std::string& file);
