#include "engine/core/Parallel.h"

#include <algorithm>
#include <atomic>
#include <condition_variable>
#include <mutex>
#include <thread>
#include <vector>

// Threads that wait for the next work. One of them, or one who waits for them, that asks for help does it alone.
class Helpers {
public:
	Helpers() {
		const unsigned cores = std::max(1u, std::thread::hardware_concurrency());
		for (unsigned i = 1; i < std::min(cores, 16u); ++i)
			threads.emplace_back([this](std::stop_token stop) { Wait(stop); });
	}
	~Helpers() {
		for (std::jthread& thread : threads)
			thread.request_stop();
	}

	void Do(size_t newCount, const std::function<void(size_t)>& newWork) {
		{
			const std::lock_guard lock(mutex);
			work = &newWork;
			count = newCount;
			next = 0;
			++round;
		}
		begun.notify_all();
		Help(newCount, newWork);
		std::unique_lock lock(mutex);
		// Who comes later finds nothing to do.
		work = nullptr;
		ended.wait(lock, [this] { return helping == 0; });
	}

private:
	void Help(size_t all, const std::function<void(size_t)>& task) {
		for (size_t i = next++; i < all; i = next++)
			task(i);
	}
	void Wait(std::stop_token stop) {
		isBusy = true;
		size_t seen = 0;
		std::unique_lock lock(mutex);
		while (begun.wait(lock, stop, [&] { return round != seen; })) {
			seen = round;
			if (!work)
				continue;
			++helping;
			// What is done is taken along under the lock: Do() forgets it while the last of it still runs.
			const std::function<void(size_t)>& task = *work;
			const size_t all = count;
			lock.unlock();
			Help(all, task);
			lock.lock();
			if (--helping == 0)
				ended.notify_all();
		}
	}

	std::mutex mutex;
	std::condition_variable_any begun, ended;
	const std::function<void(size_t)>* work = nullptr;
	size_t count = 0, round = 0;
	std::atomic<size_t> next = 0;
	int helping = 0;
	std::vector<std::jthread> threads;

public:
	static inline thread_local bool isBusy = false;
};

void Parallel(size_t count, const std::function<void(size_t)>& work) {
	if (count < 2 || Helpers::isBusy) {
		for (size_t i = 0; i < count; ++i)
			work(i);
		return;
	}
	static Helpers helpers;
	Helpers::isBusy = true;
	helpers.Do(count, work);
	Helpers::isBusy = false;
}
