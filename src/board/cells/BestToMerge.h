// What a hand points at that shows what can be merged.
#pragma once

#include <vector>

class BaseCell;

// Those with the items of one kind of which there are five, or at least three. None if nothing can be merged.
std::vector<BaseCell*> BestToMerge(const std::vector<BaseCell*>& cells);
