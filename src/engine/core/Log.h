// Log lines of the running game, written to standard error. Failures are logged and answered, not thrown.
//
//	LogError("{} has no level {}", chain, level);
#pragma once

#include <fmt/format.h>
#include <string>

// Takes the lines instead of standard error while it is set; tests read them this way.
extern void (*logSink)(const std::string& line, bool isError);
// Leaves out everything else.
extern bool logOnlyErrors;

void WriteLog(const std::string& line, bool isError);

template <class... Args> void Log(fmt::format_string<Args...> text, Args&&... args) {
	WriteLog(fmt::format(text, std::forward<Args>(args)...), false);
}

template <class... Args> void LogError(fmt::format_string<Args...> text, Args&&... args) {
	WriteLog(fmt::format(text, std::forward<Args>(args)...), true);
}
