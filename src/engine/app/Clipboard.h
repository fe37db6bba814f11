// Puts a text where other programs can paste it.
#pragma once

#include <string>

// False if there is no clipboard, as without a window.
bool CopyToClipboard(const std::string& text);
