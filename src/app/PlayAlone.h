// Plays the real game without a window and without a player: a new game opens its board, three equal things are dragged
// together, and after a restart what they became is still there.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

class HeadlessGame;
struct EngineOptions;

// Until a player could touch it.
void WaitForBoard(HeadlessGame& game);

// What opens by itself within that time, in its order. Each is read for a second and closed.
std::vector<std::string> CloseWhatOpens(HeadlessGame& game, float seconds);

// Empty if all went well, otherwise what went wrong. The picture, if there is one to make, shows the board after the
// merge.
std::string PlayAlone(const EngineOptions& options, const std::filesystem::path& picture);
