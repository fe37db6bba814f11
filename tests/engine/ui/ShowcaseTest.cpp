// Draws every role of the theme on a tall and a short phone, into "showcase" beside the test program. Whoever changes
// the theme looks at these pictures.
#include "engine/core/Log.h"
#include "engine/core/SceneTree.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/ImageTarget.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Ui.h"

#include <gtest/gtest.h>

// Lays 17 by 17 cells around the origin, so the views are seen over a board that looks played on.
static void AddBoard(SceneObject& scene) {
	static constexpr const char* things[] = {"🌱", "🥕", "🌳", "🍄", "🥚", "🪵", "🌸", "🐚"};
	for (int x = -8; x <= 8; ++x)
		for (int z = -8; z <= 8; ++z)
			scene.AddChild("Cell", [&](SceneObject& cell) {
				cell.position = {float(x), 0, float(z)};
				auto* tile = cell.AddComponent<Sprite>("tile");
				tile->lying = true;
				// The lowest bit tells odd from even for negative sums too, so the checkerboard
				// goes on unbroken across the origin.
				tile->tint = (x + z) & 1 ? Color::Hex(0x9bd86a) : Color::Hex(0x8bcd5c);
				// True where x + z can be divided by 3, since 7 and 13 both leave 1. The cast
				// keeps the index in range for negative sums: for x = -1 and z = -2 the sum is
				// -11, which a signed remainder would turn into -3, but unsigned it becomes 5.
				if ((x * 7 + z * 13) % 3 == 0)
					cell.AddComponent<Sprite>(things[unsigned(x * 5 + z * 3) % 8], 0.9f)->layer = Layer::ItemLayer;
			});
}

static void AddItemPopup(SceneObject& scene) {
	scene.AddChild("Popup", [](SceneObject& object) {
		// Unlike the other views, this one gets a place on the board, one unit above the middle
		// cell.
		object.position = {0, 1, 0};
		object.AddComponent<Canvas>(0, Layer::UI);
		Ui(object).Panel(Look::Tooltip).At(Anchor::Bottom).Size(340, 250).With([](Ui popup) {
			popup.Text("<sprite=2> 12m 30s", TextRole::Body).At(Anchor::Top, {0, 22});
			popup.Button("<sprite=4> 3", ButtonRole::Premium).At(Anchor::Bottom, {0, -28}).Size(240, 120);
		});
	});
}

// The icon and the plus button stick out beyond the ends of the panel on purpose of their offsets:
// -26 at the left, 16 at the right. The lambda holds the parameters by reference, so With has to
// run it before this function returns.
static void AddCounter(Ui bar, const char* icon, const char* value) {
	bar.Panel(Look::Counter).Size(250, 72).With([&](Ui counter) {
		counter.Text(value, TextRole::Counter).Fill(14);
		counter.Icon(icon).At(Anchor::Left, {-26, 0}).Size(88, 88);
		counter.Button("", ButtonRole::Primary).At(Anchor::Right, {16, 0}).Size(64, 64).With([](Ui plus) {
			plus.Icon("plus").Size(34, 34);
		});
	});
}

static void AddHud(SceneObject& scene) {
	scene.AddChild("Hud", [](SceneObject& object) {
		object.AddComponent<Canvas>(0);
		Ui hud(object);
		// The bar starts 40 above the screen's edge and reaches 10 beyond it at either side, so
		// those borders aren't seen. Of its height, 130 remain below the safe area. The width of 0
		// doesn't matter, as FillWidth sets it.
		hud.Panel(Look::TopBar)
				.At(Anchor::Top, {0, -40})
				.Size(0, 170 + Canvas::SafeTop())
				.FillWidth(-10)
				.With([](Ui bar) {
					bar.Row(70).At(Anchor::Bottom, {20, -34}).With([](Ui row) {
						AddCounter(row, "energy", "87/100");
						AddCounter(row, "coin", "12,450");
						AddCounter(row, "gem", "325");
					});
				});
		// Offsets point down, so a negative one lifts the row off the bottom, above the safe area.
		hud.Row(40).At(Anchor::Bottom, {0, -40 - Canvas::SafeBottom()}).With([](Ui row) {
			// The first pair is spelled out because it gives the list its type; the braces after
			// it can then be converted.
			for (const auto& [icon, role] :
				 {std::pair("🛒", ButtonRole::Ad), {"📖", ButtonRole::Secondary}, {"🎁", ButtonRole::Premium}})
				row.Button("", role).Size(160, 160).With([&](Ui button) {
					button.Icon(icon).At(Anchor::Center, {0, -6}).Size(104, 104);
					button.Panel(Look::Badge).At(Anchor::TopRight, {12, -12}).Size(56, 56).With([](Ui badge) {
						badge.Text("3", TextRole::Counter).Fill(8);
					});
				});
		});
	});
}

