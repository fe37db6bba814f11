#include "engine/ui/UiEvents.h"

#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "engine/ui/InputHold.h"
#include "engine/ui/TapAnswer.h"

// A finger that has wandered this far, in canvas units, drags.
static constexpr float dragWay = 16;
// How near and how soon a thumb comes down again that presses twice.
static constexpr float thumbWidth = 70;
static constexpr double secondPressTime = 0.5;

// A thumb that has rested so long means something new, unless it keeps a slow beat.
static constexpr double restTime = 0.95, slowestBeat = 1.7;

struct Press {
	int finger;
	Vec2 start;
	double time = 0;
	// What it went down on, if anything, and the control that answers it now.
	Ref<SceneObject> touched;
	Ref<Control> pressed;
	// The control under the finger.
	Ref<Control> over;
	bool taken = true, drags = false, ended = false;
};

static std::vector<Press> presses;
static Ref<SceneObject> selected;
// Two fingers lifted in the same frame must not buy the same thing twice.
static bool hasClicked = false;

struct Click {
	// All of the window, or of the popup, that was clicked.
	Ref<SceneObject> sheet;
	Vec2 position;
	double time = 0;
};

static Click lastClick;

static void Remember(const Control& control, const Touch& touch) {
	SceneObject* sheet = &control.Object();
	while (sheet->Parent() && !sheet->Parent()->GetComponent<Canvas>())
		sheet = sheet->Parent();
	lastClick = {sheet, touch.position, Clock::RunningTime()};
}

// The first press has closed the window. The second one doesn't mean what lay behind.
static bool IsSecondPress(const Touch& touch) {
	return lastClick.time > 0 && !(lastClick.sheet && lastClick.sheet->IsActive()) &&
		   Clock::RunningTime() - lastClick.time < secondPressTime && (touch.position - lastClick.position).Length() < thumbWidth;
}

// Taps on at one place. Buttons may change under it; it means what it meant at first.
struct Thumb {
	// What it means, and when it last did.
	Ref<Control> control;
	double meantAt = 0;
	// Of its last press, and how long it had paused before.
	Vec2 position{};
	double time = 0, pause = 0;
};

static std::vector<Thumb> thumbs;

// Notes a press there, and tells whether the thumb means that control. None lies on the board, and while nothing takes presses.
static bool IsMeant(Control* control, Vec2 position) {
	const double now = Clock::RunningTime();
	std::erase_if(thumbs, [now](const Thumb& thumb) { return now - thumb.time > slowestBeat; });
	auto thumb = std::ranges::find_if(thumbs, [position](const Thumb& known) { return (position - known.position).Length() < thumbWidth; });
	if (thumb == thumbs.end())
		thumb = thumbs.insert(thumb, {.control = control, .meantAt = now, .time = now});
	const double pause = now - thumb->time;
	const bool keepsBeat = std::abs(pause - std::exchange(thumb->pause, pause)) < 0.15 * pause;
	if (pause > restTime && !keepsBeat)
		thumb->control = control, thumb->meantAt = now;
	thumb->position = position;
	thumb->time = now;
	if (control && !control->IsMeant(thumb->control == control ? thumb->meantAt : -1))
		return false;
	thumb->control = control;
	thumb->meantAt = now;
	return true;
}

static Control* ControlAround(const SceneObject* object) {
	for (; object; object = object->Parent())
		if (Control* control = object->GetComponent<Control>(); control && control->IsRunning())
			return control;
	return nullptr;
}

// A control that has been switched off since isn't told any more.
template <class Operation> static void Tell(const Ref<Control>& control, Operation operation, const Touch& touch) {
	if (control && control->IsRunning())
		(control.Get()->*operation)(touch);
}

static void MoveOver(Press& press, Control* now, const Touch& touch) {
	if (now && !now->Reacts())
		now = nullptr;
	if (press.over == now)
		return;
	Tell(press.over, &Control::TouchExit, touch);
	press.over = now;
	Tell(press.over, &Control::TouchEnter, touch);
}

static void Begin(Press& press, const Touch& touch) {
	if (IsSecondPress(touch)) {
		IsMeant(nullptr, touch.position);
		return;
	}
	const std::vector<Widget*> widgets = Canvas::WidgetsAt(touch.position);
	press.taken = !widgets.empty();
	press.touched = press.taken ? &widgets.front()->Object() : nullptr;
	Control* control = ControlAround(press.touched.Get());
	const bool isMeant = IsMeant(control, touch.position), reacts = control && control->Reacts();
	if (reacts && isMeant)
		press.pressed = control;
	else if (reacts)
		control->TouchRefused();
	UiEvents::Select(press.pressed ? &control->Object() : nullptr);
	MoveOver(press, control, touch);
	Tell(press.pressed, &Control::TouchDown, touch);
}

