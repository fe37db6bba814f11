/*
 * Keeps a layout until text, style, room or alignment change; a laidOutFor of -1 forces a new one.
 * Labels whose frame follows the text are laid out in Measure, before placement, and the others in
 * Draw, from their real size.
 */
#include "engine/ui/Label.h"

#include "engine/core/SceneObject.h"
#include "engine/ui/FillIn.h"

Label::Label(std::string text, TextRole role) : text(std::move(text)), style(Theme::Text(role)) {}

void Label::SetText(std::string newText, std::initializer_list<std::string> parameters) {
	newText = FillIn(std::move(newText), parameters);
	if (text == newText)
		return;
	text = std::move(newText);
	laidOutFor = {-1, -1};
}

void Label::SetStyle(const TextStyle& newStyle) {
	style = newStyle;
	laidOutFor = {-1, -1};
}

void Label::LayOut(Vec2 room) {
	if (room == laidOutFor && align == laidOutAlign)
		return;
	laidOutFor = room;
	laidOutAlign = align;
	scale = 1;
	layout = TextLayout(text, style, room.x, align);
	if (!shrinks)
		return;
	// The letters stay as they are and are drawn smaller, with more of them in a line.
	auto fits = [&] {
		const Vec2 size = layout.Size() * scale;
		return (room.x <= 0 || size.x <= room.x + 1) && (room.y <= 0 || size.y <= room.y + 1);
	};
	// A smaller scale gets a wider room: 300 at 0.94 is laid out 319 wide and drawn back into 300.
	// After 20 steps the scale is about 0.29 and the loop ends, whether the text fits or not.
	while (!fits() && scale > 0.3f) {
		scale *= 0.94f;
		layout = TextLayout(text, style, room.x / scale, align);
	}
}

// Before anything is placed, so from the sizes alone.
static float WidthOf(const SceneObject& object) {
	// An anchored area adds its share of the parent's width: anchors 0 to 1 with size.x -56 under
	// a parent of 400 give 344.
	const Frame& frame = *object.frame;
	const float part = frame.anchorTo.x - frame.anchorFrom.x;
	if (!object.Parent() || !object.Parent()->frame)
		return frame.realSize.x;
	return frame.size.x + (part > 0 ? part * WidthOf(*object.Parent()) : 0);
}

void Label::Measure() {
	if (!fitsWidth && !fitsHeight)
		return;
	Frame& frame = GetFrame();
	LayOut({fitsWidth ? 0 : WidthOf(Object()), fitsHeight ? 0 : frame.size.y});
	const Vec2 size = layout.Size() * scale;
	if (fitsWidth)
		frame.size.x = size.x;
	if (fitsHeight)
		frame.size.y = size.y;
}

void Label::Draw(DrawList& list) {
	const Frame& frame = GetFrame();
	if (!fitsWidth && !fitsHeight)
		LayOut(frame.realSize);
	Affine placement = frame.placement;
	// Comes before the scaling below, because the spare height is in the frame's units, not the
	// shrunken text's.
	placement.origin = placement * Vec2{0, (frame.realSize.y - layout.Size().y * scale) * vertical};
	placement.right = placement.right * scale;
	placement.down = placement.down * scale;
	layout.Draw(list, placement, tint);
}
