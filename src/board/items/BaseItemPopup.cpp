/*
 * Keeps the enabled popups in one list, scales them open and shut, and finds the item that a point
 * on the canvas belongs to. Showing, hiding and resizing share the one tween in scaling, so each
 * kills the running one before it starts its own. The static lastOpenPopup is the link between
 * popups: Show closes the one it names and takes its place, and Hide clears it when the shrinking
 * ends.
 */
#include "board/items/BaseItemPopup.h"

#include "board/cells/BaseCell.h"
#include "board/items/BaseItem.h"
#include "engine/draw/BoardCamera.h"
#include "engine/ui/Ui.h"

static constexpr float scaleSeconds = 0.15f, tipHeight = 18;

// Around it, so that a thumb hits; in canvas units.
static constexpr float margin = 16;

static std::vector<BaseItemPopup*> all;

void BaseItemPopup::OnEnable() {
	all.push_back(this);
}

void BaseItemPopup::OnDisable() {
	std::erase(all, this);
}

void BaseItemPopup::OnFrame() {
	Object().frame->alpha = AddToLastOpenView() ? 1 : signStrength;
}

bool BaseItemPopup::IsAt(Vec2 point, bool isBeside) const {
	// With a bubble, the exact test counts only the bubble and leaves out the strip for the tip;
	// the wider test takes the whole frame and 16 units more on each side.
	const Frame& frame = Canvas::Place(bubble && !isBeside ? bubble->Object() : Object());
	const Vec2 from = frame.placement.origin, to = frame.placement * frame.realSize;
	const float more = isBeside ? margin : 0;
	return point.x > from.x - more && point.x < to.x + more && point.y > from.y - more && point.y < to.y + more;
}

BaseItem* BaseItemPopup::OwnerAt(Vec2 point, bool isBeside) {
	BaseItem* owner = nullptr;
	std::pair<int, float> highest;
	for (const BaseItemPopup* view : all) {
		BaseItem* item = view->IsAt(point, isBeside) ? view->Object().GetComponentInParents<BaseItem>() : nullptr;
		// One that flies away isn't anybody's any more.
		if (!item || !item->MyCell() || item->MyCell()->Item() != item)
			continue;
		// Pairs compare the canvas order first and the depth only when the orders are equal. On a
		// full tie the popup later in the list wins, as only a strictly lower one is skipped.
		const std::pair height{view->GetComponent<Canvas>()->order, BoardCamera::Main().Depth(view->Object().WorldPosition())};
		if (owner && height < highest)
			continue;
		owner = item;
		highest = height;
	}
	return owner;
}

SceneObject* BaseItemPopup::AddObject(SceneObject& over, float height) {
	SceneObject* object = over.AddHiddenChild("Popup");
	object->position.y = height;
	object->frame = std::make_unique<Frame>();
	object->frame->pivot = {0.5f, 1};
	object->AddComponent<Canvas>(0, Layer::UI);
	return object;
}

SceneObject& BaseItemPopup::AddBubble(Vec2 size) {
	// The frame is 18 units higher than the bubble to make room for the tip: a bubble of 200 by 92
	// gets a frame of 200 by 110.
	Object().frame->size = size + Vec2{0, tipHeight};
	Ui ui(*this);
	tip = ui.Icon("plain-small").Size(34, 34).Turned(45).At(Anchor::Bottom, {0, -tipHeight + 6});
	bubble = ui.Panel(Look::Tooltip).Size(size.x, size.y).At(Anchor::Top).LetsTouchThrough();
	SetBubbleColor({});
	return bubble->Object();
}

void BaseItemPopup::SetBubbleColor(Color color) {
	// Needs AddBubble first, since bubble and tip are null until then.
	bubble->tint = color;
	tip->tint = Color::Hex(0xb98a5e) * color;
}

void BaseItemPopup::SetScale(float newScale) {
	// The exchange stores the new scale even while the popup is closed, so the next Show grows to
	// it. An unchanged value leaves a running tween alone.
	if (std::exchange(scale, newScale) == newScale || !IsActive())
		return;
	scaling.Kill();
	scaling = ScaleTo(Object(), scale, 0.25f).With(Ease::OutBack);
}

void BaseItemPopup::Show() {
	Object().SetActive(true);
	// Hide took the touch away, and the same object is used again.
	Object().frame->interactable = true;
	// What the player has asked for stands over what shows by itself.
	GetComponent<Canvas>()->order = AddToLastOpenView();
	if (BaseItemPopup* open = lastOpenPopup.Get(); open && open != this && AddToLastOpenView())
		open->Hide();
	scaling.Kill();
	Object().scale = {};
	scaling = ScaleTo(Object(), scale, scaleSeconds).With(Ease::InOutExpo);
	if (!AddToLastOpenView())
		return;
	lastOpenPopup = this;
	scaling.Then([this] { onOpen(this); });
}

void BaseItemPopup::Hide(std::function<void()> onHideComplete) {
	// What it asks for was just answered: a second press means nothing.
	Object().frame->interactable = false;
	scaling.Kill();
	scaling = ScaleTo(Object(), 0, scaleSeconds).With(Ease::InOutExpo).Then([this, done = std::move(onHideComplete)] {
		Object().SetActive(false);
		// Another popup may have opened during the shrinking and taken this place; its entry must
		// stay.
		if (lastOpenPopup == this)
			lastOpenPopup = nullptr;
		// Called last, when the popup is already off and forgotten, so that the callback may open
		// another one.
		if (done)
			done();
	});
}

void BaseItemPopup::HideItemLastView() {
	if (BaseItemPopup* open = lastOpenPopup.Get())
		open->Hide();
	lastOpenPopup = nullptr;
}
