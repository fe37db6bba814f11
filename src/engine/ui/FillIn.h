// Puts values into a text that has places for them, such as a translated one.
#pragma once

#include <initializer_list>
#include <string>

// {0}, {1} … become the parameters.
std::string FillIn(std::string text, std::initializer_list<std::string> parameters);
