/*
 * Places the tree of objects that have frames, draws it, and finds the widgets under a point. Each
 * walk starts at the outermost canvases and goes down, because a child is placed from its parent's
 * finished frame; an object's own parts are drawn before its children. Running canvases inside
 * others are put on a shared waiting list and have their turn after the outermost ones, with their
 * own layer and order. WidgetsAt arranges everything first, so that a touch meets the present
 * places.
 */
#include "engine/ui/Canvas.h"

#include "engine/core/SceneObject.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/Drawable.h"
#include "engine/ui/Control.h"
#include "engine/ui/Theme.h"

#include <optional>
#include <tuple>

static std::vector<Canvas*> canvases;
// Those inside others that wait for their turn in the present walk.
static std::vector<Canvas*> waiting;

void Canvas::OnEnable() {
	if (!Object().frame)
		Object().frame = std::make_unique<Frame>();
	canvases.push_back(this);
}

void Canvas::OnDisable() {
	std::erase(canvases, this);
}

// ---- Placing ----

Frame& Canvas::Known(const SceneObject& object) {
	// Each component is sorted once: knownComponents counts those already seen, and a later call
	// looks only at what was added since. This relies on new ones coming at the end and none being
	// taken out. The object must have a frame.
	Frame& frame = *object.frame;
	const auto& components = object.Components();
	for (; frame.knownComponents < components.size(); ++frame.knownComponents) {
		Component* component = components[frame.knownComponents].get();
		if (auto* widget = dynamic_cast<Widget*>(component))
			frame.widgets.push_back(widget);
		else if (auto* drawable = dynamic_cast<Drawable*>(component))
			frame.drawables.push_back(drawable);
		else if (auto* canvas = dynamic_cast<Canvas*>(component))
			frame.innerCanvas = canvas;
	}
	return frame;
}

static bool IsShown(const SceneObject& child) {
	return child.frame && child.IsActive() && !child.IsDestroyed();
}

void Canvas::Measure(const SceneObject& object) {
	for (Widget* widget : Known(object).widgets)
		widget->Measure();
}

// The size adds to the room between the anchors. In a parent 400 wide, anchors 0 and 1, size -40
// and pivot 0.5 give a width of 360 with the pivot at 200, so it begins at 20 and leaves 20 free
// on both sides.
void Canvas::PlaceIn(const SceneObject& object, Frame& frame, const Frame& around) {
	const Vec2 from = around.realSize * frame.anchorFrom, room = around.realSize * (frame.anchorTo - frame.anchorFrom);
	frame.realSize = frame.size + room;
	const Vec2 pivotAt = from + room * frame.pivot + object.position.Flat();
	const Vec2 scale = object.scale.Flat() * frame.squeeze;
	Affine own{{scale.x, 0}, {0, scale.y}, {}};
	if (object.rotation != 0)
		own = Affine::At({}, object.rotation, scale);
	// Puts the pivot of the frame on pivotAt, so that scale, squeeze and rotation work around the
	// pivot and not the corner.
	own.origin = pivotAt - own * (frame.realSize * frame.pivot);
	frame.placement = around.placement * own;
	// Alpha multiplies on the way down, 0.5 within 0.5 giving 0.25; of the grays the stronger
	// wins, and one frame that isn't interactable stops all below it.
	frame.realAlpha = around.realAlpha * frame.alpha;
	frame.realGray = std::max(around.realGray, frame.gray);
	frame.reacts = around.reacts && frame.interactable;
}

bool Canvas::IsInside() const {
	return Object().Parent() && Object().Parent()->frame;
}

float Canvas::Depth() const {
	return layer == Layer::Screen || IsInside() ? 0 : BoardCamera::Main().Depth(Object().WorldPosition());
}

void Canvas::PlaceRoot() {
	const BoardCamera& camera = BoardCamera::Main();
	Frame& frame = *Object().frame;
	if (layer == Layer::Screen) {
		frame.realSize = camera.canvasSize;
		frame.placement = {};
	} else {
		frame.realSize = frame.size;
		const float unit = worldUnits * camera.CanvasUnitsPerWorldUnit();
		frame.placement = Affine::At({}, 0, Object().WorldScale().Flat() * unit);
		frame.placement.origin =
				camera.WorldToCanvas(Object().WorldPosition()) - frame.placement * (frame.size * frame.pivot);
	}
	frame.realAlpha = frame.alpha;
	frame.realGray = frame.gray;
	frame.reacts = frame.interactable;
}

