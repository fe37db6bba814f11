/*
 * Replaces one parameter's mark after another and steps past what it put in, so a parameter
 * containing its own mark cannot loop forever.
 */
#include "engine/ui/FillIn.h"

#include <fmt/format.h>

std::string FillIn(std::string text, std::initializer_list<std::string> parameters) {
	size_t number = 0;
	for (const std::string& parameter : parameters) {
		const std::string mark = fmt::format("{{{}}}", number++);
		for (size_t at = 0; (at = text.find(mark, at)) != std::string::npos; at += parameter.size())
			text.replace(at, mark.size(), parameter);
	}
	return text;
}