static void AddReward(SceneObject& scene) {
	scene.AddChild("Reward", [](SceneObject& object) {
		// The order of 10 puts this canvas above the HUD, which has 0, so the dimming also covers
		// the HUD. Within the canvas, what is added later lies above.
		object.AddComponent<Canvas>(10);
		Ui view(object);
		view.Panel(Look::Dim).Fill();
		view.Panel(Look::Popup).Size(900, 1060).With([](Ui panel) {
			panel.Panel(Look::Ribbon).At(Anchor::Top, {0, -70}).Size(740, 168).With([](Ui ribbon) {
				ribbon.Text("Well done!", TextRole::Title).At(Anchor::Center, {0, -16}).Size(620, 110);
			});
			panel.CloseButton().At(Anchor::TopRight, {30, -30});
			panel.Text("You reached level 12", TextRole::Heading).At(Anchor::Top, {0, 130});
			panel.Text("New things are waiting for you under the clouds. Take these along:")
					.At(Anchor::Top, {0, 200})
					.Size(740, 0);
			panel.Row(Theme::gap).At(Anchor::Top, {0, 330}).With([](Ui row) {
				for (const auto& [icon, amount] : {std::pair("coin", "500"), {"gem", "20"}, {"energy", "100"}})
					row.Panel(Look::Slot).Size(230, 250).With([&](Ui slot) {
						slot.Icon(icon).At(Anchor::Top, {0, 26}).Size(140, 140);
						slot.Text(amount, TextRole::Heading).At(Anchor::Bottom, {0, -16});
					});
			});
			panel.Panel(Look::Card).At(Anchor::Top, {0, 620}).Size(0, 170).FillWidth(Theme::margin).With([](Ui card) {
				card.Icon("experience").At(Anchor::Left, {26, 0}).Size(110, 110);
				card.Text("Next level", TextRole::Small).At(Anchor::TopLeft, {160, 24});
				// The arrow leads from the builder to the bar itself, so it comes last in the
				// chain. The value fits the text: 340 / 800 is about 0.42.
				card.Bar(BarRole::Progress)
						.At(Anchor::BottomLeft, {160, -32})
						.Size(590, 60)
						.With([](Ui bar) { bar.Text("340/800", TextRole::Counter).Fill(8); })
						->SetValue(0.42f);
			});
			panel.Row(40).At(Anchor::Bottom, {0, -60}).With([](Ui row) {
				row.Button("<sprite=5> Double", ButtonRole::Ad);
				row.Button("Claim");
			});
		});
	});
}

