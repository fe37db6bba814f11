// A line of a tourney's list of places: place, face, name and points, and the chest that the place brings. The first three have
// medals; the player's own line is golden.
//
//	auto* row = list.Add<LeaderBoardPlayerInfoView>("Place");
//	row->Show(place, player);
//	row->onChest.Add(this, ...);
#pragma once

#include "engine/core/Signal.h"
#include "engine/ui/Panel.h"
#include "events/tourney/LeaderBoardEvent.h"

class Icon;
class Label;

class LeaderBoardPlayerInfoView : public Panel {
public:
	static constexpr Vec2 size{930, 124};
	// Those places have a chest.
	static constexpr int chests = 10;
	// How the place's chest looks; a parcel for all others.
	static std::string ChestOf(int place);

	Signal<> onChest;

	void Show(int newPlace, const LeaderBoardPlayer& newPlayer);

	void OnCreate() override;

private:
	int place = 0;
	LeaderBoardPlayer player;
	Icon *medal = nullptr, *face = nullptr, *ground = nullptr, *ticket = nullptr, *chest = nullptr;
	Label *placeText = nullptr, *playerName = nullptr, *playerPoint = nullptr;
	SceneObject* box = nullptr;
};
