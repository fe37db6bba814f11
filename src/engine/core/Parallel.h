// Work that can be done at once, on all cores: Parallel(images.size(), [&](size_t i) { Paint(images[i]); });
#pragma once

#include <cstddef>
#include <functional>

// Returns when all of it is done, from 0 to count - 1, in no order. For the main thread; work that calls it again does
// its part alone.
void Parallel(size_t count, const std::function<void(size_t)>& work);
