// A number of the main screen that the player watches change. What is spent counts down at once. What is earned comes
// with the icons that fly here: each one that lands adds its share, and the last one makes it exact. What comes without
// a flight, such as energy that grew back, counts up a moment later.
//
// When something can't be paid, it turns red and shakes, and a toast tells how to get more; so it answers a tap, too. Who
// offers more listens to onClick and to Currency::onShortage: then a plus stands on it instead of the toast.
#pragma once

#include "engine/core/Routine.h"
#include "engine/ui/Button.h"
#include "framework/effects/VFXView.h"

class Currency;
class Icon;

class HudCounter : public Button {
public:
	// Flights find it by the name of its place; see content/currency-flights.json.
	HudCounter(Currency& currency, std::string place, std::string picture);

	int Shown() const { return shown; }
	// As it stands in the counter.
	std::function<std::string(int number)> format;
	// How to get more, in the player's language.
	std::function<std::string()> advice;
	// Counts to what there really is.
	void Refresh();
	// Icons are on their way here.
	bool IsFlying() const { return animation && animation->IsAnimationInProgress(); }

	void OnCreate() override;
	void OnStart() override;
	void OnFrame() override;
	void Arrange() override {}
	void Draw(DrawList& list) override;
	void TouchClick(const Touch& touch) override;

protected:
	virtual void Build();
	virtual void Write(int number);
	virtual int Target() const;
	void CountTo(int number);
	void Set(int number);

	Currency& currency;
	const std::string place, picture;
	Label* text = nullptr;

private:
	void OnSpend(int amount, Vec3 position);
	void OnShortage(int missing);
	void Advise() const;
	void OnLanding(int share, bool isLast);
	void OnChange(int value);
	Routine Settle();

	CurrencyAnimation* animation = nullptr;
	SceneObject* plus = nullptr;
	// Where the number stands when it has been counted, and what is written now.
	int shown = 0, written = 0;
	Tween counting, refusing;
	Routine settling;
};