// Shows the widgets side by side in one panel. Whoever adds a role for buttons or bars should add
// it here too, or no picture shows it.
static void AddGallery(SceneObject& scene) {
	scene.AddChild("Gallery", [](SceneObject& object) {
		object.AddComponent<Canvas>(10);
		Ui view(object);
		view.Panel(Look::Dim).Fill();
		view.Panel(Look::Popup).Size(1000, 1620).With([](Ui panel) {
			panel.Panel(Look::Ribbon).At(Anchor::Top, {0, -60}).Size(760, 168).With([](Ui ribbon) {
				ribbon.Text("Workshop", TextRole::Title).At(Anchor::Center, {0, -16});
			});
			panel.CloseButton().At(Anchor::TopRight, {24, -24});
			panel.Grid(2, 20).At(Anchor::Top, {0, 130}).With([](Ui grid) {
				grid.Button("Primary");
				grid.Button("Secondary", ButtonRole::Secondary);
				grid.Button("Danger", ButtonRole::Danger);
				grid.Button("Premium <sprite=4> 5", ButtonRole::Premium);
				grid.Button("<sprite=5> Watch", ButtonRole::Ad);
				grid.Button("Ghost", ButtonRole::Ghost);
				// A button can look unusable in two ways: this one keeps the usual role and is
				// switched off, the next has a role for it.
				grid.Button("Switched off").Do([](Button& button) { button.interactable = false; });
				grid.Button("Disabled", ButtonRole::Disabled);
			});
			panel.Column(14).At(Anchor::TopLeft, {64, 770}).With([](Ui column) {
				column.Bar(BarRole::Progress)->SetValue(0.85f);
				column.Bar(BarRole::Energy)->SetValue(0.6f);
				column.Bar(BarRole::Time)->SetValue(0.35f);
				// Nearly empty, to show what the bar's filling looks like when it has hardly any
				// width.
				column.Bar(BarRole::Premium)->SetValue(0.02f);
			});
			panel.Row(30).At(Anchor::TopRight, {-64, 780}).With([](Ui row) {
				row.Toggle(true);
				row.Toggle(false);
			});
			panel.Dropdown({"English", "Deutsch"}).At(Anchor::TopRight, {-64, 900}).Size(380, 110);
			panel.Input("Your name").At(Anchor::Top, {0, 1060}).Size(872, 110);
			// Four rows of 160 need 640 and the list is 380 high, so the picture also shows how
			// rows are cut off.
			panel.List().At(Anchor::Bottom, {0, -50}).Size(0, 380).FillWidth(50).With([](Ui rows) {
				for (const char* thing : {"🥕", "🌽", "🍎", "🍇"})
					rows.Panel(thing[2] == '\x8d' ? Look::Card : Look::CardMuted).Size(880, 160).With([&](Ui row) {
						row.Panel(Look::Slot).At(Anchor::Left, {20, -3}).Size(120, 120).With([&](Ui slot) {
							slot.Icon(thing).Size(92, 92);
						});
						row.Text("Harvest five baskets", TextRole::Heading)
								.At(Anchor::TopLeft, {164, 26})
								.Size(470, 54)
								->align = Align::Left;
						row.Text("Ready in <color=#d8542f>2h 15m</color>", TextRole::Small)
								.At(Anchor::BottomLeft, {164, -32});
						row.Button("Go", ButtonRole::Primary).At(Anchor::Right, {-20, -4}).Size(200, 110);
					});
			});
		});
	});
}

// Static, so that the log sink can add to it without capturing the test.
static std::string errors;

// The parameter is the canvas height. While a test lives, its log sink gathers the error lines,
// and the test fails at its end if there are some.
class ShowcaseTest : public testing::TestWithParam<int> {
protected:
	ShowcaseTest() {
		errors.clear();
		logSink = [](const std::string& line, bool isError) {
			if (isError)
				errors += line + "\n";
		};
	}
	// The sink is shared by the whole program, so later tests must not go on writing here.
	~ShowcaseTest() override { logSink = nullptr; }
};

TEST_P(ShowcaseTest, EveryRoleCanBeSeen) {
	BoardCamera::Main() = {};
	// Set before the views are built; the list below takes its size from here. The target has the
	// same size, so one unit is one pixel.
	BoardCamera::Main().canvasSize = {1080, float(GetParam())};
	// The link names the running program, so the folder doesn't depend on where the test is
	// started. It exists on Linux; elsewhere this throws.
	const std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "showcase";
	std::filesystem::create_directories(folder);

	for (const auto& [name, addView] :
		 {std::pair("hud", &AddItemPopup), {"reward", AddReward}, {"gallery", AddGallery}}) {
		// A new tree for each view, or the views would pile up in the later pictures.
		SceneTree tree;
		AddBoard(tree.ActiveScene());
		AddHud(tree.ActiveScene());
		addView(tree.ActiveScene());
		// One frame passes before anything is drawn, so what components do in a frame has happened
		// once.
		tree.Frame(0.02f);

		DrawList list;
		list.Clear(BoardCamera::Main().canvasSize);
		// The board goes into the list before the canvases, and both are sorted together.
		Drawable::DrawBoard(list);
		Canvas::DrawAll(list);
		list.Sort();
		ImageTarget target(1080, GetParam());
		target.Draw(list, Color::Hex(0x7fc8e8));
		// Gives names such as hud-1920.png. A picture that can't be saved fails the test, but the
		// others are still drawn.
		EXPECT_TRUE(target.SavePng(folder / fmt::format("{}-{}.png", name, GetParam())));
	}
	BoardCamera::Main() = {};
	// Checked after the loop, so one run names what is missing in all three views.
	EXPECT_EQ(errors, "") << "a picture or a letter is missing";
}

INSTANTIATE_TEST_SUITE_P(Phones, ShowcaseTest, testing::Values(1920, 2340));
