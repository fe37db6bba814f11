// Opens a page in the player's browser or mail program; who can't see it is told.
#pragma once

#include <string>

void OpenPage(const std::string& address);
