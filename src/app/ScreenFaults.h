// What a designer would complain of on the present screen, as far as a program can see it: texts that are too small, run
// out of the screen or over each other, and buttons too small or too close for a thumb.
#pragma once

#include <string>
#include <vector>

class HeadlessGame;

std::vector<std::string> ScreenFaults(const HeadlessGame& game);
// All that can be pressed, with its rectangle.
std::vector<std::string> ScreenControls(const HeadlessGame& game);
