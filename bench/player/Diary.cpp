/*
 * Records what a played-through game shows and pays, and prints it as tables. Begin fixes the
 * first day; each sitting then runs from BeginSitting through repeated calls of Look to
 * EndSitting, and EndDay moves the running day into the list of days. Look compares the live game
 * with sets and last values kept here, so that a thing counts as new only the first time, and
 * passes what it finds to the sitting, the day or both. The managers of the board must exist
 * whenever Look or EndDay runs, and a sitting must have begun before anything is reported as new.
 */
#include "Diary.h"

#include "board/cells/AreaManager.h"
#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Clock.h"
#include "events/points/PassiveEventManager.h"
#include "events/season/SeasonalEventCell.h"
#include "events/season/SeasonalEventData.h"
#include "events/season/SeasonalEventHelper.h"
#include "events/tourney/LeaderBoardManager.h"
#include "events/train/TreasureTrainManager.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "framework/data/SavedRecord.h"
#include "production/castles/CastleAndMineHelper.h"
#include "production/castles/CastleBeauty.h"
#include "production/characters/CharacterManager.h"
#include "progression/quests/QuestManager.h"

#include <fmt/format.h>

std::array<int, 4> Diary::Purse() {
	return {DataManager::Coin().Value(), DataManager::Gems().Value(), DataManager::Keys().Value(),
			DataManager::Energy().Value()};
}

void Diary::Begin() {
	// The date without the time of day, so that days change at midnight and not at the hour of the
	// first sitting.
	start = Clock::Now().Date();
	purse = Purse();
}

void Diary::BeginSitting(TimeSpan away) {
	// Days count from 1: 30 hours after the start are 1.25 days, cut to 1, which gives day 2.
	sittings.push_back({int((Clock::Now() - start).TotalDays()) + 1, away});
	// Taken anew, so that what changed in the purse while the player was away counts neither as
	// earned nor as spent.
	purse = Purse();
	Look(0);
}

// Everything goes into the news of the sitting. The day keeps big things, and of the others only
// those with a prefix, such as "quest: " or "dish: "; a plain item shows up in the day just as a
// number.
void Diary::New(double sitting, const std::string& what, bool isBig) {
	sittings.back().news.emplace_back(sitting, what);
	if (isBig)
		today.big.push_back(what);
	else if (what.find(": ") != what.npos)
		today.small.push_back(what);
}

// Of the season, found by whoever has merged for a while.
static bool IsLatePiece(const BaseItem& item) {
	const SeasonalEvent* season = SeasonalEventHelper::Instance() ? SeasonalEventHelper::Instance()->GetActiveSeaSonalEvent() : nullptr;
	return season && item.itemID == season->data.ItemId() && item.level >= 5;
}

