// Opens a page in the player's browser or mail program. False if that can't be done; the player is told.
#pragma once

#include <string>

bool OpenPage(const std::string& address);
