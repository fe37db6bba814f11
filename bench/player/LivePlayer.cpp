// Lives through weeks of the game with a perfect player and tells how long sittings last, what is new in them, what
// piles up, and when something big happens. Designers tune content/ with it:
//
//	build-release/wendlow_player [days] [seed]
#include "PerfectPlayer.h"

#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"

#include <cstdlib>

// When the player looks in. The first sitting begins with the game, at nine.
static constexpr int hours[]{9, 13, 17, 21};

static void WaitForBoard(HeadlessGame& game) {
	game.RunUntil([] { return GamePlaySceneInitializer::Instance() && GamePlaySceneInitializer::Instance()->IsInit(); },
				  60);
	game.Run(2);
}

int main(int argc, char** argv) {
	const int days = argc > 1 ? std::atoi(argv[1]) : 14;
	HeadlessGame game(StartGame);
	Random::Seed(argc > 2 ? unsigned(std::atoi(argv[2])) : 1);
	WaitForBoard(game);

	Diary diary;
	diary.Begin();
	const DateTime start = Clock::Now().Date();
	Thumb thumb(game);
	for (int day = 0; day < days; ++day) {
		for (const int hour : hours) {
			const DateTime begin = start + TimeSpan::FromHours(day * 24 + hour);
			const bool isFirst = day == 0 && hour == hours[0];
			TimeSpan away;
			if (!isFirst) {
				away = std::max(begin - Clock::Now(), TimeSpan{});
				if (hour == hours[0]) {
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
	}
	diary.Print();
	return 0;
}
