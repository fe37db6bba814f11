// What the player who plays by himself has lived through: how long each sitting was and what it showed for the first
// time, what came into the purse and went out, and on which day something big happened.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/store/OrderedMap.h"

#include <map>
#include <set>
#include <string>
#include <vector>

struct RoadProgress;

class Diary {
public:
	static constexpr const char* currencies[]{"coins", "gems", "wands", "energy"};

	// From now on, times count from here.
	void Begin();
	void BeginSitting(TimeSpan away);
	// To be called after each touch, with the seconds of the sitting.
	void Look(double sitting);
	void EndSitting(double seconds, const std::string& why);
	void EndDay();
	// How far along the road of an event the player is, and what else tells about it.
	void Road(const std::string& event, DateTime end, float place, int stops, const std::string& more = {});
	// What the last sitting showed for the first time.
	std::string News() const;
	void Note(const std::string& what) { notes[what]++; }

	// All of it, as tables.
	void Print() const;

private:
	struct Sitting {
		int day;
		TimeSpan away;
		double seconds = 0;
		std::vector<std::pair<double, std::string>> news{};
		std::string why{};
		int level = 0;
	};
	struct Day {
		int level = 0, items = 0, xp = 0;
		std::array<int, 4> have{}, earned{}, spent{};
		std::vector<std::string> big;
		double seconds = 0;
		// Dishes, talks and quests that weren't there before.
		std::vector<std::string> small;
		int free = 0, cells = 0, questsDone = 0;
		// Gifts that float over the board because they found no place.
		int bubbles = 0;
	};

	struct Event {
		DateTime end, done;
		float place = 0;
		int stops = 0;
		std::string more{};
	};

	void LookAtEvents();
	void LookForChests(const RoadProgress& road, int eventId);
	void New(double sitting, const std::string& what, bool isBig);
	void PrintWeeks() const;
	static std::array<int, 4> Purse();

	DateTime start;
	std::vector<Sitting> sittings;
	std::vector<Day> days;
	Day today;
	std::array<int, 4> purse{};
	std::set<std::pair<int, int>> seen;
	std::set<int> areas, talks, quests;
	// Event and stage.
	std::set<std::pair<int, int>> greatChests;
	std::map<int, int> castleStars;
	std::map<std::string, int> notes;
	OrderedMap<std::string, Event> events;
	int level = 0, bestLeague = 0, tourneyPlace = 0;
	DateTime tourneyEnd;
};
