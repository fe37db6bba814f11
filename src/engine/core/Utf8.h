// Texts are cut between letters, never within one.
#pragma once

#include <string_view>

inline bool StartsLetter(char c) { return (c & 0xc0) != 0x80; }

inline std::string_view FirstLetters(std::string_view text, int count) {
	size_t end = 0;
	while (end < text.size() && (!StartsLetter(text[end]) || count-- > 0))
		++end;
	return text.substr(0, end);
}
