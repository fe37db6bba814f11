// What a finger does to a screen: who gets it, what it selects, what becomes a click.
#include "engine/ui/Ui.h"
#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/core/SceneTree.h"
#include "engine/draw/BoardCamera.h"
#include "engine/ui/InputHold.h"
#include "engine/ui/UiEvents.h"

#include <gtest/gtest.h>

// Plays a finger on a screen of 1000 by 2000, whose middle is (500, 1000). The helpers queue what
// the finger does and let a frame pass; listeners write words into the log, and the tests compare
// them in order. It is Tracked because the tests pass it as the owner of their listeners.
class UiTest : public testing::Test, public Tracked {
protected:
	UiTest() {
		BoardCamera::Main().canvasSize = {1000, 2000};
		canvas = &NewObject("Screen", [](SceneObject& object) { object.AddComponent<Canvas>(); })
						  ->GetComponent<Canvas>()
						  ->Object();
	}
	// Events, input, clock and camera are shared by all tests. This body runs before the members
	// are destroyed, so the tree is still there while the events are reset.
	~UiTest() override {
		UiEvents::Reset();
		Input::Reset();
		Clock::Reset();
		BoardCamera::Main() = {};
	}

	// One frame of 0.02 seconds. The input is taken over before the events look at it, and the
	// tree comes last, so objects already see what the touches of this frame have done.
	void Step() {
		Clock::Frame(0.02f);
		Input::BeginFrame();
		UiEvents::Frame();
		tree.Frame(0.02f);
	}
	void Press(Vec2 point) {
		Input::Press(0, finger = point);
		Step();
	}
	// Splits the way evenly over the frames, so fewer frames make a faster finger: 300 in 5 frames
	// is 60 a frame, or 3000 a second.
	void Move(Vec2 way, int frames = 5) {
		for (int i = 0; i < frames; ++i) {
			Input::Move(0, finger += way / float(frames));
			Step();
		}
	}
	void Release() {
		Input::Release(0, finger);
		Step();
	}
	void Tap(Vec2 point) {
		Press(point);
		Release();
	}
	// The word is copied, since the listener is called long after this returns.
	auto Write(std::string word) {
		return [this, word] { log += word + " "; };
	}
	auto WriteTouch(std::string word) {
		return [this, word](const Touch&) { log += word + " "; };
	}
	// Empties the log as well, so each check sees just what has happened since the one before.
	std::string Log() { return std::exchange(log, {}); }

	SceneTree tree;
	SceneObject* canvas;
	Vec2 finger;
	std::string log;
};

TEST_F(UiTest, TheTopmostGetsThePressAndTheRestStaysUntouched) {
	// Below covers x from 300 to 700, the card 400 to 600, and Above 600 to 700. So 650 hits
	// Above, 500 the card, and at 350 nothing lies over Below.
	Ui ui(*canvas);
	ui.Button("Below").Size(400, 400).OnClick(this, Write("below"));
	ui.Panel(Look::Card).Size(200, 200);
	ui.Button("Above").At(Anchor::Center, {150, 0}).Size(100, 100).OnClick(this, Write("above"));
	ui.Text("Letters don't count").At(Anchor::Center, {150, 0});

	Tap({650, 1000});
	EXPECT_EQ(Log(), "above ");
	Tap({500, 1000});
	EXPECT_EQ(Log(), "") << "the panel lets nothing through";
	Tap({350, 1000});
	EXPECT_EQ(Log(), "below ");

	// Another canvas is above all of this, whatever the order in the tree.
	NewObject("Over", [&](SceneObject& object) {
		object.AddComponent<Canvas>(5);
		// It is first in the tree, but its canvas has order 5 and the screen's has the default,
		// and the order decides.
		Ui(object).Button("Over").OnClick(this, Write("over"));
	})->SetSiblingIndex(0);
	Tap({650, 1000});
	EXPECT_EQ(Log(), "over ");
	EXPECT_TRUE(UiEvents::IsOver("Above", {650, 1000})) << "covered, but there";
	EXPECT_FALSE(UiEvents::IsOver("Above", {350, 1000}));
}

