// Registers what content of shops names: the rules of the market's shelves.
#pragma once

void RegisterEconomyKinds();