void Diary::Look(double sitting) {
	// The area is remembered before the time is checked, so areas already open when a sitting
	// begins (Look(0)) become known without being news.
	for (const Area* area : AreaManager::Instance()->GetAreas())
		if (area->IsAreaUnlock() && areas.insert(area->AreaId()).second && sitting > 0)
			New(sitting, "[" + area->areaName + "]", true);
	// The order of the conditions matters: an item enters the seen set only after it counts as
	// discovered. One that isn't discovered yet stays out and is checked again at the next look.
	for (const BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
		if (const BaseItem* item = cell->Item();
			item && GameMode::Current().record->discovery.IsItemDiscovered(item->itemID, item->level) &&
			seen.insert({item->itemID, item->level}).second) {
			++today.items;
			// A friend, a building, or the crown of a long chain.
			const bool isBig = item->itemID == ItemIDConstant::Character || item->itemID == ItemIDConstant::Castle ||
							   item->itemID == ItemIDConstant::Mine || IsLatePiece(*item) ||
							   (item->level >= 5 && item->level == ResourceManager::Instance()->GetItemMaxLevel(item->itemID));
			New(sitting, ResourceManager::Instance()->GetItemName(item->itemID, item->level), isBig);
		}
	for (const int talk : ReadRecord<std::vector<int>>("storyData"))
		if (talks.insert(talk).second)
			New(sitting, fmt::format("talk: {}", talk), false);
	// The map has none.
	const QuestManager* asked = QuestManager::Instance();
	for (const QuestConfig* quest : asked ? asked->CurrentQuestConfig() : QuestManager::Quests())
		if (quests.insert(quest->questID).second)
			New(sitting, "quest: " + quest->title, false);
	// Islands have neither castles nor dishes.
	if (!CastleAndMineHelper::Instance())
		return;
	// The return above also skips the purse, the level and the events, so without castles a day
	// shows nothing earned or spent.
	LookAtEvents();
	// The exchange stores the new stage and yields the old one, so each rise is told once: from 1
	// to 2 gives news, while 0 to 1 is only stored. Before the first construction the && stops
	// early and the stored stage stays untouched.
	for (const auto& [id, castle] : CastleAndMineHelper::Instance()->Castles())
		if (int& stars = castleStars[id]; castle->IsFirstTimeConstructed() &&
										  castle->Stage() > std::exchange(stars, castle->Stage()) &&
										  castle->Stage() > 1)
			New(sitting,
				fmt::format("{}* {}", castle->Stage(), ResourceManager::Instance()->GetItemName(castle->itemID, id)),
				true);
	// Tells the dishes between the last known level and the present one: after a jump from 4 to 6,
	// those that unlock at 5 and 6. The level must therefore be updated after this loop.
	for (const RecipeConfig& recipe : CharacterManager::Instance()->RecipeConfigs())
		if (recipe.unlockLevel > level && recipe.unlockLevel <= DataManager::Level().Value())
			New(sitting, "dish: " + recipe.recipeName, false);
	level = DataManager::Level().Value();
	const std::array<int, 4> now = Purse();
	// Only the difference since the last look is known. From 100 to 130 adds 30 to earned, from
	// 130 to 90 adds 40 to spent; a gain of 50 and a loss of 20 between two looks would count as
	// 30 earned. That is why Look has to run after each touch.
	for (size_t i = 0; i < now.size(); ++i) {
		today.earned[i] += std::max(0, now[i] - purse[i]);
		today.spent[i] += std::max(0, purse[i] - now[i]);
	}
	purse = now;
}

// Notes each reached stage whose normal reward is a free chest of level 2 or more, once for each
// event. It goes straight to the day's big things, so the news of the sitting doesn't have it.
void Diary::LookForChests(const RoadProgress& road, int eventId) {
	for (const EventRewardConfig& stage : road.eventRewardConfigs)
		if (stage.normalRewardData.itemID == ItemIDConstant::FreeChest && stage.normalRewardData.level >= 2 && road.IsReached(stage) &&
			greatChests.insert({eventId, stage.index}).second)
			today.big.push_back(fmt::format("great chest on stage {}", stage.index));
}

void Diary::LookAtEvents() {
	if (const PassiveEvent* event = PassiveEventManager::Instance()->GetCurrentRunningPassiveEvent()) {
		LookForChests(event->Progress(), event->dates.eventID);
		Road(event->dates.kind, event->dates.endDate, event->Progress().Position(event->Progress().curruntPoint),
			 int(event->Progress().eventRewardConfigs.size()), fmt::format("{} points", event->Progress().curruntPoint));
	}
	const LeaderBoardManager& tourneys = *LeaderBoardManager::Instance();
	if (const LeaderBoardEvent* tourney = tourneys.GetCurrentRunningLeaderBoard()) {
		// The minus keeps tourneys apart from passive events in the shared set: stage 3 of event 7
		// is {7, 3}, of tourney 7 it is {-7, 3}.
		LookForChests(tourney->Progress(), -tourney->dates.eventID);
		tourneyEnd = tourney->dates.endDate;
		// Places count from 1 here, and 0 stands for not taking part. The value is kept after the
		// tourney, for the branch below.
		tourneyPlace = tourney->IsUserParticipants() ? tourney->Progress().curruntLeaderBoardRankIndex + 1 : 0;
		Road("tourney " + tourney->dates.kind, tourney->dates.endDate,
			 tourney->Progress().Position(tourney->Progress().curruntPoint),
			 int(tourney->Progress().eventRewardConfigs.size()),
			 fmt::format("{} points, place {} in league {}", tourney->Progress().curruntPoint,
						 tourneyPlace, tourneys.PlayerCurruntLeauge() + 1));
	} else if (const int place = tourneyEnd <= Clock::Now() ? std::exchange(tourneyPlace, 0) : 0; place > 0 && place <= 3) {
		// Comes once after a tourney, when none is running and its end has passed: the condition
		// takes the last place and sets it to 0. Only places 1 to 3 are told.
		today.big.push_back(fmt::format("place {}", place));
	}
	if (const SeasonalEvent* season = SeasonalEventHelper::Instance()->GetActiveSeaSonalEvent()) {
		const auto cells = AreaManager::Instance()->CellsOfKind<SeasonalEventCell>();
		Road(season->dates.kind, season->dates.endDate, float(season->Progress().curruntPoint),
			 int(season->Progress().eventRewardConfigs.size()),
			 fmt::format("{} of {} cells healed", std::ranges::count(cells, 0, &SeasonalEventCell::Missing), cells.size()));
	}
	const TreasureTrainManager& train = *TreasureTrainManager::Instance();
	if (const auto& record = train.Record(); record.endTime > Clock::Now())
		Road("train", record.endTime,
			 float(std::ranges::count_if(record.data, [](const auto& wagon) { return wagon.second.isUseSlot; })),
			 int(record.data.size()));
	// The exchange yields the best league so far and stores the higher of the two. Falling from 2
	// to 1 and climbing back to 2 is no news, reaching 3 is, and it is shown as league 4 because
	// the stored number counts from 0.
	if (const int league = tourneys.PlayerCurruntLeauge(); league > std::exchange(bestLeague, std::max(league, bestLeague)))
		today.big.push_back(fmt::format("league {}", league + 1));
}

void Diary::Road(const std::string& event, DateTime end, float place, int stops, const std::string& more) {
	// The last day is part of the key, so two events of the same kind that end on different days
	// get a line each.
	Event& road = events[fmt::format("until day {:2} {}", (end - start).Days(), event)];
	// Without any stops an event has no end to reach. Once done is set, later calls can't tell of
	// the end again.
	if (stops > 0 && place >= float(stops) && !road.done.IsSet()) {
		road.done = Clock::Now();
		today.big.push_back("end of " + event);
	}
	// Everything is replaced by the latest state except done, which is carried over so that the
	// first moment at the end stays known.
	road = {end, road.done, place, stops, more};
}

void Diary::EndSitting(double seconds, const std::string& why) {
	Sitting& sitting = sittings.back();
	sitting.seconds = seconds;
	sitting.why = why;
	// The stored level counts from 0, the tables from 1.
	sitting.level = DataManager::Level().Value() + 1;
	today.seconds += seconds;
}

void Diary::EndDay() {
	today.level = DataManager::Level().Value() + 1;
	today.have = Purse();
	today.xp = DataManager::XP().Value();
	// Adds up the experience of the levels already passed: at a stored level of 3, entries 0, 1
	// and 2 come on top of what the current level has.
	for (int i = 0; i < today.level - 1 && i < int(DataManager::XP().listOfXp.size()); ++i)
		today.xp += DataManager::XP().listOfXp[size_t(i)];
	for (const BaseCell* cell : AreaManager::Instance()->GetUnlockCell()) {
		++today.cells;
		today.free += cell->IsEmpty();
	}
	if (const QuestManager* asked = QuestManager::Instance())
		today.questsDone = asked->CompleteQuestCount();
	for (const RewardBubble* bubble : RewardBubbleHelper::Instance()->Bubbles())
		today.bubbles += int(bubble->pendingRewards.size());
	// Stores the day and leaves an empty one behind. It has to be called once for each calendar
	// day, since the tables take entry n - 1 as day n.
	days.push_back(std::exchange(today, {}));
}

static std::string Join(const std::vector<std::string>& parts) {
	return fmt::format("{}", fmt::join(parts, ", "));
}

// Needs at least one sitting, as it reads the last one.
std::string Diary::News() const {
	std::vector<std::string> news;
	for (const auto& [at, what] : sittings.back().news)
		news.push_back(what);
	return Join(news);
}

// How much there still is to discover, and on which days there was nothing at all.
void Diary::PrintWeeks() const {
	fmt::print("\nweek | level | new a visit | visits with nothing new | minutes a visit, least | quests a day | days with nothing new\n");
	for (size_t first = 0; first < days.size(); first += 7) {
		const size_t end = std::min(first + 7, days.size());
		int visits = 0, idle = 0, news = 0;
		double minutes = 0, least = 1e9;
		std::set<int> quiet;
		// Starts with all days of the week as quiet; the loop below strikes out those with news or
		// something big. So a day without a visit stays quiet unless it has something big and a
		// sitting.
		for (size_t i = first; i < end; ++i)
			quiet.insert(int(i) + 1);
		for (const Sitting& sitting : sittings) {
			// Days of sittings count from 1 and first from 0: in the second week first is 7 and
			// end is 14, which lets days 8 to 14 through.
			if (sitting.day <= int(first) || sitting.day > int(end))
				continue;
			++visits;
			idle += sitting.news.empty();
			news += int(sitting.news.size());
			minutes += sitting.seconds / 60;
			least = std::min(least, sitting.seconds / 60);
			if (!sitting.news.empty() || !days[size_t(sitting.day) - 1].big.empty())
				quiet.erase(sitting.day);
		}
		// The completed quests are a running total, so the week's share is the difference to the
		// last day of the week before: 20 after 6 is 14, or 2.0 a day over seven days. A shorter
		// last week is divided by its own length.
		fmt::print("{:4} | {:5} | {:11.1f} | {:10} of {:2}        | {:5.1f} {:5.1f}            | {:12.1f} | {}\n", first / 7 + 1, days[end - 1].level,
				   double(news) / std::max(1, visits), idle, visits, minutes / std::max(1, visits), least,
				   double(days[end - 1].questsDone - (first ? days[first - 1].questsDone : 0)) / double(end - first), fmt::join(quiet, " "));
	}
}

void Diary::Print() const {
	fmt::print("First sitting: {:.1f} minutes\n", sittings.front().seconds / 60);
	// A started minute gets its own line: 150 seconds give three, and news at second 119 stands in
	// the second.
	for (int minute = 0; minute * 60 < sittings.front().seconds; ++minute) {
		std::vector<std::string> news;
		for (const auto& [at, what] : sittings.front().news)
			if (int(at / 60) == minute)
				news.push_back(what);
		fmt::print("  {:2}  {:2} new: {}\n", minute + 1, news.size(), Join(news));
	}

	fmt::print("\nday | minutes a sitting (hours away)                    | lvl     xp | new | free cells, gifts | coins +/-  "
			   "       | gems +/-       | wands +/-      | energy +/-     | big\n");
	int sinceBig = 0, longestGap = 0;
	for (size_t i = 0; i < days.size(); ++i) {
		const Day& day = days[i];
		sinceBig = day.big.empty() ? sinceBig + 1 : 0;
		// Gaps count from day 15 on, but with their full length: if the last big thing was on day
		// 12, day 15 enters with 3.
		longestGap = i < 14 ? 0 : std::max(longestGap, sinceBig);
		std::string lengths;
		// Puts all sittings of the day into one column, each with its minutes and, in brackets,
		// the hours away before it.
		for (const Sitting& sitting : sittings)
			if (sitting.day == int(i) + 1)
				lengths += fmt::format("{:.1f} ({:.0f})  ", sitting.seconds / 60, sitting.away.TotalHours());
		fmt::print("{:3} | {:49} | {:3} {:6} | {:3} | {:4}/{:<5} {:2} |", i + 1, lengths, day.level, day.xp, day.items,
				   day.free, day.cells, day.bubbles);
		for (size_t c = 0; c < day.have.size(); ++c)
			fmt::print(" {:>5} +{}-{} |", day.have[c], day.earned[c], day.spent[c]);
		fmt::print(" {}{}{}\n", Join(day.big), day.small.empty() ? "" : " | ", Join(day.small));
	}
	PrintWeeks();

	fmt::print("From the third week on, {} days at most without anything big.\n", longestGap);
	for (const auto& [name, road] : events)
		fmt::print("{:32} {:4.1f} of {:2}{}  {}\n", name, road.place, road.stops,
				   road.done.IsSet() ? fmt::format(", done {:.1f} days before the end", (road.end - road.done).TotalDays()) : "",
				   road.more);

	double least[2]{1e9, 1e9}, sum[2]{};
	int count[2]{};
	for (const Sitting& sitting : sittings)
		if (const double hours = sitting.away.TotalHours(); hours > 0) {
			// More than six hours away counts as a night. A sitting with no time away, such as the
			// very first, is in neither group.
			const int kind = hours > 6;
			least[kind] = std::min(least[kind], sitting.seconds / 60);
			sum[kind] += sitting.seconds / 60;
			++count[kind];
		}
	for (int kind : {0, 1})
		fmt::print("{}: {:.1f} minutes at least, {:.1f} on average\n", kind ? "After a night" : "After four hours",
				   least[kind], sum[kind] / std::max(1, count[kind]));
	fmt::print("What was done:");
	for (const auto& [what, times] : notes)
		fmt::print(" {} {},", what, times);
	fmt::print("\n");
}
