// Starts another program of the player's desktop beside the game, such as the browser. Its arguments are passed as they
// are; no shell ever sees them.
#pragma once

#include <string>
#include <vector>

// False if there is no such program.
bool StartProgram(std::vector<std::string> commandLine);