TEST_F(UiTest, SmallButtonsAreEasyToHit) {
	Ui ui(*canvas);
	ui.Panel(Look::Card).Size(800, 400);
	ui.Button("Left").At(Anchor::Center, {-40, 0}).Size(60, 60).OnClick(this, Write("left"));
	ui.Button("Right").At(Anchor::Center, {40, 0}).Size(60, 60).OnClick(this, Write("right"));
	// Left covers 430 to 490 and 970 to 1030, so this tap misses it by 20 and 10 and still counts.
	// At 485 the tap is on Left and 25 beside Right, which was added later; the direct hit wins.
	// At 390 the gap is 40, which is too far.
	Tap({410, 960});
	EXPECT_EQ(Log(), "left ");
	Tap({485, 1000});
	EXPECT_EQ(Log(), "left ") << "what the thumb is on goes before what is beside it";
	Tap({390, 1000});
	EXPECT_EQ(Log(), "");
}

TEST_F(UiTest, APressSelectsAControlAndAPressElsewhereClearsIt) {
	Ui ui(*canvas);
	SceneObject& panel = ui.Panel(Look::Card).Size(600, 600)->Object();
	Button* button = Ui(panel).Button("Go").Size(200, 100);
	Button* off = Ui(panel).Button("Off").At(Anchor::Top).Size(200, 100).Do([](Button& b) { b.interactable = false; });

	Press({500, 1000});
	EXPECT_EQ(UiEvents::Selected(), &button->Object());
	EXPECT_TRUE(UiEvents::IsTouchTaken(0));
	Release();
	EXPECT_TRUE(UiEvents::IsTouchTaken(0)) << "the frame in which it is lifted still belongs to the widget";
	EXPECT_EQ(UiEvents::Selected(), &button->Object());
	Step();
	EXPECT_FALSE(UiEvents::IsTouchTaken(0));

	// On the panel, but below the button, which ends at 1050.
	Press({500, 1200});
	EXPECT_EQ(UiEvents::Selected(), nullptr);
	EXPECT_TRUE(UiEvents::IsTouchTaken(0)) << "a panel isn't selected, but keeps the touch from the board";
	Release();

	Tap({500, 1000});
	// Above the panel, which starts at 700, so nothing takes this touch and the board may have it.
	Press({500, 100});
	EXPECT_EQ(UiEvents::Selected(), nullptr);
	EXPECT_FALSE(UiEvents::IsTouchTaken(0));
	Release();

	Tap({500, 1000});
	// No frame passes before the check: the selection has to be gone at once.
	button->Object().SetActive(false);
	EXPECT_EQ(UiEvents::Selected(), nullptr) << "what is gone must not hold the board's touches";
	Tap(off->GetFrame().Center());
	EXPECT_EQ(UiEvents::Selected(), nullptr);
}

TEST_F(UiTest, AClickIsReleasedWhereItWasPressed) {
	Button* button = Ui(*canvas).Button("Go").Size(200, 200).OnClick(this, Write("click"));
	Press({500, 1000});
	EXPECT_LT(button->GetFrame().squeeze, 1) << "the press is answered in its own frame";
	// The button ends at x = 600, so the finger is lifted outside, at 800. Leaving and coming
	// back, as in the next case, still makes a click.
	Move({300, 0});
	Release();
	EXPECT_EQ(Log(), "");

	Press({500, 1000});
	Move({300, 0});
	Move({-300, 0});
	Release();
	EXPECT_EQ(Log(), "click ");

	Press({500, 1000});
	Input::CancelTouches();
	Step();
	EXPECT_EQ(Log(), "");

	Press({500, 1000});
	// The press still refers to the button here, so the release has to notice that it is gone.
	button->Object().Destroy();
	Release();
	EXPECT_EQ(Log(), "");
}

