// A restless player has the phone, leaves, comes back, and the battery dies at any moment. Nothing may break, get stuck
// or be lost. To look for rare faults, run it longer and with other seeds:
//
//	WENDLOW_SEED=7 WENDLOW_TOUCHES=5000 WENDLOW_KILLS=100 WENDLOW_DAMAGES=100 test_app --gtest_filter='AnyTouch*'
//
// WENDLOW_SAVE=FILE names the saved game that is played on by the old player.
#include "../KilledProcess.h"
#include "RestlessPlayer.h"
#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/items/BaseItem.h"
#include "engine/core/Clock.h"
#include "engine/core/ContentFolder.h"
#include "engine/core/SceneObject.h"
#include "engine/store/StoredSettings.h"
#include "framework/GameMode.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "services/store/StoreService.h"

#include <cstring>
#include <gtest/gtest.h>

static int Setting(const char* name, int fallback) {
	const char* text = std::getenv(name);
	return text ? std::atoi(text) : fallback;
}

static std::string Board() {
	return SceneManager::Instance()->LoadedScene() + GameMode::Current().record->Key("");
}

class AnyTouch : public testing::Test {
public:
	explicit AnyTouch(const std::filesystem::path& save = {}) {
		std::filesystem::create_directories(folder);
		if (!save.empty())
			std::filesystem::copy_file(save, folder / "settings.db");
		DataManager::startTutorial = !save.empty() || seed % 2 == 0;
		Open(DateTime(2026, 5, 4, 9));
	}
	~AnyTouch() override {
		game.reset();
		RestlessPlayer::Reconnect();
		StoreService::answer = StoreService::Ask;
		DataManager::startTutorial = false;
		std::filesystem::remove_all(root);
	}

	void Open(DateTime now) {
		RestlessPlayer::Reconnect();
		const auto start = [now](Engine& engine) {
			Clock::SetNow(now);
			StartGame(engine);
		};
		game = std::make_unique<HeadlessGame>(start, EngineOptions{.dataFolder = folder});
		RestlessPlayer::WaitForBoard(*game);
	}

	void Play(int touches);
	// Another process plays and is killed.
	void Kill(int kills);
	void Damage(int damages);

	// The game dies now and starts again. Tells what differs from what the player had.
	std::string Die() {
		const std::filesystem::path copy = root / "copy";
		const DateTime now = Clock::Now();
		const Belongings before = RestlessPlayer::Owned();
		std::filesystem::copy(folder, copy, std::filesystem::copy_options::recursive);
		RestlessPlayer::Watch(*game, settled);
		const Belongings alive = RestlessPlayer::Owned();
		const DateTime then = Clock::Now();
		const std::string board = Board();
		game.reset();
		std::filesystem::remove_all(folder);
		std::filesystem::rename(copy, folder);
		const bool isPaidMore = !StoreService::Unfinished().empty();
		Open(now);
		// An island may just have ended, or come back anew.
		if (Board() != board)
			return "";
		const std::string lost = RestlessPlayer::Difference(before, RestlessPlayer::Owned());
		RestlessPlayer::Watch(*game, float((then - Clock::Now()).TotalSeconds()));
		// The store keeps what was given until the account has it as well.
		const std::string granted = StoredSettings::Main().GetString("GrantedPurchases");
		for (const StorePurchase& purchase : StoreService::Unfinished())
			// What belongs to the main board waits for the way home.
			if (GameMode::Current().kind == GameMode::MainBoard && granted.find(purchase.transactionId) == std::string::npos)
				return "Not granted: " + purchase.productId;
		if (isPaidMore)
			return "";
		const std::string later = RestlessPlayer::Difference(alive, RestlessPlayer::Owned());
		// Chance and time go their own ways; what is neither as before nor as it would be is a loss, or a gift.
		if (later.empty() || lost.empty())
			return "";
		return fmt::format("AT ONCE {} | LATER {} | ALIVE CHANGE {}", lost, later,
						   RestlessPlayer::Difference(before, alive));
	}

