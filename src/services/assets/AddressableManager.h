// Keeps the game's remote content up to date and is the only door to it. It holds start-up until everything is there that
// the scene about to open and the player's seasons need; without a network it waits behind the no-internet view.
#pragma once

#include "engine/store/Assets.h"
#include "engine/store/ContentFile.h"
#include "framework/Manager.h"
#include "services/assets/RemoteDataMapping.h"

#include <map>

struct AddressableRemoteConfig {
	// The player level from which a scene's later content is needed too.
	int levelToDownloadBundle = 5;
};
JSON_FIELDS(AddressableRemoteConfig, levelToDownloadBundle)

class AddressableManager : public Manager<AddressableManager> {
public:
	using Keys = std::vector<std::string>;

	// Always downloaded at start.
	Keys otherBundles;
	AddressableRemoteConfig addressRemoteConfig;

	void OnCreate() override;
	void OnStart() override;

	const RemoteDataMapping& RemoteData() const { return remoteData; }

	// Loads one asset, which stands in content/assets/ under its key. Release the handle when it is no longer needed.
	template <class T> AssetHandle LoadAssetAsync(const std::string& key, std::function<void(const T* asset)> onComplete) {
		return Assets::Load(key, [key, onComplete = std::move(onComplete)](bool loaded) {
			if (!loaded)
				return onComplete(nullptr);
			const T asset = ContentFile("assets/" + key + ".json").Read<T>();
			onComplete(&asset);
		});
	}
	static void UnloadAsset(AssetHandle& handle) { handle.Release(); }

	// Downloads further content behind the loading view, as before travel to another scene.
	void DownloadBundleData(Keys keys, int64_t totalSize, std::function<void()> onSuccess, std::function<void()> onFailed);
	// Answers with (true, bytes), or (false, 0) if the size can't be found out.
	void GetDownloadSize(Keys keys, std::function<void(bool done, int64_t bytes)> answer);

	// What the seasons need that the player has a record of.
	Keys GetSeasonalEventIds() const;
	bool IsDownloadAfterKey() const;

private:
	void CheckForUpdate();
	void LoadMapping();
	void DownloadPending();
	void DownloadFrom(size_t index, int64_t totalSize, std::function<void()> onSuccess, std::function<void()> onFailed);
	void WaitForNetwork();

	RemoteDataMapping remoteData;
	Keys bundleNeedToDownload;
};
