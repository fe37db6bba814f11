// Draws into the window where there is no graphics chip, on all cores. What a driver would need for the same is a compiler
// and a second copy of all pictures.
#pragma once

#include "engine/draw/ImageTarget.h"
#include "engine/draw/ScreenTarget.h"

class SurfaceTarget : public ScreenTarget {
public:
	explicit SurfaceTarget(SDL_Window* window);

	// Shows the frame too. Where nothing has changed, the last one stays.
	void Draw(const DrawList& list, Color background) override;
	void ForgetLastFrame() override { pixels = nullptr; }
	float Fineness() const override { return View().width / CanvasSize().x; }

private:
	Vec2 PixelSize() const override;

	ImageTarget frame{1, 1};
	// Of the surface that holds the last frame.
	const void* pixels = nullptr;
	int surfaceWidth = 0, surfaceHeight = 0;
};
