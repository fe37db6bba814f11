#pragma once

#include <filesystem>

// Finds what designers change: boards, item chains, reward tables, texts. A
// program that was installed reads what was installed with it; one that runs from
// its build folder reads the source tree, so that an edit shows at the next start.

std::filesystem::path ContentFolder();
