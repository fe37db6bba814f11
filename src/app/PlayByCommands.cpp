/*
 * Reads standard input line by line and looks up the first word in a table of commands; the
 * function found there reads its own arguments from the rest of the line. Most of the work is done
 * by small helpers above the table, which use the managers of the board that is open. What can't
 * be done is thrown as an exception, whose text the main loop prints before it goes on. All
 * commands act on one HeadlessGame, so each finds the game as the one before left it.
 */
#include "app/PlayByCommands.h"

#include "app/PlayAlone.h"
#include "app/ScreenFaults.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "board/travel/Travel.h"
#include "engine/app/HeadlessGame.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/ImageTarget.h"
#include "engine/ui/Canvas.h"
#include "events/points/PassiveEventManager.h"
#include "events/tourney/LeaderBoardManager.h"
#include "framework/GameplayUIManager.h"
#include "framework/GlobalUIManager.h"
#include "framework/GameMode.h"
#include "framework/SceneManager.h"
#include "framework/currency/XP.h"
#include "framework/data/DataManager.h"
#include "island/events/ActiveEvent.h"
#include "tutorial/HandWay.h"
#include "tutorial/TutorialHandPointer.h"
#include "tutorial/TutorialManager.h"

#include <iostream>
#include <numeric>

// Boards differ in what they have.
template <class T> static T& Here() {
	// Instance() is null where a board hasn't added that manager. The exception ends the command,
	// not the program.
	if (!T::Instance())
		throw std::runtime_error("This board knows nothing of that.");
	return *T::Instance();
}

// The board's own views come first, so a name known to both managers means the one of the board.
static void ShowView(HeadlessGame& game, const std::string& name) {
	BaseView* view = GameplayUIManager::GetView(name);
	if (!view)
		view = GlobalUIManager::GetView(name);
	if (!view)
		throw std::runtime_error("There is no such window now.");
	view->Show();
	// Show() may leave the view closed, so the view itself is asked whether it worked.
	if (!view->IsActive())
		throw std::runtime_error("It has nothing to show, or waits for others to close.");
	game.Run(1);
}

static const SceneObject& CellAt(std::istream& in) {
	// A missing number counts as 0: "cell 3" means column 3, row 0.
	float column = 0, row = 0;
	in >> column >> row;
	// Rows run against the z axis: column 3, row 2 is the point with x 3 and z -2. ListItems turns
	// the sign back, so what it prints can be typed in again.
	const BaseCell* cell = Here<AreaManager>().CellAt({column, 0, -row});
	if (!cell)
		throw std::runtime_error("There is no such cell.");
	return cell->Object();
}

static void ListItems() {
	for (const BaseCell* cell : Here<AreaManager>().GetUnlockCell())
		if (cell->HasItem())
			std::cout << fmt::format("{} {}  {}\n", cell->Position().x, -cell->Position().z,
									 ResourceManager::Instance()->GetItemName(cell->Item()->MyItemID(), cell->Item()->Level()));
}

static void Print(const std::vector<std::string>& lines) {
	for (const std::string& line : lines)
		std::cout << line << "\n";
}

static void MakeRich() {
	for (Currency* currency : {&DataManager::Coin(), &DataManager::Gems(), &DataManager::Keys()})
		currency->Add(1000);
	DataManager::Energy().Add(1000);
}

// As content names it: "Eggs 2".
static void Give(const std::string& name) {
	// An unknown name and an item that AddItem can't place end in the same message.
	const auto item = ResourceManager::Instance()->FindItem(name);
	if (!item || !Here<AreaManager>().AddItem(BoardCamera::Main().target, item->id, item->level, true))
		throw std::runtime_error("There is no such item, or no room for it.");
}

// What a player who follows the tutorial would do.
static void FollowHand(HeadlessGame& game) {
	// Asked anew each time, since the hand comes and goes. No hand and a hand that shows nothing
	// both give an empty result.
	const auto shown = [] {
		const TutorialHandPointer* hand = Here<TutorialManager>().Hand();
		return hand ? hand->Shown() : std::nullopt;
	};
	game.RunUntil([&] { return shown().has_value(); });
	// Copied before it is carried out, because the drag or tap may already bring the next lesson.
	// A gesture with a destination is a drag, one without is a tap.
	const Gesture gesture = *shown();
	gesture.to ? game.Drag(gesture.Start(), gesture.End(), 0.4f) : game.Tap(gesture.Start());
	game.Run(1);
}

