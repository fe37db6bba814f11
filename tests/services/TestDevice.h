// A device without a board, for tests of the account: the saved game, the logins and the account's manager. Several devices
// share one back end.
//
//	TestDevices devices;
//	devices.Use("phone");
//	DataManager::Coin().SetValue(55);
//	devices.SignIn();
#pragma once

#include "engine/app/HeadlessGame.h"
#include "engine/store/StoredSettings.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/RestartManager.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "services/backend/AccountService.h"
#include "services/backend/GoogleLogin.h"
#include "services/backend/GoogleSignIn.h"
#include "services/backend/LoginManager.h"
#include "services/backend/PlayerServerData.h"
#include "services/backend/PlayfabManager.h"

// Runs one headless game at a time, each device with its own data folder, while the static
// AccountService stays in place between them, so a test can switch devices and still meet the same
// accounts. Use begins a game, whose first scene builds the managers over several frames. The
// sign-in and upload helpers then run the game on until their result is there, so a test reads as
// plain steps in order.
struct TestDevices {
	std::filesystem::path folder;
	std::unique_ptr<HeadlessGame> game;

	TestDevices() {
		std::string name = (std::filesystem::temp_directory_path() / "wendlow-devices-XXXXXX").string();
		// mkdtemp writes the final name over the X's in place, so it needs a string of our own
		// that can be changed.
		folder = mkdtemp(name.data());
		AccountService::folder = folder;
	}
	~TestDevices() {
		// The game ends before the back end closes, and the folder that both were given goes last.
		game.reset();
		AccountService::Close();
		AccountService::line = GoogleSignIn::service = {};
		AccountService::folder.clear();
		std::filesystem::remove_all(folder);
	}

	static PlayfabManager& Account() { return *PlayfabManager::Instance(); }
	static int Coins() { return DataManager::Coin().Value(); }

	// The game on that device begins. On the one before, it was killed.
	void Use(const std::string& device) {
		// Without this, the new game would be built while the old one still lives, because the
		// assignment below destroys the old one only afterwards.
		game.reset();
		game = std::make_unique<HeadlessGame>(Start, EngineOptions{.dataFolder = folder / device});
		WaitForStart();
	}
	void Restart(bool killed = false) {
		game->Restart({}, killed);
		WaitForStart();
	}
	void WaitForStart() {
		// Starter adds PlayfabManager last, so once it exists the other managers have been added
		// too.
		game->RunUntil([] { return PlayfabManager::Instance(); });
		game->Run(0.5f);
	}
	// Until the old managers are gone and new ones there.
	void WaitForRestart() {
		// The reference is taken before any frame runs. WaitForStart alone could return at once,
		// as the old manager still counts as an instance.
		game->RunUntil([old = Ref(PlayfabManager::Instance())] { return !old; }, 60);
		WaitForStart();
	}
	bool SignIn() {
		// Empty means no answer yet, false a failed login. If Google refuses, PlayFab isn't asked
		// and the result is false at once.
		std::optional<bool> done;
		LoginManager::Login(LoginType::Google, [&](bool signedIn) {
			signedIn ? Account().LoginWithGooglePlayFab([&](bool loggedIn) { done = loggedIn; }) : void(done = false);
		});
		game->RunUntil([&] { return done.has_value(); }, 100);
		return *done;
	}
	void WaitForUpload() {
		game->Run();
		Account().ForceSaveLocalDataToServer();
		// Ends early once all is saved, and after 100 rounds in any case, without telling which.
		for (int second = 0; second < 100 && !Account().IsAllSaved(); ++second)
			game->Run(1);
	}

	// What the back end holds for whoever signs in with Google.
	static AccountAnswer OnServer() {
		AccountAnswer found;
		AccountService::LogInWithGoogle(GoogleSignIn::currentUser().serverAuthCode, false, [&](const AccountAnswer& answer) { found = answer; });
		// The answer is written into the local variable above, so it has to arrive before the
		// return.
		StandIn::Frame(100);
		return found;
	}
	static int CoinsOnServer() { return Member<int>(FromText<Json>(OnServer().account.rows["Currency"]), "coin"); }

private:
	struct Starter : Component {
		void OnCreate() override { Start(); }
		Routine Start() {
			Add<FirebaseRemoteConfig>();
			FirebaseRemoteConfig::Instance()->Init();
			while (!FirebaseRemoteConfig::Instance()->isInit)
				co_await NextFrame();
			Add<SceneManager>();
			Add<DataManager>();
			Add<MetaDataManager>();
			Object().AddChild("Logins", [](SceneObject& object) {
				object.AddComponent<LoginManager>();
				object.AddComponent<ManagerInstanceLoader>(LoadingType::Manual);
			});
			// The logins load over several frames, and PlayfabManager is added only after them.
			while (!LoginManager::Instance()->IsLoaded())
				co_await NextFrame();
			Add<PlayfabManager>();
		}
		template <class T> void Add() {
			Object().AddChild("Manager", [](SceneObject& object) { object.AddComponent<T>(); });
		}
	};

	static void Start(Engine& engine) {
		SceneManager::Register(BuildInSceneName::INTRO_SCENE, {[](SceneObject& scene) { scene.AddComponent<Starter>(); }, {}});
		SceneManager::Register(BuildInSceneName::RESTART_SCENE, {[](SceneObject& scene) { scene.AddComponent<RestartManager>(); }, {}});
		engine.scenes.Load(BuildInSceneName::INTRO_SCENE);
	}
};