TEST_F(UiTest, TwoFingersLiftedTogetherClickOnce) {
	Ui(*canvas).Button("A").At(Anchor::Top).Size(200, 200).OnClick(this, Write("a"));
	Ui(*canvas).Button("B").At(Anchor::Bottom).Size(200, 200).OnClick(this, Write("b"));
	// Both fingers are lifted within one frame, and just the first one's click counts. The second
	// round shows that the ignored finger leaves nothing behind that blocks later presses.
	for (int round = 0; round < 2; ++round) {
		Input::Press(0, {500, 100});
		Input::Press(1, {500, 1900});
		Step();
		Input::Release(0, {500, 100});
		Input::Release(1, {500, 1900});
		Step();
		EXPECT_EQ(Log(), "a ");
	}
}

// Taps on at one place while the button there becomes another.
TEST_F(UiTest, AThumbThatTapsOnMeansWhatItMeantAtFirst) {
	Ui ui(Ui(*canvas).Panel(Look::Card).Size(600, 600)->Object());
	Button* free = ui.Button("Free").Size(200, 200).OnClick(this, Write("free"));
	Button* next = ui.Button("Next").Size(200, 200).OnClick(this, Write("next")).Hidden();
	Button* price = ui.Button("5", ButtonRole::Premium).Size(200, 200).OnClick(this, Write("pays")).Hidden();
	const auto change = [](Button* from, Button* to) {
		from->Object().SetActive(false);
		to->Object().SetActive(true);
	};
	const auto rest = [this](float seconds) {
		for (; seconds > 0; seconds -= 0.02f)
			Step();
	};
	// The taps wander over 500, 520 and 540, all well within the button, as a real thumb would.
	// Each takes two frames, so the pace comes on top of 0.04 seconds.
	const auto tapOn = [&](int times, float pace) {
		for (int i = 0; i < times; ++i) {
			Tap({500 + float(i % 3) * 20, 1000});
			rest(pace);
		}
		return Log();
	};
	rest(1);
	EXPECT_EQ(tapOn(2, 0.2f), "free free ");
	change(free, next);
	EXPECT_EQ(tapOn(2, 0.2f), "next next ") << "what is free is as quick as ever";
	// Each tap starts the waiting anew: at the slowest pace, 12 taps last over 10 seconds and
	// still none pays. A pause of one second, as below, ends it.
	for (const float pace : {0.1f, 0.4f, 0.85f}) {
		change(price, next);
		EXPECT_EQ(tapOn(1, pace), "next ");
		change(next, price);
		EXPECT_EQ(tapOn(12, pace), "") << pace;
	}
	// A press that won't pay moves the button in another way than a usual one, but it does move
	// it, so the finger isn't left without an answer.
	Press({500, 1000});
	EXPECT_NE(price->GetFrame().squeeze, 0.93f);
	rest(0.06f);
	EXPECT_NE(price->GetFrame().squeeze, 1) << "that, too, is answered";
	Release();

	rest(1);
	EXPECT_EQ(tapOn(3, 0.2f), "pays pays pays ") << "the same thing again";
	// A new role counts as a new thing, though the button is the same object.
	price->SetRole(ButtonRole::Coins);
	EXPECT_EQ(tapOn(6, 0.3f), "") << "it costs something else now";
	rest(1);
	EXPECT_EQ(tapOn(1, 0.3f), "pays ");

	// Another finger has meant what lay here before.
	change(price, next);
	rest(1);
	change(next, price);
	rest(0.5f);
	EXPECT_EQ(tapOn(1, 0.1f), "");
	// It changes under the finger.
	rest(1);
	Press({500, 1000});
	price->SetRole(ButtonRole::Premium);
	Release();
	EXPECT_EQ(Log(), "");
}

TEST_F(UiTest, AClickAreaFollowsTheFinger) {
	Ui ui(*canvas);
	ui.Add<ClickArea>("A").At(Anchor::Left).Size(400, 400).Do([&](ClickArea& area) {
		area.onEnter.Add(this, WriteTouch("enter"));
		area.onDown.Add(this, WriteTouch("down"));
		area.onExit.Add(this, WriteTouch("exit"));
		area.onUp.Add(this, WriteTouch("up"));
		area.onClick.Add(this, WriteTouch("click"));
	});
	ui.Add<ClickArea>("B").At(Anchor::Right).Size(400, 400).Do([&](ClickArea& area) {
		area.onEnter.Add(this, WriteTouch("enterB"));
		area.onUp.Add(this, WriteTouch("upB"));
		area.onExit.Add(this, WriteTouch("exitB"));
	});
	UiEvents::onPointerUp.Add(this, WriteTouch("anywhere"));
	// The way of 600 takes two frames: the first ends at 500, between the areas, the second at
	// 800, on B. So A is left before B is entered. The release still goes to A, which was pressed,
	// and B gets no up.
	Press({200, 1000});
	Move({600, 0}, 2);
	Release();
	EXPECT_EQ(Log(), "enter down exit enterB up exitB anywhere ");
	Tap({200, 1000});
	// The click comes before the exit, so a listener for it still finds the finger inside.
	EXPECT_EQ(Log(), "enter down up click exit anywhere ");
}