static void BeginDrag(Press& press, const Touch& touch) {
	const Vec2 way = touch.position - press.start;
	if (way.Length() < dragWay)
		return;
	for (Control* control = ControlAround(press.touched.Get()); control;
		 control = ControlAround(control->Object().Parent())) {
		if (!control->Reacts() || !control->TakesDrag(way))
			continue;
		press.drags = true;
		if (press.pressed == control)
			return;
		Tell(press.pressed, &Control::TouchUp, touch);
		press.pressed = control;
		Tell(press.pressed, &Control::TouchDown, touch);
		return;
	}
}

static void Move(Press& press, const Touch& touch) {
	const std::vector<Widget*> widgets = Canvas::WidgetsAt(touch.position);
	MoveOver(press, widgets.empty() ? nullptr : ControlAround(&widgets.front()->Object()), touch);
	if (!press.drags)
		BeginDrag(press, touch);
	if (press.drags)
		Tell(press.pressed, &Control::TouchDrag, touch);
}

static void End(Press& press, const Touch& touch) {
	const Ref<Control> control = press.pressed;
	const bool isClick = touch.phase == Touch::Ended && control && press.over == control && !press.drags;
	press.pressed = nullptr;
	Tell(control, &Control::TouchUp, touch);
	if (isClick && control && control->Reacts() && control->IsMeant(press.time) && !std::exchange(hasClicked, true)) {
		Remember(*control, touch);
		const TapAnswer answer;
		Tell(control, &Control::TouchClick, touch);
	}
	MoveOver(press, nullptr, touch);
}

void UiEvents::Frame() {
	hasClicked = false;
	std::erase_if(presses, [](const Press& press) { return press.ended; });
	for (const Touch& touch : Input::Touches()) {
		const auto found = std::find_if(presses.begin(), presses.end(), [&](const Press& press) {
			return press.finger == touch.finger && !press.ended;
		});
		if (touch.phase == Touch::Began) {
			Press& press = presses.emplace_back();
			press.finger = touch.finger;
			press.start = touch.position;
			press.time = Clock::RunningTime();
			if (!InputHold::IsHeld(InputHold::Views)) {
				Begin(press, touch);
			} else {
				press.taken = IsOverUi(touch.position);
				IsMeant(nullptr, touch.position);
			}
			onPointerDown(touch);
			continue;
		}
		const bool ends = touch.phase == Touch::Ended || touch.phase == Touch::Canceled;
		if (found != presses.end()) {
			if (!InputHold::IsHeld(InputHold::Views) && touch.phase != Touch::Canceled)
				Move(*found, touch);
			if (ends)
				End(*found, touch);
			found->ended = ends;
		}
		if (ends)
			onPointerUp(touch);
	}
}

void UiEvents::Reset() {
	presses.clear();
	selected = nullptr;
	lastClick = {};
	thumbs.clear();
	onPointerDown.Clear();
	onPointerUp.Clear();
}

void UiEvents::EndPresses() {
	for (Press& press : presses) {
		End(press, {press.finger, Touch::Canceled, press.start, {}});
		press.touched = nullptr;
	}
}

bool UiEvents::IsOverUi(Vec2 point) {
	return !Canvas::WidgetsAt(point).empty();
}

bool UiEvents::IsTouchTaken(int finger) {
	return std::any_of(presses.begin(), presses.end(),
					   [finger](const Press& press) { return press.finger == finger && press.taken; });
}

bool UiEvents::IsDragging(int finger) {
	return std::any_of(presses.begin(), presses.end(),
					   [finger](const Press& press) { return press.finger == finger && press.drags; });
}

bool UiEvents::IsOver(std::string_view objectName, Vec2 point) {
	for (const Widget* widget : Canvas::WidgetsAt(point))
		for (const SceneObject* object = &widget->Object(); object; object = object->Parent())
			if (object->Name() == objectName)
				return true;
	return false;
}

SceneObject* UiEvents::Selected() {
	return selected && selected->IsActive() && !selected->IsDestroyed() ? selected.Get() : nullptr;
}

void UiEvents::Select(SceneObject* object) {
	selected = object;
}
