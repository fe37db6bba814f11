// Draws into the window where there is no graphics chip, on all cores. What a driver would need for the same is a compiler
// and a second copy of all pictures.
#pragma once

#include "engine/draw/ImageTarget.h"
#include "engine/draw/ScreenTarget.h"

class SurfaceTarget : public ScreenTarget {
public:
	explicit SurfaceTarget(SDL_Window* window);

	// Shows the frame too.
	void Draw(const DrawList& list, Color background) override;

private:
	Vec2 PixelSize() const override;

	ImageTarget frame{1, 1};
};
