// For tests that kill the game. It is killed after what it has done, not after a time, so that a slow machine tries the
// same as a fast one.
#pragma once

#include <csignal>
#include <iostream>
#include <new>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

// A value that the test and the processes it starts have in common.
template <typename T>
class Shared {
public:
	Shared()
		: value(new (mmap(nullptr, sizeof(T), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0)) T()) {}
	~Shared() { munmap(const_cast<std::remove_cv_t<T>*>(value), sizeof(T)); }
	Shared(const Shared&) = delete;
	Shared& operator=(const Shared&) = delete;
	T& operator*() const { return *value; }
	T* operator->() const { return value; }

private:
	T* value;
};

// Lets another process do the work, waits until it has got far enough, and kills it some microseconds later, wherever it
// may be by then. False if it ended by itself.
template <typename Work, typename IsFarEnough>
bool KillDuring(Work work, IsFarEnough isFarEnough, useconds_t later) {
	const pid_t process = fork();
	if (process == 0) {
		// Nothing of the test may end in this process, such as its folder.
		try {
			work();
		} catch (const std::exception& problem) {
			std::cerr << problem.what() << std::endl;
		}
		_exit(1);
	}
	int end = 0;
	while (!isFarEnough())
		if (usleep(200); waitpid(process, &end, WNOHANG) == process)
			return false;
	usleep(later);
	kill(process, SIGKILL);
	return waitpid(process, &end, 0) == process && WIFSIGNALED(end);
}