TEST_F(UiTest, GroupsSwitchOffWhatIsInThem) {
	Button* button = Ui(*canvas).Button("Go").OnClick(this, Write("click"));
	Frame& group = *canvas->frame;

	// Switched off, the group still keeps touches from what is behind it. Without blocksTouch it
	// lets them through, and nothing counts as UI there.
	group.interactable = false;
	Tap({500, 1000});
	EXPECT_TRUE(UiEvents::IsOverUi({500, 1000}));
	group.interactable = true;
	group.blocksTouch = false;
	Tap({500, 1000});
	EXPECT_FALSE(UiEvents::IsOverUi({500, 1000}));
	group.blocksTouch = true;
	InputHold hold(InputHold::Views), board(InputHold::Board);
	{
		// Ends at once, and must not end the hold that was there before it.
		const InputHold another(InputHold::Everything);
	}
	Tap({500, 1000});
	hold.Release();
	// Covers the three taps above, as the log wasn't emptied in between.
	EXPECT_EQ(Log(), "");

	Press({500, 1000});
	// The hold begins and ends without a frame in between, yet the press must be over. The board's
	// hold lasts to the end of the test and doesn't keep the button from being clicked.
	hold = InputHold(InputHold::Views);
	hold.Release();
	Release();
	EXPECT_EQ(Log(), "") << "a hold ends the press";
	Tap({500, 1000});
	EXPECT_EQ(Log(), "click ");

	group.alpha = 0.5f;
	button->GetFrame().alpha = 0.5f;
	// Works out the real alpha, which is the product along the parents: 0.5 * 0.5 = 0.25.
	Canvas::ArrangeAll();
	EXPECT_FLOAT_EQ(button->GetFrame().realAlpha, 0.25f);
}

TEST_F(UiTest, AListScrollsUnderItsButtons) {
	// The window reaches from y = 500 to 1500 and shows 10 of 20 rows. Position 1 is the top and 0
	// the end, so the offset is (1 - position) * (2000 - 1000).
	ScrollList* list = Ui(*canvas).List(Axis::Vertical, 0).Size(500, 1000).With([&](Ui rows) {
		for (int i = 0; i < 20; ++i)
			rows.Button("Row " + std::to_string(i)).Size(500, 100).OnClick(this, Write(std::to_string(i)));
	});
	Step();
	EXPECT_FLOAT_EQ(list->ContentLength(), 2000);
	EXPECT_FLOAT_EQ(list->Position(), 1);

	Tap({500, 550});
	EXPECT_EQ(Log(), "0 ");
	// (1250 - 500) / 100 = 7.5, so the finger is on row 7. A move of 8 is too short to become a
	// drag.
	Press({500, 1250});
	Move({0, 8});
	Release();
	EXPECT_EQ(Log(), "7 ") << "a thumb is never quite still";

	Press({500, 1250});
	Move({0, -200}, 10);
	EXPECT_TRUE(list->IsDragged());
	// The finger rests for 1.2 seconds, in which the speed of the drag has to fade.
	for (int i = 0; i < 60; ++i)
		Step();
	Release();
	EXPECT_EQ(Log(), "");
	EXPECT_NEAR(list->Offset(), 200, 1) << "a finger that rested before it was lifted leaves no speed";

	Press({500, 1250});
	Move({0, -200}, 5);
	Release();
	for (int i = 0; i < 200; ++i)
		Step();
	// The finger itself brings the list from 200 to 400; what goes beyond comes from its speed.
	EXPECT_GT(list->Offset(), 450) << "it glides on";

	list->SetPosition(0);
	EXPECT_FLOAT_EQ(list->Offset(), 1000);
	// At an offset of 1000, row 10 is the first in the window.
	Tap({500, 550});
	EXPECT_EQ(Log(), "10 ");
	EXPECT_FALSE(UiEvents::IsOverUi({500, 450})) << "rows outside the window can't be touched";

	// Pulled beyond the end, an elastic list comes back and one without edges stays.
	Press({500, 1250});
	Move({0, -300});
	EXPECT_GT(list->Offset(), 1050);
	Release();
	for (int i = 0; i < 200; ++i)
		Step();
	EXPECT_FLOAT_EQ(list->Offset(), 1000);
	list->edge = ScrollList::Unclamped;
	// Beyond the end: (1 + 0.2) * 1000 = 1200, and without edges nothing pulls it back.
	list->SetPosition(-0.2f);
	Step();
	EXPECT_FLOAT_EQ(list->Offset(), 1200);

	list->userScrolls = false;
	list->SetPosition(1);
	Press({500, 550});
	// A finger can't drag this list, so the way of 30 doesn't spoil the click: it ends at 520,
	// still on row 0.
	Move({0, -30});
	Release();
	EXPECT_FLOAT_EQ(list->Position(), 1);
	EXPECT_EQ(Log(), "0 ");
}

