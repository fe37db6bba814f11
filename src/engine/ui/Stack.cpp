/*
 * Works on the same list from Rows() in two passes, with lengths along and across the axis so that
 * one calculation serves both directions. Measure has the children measured and, with fitsFrame,
 * sums them up into the frame's size. Arrange then places them in the size that the frame really
 * got, so it has to come second.
 */
#include "engine/ui/Stack.h"

#include "engine/core/SceneObject.h"
#include "engine/ui/Canvas.h"

std::vector<Stack::Row> Stack::Rows() const {
	std::vector<Row> rows;
	for (const auto& child : Object().Children())
		if (child->frame && child->IsActiveSelf() && !child->IsDestroyed())
			rows.push_back({child.get(), Along(child->frame->size), Across(child->frame->size)});
	if (columns == 1)
		return rows;
	// All cells of a grid are as large as the largest.
	float length = 0, breadth = 0;
	for (const Row& row : rows)
		length = std::max(length, row.length), breadth = std::max(breadth, row.breadth);
	for (Row& row : rows)
		row.length = length, row.breadth = breadth;
	return rows;
}

// Starts one gap below zero because each line adds one: three rows of 100 with a gap of 20 give
// -20 + 360 = 340. The first cell speaks for its line, as Rows() has made the cells of a grid
// equal.
float Stack::Total(const std::vector<Row>& rows) const {
	float total = rows.empty() ? 0 : -gap;
	for (size_t i = 0; i < rows.size(); i += size_t(columns))
		total += rows[i].length + gap;
	return total;
}

void Stack::Measure() {
	for (const auto& child : Object().Children())
		if (child->frame && child->IsActiveSelf() && !child->IsDestroyed())
			Canvas::Measure(*child);
	if (!fitsFrame)
		return;
	const std::vector<Row> rows = Rows();
	float breadth = 0;
	for (const Row& row : rows)
		breadth = std::max(breadth, row.breadth);
	breadth = breadth * float(columns) + gap * float(columns - 1) + 2 * marginAcross;
	const float length = marginBefore + Total(rows) + marginAfter;

	// A side that is stretched with the parent stays so.
	Frame& frame = GetFrame();
	const bool isVertical = axis == Axis::Vertical;
	if (frame.anchorFrom.x == frame.anchorTo.x)
		frame.size.x = isVertical ? breadth : length;
	if (frame.anchorFrom.y == frame.anchorTo.y)
		frame.size.y = isVertical ? length : breadth;
}

void Stack::Arrange() {
	const std::vector<Row> rows = Rows();
	const Vec2 room = GetFrame().realSize;
	float along = fitsFrame ? marginBefore : (Along(room) - Total(rows)) / 2;
	for (size_t i = 0; i < rows.size(); ++i) {
		const Row& row = rows[i];
		SceneObject& child = *row.object;
		Frame& frame = *child.frame;
		const bool isVertical = axis == Axis::Vertical;
		float &acrossFrom = isVertical ? frame.anchorFrom.x : frame.anchorFrom.y,
			  &acrossTo = isVertical ? frame.anchorTo.x : frame.anchorTo.y;
		const bool isStretched = acrossFrom != acrossTo;
		(isVertical ? frame.anchorFrom.y : frame.anchorFrom.x) = (isVertical ? frame.anchorTo.y : frame.anchorTo.x) = 0;

		const float space = Across(room) - 2 * marginAcross,
					cells = row.breadth * float(columns) + gap * float(columns - 1);
		// Three columns of 100 with a gap of 20 take 340. In a room of 400 without margins and
		// with across at 0.5, they begin at 30, 150 and 270.
		float side = marginAcross + (space - cells) * across + float(i % size_t(columns)) * (row.breadth + gap);
		// Centres the child in its cell, then goes on to its pivot, since that is the point a
		// position places.
		side += (row.breadth - Across(frame.size)) * 0.5f + Across(frame.pivot) * Across(frame.size);
		if (isStretched)
			side = 0;
		else
			acrossFrom = acrossTo = 0;
		const float ahead = along + (row.length - Along(frame.size)) / 2 + Along(frame.pivot) * Along(frame.size);
		child.position = isVertical ? Vec3{side, ahead} : Vec3{ahead, side};
		// A grid moves on only after the last cell of a line; with one column that is after each
		// child.
		if (i % size_t(columns) == size_t(columns) - 1)
			along += row.length + gap;
	}
}
