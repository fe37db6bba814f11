// Plays the real game as well as anybody could: merges in fives where it pays, works off the scrub before the bushes,
// cooks, claims, buys and opens whatever can be opened, and leaves when there is nothing left to do. Whatever it does,
// a player could do by touching the same things, and it knows nothing that isn't on the screen.
#pragma once

#include "Diary.h"
#include "Thumb.h"

class Area;
class HarvestView;
class ResoureceItem;

class PerfectPlayer {
public:
	PerfectPlayer(Thumb& thumb, Diary& diary) : thumb(thumb), diary(diary) {}

	// Until nothing more can be done.
	void Play(TimeSpan away);

private:
	using Cells = std::vector<BaseCell*>;

	// Each looks for one thing to do and does it. False if there is none.
	bool Act();
	// Islands have no castles, builders or shops, but houses that trade.
	bool ActOnIsland();
	bool Trade();
	// On the map, everybody is given water, and nothing has a price.
	bool ActOnMap();
	bool UseKeys();
	bool GiveWater();
	bool TakeBaskets();
	bool FetchFromBarn();
	bool SendToBarn();
	bool GiveAndBuild(bool alsoPalms);
	bool AnswerViews();
	bool OpenAreas();
	bool TakeBubbles();
	bool CollectReady();
	bool CollectPickups(bool all);
	bool Merge(size_t least, bool onlyNew);
	bool UseCrystal();
	bool Cook();
	bool ClaimTasks();
	bool CatchPixie();
	bool WalkRoads();
	bool OpenWagon();
	bool ClearCrops(bool alsoLong);
	bool Work(bool alsoLong, bool onlyScrub);
	bool Build(bool alsoLong);
	bool Spin();
	bool BuyEnergy();
	bool OpenBook();
	bool Shop();
	bool BuyAreas();
	bool MakeRoom();

	void HearFriends();
	bool WaitForBuilder();
	void LookAtBoard();
	void Tell() const;
	bool Bring(const Cells& cells, size_t size);
	// Nothing is tried for ever.
	bool MayTry(const std::string& what, int times = 30);

	Thumb& thumb;
	Diary& diary;
	// Item id and level -> where they lie, open and ready to merge.
	std::map<std::pair<int, int>, Cells> kinds;
	Cells open;
	size_t freeCells = 0;
	std::map<std::string, int> tries;
	bool hasShopped = false;
};
