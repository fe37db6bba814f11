// Content that a phone may have to download first: islands, characters, pictures. Everything is installed with the game
// here, so sizes are 0 and loads succeed in the next frame, unless bundleSize plays a download for a test. Whoever asks
// can't tell the difference.
//
//	island = Assets::Load("Island", [this](bool loaded) { ... });
//	bar->fill = island.Progress();
//	island.Release();
#pragma once

#include "engine/store/StandIn.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

class AssetHandle {
public:
	bool IsDone() const;
	bool IsLoaded() const;
	// From 0 to 1.
	float Progress() const;
	// The asset is no longer needed; a load that still runs ends without an answer.
	void Release();

private:
	friend class Assets;
	struct Load;
	std::shared_ptr<Load> load;
};

class Assets {
public:
	static AssetHandle Load(const std::string& key, std::function<void(bool loaded)> done = {});
	// Bytes that would have to be downloaded; -1 if that can't be found out now.
	static void GetDownloadSize(const std::string& key, std::function<void(int64_t bytes)> done);

	// Offline, slow or failing, for tests.
	static StandIn& Source();
	// Each asset that has not been loaded yet seems to be a download of that many bytes.
	static int64_t bundleSize;
	// Forgets all that was loaded.
	static void Clear();
};
