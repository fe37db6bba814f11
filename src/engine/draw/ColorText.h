// Colours as texts and content write them: "#ffcc00", "#ffcc0080" with opacity, or "red" and its like.
#pragma once

#include "engine/core/Vec.h"

#include <optional>
#include <string_view>

std::optional<Color> ColorFromText(std::string_view text);