	static constexpr float settled = 20;
	// New players, who are taught, and those who know the game.
	const int seed = Setting("WENDLOW_SEED", 1);
	const std::filesystem::path root =
			std::filesystem::temp_directory_path() / fmt::format("wendlow-touch-{}", getpid());
	const std::filesystem::path folder = root / "game";
	std::unique_ptr<HeadlessGame> game;
};

void AnyTouch::Play(int touches) {
	const bool tells = std::getenv("WENDLOW_TELL");
	RestlessPlayer player(game, unsigned(seed));
	std::string lately;
	for (int touch = 1; touch <= touches; ++touch) {
		player.did.clear();
		player.Touch();
		if (!player.did.empty())
			lately += fmt::format("\n{}: {}", touch, player.did);
		if (tells)
			fmt::print("{}: {}\n", touch, player.did);
		for (const BaseItem* item : AreaManager::Instance()->GetAllItems())
			ASSERT_TRUE(item && item->MyCell() && item->MyCell()->Item() == item) << "after touch " << touch;
		if (touch % 50 == 0)
			player.Rest();
		if (touch % 20 == 0) {
			EXPECT_EQ(Die(), "") << "after touch " << touch
								 << lately.substr(lately.size() - std::min<size_t>(lately.size(), 300));
			lately.clear();
		}
	}
}

TEST_F(AnyTouch, BreaksAndLosesNothing) { Play(Setting("WENDLOW_TOUCHES", 200)); }

// Who may go to all boards, and knows events, islands and the map game.
struct AnyTouchOfOldPlayer : AnyTouch {
	static std::filesystem::path Save() {
		const char* named = std::getenv("WENDLOW_SAVE");
		return named ? std::filesystem::path(named) : ContentFolder().parent_path() / "tests/saves/day9.db";
	}
	AnyTouchOfOldPlayer() : AnyTouch(Save()) {}
};

TEST_F(AnyTouchOfOldPlayer, BreaksAndLosesNothing) { Play(Setting("WENDLOW_TOUCHES", 100)); }

// ---- Another process plays and is killed ----

// What the last frames left, where the killer can read it.
struct Witness {
	static constexpr size_t frames = 4, room = 1 << 14;
	std::atomic<unsigned> last = 0;
	char texts[frames][room] = {};

	void Write(const Belongings& owned) {
		const std::string text = ToText(owned).substr(0, room - 1);
		std::memcpy(texts[(last + 1) % frames], text.c_str(), text.size() + 1);
		++last;
	}
};

// One that ended while the player travelled opens on the other board.
static Belongings OnBoard() {
	Belongings owned = RestlessPlayer::Owned();
	owned["on " + Board()] = 1;
	return owned;
}

struct Watch : Component {
	static inline Witness* witness = nullptr;
	void OnFrame() override {
		if (GamePlaySceneInitializer::Instance() && GamePlaySceneInitializer::Instance()->IsInit())
			witness->Write(OnBoard());
	}
};