// Any way that a lesson could show, on a line as content writes it.
static void GoWay(HeadlessGame& game, const std::string& way) {
	// Unlike FollowHand, this neither asks the TutorialManager nor waits for a hand. The way is
	// either possible at once or refused.
	const auto gesture = FromText<HandWay>(way).Find();
	if (!gesture)
		throw std::runtime_error("That can't be done now.");
	gesture->to ? game.Drag(gesture->Start(), gesture->End(), 0.4f) : game.Tap(gesture->Start());
	game.Run(1);
}

// Without buttons and windows, so far around the view as that many cells reach up and down.
static void SaveBoard(HeadlessGame& game, const std::string& file, float cells) {
	// Frames with the alpha they had, so that one at 0.5 comes back at 0.5 and not at 1. Canvases
	// on other layers than Screen stay in the picture.
	std::vector<std::pair<Frame*, float>> hidden;
	game.engine->scenes.Root().ForEachComponent<Canvas>([&](const Canvas& canvas) {
		if (Frame* frame = canvas.Object().frame.get(); canvas.layer == Layer::Screen)
			hidden.push_back({frame, std::exchange(frame->alpha, 0.f)});
	});
	// Put back right after the picture, like the alphas, so that the next command finds the view
	// unchanged.
	const float size = std::exchange(BoardCamera::Main().orthographicSize, cells);
	game.SavePicture(file, 1080);
	BoardCamera::Main().orthographicSize = size;
	for (const auto& [frame, alpha] : hidden)
		frame->alpha = alpha;
}

// How much of the screen is painted again while nobody touches it: in all, and for each part of it in percent of the frames.
static void MeasureRest(HeadlessGame& game) {
	// 16 by 20 parts of 32 by 48 pixels cover the window of 512 by 960. 150 frames of a thirtieth
	// of a second make five seconds.
	constexpr int columns = 16, rows = 20, frames = 150;
	ImageTarget window(512, 960);
	// Nothing has been painted before this first drawing, so its result is not counted.
	window.DrawChanges(game.engine->Draw(), game.engine->background);
	std::array<int, columns * rows> painted{};
	for (int i = 0; i < frames; ++i) {
		game.Run(1 / 30.f);
		// Adds up pixels for each part. A rectangle from 10 to 42 across and from 50 to 60 down
		// lies in the second row: 22 columns of pixels, each 10 high, give 220 to the first part
		// there, and the other 10 give 100 to the second.
		for (const auto& [left, top, right, bottom] : window.DrawChanges(game.engine->Draw(), game.engine->background))
			for (int x = left; x < right; ++x)
				painted[size_t(top / 48 * columns + x / 32)] += bottom - top;
	}
	// The window has 491520 pixels, so 49152 painted in each frame on average print as 10.0.
	std::cout << fmt::format("{:.1f} % of the screen in each frame\n",
							 100. * std::accumulate(painted.begin(), painted.end(), 0.) / frames / (512 * 960));
	// The divisor is a hundredth of what a part collects if it is painted whole in each frame:
	// 1536 pixels times 150 frames are 230400, and divided by 2304 that gives 100. Whole numbers,
	// rounded down.
	for (int row = 0; row < rows; ++row)
		for (int column = 0; column < columns; ++column)
			std::cout << fmt::format("{:4}{}", painted[size_t(row * columns + column)] / (32 * 48 * frames / 100), column + 1 < columns ? "" : "\n");
}

