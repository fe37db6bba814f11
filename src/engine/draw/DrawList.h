// Everything that one frame shows: quads with a place in an order. Filled by sprites and widgets, sorted once, and drawn
// by a DrawTarget: the window, or a picture in memory.
#pragma once

#include "engine/draw/Picture.h"

#include <cstdint>
#include <vector>

// Layers from back to front. The board's things lie in the first ones; canvases lie above them in their own order.
enum class Layer : uint8_t { Ground, Default, ItemLayer, PickItem, LockItem, Clouds, UI, Screen };

struct DrawQuad {
	// Corners of a parallelogram, clockwise from the top left, in canvas units.
	Vec2 corners[4];
	Vec2 from, to;
	Color tint;
	// The picture's number in the atlas; from and to are parts of it.
	int16_t picture;
	// Which of the list's clip rectangles holds it; 0 for the whole screen.
	uint16_t clip;
	uint8_t gray; // 0 in colour, 255 without any

	bool operator==(const DrawQuad&) const = default;
};

class DrawList {
public:
	void Clear(Vec2 canvasSize);

	// What is added from now on is drawn at this place: by layer, then order, then depth (nearer things have more), then in
	// the order of adding.
	// Inner (0 to 15) orders the parts of one thing that share a place.
	void SetOrder(Layer layer, int order, float depth = 0, int inner = 0);

	// What is added from now on is multiplied with this colour and at least that gray, tints included. Answers what held before, for the
	// one who fades or grays a whole group and sets it back afterwards.
	struct Look {
		Color tint;
		float gray = 0;
	};
	Look SetLook(Look look);
	const Look& CurrentLook() const { return look; }

	// A picture in the rectangle (0, 0, size) of that placement. Gray from 0 to 1.
	void Add(const Picture& picture, const Affine& placement, Vec2 size, Color tint = {}, float gray = 0);
	// The same with a border that keeps its size.
	void AddStretched(const Picture& picture, const Affine& placement, Vec2 size, Color tint = {}, float gray = 0);
	void AddQuad(const Picture& picture, const Vec2 (&corners)[4], Color tint = {}, float gray = 0);

	// Until the matching PopClip, only what lies in this rectangle of the canvas is seen.
	void PushClip(Rect clip);
	void PopClip();
	Rect CurrentClip() const { return clips[clipStack.back()]; }

	// When all has been added.
	void Sort();

	// After Sort: the quads in drawing order.
	const std::vector<DrawQuad>& Quads() const { return quads; }
	const std::vector<Rect>& Clips() const { return clips; }
	Vec2 CanvasSize() const { return canvasSize; }

private:
	void AddPiece(const Picture& picture, const Vec2 (&corners)[4], Vec2 from, Vec2 to, Color tint, float gray);

	// A run is what was added between two calls of SetOrder. Its key holds its place in the order and, in the lowest
	// bits, its number, so that sorting moves nothing but small numbers.
	std::vector<uint64_t> runs;
	std::vector<uint32_t> runStarts;
	std::vector<DrawQuad> added, quads;
	std::vector<Rect> clips;
	std::vector<uint16_t> clipStack;
	Vec2 canvasSize;
	Look look;
};

// Draws a sorted list: WindowTarget on the screen, ImageTarget into memory for PNG files.
class DrawTarget {
public:
	virtual ~DrawTarget() = default;
	virtual void Draw(const DrawList& list, Color background) = 0;
};
