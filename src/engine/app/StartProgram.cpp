/*
 * Starts a program without waiting for it; a detached thread collects its end, so that no zombie
 * process stays behind.
 */
#include "engine/app/StartProgram.h"

#include "engine/core/Log.h"

#include <cstring>
#include <spawn.h>
#include <sys/wait.h>
#include <thread>

extern char** environ;

// Needs at least the program's name. Taken by value, because the argument array points to writable
// strings that must last through the call.
bool StartProgram(std::vector<std::string> commandLine) {
	std::vector<char*> arguments;
	for (std::string& argument : commandLine)
		arguments.push_back(argument.data());
	arguments.push_back(nullptr);
	pid_t process = 0;
	if (const int error = posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments.data(), environ)) {
		LogError("{} could not be started: {}", commandLine[0], std::strerror(error));
		return false;
	}
	// Some run for as long as the game, and longer.
	std::thread([process] { waitpid(process, nullptr, 0); }).detach();
	return true;
}
