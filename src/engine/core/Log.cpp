/*
 * Sends a finished line to the sink or standard error; logOnlyErrors is asked first and so holds
 * for the sink too.
 */
#include "engine/core/Log.h"

#include <cstdio>

void (*logSink)(const std::string& line, bool isError) = nullptr;
bool logOnlyErrors = false;

void WriteLog(const std::string& line, bool isError) {
	if (logOnlyErrors && !isError)
		return;
	if (logSink)
		return logSink(line, isError);
	std::fprintf(stderr, "%s%s\n", isError ? "error: " : "", line.c_str());
}
