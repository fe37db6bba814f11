// Everything that one frame shows: quads with a place in an order. Filled by sprites and widgets, sorted once, and drawn
// by a DrawTarget: the window, or a picture in memory.
#pragma once

#include "engine/draw/Picture.h"

#include <cstdint>
#include <vector>

// Layers from back to front. The board's things lie in the first ones; canvases lie above them in their own order.
enum class Layer : uint8_t { Ground, Default, ItemLayer, PickItem, LockItem, Clouds, UI, Screen };

struct DrawQuad {
	// Corners clockwise from the top left, in canvas units.
	Vec2 corners[4];
	Vec2 from, to;
	Color tint;
	int16_t page;
	// Which of the list's clip rectangles holds it; 0 for the whole screen.
	uint16_t clip;
	uint8_t gray; // 0 in colour, 255 without any
};

class DrawList {
public:
	void Clear(Vec2 canvasSize);

	// What is added from now on is drawn at this place: by layer, then order, then depth (nearer things have more), then in
	// the order of adding.
	void SetOrder(Layer layer, int order, float depth = 0);

	// A picture in the rectangle (0, 0, size) of that placement. Gray from 0 to 1.
	void Add(const Picture& picture, const Affine& placement, Vec2 size, Color tint = {}, float gray = 0);
	// The same with a border that keeps its size.
	void AddStretched(const Picture& picture, const Affine& placement, Vec2 size, Color tint = {}, float gray = 0);
	void AddQuad(const Picture& picture, const Vec2 (&corners)[4], Color tint = {}, float gray = 0);

	// Until the matching PopClip, only what lies in this rectangle of the canvas is seen.
	void PushClip(Rect clip);
	void PopClip();
	Rect CurrentClip() const;

	void Sort();

	// After Sort: the quads in drawing order.
	const std::vector<DrawQuad>& Quads() const;
	const std::vector<Rect>& Clips() const;
	Vec2 CanvasSize() const;
};

// Draws a sorted list: WindowTarget on the screen, ImageTarget into memory for PNG files.
class DrawTarget {
public:
	virtual ~DrawTarget() = default;
	virtual void Draw(const DrawList& list, Color background) = 0;
};
