// Plays the real game at random, but like somebody who means it: presses the buttons that are there, merges, sets
// sources and builders to work, shops, leaves and comes back. Everything follows from the seed.
//
//	RestlessPlayer player(game, 7);
//	player.Touch();
//	player.Rest();
#pragma once

#include "engine/app/HeadlessGame.h"

#include <random>

class Button;

// What the player has, by name: currencies, items on the board, in bubbles and in stock.
using Belongings = std::map<std::string, int>;

class RestlessPlayer {
public:
	RestlessPlayer(std::unique_ptr<HeadlessGame>& game, unsigned seed) : game(game), hand(seed) {}

	// One random thing.
	void Touch();
	// To any board that can be reached.
	void GoElsewhere();
	// Answers all windows until the board takes touches again; tells what is in the way if that takes more than
	// minutes.
	void Rest();

	// Lets all come that is on its way, and takes note of it.
	static void Watch(HeadlessGame& game, float seconds);
	// All services answer at once again.
	static void Reconnect();
	static void WaitForBoard(HeadlessGame& game);
	static Belongings Owned();
	static std::string Difference(const Belongings& before, const Belongings& after);

	// The last thing that it did, for whoever looks for the reason of a fault.
	std::string did;

private:
	int UpTo(int most) { return int(hand() % unsigned(most)); }
	Vec2 Anywhere() { return Vec2(float(UpTo(1080)), float(UpTo(1920))); }
	// Where an open cell is, as long as it can be seen.
	Vec2 AnyCell();
	std::vector<Button*> Buttons() const;
	bool PressButton();
	void Press(const Button& button);
	void FeedBuilding();
	void FollowHand();
	void JumpInTime();
	void OpenEvent();
	void LetAllHappen();
	void LookAround();
	void Merge();
	void TapItem();
	void GetPresent();

	std::unique_ptr<HeadlessGame>& game;
	std::mt19937 hand;
};
