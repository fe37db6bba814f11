/*
 * Plays the game from code. Each finger call puts its event into Input and runs at least one
 * frame, so that the game has answered before the next call. Places are turned into canvas points
 * by PointOf, which throws through Fail if the object is missing or WhyHidden finds a reason
 * against it. The same check serves Find, IsVisible and the reading of texts. The points of
 * fingers that are down are kept between calls, so Press has to come before MoveTo and Release.
 */
#include "engine/app/HeadlessGame.h"

#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/ImageTarget.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ClickArea.h"
#include "engine/ui/Control.h"
#include "engine/ui/Label.h"

#include <cstdlib>
#include <stdexcept>
#include <utility>

static constexpr float frameSeconds = 1 / 60.f;

static std::filesystem::path MakeTemporaryFolder() {
	std::string folder = (std::filesystem::temp_directory_path() / "wendlow-game-XXXXXX").string();
	// Writes the real name over the six X in place, so folder holds it afterwards.
	if (!mkdtemp(folder.data()))
		throw std::runtime_error("No temporary folder could be made at " + folder);
	return folder;
}

HeadlessGame::HeadlessGame(Start start, EngineOptions options) : start(std::move(start)), options(std::move(options)) {
	// Has to be asked before the folder is filled in, as it decides whether the destructor deletes
	// it. The parameter has been moved from, so the member is meant throughout.
	ownsFolder = this->options.dataFolder.empty();
	if (ownsFolder)
		this->options.dataFolder = MakeTemporaryFolder();
	this->options.silent = true;
	// Chance and date are set before Begin, so that start already finds them.
	Random::Seed(1);
	Clock::SetNow(DateTime(2026, 5, 4, 9));
	Begin();
}

HeadlessGame::~HeadlessGame() {
	// The engine has its settings file open in the folder, so it ends before the folder is
	// removed.
	engine.reset();
	std::error_code ignored;
	if (ownsFolder)
		std::filesystem::remove_all(options.dataFolder, ignored);
}

void HeadlessGame::Begin() {
	engine = std::make_unique<Engine>(options);
	if (start)
		start(*engine);
}

void HeadlessGame::Restart(TimeSpan away, bool killed) {
	// Read now, because the engine's destructor resets the clock.
	const DateTime now = Clock::Now();
	if (!killed)
		engine->Quit();
	// The old engine must be gone before Begin makes the new one. Assigned over it, the new one
	// would be built first, and the old one's destructor would then close and reset what the new
	// one uses.
	engine.reset();
	fingers.clear();
	Clock::SetNow(now + away);
	Begin();
}

void HeadlessGame::Leave(TimeSpan away) {
	engine->Pause(true);
	// Pausing cancels the touches in Input, so the fingers are forgotten here, too.
	fingers.clear();
	Clock::SetNow(Clock::Now() + away);
	engine->Pause(false);
}

void HeadlessGame::Run(float seconds) {
	// 0 seconds give one frame and 0.1 gives six. Comparing with half a frame keeps rounding
	// errors in the sum from adding or losing one.
	do
		engine->Frame(frameSeconds);
	while ((seconds -= frameSeconds) > frameSeconds / 2);
}

void HeadlessGame::RunUntil(const std::function<bool()>& condition, float seconds, Here here) {
	// The condition is tested before the first frame, so nothing runs if it already holds.
	for (float left = seconds; !condition(); left -= frameSeconds) {
		if (left <= 0)
			Fail(fmt::format("After {} seconds it still isn't so", seconds), here);
		Run();
	}
}

void HeadlessGame::Tap(const Place& place, Here here) {
	Press(place, 0, here);
	Release();
}

void HeadlessGame::Press(const Place& place, int finger, Here here) {
	fingers[finger] = PointOf(place, here);
	Input::Press(finger, fingers[finger]);
	Run();
}

void HeadlessGame::MoveTo(const Place& place, float seconds, int finger, Here here) {
	// The goal is worked out once, before the finger moves; an object that moves meanwhile isn't
	// followed.
	const Vec2 from = fingers[finger], to = PointOf(place, here);
	// 0.2 seconds make 12 steps. 0 seconds make one, which jumps straight to the goal.
	const int frames = std::max(1, int(seconds / frameSeconds + 0.5f));
	for (int i = 1; i <= frames; ++i) {
		Input::Move(finger, fingers[finger] = Lerp(from, to, float(i) / float(frames)));
		Run();
	}
}

void HeadlessGame::Release(int finger) {
	Input::Release(finger, fingers[finger]);
	fingers.erase(finger);
	Run();
}

void HeadlessGame::Drag(const Place& from, const Place& to, float seconds, Here here) {
	Press(from, 0, here);
	MoveTo(to, seconds, 0, here);
	Release();
}

static bool IsNamed(const SceneObject* object, std::string_view path) {
	const size_t slash = path.rfind('/');
	if (slash == std::string_view::npos)
		return object->Name() == path;
	// The last part must be the object's own name; the rest may match any ancestor, not just the
	// parent. So "ShopView/BuyButton" also finds a button that lies in a panel within ShopView.
	if (object->Name() != path.substr(slash + 1))
		return false;
	while ((object = object->Parent()))
		if (IsNamed(object, path.substr(0, slash)))
			return true;
	return false;
}

static void FindAll(const SceneObject& under, std::string_view path, std::vector<SceneObject*>& found) {
	// Parents come before their children in the list; the object that the search starts from is
	// left out.
	for (const auto& child : under.Children()) {
		if (IsNamed(child.get(), path))
			found.push_back(child.get());
		FindAll(*child, path, found);
	}
}

