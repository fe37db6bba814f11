/*
 * Start-up runs from OnStart through CheckForUpdate, which reads the mapping and lists the needed
 * keys, to DownloadPending, which measures them, fetches them and ends in OnLoadingDone. A failed
 * mapping, size or download leads to WaitForNetwork, whose retry begins again at CheckForUpdate.
 * Apart from that, OnCreate hands SceneManager the functions that load and unload remote scenes,
 * and loadedScenes keeps their asset handles between the two.
 */
#include "services/assets/AddressableManager.h"

#include "engine/core/SceneTree.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GlobalUIManager.h"
#include "framework/InternetManager.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/LoadingView.h"

static const std::string REMOTE_DATA_MAPPING = "RemoteDataMapping";

void AddressableManager::OnCreate() {
	Manager::OnCreate();
	addressRemoteConfig = FirebaseRemoteConfig::GetRemoteData("AddressableConfig", addressRemoteConfig);
	if (SceneManager* scenes = SceneManager::Instance())
		scenes->remoteScenes = {[this](const std::string& name, std::function<void(bool)> answer) {
									LoadScene(name, std::move(answer));
								},
								[this](const std::string& name, std::function<void(bool)> answer) {
									UnloadScene(name, std::move(answer));
								}};
}

void AddressableManager::OnStart() {
	InternetManager::Instance()->CheckNetConnection([this] { CheckForUpdate(); });
}

void AddressableManager::CheckForUpdate() {
	LoadAssetAsync<RemoteDataMapping>(
			REMOTE_DATA_MAPPING, WhileAlive(this, [this](const RemoteDataMapping* mapping) {
				if (!mapping)
					return WaitForNetwork();
				// Copied, because the asset lives only until this callback returns.
				remoteData = *mapping;
				// insert leaves names that are there already, so the mapping's own entry wins over
				// one from otherScenes.
				remoteData.remoteDataMapping.insert(otherScenes.begin(), otherScenes.end());
				// Set anew, not added to, so that a retry doesn't list the keys twice. The seasons
				// below are looked up in remoteData, which must be filled by now.
				bundleNeedToDownload = otherBundles;
				for (const Keys& keys : {remoteData.GetRemoteData(SceneManager::CurrentScene()).GetRemoteAssetKey(),
										 GetSeasonalEventIds()})
					bundleNeedToDownload.insert(bundleNeedToDownload.end(), keys.begin(), keys.end());
				DownloadPending();
			}));
}

void AddressableManager::DownloadPending() {
	GetDownloadSize(bundleNeedToDownload, [this](bool done, int64_t bytes) {
		if (!done)
			return WaitForNetwork();
		if (bytes <= 0)
			return OnLoadingDone();
		DownloadBundleData(
				bundleNeedToDownload, bytes,
				[this] {
					bundleNeedToDownload.clear();
					OnLoadingDone();
				},
				[this] { WaitForNetwork(); });
	});
}

void AddressableManager::WaitForNetwork() {
	InternetManager::Instance()->WaitForRetry([this] { CheckForUpdate(); });
}

void AddressableManager::DownloadBundleData(Keys keys, int64_t totalSize, Action onSuccess, Action onFailed) {
	bundleNeedToDownload = std::move(keys);
	if (LoadingView* view = GlobalUIManager::GetView<LoadingView>())
		view->Show(SceneManager::CurrentScene());
	DownloadFrom(0, totalSize, std::move(onSuccess), std::move(onFailed));
}

// Loads one key and calls itself for the next from the callback, so the keys come one after
// another and the first failure ends the chain.
void AddressableManager::DownloadFrom(size_t index, int64_t totalSize, Action onSuccess, Action onFailed) {
	if (index >= bundleNeedToDownload.size())
		return onSuccess();
	const std::string key = bundleNeedToDownload[index];
	// Counts finished keys, not bytes: with one of four done the bar shows 0.25 and a quarter of
	// totalSize, however large that one was.
	const float progress = float(index) / float(bundleNeedToDownload.size());
	if (LoadingView* view = GlobalUIManager::GetView<LoadingView>())
		view->SetDownloadingBar(progress, progress * float(totalSize), totalSize);
	// What is there already costs no transfer.
	Assets::Load(key, WhileAlive(this, [=, this](bool loaded) {
					 if (!loaded)
						 return onFailed();
					 DownloadFrom(index + 1, totalSize, onSuccess, onFailed);
				 }));
}

void AddressableManager::GetDownloadSize(Keys keys, std::function<void(bool, int64_t)> answer) {
	// Shared by the callbacks of one request; the one that brings open to 0 gives the answer.
	struct Sum {
		size_t open;
		int64_t bytes = 0;
		bool failed = false;
	};
	// Without a key no callback would ever come to give the answer.
	if (keys.empty())
		return answer(true, 0);
	const auto sum = std::make_shared<Sum>(Sum{keys.size()});
	for (const std::string& key : keys)
		Assets::GetDownloadSize(key, WhileAlive(this, [sum, answer](int64_t bytes) {
									// A negative size stands for failure and spoils the whole sum:
									// 10, -1 and 5 end in (false, 0).
									sum->failed |= bytes < 0;
									sum->bytes += bytes;
									if (--sum->open == 0)
										answer(!sum->failed, sum->failed ? 0 : sum->bytes);
								}));
}

void AddressableManager::LoadScene(const std::string& sceneName, std::function<void(bool)> answer) {
	loadedScenes[sceneName] = Assets::Load(sceneName, WhileAlive(this, [=, this](bool loaded) {
											   if (!loaded)
												   return answer(false);
											   OpenScene(sceneName, answer);
										   }));
}

// The parameters are taken by value because the routine goes on after its caller has returned.
Routine AddressableManager::OpenScene(std::string sceneName, std::function<void(bool)> answer) {
	SceneTree& scenes = SceneTree::Current();
	const bool known = scenes.IsLoaded(sceneName) || scenes.Load(sceneName);
	while (known && !scenes.IsLoaded(sceneName))
		co_await NextFrame();
	answer(known);
}

void AddressableManager::UnloadScene(const std::string& sceneName, std::function<void(bool)> answer) {
	CloseScene(sceneName, std::move(answer));
}

Routine AddressableManager::CloseScene(std::string sceneName, std::function<void(bool)> answer) {
	SceneTree& scenes = SceneTree::Current();
	if (scenes.IsLoaded(sceneName))
		scenes.Unload(sceneName);
	while (scenes.IsLoaded(sceneName))
		co_await NextFrame();
	// Released only after the scene is gone, as it may use the assets until then.
	if (const auto scene = loadedScenes.find(sceneName); scene != loadedScenes.end()) {
		scene->second.Release();
		loadedScenes.erase(scene);
	}
	answer(true);
}

AddressableManager::Keys AddressableManager::GetSeasonalEventIds() const {
	Keys keys;
	if (!DataManager::Instance())
		return keys;
	// An id without an entry in the mapping is passed over.
	for (const std::string& id : DataManager::Instance()->GetSeasonalEventItemIds())
		if (const auto season = remoteData.seasonalEventMapping.find(id);
			season != remoteData.seasonalEventMapping.end())
			for (std::string& key : season->second.GetRemoteAssetKey())
				keys.push_back(std::move(key));
	return keys;
}

bool AddressableManager::IsDownloadAfterKey() const {
	return DataManager::Level().Value() >= addressRemoteConfig.levelToDownloadBundle;
}
