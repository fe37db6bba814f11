// Registers the kinds that content can name and that live on this floor: sources and blockers, castles
// with their parts, mines, hammers and friends.
#pragma once

void RegisterProductionKinds();