// In the live events that count what is done on this board.
static void Earn(HeadlessGame& game, int points) {
	const Vec3 from = BoardCamera::Main().target;
	bool isCounted = false;
	// The classes of events share no common type here and name the method differently, so it comes
	// along as a member pointer. An event that is missing or not running is passed over and leaves
	// isCounted as it was.
	const auto earn = [&](auto* event, auto add) {
		if (!event || !event->IsRunning())
			return;
		(event->*add)(points, from);
		isCounted = true;
	};
	if (const PassiveEventManager* events = PassiveEventManager::Instance())
		earn(events->GetCurrentRunningPassiveEvent(), &PassiveEvent::AddPoints);
	if (const LeaderBoardManager* tourneys = LeaderBoardManager::Instance())
		earn(tourneys->GetCurrentRunningLeaderBoard(), &LeaderBoardEvent::AddPoint);
	// Not a choice between the three: the same points go to every one that is running.
	if (GameMode::Current().kind == GameMode::Island)
		earn(game.Find<ActiveEvent>(), &ActiveEvent::AddPoints);
	if (!isCounted)
		throw std::runtime_error("No live event counts here now.");
	game.Run(1);
}

// A line of the table. The functions are plain pointers, so the lambdas there can't capture
// anything and get all they need from game and in.
struct Command {
	const char *name, *help;
	void (*run)(HeadlessGame& game, std::istream& in);
};

// With nothing left on the line the given value stays: "run" alone runs one second. Text where a
// number is due gives 0, since that is what >> stores when it fails.
template <class T> static T Next(std::istream& in, T value = {}) {
	in >> value;
	return value;
}

// The whole remainder with its inner blanks, for names such as "Eggs 2". Empty if nothing follows.
static std::string Rest(std::istream& in) {
	std::string rest;
	std::getline(in >> std::ws, rest);
	return rest;
}