TEST_F(UiTest, PagesSnapAndLeaveTheOtherDirectionToTheListInside) {
	ScrollList* inner = nullptr;
	PagedList* pages = Ui(*canvas).Pages().Size(1000, 1000).With([&](Ui content) {
		// The first page is itself a list, 3000 high in a window of 1000. Both lists want the
		// finger, and the main direction of its move decides which gets it.
		inner = content.List().Size(1000, 1000).With([](Ui rows) { rows.ClickArea().Size(1000, 3000); });
		for (int i = 0; i < 2; ++i)
			content.Panel(Look::Card).Size(1000, 1000);
	});
	Step();
	EXPECT_EQ(pages->PageCount(), 3);
	pages->onPageChange.Add(this, [this](int page) { log += "page " + std::to_string(page); });

	Press({500, 1000});
	Move({10, -300});
	Release();
	EXPECT_GT(inner->Offset(), 200);
	EXPECT_FLOAT_EQ(pages->Offset(), 0);

	Press({900, 1000});
	// The finger covers 300 of 1000, less than half a page, and still the next page comes. It is
	// told once.
	Move({-300, 10}, 4);
	Release();
	for (int i = 0; i < 200; ++i)
		Step();
	EXPECT_FLOAT_EQ(pages->Offset(), 1000);
	EXPECT_EQ(Log(), "page 1");
}

TEST_F(UiTest, FramesHoldOnToTheirParent) {
	struct Case {
		Anchor anchor;
		Vec2 center;
	};
	for (const auto& [anchor, center] :
		 {Case{Anchor::TopLeft, {160, 270}}, Case{Anchor::Top, {510, 270}}, Case{Anchor::Right, {860, 1020}},
		  Case{Anchor::BottomRight, {860, 1770}}, Case{Anchor::Center, {510, 1020}}}) {
		SceneObject* box = &Ui(*canvas)
									.ClickArea()
									.Size(800, 1600)
									.Do([&](ClickArea& area) {
										Ui(area).ClickArea().Named("Inner").Size(100, 100).At(anchor, {10, 20});
									})
									->Object();
		EXPECT_EQ(Canvas::Place(*box->Find("Inner")).Center(), center) << int(anchor);
	}
	SceneObject& wide = Ui(*canvas).ClickArea().At(Anchor::Bottom, {0, -50}).Size(10, 200).FillWidth(30)->Object();
	// FillWidth takes 30 off either side, 1000 - 60 = 940, and replaces the width of 10. Scale and
	// rotation below leave this size as it is.
	EXPECT_EQ(Canvas::Place(wide).realSize, (Vec2{940, 200}));
	EXPECT_EQ(Canvas::Place(wide).Center(), (Vec2{500, 1850}));
	wide.scale = {2, 1, 1};
	wide.rotation = 90;
	EXPECT_EQ(Canvas::Place(wide).realSize, (Vec2{940, 200}));
	const Vec2 corner = Canvas::Place(wide).placement.origin;
	// Turned about the middle of its lower edge, (500, 1950). The upper left corner lies at (-470,
	// -200) from there, doubled in width at (-940, -200), and a quarter turn makes it (200, -940).
	EXPECT_NEAR(corner.x, 700, 0.1);
	EXPECT_NEAR(corner.y, 1950 - 940, 0.1);
}

