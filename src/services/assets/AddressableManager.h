// Keeps the game's remote content up to date and is the only door to it. It holds start-up until everything is there
// that the scene about to open and the player's seasons need; without a network it waits behind the no-internet view.
#pragma once

#include "engine/core/Routine.h"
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
	using Action = std::function<void()>;

	// Always downloaded at start.
	Keys otherBundles{"PrefabHolder"};
	AddressableRemoteConfig addressRemoteConfig;
	RemoteDataMapping remoteData;
	// Scenes that other content brings; the mapping needn't name them.
	static inline std::map<std::string, RemoteData> otherScenes;

	void OnCreate() override;
	void OnStart() override;

	// Loads one asset, which stands in content/assets/ under its key; null if that failed. Release the handle when the
	// asset is no longer needed.
	template <class T>
	AssetHandle LoadAssetAsync(const std::string& key, std::function<void(const T* asset)> onComplete) {
		return Assets::Load(key, [key, onComplete = std::move(onComplete)](bool loaded) {
			if (!loaded)
				return onComplete(nullptr);
			const T asset = ContentFile("assets/" + key + ".json").Read<T>();
			onComplete(&asset);
		});
	}

	// Downloads further content behind the loading view, as before travel to another scene.
	void DownloadBundleData(Keys keys, int64_t totalSize, Action onSuccess, Action onFailed);
	// Answers with (true, bytes), or (false, 0) if the size can't be found out.
	void GetDownloadSize(Keys keys, std::function<void(bool done, int64_t bytes)> answer);

	// Scenes that don't ship with the game. The answer tells whether that went well.
	void LoadScene(const std::string& sceneName, std::function<void(bool)> answer);
	void UnloadScene(const std::string& sceneName, std::function<void(bool)> answer);

	// What the seasons need that the player has a record of.
	Keys GetSeasonalEventIds() const;
	bool IsDownloadAfterKey() const;

private:
	void CheckForUpdate();
	void DownloadPending();
	void DownloadFrom(size_t index, int64_t totalSize, Action onSuccess, Action onFailed);
	void WaitForNetwork();
	Routine OpenScene(std::string sceneName, std::function<void(bool)> answer);
	Routine CloseScene(std::string sceneName, std::function<void(bool)> answer);

	Keys bundleNeedToDownload;
	std::map<std::string, AssetHandle> loadedScenes;
};
