// What the map game brings for its content: cells, items, and the ways in which areas open. To be called at the start.
#pragma once

void RegisterMapGameKinds();
