// One friend in the row of those who wait for a dish: who it is, what they want, and how far it is.
#pragma once

#include "engine/ui/Button.h"

class Character;

class OrderItem : public Button {
public:
	explicit OrderItem(Character& character) : character(&character) {}

	void OnCreate() override;
	void SetAsSelected(const Character* selected);

private:
	Ref<Character> character;
};