// Places a single object outside the walk. It climbs to the root first and places on the way back,
// since each frame needs the one around it to be up to date.
const Frame& Canvas::Place(SceneObject& object) {
	Frame& frame = Known(object);
	const SceneObject* parent = object.Parent();
	if (parent && parent->frame) {
		const Frame& around = Place(*object.Parent());
		Measure(object);
		PlaceIn(object, frame, around);
	} else if (frame.innerCanvas) {
		frame.innerCanvas->PlaceRoot();
	}
	for (Widget* widget : frame.widgets)
		widget->Arrange();
	return frame;
}

// ---- Drawing ----

void Canvas::ArrangeAll() {
	WalkAll(nullptr);
}

void Canvas::DrawAll(DrawList& list) {
	WalkAll(&list);
	list.SetLook({});
}

// With a list it draws, without one it only places.
void Canvas::WalkAll(DrawList* list) {
	auto walk = [list](const Canvas& canvas) {
		if (list)
			list->SetOrder(canvas.layer, canvas.order, canvas.Depth());
		Walk(canvas.Object(), list);
	};
	waiting.clear();
	for (Canvas* canvas : canvases) {
		if (canvas->IsInside() || canvas->Object().IsDestroyed())
			continue;
		canvas->PlaceRoot();
		walk(*canvas);
	}
	// Goes by index, because walking one canvas can add those inside it to the list.
	for (size_t i = 0; i < waiting.size(); ++i)
		walk(*waiting[i]);
}

void Canvas::Walk(const SceneObject& object, DrawList* list) {
	const Frame& frame = Known(object);
	for (Widget* widget : frame.widgets)
		if (widget->IsRunning())
			widget->Arrange();
	if (list)
		DrawParts(frame, *list);
	if (frame.clips && list) {
		// The corners are sorted, as a negative scale swaps them. The clip begins after the
		// object's own parts, so it holds for its children only.
		const Vec2 from = frame.placement.origin, to = frame.placement * frame.realSize;
		list->PushClip(
				{std::min(from.x, to.x), std::min(from.y, to.y), std::abs(to.x - from.x), std::abs(to.y - from.y)});
	}
	for (const auto& child : object.Children()) {
		if (!IsShown(*child))
			continue;
		Measure(*child);
		Frame& inner = *child->frame;
		PlaceIn(*child, inner, frame);
		// Already placed here, but walked later, outside this clip. A canvas that isn't running is
		// walked like any other child.
		if (inner.innerCanvas && inner.innerCanvas->IsRunning())
			waiting.push_back(inner.innerCanvas);
		else
			Walk(*child, list);
	}
	if (frame.clips && list)
		list->PopClip();
}

void Canvas::DrawParts(const Frame& frame, DrawList& list) {
	// Nothing is drawn at alpha 0, yet Walk goes on to place the children.
	if (frame.realAlpha <= 0 || (frame.widgets.empty() && frame.drawables.empty()))
		return;
	if (list.CurrentLook().tint.a != frame.realAlpha || list.CurrentLook().gray != frame.realGray)
		list.SetLook({Color{}.WithAlpha(frame.realAlpha), frame.realGray});
	for (Widget* widget : frame.widgets)
		if (widget->IsRunning())
			widget->Draw(list);
	for (Drawable* drawable : frame.drawables)
		if (drawable->IsRunning())
			drawable->DrawInFrame(list);
}

// ---- Touching ----

struct Canvas::Hits {
	struct Hit {
		Layer layer;
		int order;
		float depth;
		Widget* widget;
		// Not just beside it.
		bool isExact;
		bool operator<(const Hit& o) const {
			return std::tie(layer, order, depth) < std::tie(o.layer, o.order, o.depth);
		}
	};
	const Canvas* canvas = nullptr;
	std::vector<Hit> found;
};

