// Stars in a row, filled as far as something has come: of a castle, a mine, a quest.
#pragma once

#include "engine/ui/Stack.h"

class Icon;

class StarRow : public Stack {
public:
	explicit StarRow(int count, float size) : Stack(Axis::Horizontal, size * 0.08f), count(count), size(size) {}

	// So many are full; 2.5 fills half of the third.
	void SetValue(float stars);
	// The one that fills next grows a little.
	void Highlight(bool isOn);

	void OnCreate() override;

private:
	const int count;
	const float size;
	float value = 0;
	std::vector<Icon*> stars;
};
