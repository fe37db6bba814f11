#include "engine/ui/Icon.h"

void Icon::SetPicture(std::string_view newName) {
	if (name == newName)
		return;
	name = newName;
	picture = name.empty() ? Picture() : Picture::Find(name);
}

void Icon::Draw(DrawList& list) {
	if (!picture || amount <= 0)
		return;
	const Frame& frame = GetFrame();
	if (picture.border > 0)
		return list.AddStretched(picture, frame.placement, frame.realSize, tint, gray);

	Vec2 size = frame.realSize;
	if (keepAspect)
		size = picture.size * std::min(size.x / picture.size.x, size.y / picture.size.y);
	const Vec2 at = (frame.realSize - size) / 2;
	Rect part{0, 0, 1, 1};
	switch (amount < 1 ? fill : Whole) {
	case Whole:
		break;
	case FromLeft:
		part.width = amount;
		break;
	case FromRight:
		part.x = 1 - amount, part.width = amount;
		break;
	case FromTop:
		part.height = amount;
		break;
	case FromBottom:
		part.y = 1 - amount, part.height = amount;
		break;
	case Clockwise:
		return DrawClockwise(list, at, size);
	}
	DrawPart(list, at, size, part);
}

// Part is measured from 0 to 1 in the picture.
void Icon::DrawPart(DrawList& list, Vec2 at, Vec2 size, Rect part) const {
	Picture cut = picture;
	const Vec2 whole = picture.to - picture.from;
	cut.from = picture.from + whole * Vec2{part.x, part.y};
	cut.to = cut.from + whole * Vec2{part.width, part.height};
	Affine placement = GetFrame().placement;
	placement.origin = placement * (at + size * Vec2{part.x, part.y});
	list.Add(cut, placement, size * Vec2{part.width, part.height}, tint, gray);
}

// In thin slices. What is seen of the left half is what would be seen of the right one half a turn earlier, upside
// down.
void Icon::DrawClockwise(DrawList& list, Vec2 at, Vec2 size) const {
	constexpr float halfTurn = 3.14159265f;
	const int slices = std::clamp(int(size.y / 2), 8, 100);
	const float height = 1 / float(slices), proportion = size.y / size.x;
	// From where to where, to the right of the middle, a slice that lies so far below it is seen.
	auto seen = [&](float below, float angle) -> Vec2 {
		if (angle <= 0 || (below > 0 && angle <= halfTurn / 2))
			return {0, 0};
		if (angle >= halfTurn || (below < 0 && angle >= halfTurn / 2))
			return {0, 0.5f};
		const float edge = std::min(0.5f, -below * proportion * std::tan(angle));
		return below < 0 ? Vec2{0, edge} : Vec2{edge, 0.5f};
	};
	for (int i = 0; i < slices; ++i) {
		const float y = float(i) * height, below = y + height / 2 - 0.5f;
		const Vec2 right = seen(below, amount * 2 * halfTurn), left = seen(-below, (amount * 2 - 1) * halfTurn);
		if (right.y > right.x)
			DrawPart(list, at, size, {0.5f + right.x, y, right.y - right.x, height});
		if (left.y > left.x)
			DrawPart(list, at, size, {0.5f - left.y, y, left.y - left.x, height});
	}
}
