// Lives through weeks of the game with a perfect player and tells how long sittings last, what is new in them, what
// piles up, and when something big happens. Designers tune content/ with it.
#include "PerfectPlayer.h"

#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "board/travel/Travel.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "framework/BuildInSceneName.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "island/events/ActiveEventHelper.h"
#include "island/events/ActiveEventManager.h"
#include "mapgame/animals/AnimalCategory.h"
#include "mapgame/storage/MetaStorageManager.h"
#include "progression/quests/QuestManager.h"
#include "tutorial/TutorialManager.h"

#include <cstdlib>
#include <iostream>

// When the player looks in, by the number of visits a day. The first sitting begins with the game, at nine.
static const std::vector<int> hours[]{{}, {19}, {9, 20}, {9, 14, 20}, {9, 13, 17, 21}};

// Needed after each start, restart or journey, before the managers of the board are used: the
// scene initializer may not exist yet, and then it isn't finished at once.
static void WaitForBoard(HeadlessGame& game) {
	game.RunUntil([] { return GamePlaySceneInitializer::Instance() && GamePlaySceneInitializer::Instance()->IsInit(); },
				  60);
	game.Run(2);
}

// From the first day of an island to its last.
static void VisitIsland(HeadlessGame& game, const std::string& scene, int visits) {
	DataManager::Level().SetValue(12);
	// Lets days pass until the event of this island is running. Nothing else ends the loop, so
	// scene has to name an event that comes round.
	while (!ActiveEventHelper::GetEvent(scene) || !ActiveEventHelper::GetEvent(scene)->dates.IsRunning())
		game.Leave(TimeSpan::FromDays(1));
	const EventDates dates = ActiveEventHelper::GetEvent(scene)->dates;
	Travel::To(scene);
	game.RunUntil([] { return !Travel::IsUnderWay(); });
	WaitForBoard(game);
	// Knows it all.
	TutorialManager::Instance()->MakeTutorialPlayed();
	// Starts again so that the board comes up with the lessons already marked as played.
	game.Restart();
	WaitForBoard(game);
	Thumb thumb(game);
	Diary diary;
	diary.Begin();
	for (DateTime day = Clock::Now().Date(); day < dates.endDate; day = day + TimeSpan::FromDays(1))
		for (int visit = 0; visit < visits; ++visit) {
			// Spreads the visits over the 11 hours from nine on: two visits fall at 9:00 and
			// 14:30. If the last sitting ran past the planned time, the next begins at once
			// instead of after a negative wait.
			const TimeSpan away = std::max(day + TimeSpan::FromHours(9 + 11. * visit / visits) - Clock::Now(), TimeSpan{});
			game.Leave(away);
			PerfectPlayer(thumb, diary).Play(away);
			// The player can end up off the island during a sitting. What follows reads the
			// island's energy and event, so the visit ends here.
			if (GameMode::Current().kind != GameMode::Island)
				return void(fmt::print("day {:2} home again\n", (Clock::Now() - dates.startDate).Days() + 1));
			std::string state;
			// One character for each area in the manager's order: x for open, a dot for closed.
			for (const Area* area : AreaManager::Instance()->GetAreas())
				state += area->IsAreaUnlock() ? 'x' : '.';
			state += fmt::format(" {:2} energy, {:3} cells free;", GameMode::Current().energy->Value(), std::ranges::count_if(AreaManager::Instance()->GetUnlockCell(), &BaseCell::IsEmpty));
			const RoadProgress& road = ActiveEventManager::Instance()->GetEvent(ActiveEventHelper::GetEvent(scene)->DataSaveKey())->Progress();
			state += fmt::format(" {} points, stage {:.1f}, {} quests; new: {}", road.curruntPoint, road.Position(road.curruntPoint), QuestManager::Instance()->CompleteQuestCount(), diary.News());
			fmt::print("day {:2} {:4.1f} min {}\n", (day - dates.startDate).Days() + 1, thumb.sitting / 60, state);
		}
}

