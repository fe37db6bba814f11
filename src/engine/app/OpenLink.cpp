#include "engine/app/OpenLink.h"

#include "engine/core/Log.h"

#include <algorithm>
#include <cctype>
#include <cstring>
#include <spawn.h>
#include <string_view>
#include <sys/wait.h>
#include <thread>

extern char** environ;

void (*linkSink)(const std::string& address) = nullptr;

static bool IsAllowed(const std::string& address) {
	const auto startsWith = [&](std::string_view scheme) {
		return address.size() > scheme.size() &&
			   std::equal(scheme.begin(), scheme.end(), address.begin(),
						  [](char a, char b) { return a == std::tolower(static_cast<unsigned char>(b)); });
	};
	const bool isPlain =
			std::none_of(address.begin(), address.end(), [](unsigned char c) { return c <= ' ' || c == 127; });
	return isPlain && (startsWith("https://") || startsWith("http://") || startsWith("mailto:"));
}

bool OpenLink(const std::string& address) {
	if (!IsAllowed(address)) {
		LogError("A link was not opened: only web and mail addresses are");
		return false;
	}
	if (linkSink) {
		linkSink(address);
		return true;
	}
	std::string program = "xdg-open", link = address;
	char* arguments[] = {program.data(), link.data(), nullptr};
	pid_t process = 0;
	if (const int error = posix_spawnp(&process, program.c_str(), nullptr, nullptr, arguments, environ)) {
		LogError("A link could not be opened: {}", std::strerror(error));
		return false;
	}
	// Some browsers run on under the opener for as long as they are open.
	std::thread([process] { waitpid(process, nullptr, 0); }).detach();
	return true;
}
