// A window on something longer than itself, moved with the finger. Rows are children of Content(), which is laid out by
// a stack and may be replaced.
#pragma once

#include "engine/core/Signal.h"
#include "engine/core/Tween.h"
#include "engine/ui/Control.h"
#include "engine/ui/Stack.h"

#include <optional>

class ScrollList : public Control {
public:
	// What happens beyond the ends: stop, give way and spring back, or go on.
	enum Edge { Clamped, Elastic, Unclamped };

	explicit ScrollList(Axis axis = Axis::Vertical, float gap = 20) : axis(axis), gap(gap) {}

	const Axis axis;
	Edge edge = Elastic;
	bool userScrolls = true;
	// The normalised position, whoever moved it.
	Signal<float> onScroll;

	SceneObject& Content();
	void SetContent(SceneObject& newContent);
	// The layout of the first content.
	Stack& Rows() { return *Content().GetComponent<Stack>(); }

	// Normalised: a horizontal list goes from 0 (left) to 1, a vertical one from 1 (top) to 0.
	float Position() const;
	void SetPosition(float position);
	// The same in units, from the start of the content. Glides there in that time.
	float Offset() const { return offset; }
	void SetOffset(float newOffset, float seconds = 0);
	// So that the row stands in the middle, as far as the ends allow.
	void ShowRow(SceneObject& row, float seconds = 0);
	float ContentLength() const;
	float ViewportLength() const;
	bool IsDragged() const { return dragged; }

	void OnFrame() override;
	void OnDisable() override;
	void Arrange() override;
	void TouchDown(const Touch&) override;
	void TouchUp(const Touch&) override;
	bool TakesDrag(Vec2 way) const override;
	void TouchDrag(const Touch& touch) override;

protected:
	float Along(Vec2 v) const { return axis == Axis::Vertical ? v.y : v.x; }
	float Gap() const { return gap; }
	float LastOffset() const { return std::max(0.f, ContentLength() - ViewportLength()); }
	// Where the list comes to rest when it was let go there and would glide on to wanted.
	virtual float RestFor(float letGoAt, float wanted);

private:
	void Move(float newOffset);

	float gap, offset = 0, speed = 0;
	bool dragged = false;
	// Where the list is gliding to by itself.
	std::optional<float> rest;
	Tween glide;
	Ref<SceneObject> content;
};
