/*
 * Measures the labels, buttons and other controls that are visible now and describes them in lines
 * of text. Rectangles go through the placement of their frame, so that those of different parents
 * can be compared with each other and with the canvas. ScreenFaults takes first the labels, then
 * the buttons, and holds each against those it has already seen, so a pair is reported once.
 */
#include "app/ScreenFaults.h"

#include "engine/app/HeadlessGame.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

static constexpr float smallestLetters = 24, smallestButton = 96;

// The object is kept so that a button can be told from one that contains it.
struct Seen {
	Rect rect;
	std::string name;
	const SceneObject* object;
};

// Places two opposite corners and sorts them, so that a mirrored frame has a positive size too.
static Rect RectOf(const Frame& frame, Vec2 from, Vec2 size) {
	const Vec2 a = frame.placement * from, b = frame.placement * (from + size);
	return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)};
}

// The overlap on each axis; a negative value is the gap. From 0 to 100 and from 90 to 150 share
// 10; if the second begins at 104, the result is -4.
static Vec2 Shared(const Rect& a, const Rect& b) {
	return {std::min(a.x + a.width, b.x + b.width) - std::max(a.x, b.x),
			std::min(a.y + a.height, b.y + b.height) - std::max(a.y, b.y)};
}

static std::string PathOf(const SceneObject& object) {
	std::string path = object.Name();
	const SceneObject* above = object.Parent();
	for (int i = 0; i < 3 && above; ++i, above = above->Parent())
		path = above->Name() + "/" + path;
	return path;
}

// The letters as the label lays them out: smaller until they fit.
static Seen Measured(const Label& label, float& letters) {
	const Frame& frame = label.GetFrame();
	// 0 stands for no limit, where the frame follows the text.
	const Vec2 room{label.fitsWidth ? 0 : frame.realSize.x, label.fitsHeight ? 0 : frame.realSize.y};
	float scale = 1;
	Vec2 size;
	// Wider room and a smaller result amount to smaller letters in the same room. A word 500 wide
	// in a room of 480 fails at 1 and fits at 0.94 with 470. Labels that don't shrink stop at
	// once, others at 0.3 or just below, so the size may still exceed the room.
	for (;; scale *= 0.94f) {
		size = TextLayout(label.Text(), label.Style(), room.x / scale, label.align).Size() * scale;
		const bool fits = (room.x <= 0 || size.x <= room.x + 1) && (room.y <= 0 || size.y <= room.y + 1);
		if (fits || !label.shrinks || scale <= 0.3f)
			break;
	}
	// As seen on the canvas: a style of 40, shrunk to 0.94 in a frame placed at half size, gives
	// 18.8 and is reported.
	letters = label.Style().size * scale * std::abs(frame.placement.down.y);
	const float side = label.align == Align::Left ? 0 : label.align == Align::Right ? 1 : 0.5f;
	// Shares out the space left over. If the text is larger than the frame, that space is negative
	// and the text begins outside.
	const Vec2 at{(frame.realSize.x - size.x) * side, (frame.realSize.y - size.y) * label.vertical};
	return {RectOf(frame, at, size), label.Text(), &label.Object()};
}

std::vector<std::string> ScreenControls(const HeadlessGame& game) {
	std::vector<std::string> lines;
	game.engine->scenes.Root().ForEachComponent<Control>([&](const Control& control) {
		const Frame& frame = control.GetFrame();
		if (!game.IsVisible(control.Object()))
			return;
		const Rect r = RectOf(frame, {}, frame.realSize);
		lines.push_back(fmt::format("{}  {:.0f} {:.0f} {:.0f} {:.0f}", PathOf(control.Object()), r.x, r.y, r.width, r.height));
	});
	return lines;
}

std::vector<std::string> ScreenFaults(const HeadlessGame& game) {
	std::vector<std::string> faults;
	const Vec2 screen = game.engine->CanvasSize();
	std::vector<Seen> texts, buttons;
	game.engine->scenes.Root().ForEachComponent<Label>([&](const Label& label) {
		if (label.Text().empty() || !game.IsVisible(label.Object()))
			return;
		float letters = 0;
		const Seen seen = Measured(label, letters);
		const Rect& r = seen.rect;
		if (letters < smallestLetters)
			faults.push_back(fmt::format("small letters ({:.0f}): \"{}\" {}", letters, label.Text(), PathOf(label.Object())));
		if (r.x < 0 || r.y < 0 || r.x + r.width > screen.x || r.y + r.height > screen.y)
			faults.push_back(fmt::format("out of the screen: \"{}\" {}", label.Text(), PathOf(label.Object())));
		// Both limits must be passed: an overlap 8 wide and 10 high is still accepted.
		for (const Seen& other : texts)
			if (const Vec2 both = Shared(r, other.rect); both.x > 6 && both.y > 12)
				faults.push_back(fmt::format("texts touch: \"{}\" and \"{}\" {}", other.name, label.Text(), PathOf(label.Object())));
		// The nearest surface around it, unless its letters stand outside on purpose.
		for (const SceneObject* o = label.Object().Parent(); o && o->frame; o = o->Parent())
			if (const auto* button = o->GetComponent<Button>()) {
				const Rect around = RectOf(*o->frame, {}, button->GetFrame().realSize);
				// Leaves 4 free at either side: a button from 100 to 300 takes text from 104 to
				// 296.
				if (r.x < around.x + 4 || r.x + r.width > around.x + around.width - 4)
					faults.push_back(fmt::format("wider than its button: \"{}\" {}", label.Text(), PathOf(label.Object())));
				break;
			}
		texts.push_back(seen);
	});
	game.engine->scenes.Root().ForEachComponent<Button>([&](const Button& button) {
		if (!game.IsVisible(button.Object()))
			return;
		const Rect r = RectOf(button.GetFrame(), {}, button.GetFrame().realSize);
		if (std::min(r.width, r.height) < smallestButton)
			faults.push_back(fmt::format("small button ({:.0f} x {:.0f}): {}", r.width, r.height, PathOf(button.Object())));
		// Above -4 on both axes means overlapping or less than 4 apart. A button inside one seen
		// earlier is no fault, which counts on the outer one being visited first.
		for (const Seen& other : buttons)
			if (const Vec2 both = Shared(r, other.rect); both.x > -4 && both.y > -4 && !button.Object().IsUnder(other.object))
				faults.push_back(fmt::format("buttons too close: {} and {}", other.name, PathOf(button.Object())));
		buttons.push_back({r, PathOf(button.Object()), &button.Object()});
	});
	return faults;
}
