// Reads all content with the game's own loaders, opens every board, and tells in plain sentences what is wrong with it, with
// file and place, the worst first. Also what nobody can ever reach: a chain that nothing gives, a quest that nobody asks for.
#pragma once

#include <string>
#include <vector>

// Empty if all is well.
std::vector<std::string> CheckContent();
