// What is seen beside and below the islands: soft light, and small clouds far down that move less than the board.
#pragma once

#include "engine/draw/Drawable.h"

class BoardSky : public Drawable {
public:
	BoardSky();

	void Draw(DrawList& list) override;
};
