/*
 * Answers loads and size questions through a StandIn, whose answer says whether the asset was
 * reached. Load shares one record between the handle and the pending answer, so copies of a handle
 * see the same state. A key reached once goes into loadedKeys and is from then on served by
 * device, whatever Source() is set to, until Clear.
 */
#include "engine/store/Assets.h"

#include "engine/core/Clock.h"

#include <algorithm>
#include <set>

struct AssetHandle::Load {
	std::function<void(bool)> done;
	double start = 0;
	float seconds = 0;
	enum { Running, Loaded, Failed } state = Running;
};

int64_t Assets::bundleSize = 0;
static std::set<std::string> loadedKeys;
// What lies on the device can always be had.
static StandIn device;

bool AssetHandle::IsDone() const {
	return load && load->state != Load::Running;
}
bool AssetHandle::IsLoaded() const {
	return load && load->state == Load::Loaded;
}

float AssetHandle::Progress() const {
	if (!load || load->state == Load::Failed)
		return 0;
	if (load->state == Load::Loaded)
		return 1;
	return load->seconds > 0 ? std::min(float(Clock::RunningTime() - load->start) / load->seconds, 1.f) : 0;
}

void AssetHandle::Release() {
	// The pending answer holds the record too, so dropping the handle alone would not silence it.
	// The key still counts as loaded if that answer succeeds.
	if (load)
		load->done = nullptr;
	load.reset();
}

StandIn& Assets::Source() {
	static StandIn source;
	return source;
}

AssetHandle Assets::Load(const std::string& key, std::function<void(bool loaded)> done) {
	StandIn& from = loadedKeys.contains(key) ? device : Source();
	AssetHandle handle;
	handle.load = std::make_shared<AssetHandle::Load>();
	handle.load->done = std::move(done);
	handle.load->start = Clock::RunningTime();
	handle.load->seconds = from.delay;
	from.Answer([key, load = handle.load](bool reached) {
		load->state = reached ? AssetHandle::Load::Loaded : AssetHandle::Load::Failed;
		if (reached)
			loadedKeys.insert(key);
		// done is emptied before it is called, so it may release its own handle without destroying
		// the function that is running.
		if (const auto call = std::exchange(load->done, nullptr))
			call(reached);
	});
	return handle;
}

void Assets::GetDownloadSize(const std::string& key, std::function<void(int64_t bytes)> done) {
	StandIn& from = loadedKeys.contains(key) ? device : Source();
	from.Answer([key, done = std::move(done)](bool reached) {
		done(!reached ? -1 : loadedKeys.contains(key) ? 0 : bundleSize);
	});
}

void Assets::Clear() {
	loadedKeys.clear();
}
