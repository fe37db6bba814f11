// The clovers that lie about on the main board until the player taps them: they heal the festival's island. Each is saved with
// its place.
#pragma once

#include "engine/store/Json.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

class BoardPickup;

struct SeasonalEventClover {
	Vec3 Position{0, 3, 0};
	int Points = 1;
};
JSON_FIELDS(SeasonalEventClover, Position, Points)

class SeasonalEventCloverHelper : public Manager<SeasonalEventCloverHelper> {
public:
	void OnCreate() override;
	void AddNewKeyObject(Vec3 position, int points);

private:
	struct Clover {
		int points;
		Ref<BoardPickup> pickup;
	};

	void Put(Vec3 position, int points);
	void OnTap(BoardPickup* pickup);
	void Save();

	Saved<std::vector<SeasonalEventClover>> saved{"seasonalEventCloverData", ofPlayer};
	std::vector<Clover> clovers;
};