// Name and help are also what Carry prints as the list. Many commands let the game run a moment
// after they act, so that the next one meets what they caused.
static constexpr Command commands[]{
		{"run", "SECONDS", [](HeadlessGame& game, std::istream& in) { game.Run(Next(in, 1.f)); }},
		{"tap", "NAME of something on the screen", [](HeadlessGame& game, std::istream& in) { game.Tap(Rest(in)); game.Run(0.8f); }},
		{"cell", "COLUMN ROW: taps a cell", [](HeadlessGame& game, std::istream& in) { game.Tap(CellAt(in)); game.Run(0.8f); }},
		{"drag", "COLUMN ROW COLUMN ROW: from one cell to another",
		 [](HeadlessGame& game, std::istream& in) {
			 // Read in a statement of its own: C++ leaves open which argument of a call is
			 // evaluated first, and the two cells could change places.
			 const SceneObject& from = CellAt(in);
			 game.Drag(from, CellAt(in), 0.4f);
			 game.Run(1);
		 }},
		{"picture", "FILE.png", [](HeadlessGame& game, std::istream& in) { game.SavePicture(Rest(in)); }},
		{"board", "CELLS FILE.png: without buttons and windows, that many cells up and down from the middle",
		 [](HeadlessGame& game, std::istream& in) {
			 // Must be taken before Rest, which would otherwise swallow the number along with the
			 // file name.
			 const auto cells = Next(in, 8.f);
			 SaveBoard(game, Rest(in), cells);
		 }},
		{"rest", "how much is painted again while nobody touches the screen", [](HeadlessGame& game, std::istream&) { MeasureRest(game); }},
		{"texts", "all that can be read", [](HeadlessGame& game, std::istream&) { Print(game.Texts()); }},
		{"faults", "texts and buttons that are too small or touch each other",
		 [](HeadlessGame& game, std::istream&) { Print(ScreenFaults(game)); }},
		{"controls", "all that can be pressed", [](HeadlessGame& game, std::istream&) { Print(ScreenControls(game)); }},
		{"point", "X Y: taps a point of the screen",
		 [](HeadlessGame& game, std::istream& in) {
			 const auto x = Next<float>(in);
			 game.Tap(Vec2{x, Next<float>(in)});
			 game.Run(0.8f);
		 }},
		{"screen", "WIDTH HEIGHT: another one; 1080 1920 at first",
		 [](HeadlessGame& game, std::istream& in) {
			 const auto width = Next<float>(in);
			 game.engine->SetCanvasSize({width, Next<float>(in)});
			 game.Run(0.5f);
		 }},
		{"windows", "SECONDS: what opens by itself meanwhile; each is closed",
		 [](HeadlessGame& game, std::istream& in) { Print(CloseWhatOpens(game, Next(in, 60.f))); }},
		{"show", "VIEW, by the name of its class",
		 [](HeadlessGame& game, std::istream& in) { ShowView(game, Rest(in)); }},
		{"items", "what lies on open cells", [](HeadlessGame&, std::istream&) { ListItems(); }},
		{"leave", "HOURS: in the background", [](HeadlessGame& game, std::istream& in) { game.Leave(TimeSpan::FromHours(Next(in, 1.))); game.Run(1); }},
		{"restart", "HOURS: ended, and started again", [](HeadlessGame& game, std::istream& in) { game.Restart(TimeSpan::FromHours(Next(in, 0.))); WaitForBoard(game); }},
		{"follow", "the tutorial's hand once", [](HeadlessGame& game, std::istream&) { FollowHand(game); }},
		{"way", "WAY: what a lesson would show, such as {\"merge\": \"*\"} (see HandWay.h)",
		 [](HeadlessGame& game, std::istream& in) { GoWay(game, Rest(in)); }},
		{"taught", "ends the tutorial",
		 [](HeadlessGame& game, std::istream&) {
			 // The restart then brings the board up with the tutorial already played.
			 Here<TutorialManager>().MakeTutorialPlayed();
			 game.Restart();
			 WaitForBoard(game);
		 }},
		{"give", "CHAIN LEVEL: an item, such as Eggs 2", [](HeadlessGame& game, std::istream& in) { Give(Rest(in)); game.Run(0.5f); }},
		{"look", "COLUMN ROW: moves the view there",
		 [](HeadlessGame& game, std::istream& in) {
			 Here<CameraMovement>().SetCameraPosition(CellAt(in).WorldPosition());
			 game.Run(1);
		 }},
		{"rich", "a thousand of everything", [](HeadlessGame& game, std::istream&) { MakeRich(); game.Run(1); }},
		{"earn", "POINTS: in the live events of this board", [](HeadlessGame& game, std::istream& in) { Earn(game, Next(in, 10)); }},
		{"travel", "SCENE: to another board, such as GamePlay or ActiveEventScene-0",
		 [](HeadlessGame& game, std::istream& in) {
			 const std::string scene = Rest(in);
			 Travel::To(scene);
			 game.RunUntil([] { return !Travel::IsUnderWay(); });
			 WaitForBoard(game);
			 // Both waits can also end on the old board, so the name of the loaded scene decides
			 // whether the journey took place.
			 if (SceneManager::Instance()->LoadedScene() != scene)
				 throw std::runtime_error("Nobody can travel there now.");
		 }},
		{"level", "the next one of this board",
		 [](HeadlessGame& game, std::istream&) {
			 // An island's mode, for one, sets no experience.
			 if (!GameMode::Current().experience)
				 throw std::runtime_error("This board has no levels.");
			 GameMode::Current().experience->ForceUpdateLevel();
			 game.Run(1);
		 }},
};

static void Carry(HeadlessGame& game, const std::string& line) {
	std::istringstream in(line);
	const auto name = Next<std::string>(in);
	// The word must match exactly. Whatever is not in the table, "help" included, falls through to
	// the list below.
	for (const Command& command : commands)
		if (name == command.name)
			return command.run(game, in);
	for (const Command& command : commands)
		std::cout << command.name << " " << command.help << "\n";
}

void PlayByCommands(const EngineOptions& options) {
	HeadlessGame game(StartGame, options);
	WaitForBoard(game);
	for (std::string line; std::getline(std::cin, line);) {
		// Inside the loop, so that a failed command costs its own line and no more. The start of
		// the game above stands outside, and its failure goes to the caller.
		try {
			if (!line.empty())
				Carry(game, line);
		} catch (const std::exception& problem) {
			std::cout << problem.what() << "\n";
		}
		// Through a pipe the output would otherwise stay in the buffer, and a program that waits
		// for the answer before its next command would wait in vain.
		std::cout.flush();
	}
}
