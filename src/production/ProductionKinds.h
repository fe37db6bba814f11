// Registers the kinds that content can name and that live on this floor: sources and blockers.
#pragma once

void RegisterProductionKinds();
