// Registers the kinds that content can name and that live on this floor: items, area unlockers, find actions.
#pragma once

void RegisterBoardKinds();
