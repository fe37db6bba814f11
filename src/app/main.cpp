// Starts the game in its window, or without one, playing itself.
#include "app/CheckContent.h"
#include "app/DeveloperTools.h"
#include "app/PlayAlone.h"
#include "app/PlayByCommands.h"
#include "app/StartGame.h"
#include "engine/app/GameWindow.h"
#include "engine/app/Engine.h"
#include "engine/core/Clock.h"
#include "engine/draw/PictureCache.h"
#include "engine/store/StoredSettings.h"
#include "events/core/EventCalendar.h"
#include "framework/data/DataManager.h"

#include <cstdlib>
#include <iostream>
#include <malloc.h>

// As the desktop's rules have it; a relative path counts as none.
static std::filesystem::path PlayersFolder(const char* variable, const char* atHome) {
	// The variable counts only if it starts with a slash; an empty or relative one falls through
	// to HOME, and without HOME to the current folder. With XDG_DATA_HOME unset and HOME at
	// /home/me, the result is /home/me/.local/share/wendlow.
	const char* folder = std::getenv(variable);
	if (folder && *folder == '/')
		return std::filesystem::path(folder) / "wendlow";
	const char* home = std::getenv("HOME");
	return std::filesystem::path(home ? home : ".") / atHome / "wendlow";
}

static constexpr const char* help = R"(wendlow [OPTION]...
  --data FOLDER     keep the saved game there instead of in the user's data folder
  --developer       show the tools for developers
  --headless-play   play without a window, as a new player unless --data is given
  --commands        play without a window by commands from standard input
  --check-content   read all that designers wrote, and tell what is wrong with it
  --calendar        print which live events the next weeks bring
  --picture FILE    with --headless-play: save the last thing on the screen as PNG
)";

int main(int argc, char** argv) {
	// Threads that each kept what they once needed would hold a fifth of the memory.
	mallopt(M_ARENA_MAX, 1);
	EngineOptions options;
	std::filesystem::path picture;
	bool headless = false, commands = false;
	// Options act in the order given. Those that print and return end the program on the spot, so
	// whatever follows them isn't even looked at.
	for (int i = 1; i < argc; ++i) {
		const std::string_view option = argv[i];
		if (option == "--headless-play") {
			headless = true;
		} else if (option == "--commands") {
			commands = true;
		} else if (option == "--developer") {
			AddDeveloperTools();
		} else if (option == "--check-content") {
			const std::vector<std::string> mistakes = CheckContent();
			for (const std::string& mistake : mistakes)
				std::cout << mistake << "\n";
			std::cout << (mistakes.empty() ? "All content is well." : fmt::format("{} to mend, the worst first.", mistakes.size())) << "\n";
			return mistakes.empty() ? 0 : 1;
		} else if (option == "--calendar") {
			std::cout << EventCalendar::Print(Clock::Now(), 35);
			return 0;
		} else if (option == "--data" && i + 1 < argc) {
			// The value is taken by moving i on, so it isn't read as an option itself. If --data
			// or --picture is the last word, its condition fails and it ends in the branch for
			// unknown options.
			options.dataFolder = argv[++i];
		} else if (option == "--picture" && i + 1 < argc) {
			picture = argv[++i];
		} else {
			(option == "--help" ? std::cout : std::cerr) << help;
			// Help that was asked for is a success on standard output; help after a wrong option
			// goes to the error stream with code 2.
			return option == "--help" ? 0 : 2;
		}
	}
	// Set ahead of the branches, so it holds for all three ways to play.
	DataManager::startTutorial = true;
	// With both --commands and --headless-play given, commands win.
	if (commands) {
		PlayByCommands(options);
		return 0;
	}
	if (headless) {
		const std::string problem = PlayAlone(options, picture);
		(problem.empty() ? std::cout : std::cerr) << (problem.empty() ? "The game was played, and all went well." : problem) << "\n";
		return problem.empty() ? 0 : 1;
	}

	// Only the game in a window falls back on the player's own folder. The two ways above pass the
	// empty path on, so a test run doesn't get the player's folder from here.
	if (options.dataFolder.empty())
		options.dataFolder = PlayersFolder("XDG_DATA_HOME", ".local/share");
	GameWindow window;
	if (!window.IsOpen())
		return 1;
	// Pictures know nothing of the player: whatever game is opened, they serve.
	PictureCache::Open(PlayersFolder("XDG_CACHE_HOME", ".cache"));
	// The folder must be settled by now, as the engine takes its options here. Being declared
	// after the window, the engine is also destroyed before it.
	Engine engine(options);
	// Without a store, nothing that the player does would be kept.
	const StoredSettings::State store = StoredSettings::Main().GetState();
	if (store == StoredSettings::InUse || store == StoredSettings::Unavailable) {
		window.Tell(store == StoredSettings::InUse ? "Wendlow is running already."
												   : "The game can't be saved in " + options.dataFolder.string() + ".");
		return 1;
	}
	StartGame(engine);
	window.Run(engine);
	return 0;
}
