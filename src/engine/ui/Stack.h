// Lays out the children of its object that are switched on, in their order: below one another, side by side, or in the
// rows of a grid. Its frame grows with them.
#pragma once

#include "engine/ui/Widget.h"

enum class Axis { Horizontal, Vertical };

class Stack : public Widget {
public:
	explicit Stack(Axis axis = Axis::Vertical, float gap = 20, int columns = 1)
		: axis(axis), gap(gap), columns(columns) {}

	Axis axis;
	float gap;
	// Of a grid: how many stand side by side across the axis.
	int columns;
	// Free space before the first, after the last, and on the sides.
	float marginBefore = 0, marginAfter = 0, marginAcross = 0;
	// Where children stand across the axis, from 0 (left or top) to 1.
	float across = 0.5f;
	// False: the frame keeps its size, and the children stand in its middle.
	bool fitsFrame = true;

	void Measure() override;
	void Arrange() override;

private:
	struct Row {
		SceneObject* object;
		// Along and across the axis.
		float length, breadth;
	};
	std::vector<Row> Rows() const;
	float Total(const std::vector<Row>& rows) const;
	float Along(Vec2 v) const { return axis == Axis::Vertical ? v.y : v.x; }
	float Across(Vec2 v) const { return axis == Axis::Vertical ? v.x : v.y; }
};