TEST_F(UiTest, StacksGrowWithWhatIsSwitchedOn) {
	SceneObject *second = nullptr, *third = nullptr;
	Stack* column = Ui(*canvas).Column(10).At(Anchor::Top).With([&](Ui column) {
		column.ClickArea().Size(100, 50);
		second = &column.ClickArea().Size(300, 50)->Object();
		column.Grid(2, 10).With([&](Ui grid) {
			for (int i = 0; i < 3; ++i)
				third = &grid.ClickArea().Size(100, 100)->Object();
		});
	});
	// The height is 50 + 10 + 50 + 10 + 210, where the grid has two rows of 100 and a gap; the
	// width is that of the widest child. The grid is centered and starts at x = 395, so its third
	// cell, the first in the second row, has its middle at 445.
	EXPECT_EQ(Canvas::Place(column->Object()).realSize, (Vec2{300, 330}));
	EXPECT_EQ(Canvas::Place(*third).Center(), (Vec2{445, 280}));
	second->Destroy();
	EXPECT_EQ(Canvas::Place(column->Object()).realSize, (Vec2{210, 270})) << "what is destroyed makes room at once";
	EXPECT_EQ(Canvas::Place(*third).Center(), (Vec2{445, 220}));
}

TEST_F(UiTest, AFieldTakesWhatIsTypedWhileItIsSelected) {
	InputField* field = Ui(*canvas).Input("Your name", 5);
	field->onDone.Add(this, [this](const std::string& text) { log += text + " "; });
	auto type = [this](const char* text) {
		Input::Type(text);
		Step();
	};
	Step();
	// Nothing is selected yet, so these letters are lost.
	type("no");
	Tap({500, 1000});
	type("Zoé <b>");
	EXPECT_EQ(field->Text(), "Zoé <") << "five letters, one of them two bytes long";
	type("é");
	EXPECT_EQ(field->Text(), "Zoé <") << "not half a letter more";
	// Takes away the sign, the space and the é as one letter each, then writes a new é.
	type("\b\b\bé");
	EXPECT_EQ(field->Text(), "Zoé");
	// Ends the typing: the text is told once, and the x typed later no longer arrives.
	type("\n");
	Step();
	EXPECT_EQ(Log(), "Zoé ");
	type("x");
	EXPECT_EQ(field->Text(), "Zoé");
}

TEST_F(UiTest, ADropdownOpensAboveEverything) {
	int chosen = -1;
	Dropdown* dropdown = nullptr;
	Ui(*canvas).List().Size(400, 100).With([&](Ui rows) {
		dropdown = rows.Dropdown({"One", "Two", "Three"}).Size(400, 100);
	});
	// Added later and lying from 1050 to 1350, just where the choices open. They must lie above
	// it, and must not be cut off by the list, which is only 100 high.
	Ui(*canvas).Panel(Look::Card).At(Anchor::Center, {0, 200}).Size(400, 300);
	dropdown->onChoose.Add(this, [&](int index) { chosen = index; });
	Step();
	Tap({500, 1000});
	Tap({500, 1200});
	EXPECT_EQ(chosen, 2);
	EXPECT_EQ(dropdown->Chosen(), 2);
	Step();
	Tap({500, 1000});
	// A tap beside the choices closes them and chooses nothing, and what caught that tap must be
	// gone afterwards.
	Tap({100, 100});
	Step();
	EXPECT_EQ(chosen, 2);
	EXPECT_FALSE(UiEvents::IsOverUi({100, 100}));
}