// Measured in the frame's own units, with scale and rotation undone. With a leastSize of 88, a
// frame 40 wide takes points less than 44 from its middle.
static bool IsInFrame(const Frame& frame, Vec2 point, float leastSize = 0) {
	const Vec2 size = frame.realSize, fromMiddle = frame.placement.Undo(point) - size / 2;
	return std::abs(fromMiddle.x) * 2 < std::max(size.x, leastSize) &&
		   std::abs(fromMiddle.y) * 2 < std::max(size.y, leastSize);
}

void Canvas::Collect(const SceneObject& object, Vec2 point, bool clipped, Hits& hits) {
	const Frame& frame = *object.frame;
	// Without blocksTouch the whole branch is passed over, canvases inside it included.
	if (!frame.blocksTouch)
		return;
	const bool isIn = !clipped && IsInFrame(frame, point);
	for (Widget* widget : frame.widgets) {
		if (!widget->takesTouch || !widget->IsRunning() || clipped)
			continue;
		const bool isNear =
				widget->easyToHit && hits.canvas->layer == Layer::Screen && IsInFrame(frame, point, Theme::touchSize);
		if (isIn || isNear)
			hits.found.push_back({hits.canvas->layer, hits.canvas->order, hits.canvas->Depth(), widget, isIn});
	}
	// Even where this clips: a canvas inside may reach out.
	for (const auto& child : object.Children()) {
		if (!IsShown(*child))
			continue;
		if (Canvas* inner = child->frame->innerCanvas; inner && inner->IsRunning())
			waiting.push_back(inner);
		else
			Collect(*child, point, clipped || (frame.clips && !isIn), hits);
	}
}

std::vector<Widget*> Canvas::WidgetsAt(Vec2 point) {
	ArrangeAll();
	Hits hits;
	auto collect = [&](Canvas* canvas) {
		hits.canvas = canvas;
		Collect(canvas->Object(), point, false, hits);
	};
	waiting.clear();
	for (Canvas* canvas : canvases)
		if (!canvas->IsInside() && !canvas->Object().IsDestroyed())
			collect(canvas);
	for (size_t i = 0; i < waiting.size(); ++i)
		collect(waiting[i]);
	// Hits of one canvas compare equal, so the sort must be stable: it keeps the order of
	// collecting, in which children come after their parent and later siblings after earlier ones.
	std::stable_sort(hits.found.begin(), hits.found.end());

	// If the topmost exact hit is a Control, near misses count only when their objects are under
	// it; so the wide margin of a small button doesn't take touches from its neighbour. The result
	// runs from the top down.
	const auto top = std::find_if(hits.found.rbegin(), hits.found.rend(), [](const auto& hit) { return hit.isExact; });
	const Widget* pressed = top != hits.found.rend() ? dynamic_cast<Control*>(top->widget) : nullptr;
	std::vector<Widget*> widgets;
	for (auto hit = hits.found.rbegin(); hit != hits.found.rend(); ++hit)
		if (hit->isExact || !pressed || hit->widget->Object().IsUnder(&pressed->Object()))
			widgets.push_back(hit->widget);
	return widgets;
}

// ---- The screen ----

// Phones longer than two to one have a camera in the screen and a bar for gestures.
static bool IsTall() {
	const Vec2 size = BoardCamera::Main().canvasSize;
	// Exactly two to one isn't tall: 1000 by 2000 keeps nothing free, 1000 by 2100 keeps 80 above
	// and 40 below.
	return size.y > size.x * 2;
}

float Canvas::SafeTop() {
	return IsTall() ? 80 : 0;
}

float Canvas::SafeBottom() {
	return IsTall() ? 40 : 0;
}

Tween FadeTo(SceneObject& object, float alpha, float seconds) {
	return Animate(object, seconds,
				   [frame = object.frame.get(), alpha, from = std::optional<float>()](float t) mutable {
					   // Read at the first step and not when the tween is made, so the fade starts
					   // from the alpha of that moment. The object must have a frame, and keep it
					   // while the tween runs.
					   if (!from)
						   from = frame->alpha;
					   frame->alpha = Lerp(*from, alpha, t);
				   });
}
