/*
 * Collects a frame's quads and brings them into drawing order. Clear starts a frame; SetOrder,
 * SetLook and PushClip set what holds for the quads that follow. Every way of adding ends in
 * AddPiece, which drops what lies outside the clip and stores the rest in added. Sort then swaps
 * or copies whole runs into quads, which stays empty from Clear until then.
 */
#include "engine/draw/DrawList.h"

#include <bit>

static constexpr int runBits = 16;

void DrawList::Clear(Vec2 newCanvasSize) {
	canvasSize = newCanvasSize;
	runs.clear();
	runStarts.clear();
	added.clear();
	quads.clear();
	clips.assign(1, {0, 0, canvasSize.x, canvasSize.y});
	clipStack.assign(1, 0);
	look = {};
	// Opens the first run, so that quads added before any other SetOrder have a place.
	SetOrder(Layer::Ground, 0);
}

void DrawList::SetOrder(Layer layer, int order, float depth, int inner) {
	// The bits of a float sort like the number itself once negative ones are turned around.
	const uint32_t bits = std::bit_cast<uint32_t>(depth + 0.f), sortable = bits & 1u << 31 ? ~bits : bits | 1u << 31;
	// From the top the key holds 4 bits of layer, 16 of order, 24 of depth, 4 of inner and 16 for
	// the run's number. Order is shifted so that none is negative: -1 becomes 32767 and sorts
	// before 0, which becomes 32768. Depths that differ only in their lowest 8 bits count as
	// equal.
	const uint64_t place = uint64_t(layer) << 60 | uint64_t(std::clamp(order, -32768, 32767) + 32768) << 44 |
						   uint64_t(sortable >> 8) << 20 | uint64_t(std::clamp(inner, 0, 15)) << runBits;
	const uint32_t start = uint32_t(added.size());
	if (!runs.empty() && (runs.back() >> runBits << runBits == place || runStarts.back() == start)) {
		// Still the same place, or nothing was added to the last one.
		if (runStarts.back() == start)
			runs.back() = place | (runs.size() - 1);
		return;
	}
	// The number has 16 bits. Once 65536 runs exist no other is begun, and what follows joins the
	// last one.
	if (runs.size() >> runBits)
		return;
	runs.push_back(place | runs.size());
	runStarts.push_back(start);
}

DrawList::Look DrawList::SetLook(Look newLook) {
	return std::exchange(look, newLook);
}

void DrawList::AddPiece(const Picture& picture, const Vec2 (&corners)[4], Vec2 from, Vec2 to, Color tint, float gray) {
	const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
	const auto [top, bottom] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
	const Rect& clip = clips[clipStack.back()];
	if (!(right > clip.x && left < clip.x + clip.width && bottom > clip.y && top < clip.y + clip.height))
		return;
	// The tint turns gray by its own brightness: pure red at full gray becomes 0.3 in all three
	// channels. The look's tint is multiplied in afterwards and keeps its colour.
	if (look.gray > 0) {
		const float light = 0.3f * tint.r + 0.59f * tint.g + 0.11f * tint.b;
		tint = Lerp(tint, {light, light, light, tint.a}, look.gray);
	}
	added.push_back({{corners[0], corners[1], corners[2], corners[3]}, from, to, tint * look.tint, int16_t(picture.number),
					 clipStack.back(), uint8_t(std::clamp(std::max(gray, look.gray), 0.f, 1.f) * 255 + 0.5f)});
}

void DrawList::AddQuad(const Picture& picture, const Vec2 (&corners)[4], Color tint, float gray) {
	if (picture && tint.a * look.tint.a > 0.002f)
		AddPiece(picture, corners, picture.from, picture.to, tint, gray);
}

void DrawList::Add(const Picture& picture, const Affine& placement, Vec2 size, Color tint, float gray) {
	const Vec2 right = placement.right * size.x, down = placement.down * size.y, at = placement.origin;
	AddQuad(picture, {at, at + right, at + right + down, at + down}, tint, gray);
}

void DrawList::AddStretched(const Picture& picture, const Affine& placement, Vec2 size, Color tint, float gray) {
	if (picture.border <= 0)
		return Add(picture, placement, size, tint, gray);
	if (!picture || size.x <= 0 || size.y <= 0 || tint.a * look.tint.a <= 0.002f)
		return;
	// On something smaller than its two borders, these shrink.
	const float border = std::min({picture.border, size.x / 2, size.y / 2});
	// Taken from the full border, even if the one on the canvas has shrunk, so corners are
	// squeezed and not cut off.
	const Vec2 borderInPage = (picture.to - picture.from) * Vec2{picture.border / picture.size.x, picture.border / picture.size.y};
	const float x[4]{0, border, size.x - border, size.x}, y[4]{0, border, size.y - border, size.y};
	const Vec2 page[4]{picture.from, picture.from + borderInPage, picture.to - borderInPage, picture.to};
	Vec2 points[4][4];
	for (int row = 0; row < 4; ++row)
		for (int column = 0; column < 4; ++column)
			points[row][column] = placement * Vec2{x[column], y[row]};
	for (int row = 0; row < 3; ++row)
		for (int column = 0; column < 3; ++column)
			if (x[column + 1] > x[column] && y[row + 1] > y[row])
				AddPiece(picture,
						 {points[row][column], points[row][column + 1], points[row + 1][column + 1], points[row + 1][column]},
						 {page[column].x, page[row].y}, {page[column + 1].x, page[row + 1].y}, tint, gray);
}

void DrawList::PushClip(Rect clip) {
	const Rect outer = CurrentClip();
	const float left = std::max(clip.x, outer.x), top = std::max(clip.y, outer.y);
	const Rect inside{left, top, std::max(0.f, std::min(clip.x + clip.width, outer.x + outer.width) - left),
					  std::max(0.f, std::min(clip.y + clip.height, outer.y + outer.height) - top)};
	// The quads refer to their clip by index, so PopClip leaves the rectangle in clips.
	clipStack.push_back(uint16_t(clips.size()));
	clips.push_back(inside);
}

void DrawList::PopClip() {
	if (clipStack.size() > 1)
		clipStack.pop_back();
}

void DrawList::Sort() {
	if (!quads.empty())
		return;
	if (std::is_sorted(runs.begin(), runs.end())) {
		quads.swap(added);
		return;
	}
	// An end for the last run: starts 0, 5, 8 with 10 quads become 0, 5, 8, 10, and run 1 is quads
	// 5 to 7.
	runStarts.push_back(uint32_t(added.size()));
	std::sort(runs.begin(), runs.end());
	quads.reserve(added.size());
	for (const uint64_t run : runs) {
		const size_t number = run & ((1u << runBits) - 1);
		quads.insert(quads.end(), added.begin() + runStarts[number], added.begin() + runStarts[number + 1]);
	}
}