// One visit a day, without anything that the main board could give.
static void VisitMap(HeadlessGame& game, int days) {
	Travel::To(BuildInSceneName::META_GAMEPLAY_SCENE);
	game.RunUntil([] { return !Travel::IsUnderWay(); });
	WaitForBoard(game);
	if (TutorialManager* lessons = TutorialManager::Instance())
		lessons->MakeTutorialPlayed();
	game.Restart();
	WaitForBoard(game);
	DataManager::Coin().SetValue(0);
	Thumb thumb(game);
	Diary diary;
	diary.Begin();
	std::set<std::string> known;
	const DateTime start = Clock::Now().Date();
	int lastNews = 1, longestGap = 0;
	for (int day = 1; day <= days; ++day) {
		// Day 1 is 19 hours after the first midnight, day 2 is 43 hours after it, so each visit
		// falls at seven in the evening.
		const TimeSpan away = std::max(start + TimeSpan::FromHours((day - 1) * 24 + 19) - Clock::Now(), TimeSpan{});
		game.Restart(away);
		WaitForBoard(game);
		PerfectPlayer(thumb, diary).Play(away);
		diary.EndDay();

		std::vector<std::string> news;
		// The known names last over all days and the news only for one, so each area or animal is
		// printed on the day it first appears.
		const auto note = [&](const std::string& what) {
			if (known.insert(what).second)
				news.push_back(what);
		};
		for (const Area* area : AreaManager::Instance()->GetAreas())
			if (area->IsAreaUnlock())
				note("[" + area->areaName + "]");
		int adults = 0;
		for (const AnimalCategory sort : {AnimalCategory::Botany, AnimalCategory::Bird, AnimalCategory::Beast})
			for (const int id : AnimalCategoryHelper::GetKnownItems(sort)) {
				note(ResourceManager::Instance()->GetReportName(id, 0));
				// Counts the known animals whose highest level has been discovered.
				adults += GameMode::Current().record->discovery.IsItemDiscovered(id, ResourceManager::Instance()->GetItemMaxLevel(id));
			}
		if (!news.empty()) {
			longestGap = std::max(longestGap, day - lastNews);
			lastNews = day;
		}
		const auto& cells = AreaManager::Instance()->GetUnlockCell();
		fmt::print("day {:2} {:4.1f} min, level {:2} + {:3} xp, {:4} coins, {:2}/{} free, {:2} in the barn, {} kinds grown  {}\n", day, thumb.sitting / 60,
				   MetaDataManager::MetaPlayerLevel().Value() + 1, MetaDataManager::MetaXP().Value(), DataManager::Coin().Value(),
				   std::ranges::count_if(cells, &BaseCell::IsEmpty), cells.size(), MetaStorageManager::Instance()->GetAllItemsCount(), adults, fmt::join(news, ", "));
		// Shows each day as soon as it is done, even when the output goes into a pipe or a file.
		std::fflush(stdout);
	}
	diary.Print();
}

static constexpr const char* help = R"(wendlow_player [DAYS] [SEED] [VISITS A DAY] [FOLDER of a saved game to go on with]
wendlow_player ActiveEventScene-0 [VISITS A DAY] [SEED]
wendlow_player map [DAYS] [SEED]
)";

int main(int argc, char** argv) {
	const std::string_view first = argc > 1 ? argv[1] : "14";
	// Lets through "map", the name of an island scene or a number made of digits alone. Anything
	// else prints the help, and only a plain --help counts as success.
	if (first != "map" && !first.starts_with("ActiveEventScene-") && first.find_first_not_of("0123456789") != first.npos) {
		(first == "--help" ? std::cout : std::cerr) << help;
		return first == "--help" ? 0 : 2;
	}
	if (first == "map") {
		HeadlessGame map(StartGame);
		Random::Seed(argc > 3 ? unsigned(std::atoi(argv[3])) : 1);
		WaitForBoard(map);
		VisitMap(map, argc > 2 ? std::atoi(argv[2]) : 30);
		return 0;
	}
	// After the check above, something that doesn't begin with a digit can only be an island
	// scene.
	if (!std::isdigit(first[0])) {
		HeadlessGame island(StartGame);
		Random::Seed(argc > 3 ? unsigned(std::atoi(argv[3])) : 1);
		WaitForBoard(island);
		VisitIsland(island, argv[1], argc > 2 ? std::atoi(argv[2]) : 2);
		return 0;
	}
	const int days = argc > 1 ? std::atoi(argv[1]) : 14;
	// Row 0 has no visits and row 4 is the last, so the number is held between 1 and 4. Text that
	// is no number becomes 0 and thus one visit a day.
	const std::vector<int>& visits = hours[std::clamp(argc > 3 ? std::atoi(argv[3]) : 4, 1, 4)];
	HeadlessGame game(StartGame, {.dataFolder = argc > 4 ? argv[4] : ""});
	// The seed is the second argument here and the third in the other two modes. Without one it is
	// 1, so that runs with the same arguments start from the same seed.
	Random::Seed(argc > 2 ? unsigned(std::atoi(argv[2])) : 1);
	WaitForBoard(game);

	Diary diary;
	diary.Begin();
	const DateTime start = Clock::Now().Date();
	Thumb thumb(game);
	for (int day = 0; day < days; ++day) {
		for (const int hour : visits) {
			const DateTime begin = start + TimeSpan::FromHours(day * 24 + hour);
			// The first sitting follows directly on the start of the game, so there is no time
			// away before it.
			const bool isFirst = day == 0 && hour == visits[0];
			TimeSpan away;
			if (!isFirst) {
				away = std::max(begin - Clock::Now(), TimeSpan{});
				// The first visit of a day starts the program anew and has to wait for the board;
				// later ones come back to the running game. With one visit a day, each one after
				// the first is a restart.
				if (hour == visits[0]) {
					game.Restart(away);
					WaitForBoard(game);
				} else {
					game.Leave(away);
					game.Run(1);
				}
			}
			PerfectPlayer(thumb, diary).Play(away);
		}
		diary.EndDay();
		// A long life tells about itself on the way.
		if ((day + 1) % 10 == 0 || day + 1 == days) {
			// Prints the whole life so far and not just the last ten days, so the last tables
			// contain all earlier ones.
			diary.Print();
			std::fflush(stdout);
		}
	}
	return 0;
}
