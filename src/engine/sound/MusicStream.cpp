/*
 * Hands music from a composing thread to the listener through a shared buffer. The thread appends
 * a second at a time until three seconds lie unheard, then sleeps. Read copies frames out and
 * wakes it when the store runs low; the destructor wakes it to end. The mutex in Desk guards the
 * buffer, the position and the closing flag.
 */
#include "engine/sound/MusicStream.h"

#include <algorithm>
#include <condition_variable>
#include <mutex>
#include <sys/resource.h>
#include <thread>

// Enough to outlast a moment in which the machine is busy.
static constexpr size_t ahead = SoundSamples::rate * 3, atOnce = SoundSamples::rate;

// Shared with the thread, which may outlive the stream and even the game.
struct MusicStream::Desk {
	std::mutex mutex;
	std::condition_variable wanted;
	std::vector<SoundFrame> written;
	size_t heard = 0;
	bool isClosed = false;

	void Write(MusicWriter& writer) {
		std::unique_lock lock(mutex);
		while (!isClosed) {
			if (written.size() - heard >= ahead) {
				wanted.wait(lock);
				continue;
			}
			// Composing happens without the lock, so that Read needn't wait for it.
			lock.unlock();
			const std::vector<SoundFrame> next = writer.Write(atOnce);
			lock.lock();
			// Heard frames are dropped here, which leaves Read with only a position to move.
			written.erase(written.begin(), written.begin() + std::ptrdiff_t(std::exchange(heard, 0)));
			written.insert(written.end(), next.begin(), next.end());
		}
	}
};

MusicStream::MusicStream(const SoundScore& score, const std::map<std::string, SoundInstrument>& instruments)
	: desk(std::make_shared<Desk>()) {
	std::thread([desk = desk, score, instruments] {
		// The first picture of the game can't wait.
		setpriority(PRIO_PROCESS, 0, 10);
		MusicWriter writer(score, instruments);
		desk->Write(writer);
	}).detach();
}

MusicStream::~MusicStream() {
	const std::lock_guard lock(desk->mutex);
	desk->isClosed = true;
	desk->wanted.notify_one();
}

bool MusicStream::IsWritten(size_t frames) const {
	const std::lock_guard lock(desk->mutex);
	return desk->written.size() - desk->heard >= frames;
}

bool MusicStream::Read(std::span<SoundFrame> frames) {
	const std::lock_guard lock(desk->mutex);
	// All or nothing: a refused call moves nothing, and the next one gets the same frames.
	if (desk->written.size() - desk->heard < frames.size())
		return false;
	std::copy_n(desk->written.begin() + std::ptrdiff_t(desk->heard), frames.size(), frames.begin());
	desk->heard += frames.size();
	if (desk->written.size() - desk->heard < ahead)
		desk->wanted.notify_one();
	return true;
}
