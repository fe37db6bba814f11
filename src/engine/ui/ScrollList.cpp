/*
 * Moves content behind a clipping frame by a single number, the offset from the content's start.
 * Drags, timed glides and the coming to rest go through Move, which tells the listeners, and
 * Arrange turns the offset into the content's position. A finger comes before a glide and a glide
 * before the rest: TouchUp leaves a resting point behind, and OnFrame nears it only while the
 * other two are idle.
 */
#include "engine/ui/ScrollList.h"

#include "engine/core/Clock.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/Canvas.h"

// How fast a list that was let go comes to rest: of the way that is left, this part a second.
static constexpr float friction = 4;

SceneObject& ScrollList::Content() {
	if (!content) {
		SceneObject* first = Object().AddHiddenChild("Content");
		first->frame = std::make_unique<Frame>();
		first->AddComponent<Stack>(axis, gap);
		SetContent(*first);
		first->SetActive(true);
	}
	return *content;
}

// The offset is kept, so content that is shorter than the old one is pulled back by OnFrame,
// unless the list is Unclamped.
void ScrollList::SetContent(SceneObject& newContent) {
	content = &newContent;
	Frame& frame = *newContent.frame;
	frame.pivot = frame.anchorFrom = frame.anchorTo = {0, 0};
	(axis == Axis::Vertical ? frame.anchorTo.x : frame.anchorTo.y) = 1;
	(axis == Axis::Vertical ? frame.size.x : frame.size.y) = 0;
	rest.reset();
	speed = 0;
}

void ScrollList::Arrange() {
	GetFrame().clips = true;
	if (content)
		content->position = axis == Axis::Vertical ? Vec3{0, -offset} : Vec3{-offset, 0};
}

float ScrollList::ContentLength() const {
	return content ? Along(Canvas::Place(*content).realSize) : 0;
}

float ScrollList::ViewportLength() const {
	return Along(Canvas::Place(Object()).realSize);
}

float ScrollList::Position() const {
	const float last = LastOffset(), part = last > 0 ? offset / last : 0;
	return axis == Axis::Vertical ? 1 - part : part;
}

void ScrollList::SetPosition(float position) {
	SetOffset((axis == Axis::Vertical ? 1 - position : position) * LastOffset());
}

void ScrollList::SetOffset(float newOffset, float seconds) {
	rest.reset();
	speed = 0;
	glide.Kill();
	if (edge != Unclamped)
		newOffset = std::clamp(newOffset, 0.f, LastOffset());
	if (seconds <= 0)
		return Move(newOffset);
	glide = Animate(Object(), seconds, [this, from = offset, newOffset](float t) { Move(Lerp(from, newOffset, t)); });
	glide.With(Ease::InOutCubic);
}

// Undo brings the row's middle into the content's own coordinates, where the present offset plays
// no part. A middle at 900 in a viewport of 600 asks for the offset 600. Needs content that has
// its place already.
void ScrollList::ShowRow(SceneObject& row, float seconds) {
	const Vec2 middle = Canvas::Place(row).Center();
	SetOffset(Along(content->frame->placement.Undo(middle)) - ViewportLength() / 2, seconds);
}

void ScrollList::Move(float newOffset) {
	if (offset == newOffset)
		return;
	offset = newOffset;
	onScroll(Position());
}

float ScrollList::RestFor([[maybe_unused]] float letGoAt, float wanted) {
	return edge == Unclamped ? wanted : std::clamp(wanted, 0.f, LastOffset());
}

void ScrollList::OnFrame() {
	if (dragged || glide.IsRunning())
		return;
	if (!rest) {
		// The content may have become shorter.
		const float inside = std::clamp(offset, 0.f, LastOffset());
		if (edge == Unclamped || offset == inside)
			return;
		rest = inside;
	}
	// The decay is exponential, so it doesn't depend on the frame rate: at 60 frames a second, 100
	// units left become about 94. Below half a unit it jumps to the end, which it would otherwise
	// only approach.
	const float left = (*rest - offset) * std::exp(-friction * Clock::FrameTime());
	if (std::abs(left) >= 0.5f)
		return Move(*rest - left);
	Move(*rest);
	rest.reset();
}

// The way must go further along the axis than across it: for a vertical list (3, 5) counts, (5, 5)
// doesn't.
bool ScrollList::TakesDrag(Vec2 way) const {
	const float along = std::abs(Along(way));
	return userScrolls && along * 2 > std::abs(way.x) + std::abs(way.y);
}

void ScrollList::TouchDown(const Touch&) {
	if (!userScrolls)
		return;
	rest.reset();
	glide.Kill();
	speed = 0;
}

void ScrollList::TouchDrag(const Touch& touch) {
	if (!userScrolls)
		return;
	dragged = true;
	float way = -Along(touch.delta);
	const float last = LastOffset(), wanted = offset + way;
	if (edge == Elastic && (wanted < 0 || wanted > last))
		way *= 0.4f;
	Move(edge == Clamped ? std::clamp(wanted, 0.f, last) : offset + way);
	if (const float seconds = Clock::FrameTime(); seconds > 0)
		speed = Lerp(speed, way / seconds, 0.4f);
}

void ScrollList::TouchUp(const Touch&) {
	if (!dragged)
		return;
	dragged = false;
	// The way that a speed dying down at this rate still covers: 1200 units a second carry the
	// list 300 further.
	rest = RestFor(offset, offset + speed / friction);
}

void ScrollList::OnDisable() {
	dragged = false;
	rest.reset();
}
