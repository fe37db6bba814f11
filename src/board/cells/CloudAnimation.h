// The clouds over a locked area. They breathe in the wind, shine when the area can be opened, and when it is, they fade
// away bunch after bunch.
#pragma once

#include "engine/core/Curve.h"
#include "engine/core/Tween.h"
#include "engine/draw/Drawable.h"

class Area;

class CloudAnimation : public Drawable {
public:
	struct Cloud {
		// Seen from the area.
		Vec3 position;
		float size = 1;
		// Bunches fade one after the other.
		int bunch = 0;
	};
	// The farthest first.
	std::vector<Cloud> clouds;
	// Seconds that one cloud takes, and between two bunches.
	float animationTime = 1, animationWaitTime = 1;
	Curve scaleCurve{{0, 1}, {0.2f, 1.1f}, {1, 0}};

	CloudAnimation();

	// Clouds over all cells of the area.
	static CloudAnimation* Cover(Area& area);
	// Over those places of the world, too.
	void Spread(const std::vector<Vec3>& places);

	void StartCloudFadeOutAnimation();
	bool IsFading() const { return fadeSeconds >= 0; }
	void SetShining(bool shines) { isShining = shines; }
	// Draws the eye here, and nowhere else on the board, for five seconds.
	void PlayBlinkAnimation();
	void StopBlinkingAnimation();

	void OnFrame() override;
	void Draw(DrawList& list) override;

private:
	// Where they lie, seen from its object.
	std::vector<Vec3> covered;
	float fadeSeconds = -1, light = 0;
	bool isShining = false;
	Tween blinking;
	const Picture& picture;
};
