#include "engine/ui/Widget.h"

#include "engine/core/SceneObject.h"
#include "engine/ui/Theme.h"

Frame& Widget::GetFrame() const {
	std::unique_ptr<Frame>& frame = Object().frame;
	if (!frame)
		frame = std::make_unique<Frame>();
	return *frame;
}

void Widget::DrawSurface(DrawList& list, const Surface& surface, Color tint) const {
	const Vec2 size = GetFrame().realSize;
	DrawSurface(list, surface, {0, 0, size.x, size.y}, tint);
}

void Widget::DrawSurface(DrawList& list, const Surface& surface, Rect part, Color tint) const {
	Affine placement = GetFrame().placement;
	placement.origin = placement * Vec2{part.x - surface.around, part.y - surface.around};
	list.AddStretched(surface.picture, placement, {part.width + 2 * surface.around, part.height + 2 * surface.around},
					  tint);
}