SceneObject* HeadlessGame::Find(std::string_view name) const {
	// Three choices in turn: one that can be seen, one that is switched on, then simply the first.
	// A hidden object is returned as well, so that PointOf can say why it can't be touched.
	std::vector<SceneObject*> found;
	FindAll(engine->scenes.Root(), name, found);
	for (SceneObject* object : found)
		if (object->IsActive() && WhyHidden(*object).empty())
			return object;
	for (SceneObject* object : found)
		if (object->IsActive())
			return object;
	return found.empty() ? nullptr : found.front();
}

static Vec2 MiddleOf(const SceneObject& object) {
	return object.frame ? object.frame->Center() : BoardCamera::Main().WorldToCanvas(object.WorldPosition());
}

// The way from the root to the object by sibling numbers; a canvas starts anew with its place in the order.
static std::vector<int> PlaceInOrder(const SceneObject& object) {
	std::vector<int> way;
	for (const SceneObject* o = &object; o; o = o->Parent()) {
		// Built from the object upwards, each number put in front, so the ways compare from the
		// canvas down. {2, 0, 1, 4} lies behind {2, 0, 3}, as 1 is less than 3, and a parent lies
		// behind its children, as its way is the beginning of theirs.
		way.insert(way.begin(), o->SiblingIndex());
		if (const Canvas* canvas = o->GetComponent<Canvas>()) {
			way.insert(way.begin(), {int(canvas->layer), canvas->order});
			break;
		}
	}
	return way;
}

// Empty if the player can see it and touch it.
std::string HeadlessGame::WhyHidden(const SceneObject& object, bool isRead) const {
	if (!object.IsActive())
		return "is switched off";
	// Places and sizes must be up to date before the middle is taken; something may have changed
	// since the last frame.
	Canvas::ArrangeAll();
	const Vec2 middle = MiddleOf(object), size = engine->CanvasSize();
	if (object.frame && object.frame->realAlpha <= 0)
		return "is transparent";
	for (const SceneObject* o = &object; o && o->frame; o = o->Parent()) {
		// Takes the point back into the ancestor's own coordinates, so that the test also holds if
		// that one is moved, scaled or turned. The object's own clipping counts, too.
		const Vec2 inside = o->frame->placement.Undo(middle), room = o->frame->realSize;
		if (o->frame->clips && !Rect{0, 0, room.x, room.y}.Contains(inside))
			return fmt::format("is scrolled out of {}", o->Name());
	}
	if (!Rect{0, 0, size.x, size.y}.Contains(middle))
		return fmt::format("is outside of the screen, at {:.0f}, {:.0f}", middle.x, middle.y);
	std::vector<Widget*> widgets = Canvas::WidgetsAt(middle);
	// A click area without children shows nothing, so it doesn't hide a text that lies behind it.
	if (isRead)
		std::erase_if(widgets, [](const Widget* widget) {
			return dynamic_cast<const ClickArea*>(widget) && widget->Object().Children().empty();
		});
	if (widgets.empty())
		return "";
	const SceneObject& front = widgets.front()->Object();
	// The front widget doesn't cover the object if it is part of it, holds it or lies behind it.
	// An object without a frame, as on the board, has no place in the canvas order, so any
	// unrelated widget over its middle covers it.
	if (front.IsUnder(&object) || object.IsUnder(&front) || (object.frame && PlaceInOrder(front) < PlaceInOrder(object)))
		return "";
	return fmt::format("is covered by {}", front.Name());
}

bool HeadlessGame::IsVisible(const Place& place) const {
	const SceneObject* object = place.object ? place.object : Find(place.name);
	return object && WhyHidden(*object).empty();
}

std::vector<std::string> HeadlessGame::Texts() const {
	std::vector<std::string> texts;
	engine->scenes.Root().ForEachComponent<Label>([&](const Label& label) {
		if (!label.Text().empty() && WhyHidden(label.Object(), true).empty())
			texts.push_back(label.Text());
	});
	return texts;
}

bool HeadlessGame::Shows(std::string_view text) const {
	bool found = false;
	engine->scenes.Root().ForEachComponent<Label>([&](const Label& label) {
		found = found || (label.Text().find(text) != std::string::npos && WhyHidden(label.Object(), true).empty());
	});
	return found;
}

bool HeadlessGame::SavePicture(const std::filesystem::path& file, int width) const {
	const Vec2 size = engine->CanvasSize();
	// The height follows the canvas: 540 wide gives 960 for 1080 by 1920.
	ImageTarget target(width, int(float(width) * size.y / size.x));
	target.Draw(engine->Draw(), engine->background);
	return target.SavePng(file);
}

Vec2 HeadlessGame::PointOf(const Place& place, Here here) const {
	const SceneObject* object = place.object;
	// A bare point is taken as it is, without a look at what lies there.
	if (!object && place.name.empty())
		return place.point;
	if (!object && !(object = Find(place.name)))
		Fail(fmt::format("There is no {}", place.name), here);
	if (const std::string why = WhyHidden(*object); !why.empty())
		Fail(fmt::format("{} {}", object->Name(), why), here);
	return MiddleOf(*object);
}

void HeadlessGame::Fail(const std::string& what, Here here) const {
	std::string controls;
	engine->scenes.Root().ForEachComponent<Control>([&](const Control& control) {
		if (WhyHidden(control.Object()).empty())
			controls += (controls.empty() ? "" : ", ") + control.Object().Name();
	});
	// The place named is the caller's line, because the default argument Here::current() is
	// evaluated where the call stands.
	throw std::runtime_error(fmt::format("{}:{}: {}.\nOn the screen are {}\nand the texts \"{}\"", here.file_name(), here.line(),
										 what, controls.empty() ? "no controls" : controls, fmt::join(Texts(), "\", \"")));
}
