// Starts the game in its window, or without one, playing itself.
#include "engine/app/GameWindow.h"
#include "engine/app/HeadlessGame.h"
#include "engine/core/Random.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Ui.h"

#include <cstdlib>
#include <iostream>

// A few things on a board that hop for a coin, until the game's own scenes stand here.
class Meadow : public Component {
public:
	void OnCreate() override {
		static const char* const pictures[] = {"🥕", "🌱", "🌻", "🍓", "🥚", "🍄"};
		for (int x = -3; x <= 3; ++x)
			for (int z = -3; z <= 3; ++z)
				Object().AddChild("Tile", [&](SceneObject& tile) {
					tile.position = {float(x), 0, float(z)};
					Sprite* ground = tile.AddComponent<Sprite>("tile");
					ground->layer = Layer::Ground;
					ground->lying = true;
					ground->tint = (x + z) % 2 ? Color::Hex(0xa6d96a) : Color::Hex(0xb9e37c);
					if (Random::Chance(60))
						AddThing(tile, pictures[Random::Range(0, 6)]);
				});

		SceneObject* hud = Object().AddChild("Hud", [](SceneObject& hud) { hud.AddComponent<Canvas>(); });
		coins = Ui(*hud).Text("<sprite=3> 0", TextRole::Title).At(Anchor::Top, {0, 80}).Named("Coins");
		Ui(*hud).Button("Hop").At(Anchor::Bottom, {0, -160}).OnClick(this, &Meadow::Hop);
	}

private:
	void AddThing(SceneObject& tile, const char* picture) {
		things.push_back(tile.AddChild("Thing", [&](SceneObject& thing) {
			Sprite* sprite = thing.AddComponent<Sprite>(picture, 0.8f);
			sprite->layer = Layer::ItemLayer;
			sprite->pivot = {0.5f, 0.85f};
		}));
	}

	void Hop() {
		for (SceneObject* thing : things)
			JumpTo(*thing, {}, Random::Range(0.3f, 0.9f), Random::Range(0.3f, 0.5f));
		coins->SetText("<sprite=3> {0}", {std::to_string(++hops)});
	}

	std::vector<SceneObject*> things;
	Label* coins = nullptr;
	int hops = 0;
};

static void StartGame(Engine& engine) {
	engine.scenes.Register("Meadow", [](SceneObject& scene) { scene.AddComponent<Meadow>(); });
	engine.scenes.Load("Meadow");
}

static bool PlayWithoutWindow(const EngineOptions& options, const std::filesystem::path& picture) {
	try {
		HeadlessGame game(StartGame, options);
		game.RunUntil([&] { return game.IsVisible("Hop"); });
		game.Tap("Hop");
		game.RunUntil([&] { return game.Shows("<sprite=3> 1"); }, 1);
		game.Run(0.15f);
		if (!picture.empty())
			game.SavePicture(picture);
	} catch (const std::exception& problem) {
		std::cerr << problem.what() << "\n";
		return false;
	}
	std::cout << "The game was played, and all went well.\n";
	return true;
}

// As the desktop's rules have it; a relative XDG_DATA_HOME counts as none.
static std::filesystem::path PlayersFolder() {
	const char* data = std::getenv("XDG_DATA_HOME");
	if (data && *data == '/')
		return std::filesystem::path(data) / "wendlow";
	const char* home = std::getenv("HOME");
	return std::filesystem::path(home ? home : ".") / ".local/share/wendlow";
}

static constexpr const char* help = R"(wendlow [OPTION]...
  --data FOLDER     keep the saved game there instead of in the user's data folder
  --headless-play   play without a window, as a new player unless --data is given
  --picture FILE    with --headless-play: save the last thing on the screen as PNG
)";

int main(int argc, char** argv) {
	EngineOptions options;
	std::filesystem::path picture;
	bool headless = false;
	for (int i = 1; i < argc; ++i) {
		const std::string_view option = argv[i];
		if (option == "--headless-play") {
			headless = true;
		} else if (option == "--data" && i + 1 < argc) {
			options.dataFolder = argv[++i];
		} else if (option == "--picture" && i + 1 < argc) {
			picture = argv[++i];
		} else {
			(option == "--help" ? std::cout : std::cerr) << help;
			return option == "--help" ? 0 : 2;
		}
	}
	if (headless)
		return PlayWithoutWindow(options, picture) ? 0 : 1;

	if (options.dataFolder.empty())
		options.dataFolder = PlayersFolder();
	GameWindow window;
	if (!window.IsOpen())
		return 1;
	Engine engine(options);
	StartGame(engine);
	window.Run(engine);
	return 0;
}
