// Registers what content names and seasons bring: their pieces, the land that clovers heal, and the market's seasonal goods.
#pragma once

void RegisterSeasonKinds();
