#include "engine/core/Log.h"

#include <cstdio>

void (*logSink)(const std::string& line, bool isError) = nullptr;

void WriteLog(const std::string& line, bool isError) {
	if (logSink)
		return logSink(line, isError);
	std::fprintf(stderr, "%s%s\n", isError ? "error: " : "", line.c_str());
}