void AnyTouch::Kill(int kills) {
	game.reset();
	const Shared<Witness> witness;
	Watch::witness = &*witness;
	DateTime now(2026, 5, 4, 9);
	for (int kill = 1; kill <= kills; ++kill) {
		witness->last = 0;
		const auto playForEver = [&] {
			Open(now);
			game->Run(1);
			RestlessPlayer player(game, unsigned(seed * 1000 + kill));
			for (;; player.Touch())
				if (!game->Find<Watch>())
					GamePlaySceneInitializer::Instance()->Object().AddComponent<Watch>();
		};
		const unsigned frames = Witness::frames + unsigned(kill * 7919 % 300);
		ASSERT_TRUE(KillDuring(playForEver, [&] { return witness->last >= frames; }, useconds_t(kill * 7919 % 3000)));
		now = now + TimeSpan::FromMinutes(10);
		Open(now);
		// Work that was done meanwhile may have brought something.
		const Belongings owned = OnBoard();
		std::string lost;
		bool isAllThere = false;
		for (const char* text : witness->texts) {
			const auto before = FromText<Belongings>(text);
			isAllThere = isAllThere || !before.contains("on " + Board()) || std::ranges::all_of(before, [&](const auto& had) {
							 const auto found = owned.find(had.first);
							 return had.second <= (found == owned.end() ? 0 : found->second);
						 });
			lost += "\n" + RestlessPlayer::Difference(before, owned);
		}
		EXPECT_TRUE(isAllThere) << "after kill " << kill << lost;
		if (kill % 3 == 0) {
			RestlessPlayer(game, unsigned(seed + kill)).GoElsewhere();
			RestlessPlayer::WaitForBoard(*game);
		}
		game.reset();
	}
}

TEST_F(AnyTouch, LosesNothingWhenItIsKilled) { Kill(Setting("WENDLOW_KILLS", 5)); }
TEST_F(AnyTouchOfOldPlayer, LosesNothingWhenItIsKilled) { Kill(Setting("WENDLOW_KILLS", 3)); }

// ---- A damaged saved game ----

// Changes one value somewhere inside.
static void DamageIn(Json& json, std::mt19937& chance) {
	const auto upTo = [&](size_t most) { return chance() % most; };
	// Texts that are records themselves.
	if (json.is_string())
		if (std::optional<Json> inner = ParseJson(json.get<std::string>()); inner && inner->is_structured()) {
			DamageIn(*inner, chance);
			json = JsonText(*inner);
			return;
		}
	if (json.is_structured() && !json.empty() && upTo(12) > 0) {
		auto member = json.begin();
		std::advance(member, upTo(json.size()));
		if (upTo(10) == 0)
			json.erase(member);
		else
			DamageIn(*member, chance);
		return;
	}
	static const Json values[]{nullptr,
							   -1,
							   0,
							   1,
							   7,
							   1000000,
							   -2147483647 - 1,
							   2147483647,
							   1e300,
							   true,
							   false,
							   "",
							   "x",
							   "-5",
							   "2031-01-01T00:00:00.000",
							   "0001-01-01T00:00:00.000",
							   Json::array(),
							   Json::object(),
							   {-1, 99},
							   {{"1", 2}}};
	json = values[upTo(std::size(values))];
}

void AnyTouch::Damage(int damages) {
	std::mt19937 chance{unsigned(seed)};
	RestlessPlayer player(game, unsigned(seed));
	for (int i = 0; i < Setting("WENDLOW_TOUCHES", 60); ++i)
		player.Touch();
	for (int start = 0; start < damages; ++start) {
		const DateTime now = Clock::Now();
		game.reset();
		const std::filesystem::path copy = root / "copy";
		std::filesystem::copy(folder, copy, std::filesystem::copy_options::recursive);
		{
			StoredSettings store(folder / "settings.db");
			std::vector<std::string> keys = store.Keys();
			std::ranges::sort(keys);
			for (int places = 0; places < 3; ++places) {
				const std::string key = chance() % 2 ? "PlayerData" : keys[chance() % keys.size()];
				Json json = store.GetString(key);
				DamageIn(json, chance);
				store.SetString(key, json.is_string() ? json.get<std::string>() : JsonText(json));
			}
		}
		Open(now);
		for (int i = 0; i < 6; ++i)
			player.Touch();
		player.Rest();
		game.reset();
		std::filesystem::remove_all(folder);
		std::filesystem::rename(copy, folder);
		Open(now);
	}
}

TEST_F(AnyTouch, StartsWithAnyDamage) { Damage(Setting("WENDLOW_DAMAGES", 5)); }
TEST_F(AnyTouchOfOldPlayer, StartsWithAnyDamage) { Damage(Setting("WENDLOW_DAMAGES", 3)); }
