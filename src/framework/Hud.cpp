/*
 * Builds the screen around a board out of rows that features fill, and keeps them in order as
 * widgets arrive. The object stays hidden until its rows and folds stand. From then on a routine
 * goes through the red marks four times a second and limits how many are seen. Reach tells how
 * much room a side column takes, and SetFaddIn fades the screen as a whole.
 */
#include "framework/Hud.h"

#include "engine/draw/BoardCamera.h"
#include "framework/data/TutorialProgress.h"
#include "framework/hud/HudEventButton.h"
#include "framework/hud/HudFold.h"
#include "framework/hud/PointingHand.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"

// From the edge of the screen, and of the side columns from the top.
static constexpr float edge = 20, columnTop = 290;

// What no camera and no gesture bar hides.
class SafeArea : public Widget {
public:
	void Measure() override {
		const float top = Canvas::SafeTop(), bottom = Canvas::SafeBottom();
		// The frame fills its parent, so a negative size is what it gives up. With 100 hidden at
		// the top and 40 at the bottom it is 180 less high, and its centre moves by 30 to stay
		// between the two.
		GetFrame().size = {-2 * edge, -2 * edge - top - bottom};
		Object().position.y = (top - bottom) / 2;
	}
};

Hud* Hud::Build(SceneObject& scene) {
	SceneObject* object = scene.AddHiddenChild("Hud");
	object->AddComponent<Canvas>(5);
	Hud* hud = object->AddComponent<Hud>();
	object->AddComponent<PointingHand>();
	Ui(*object).Add<SafeArea>("SafeArea").Fill().With([hud](Ui screen) {
		const auto add = [&](Row row, const char* name, Axis axis, float gap, Anchor anchor, float y = 0) {
			Stack* stack = screen.Add<Stack>(name, axis, gap).At(anchor, {0, y});
			hud->rows[row] = &stack->Object();
		};
		add(Top, "Top", Axis::Horizontal, 22, Anchor::TopLeft);
		add(Tools, "Tools", Axis::Horizontal, 22, Anchor::TopRight, 140);
		add(Left, "Left", Axis::Vertical, 20, Anchor::TopLeft, columnTop);
		add(Right, "Right", Axis::Vertical, 20, Anchor::TopRight, columnTop);
		add(BottomLeft, "BottomLeft", Axis::Horizontal, 16, Anchor::BottomLeft);
		add(BottomRight, "BottomRight", Axis::Horizontal, 16, Anchor::BottomRight);
	});
	hud->AddFold(Offers, "offers", 100, 1, "🎁");
	hud->AddFold(Events, "events", 200, 2, "🎪");
	object->SetActive(true);
	// Only after both folds are added: the routine walks their rows too, which are null before
	// that.
	hud->quieting = hud->QuietMarks();
	return hud;
}

void Hud::AddFold(Row row, const std::string& name, int order, size_t most, const char* picture) {
	HudFold* fold = Add<HudFold>(Right, name + "Row", order, most);
	// The fold itself becomes the row, and this must be set before the tray and the button are
	// added to it. Their extreme orders keep the tray first and the button last, with the
	// features' widgets between them.
	rows[row] = &fold->Object();
	Panel* tray = Add<Panel>(row, name + "Tray", std::numeric_limits<int>::min(), Look::Tooltip);
	fold->SetParts(*tray, *Add<HudButton>(row, name, std::numeric_limits<int>::max(), picture, HudEventButton::size));
}

// Where a widget stands among those of its row.
struct HudOrder : Component {
	explicit HudOrder(int order) : order(order) {}
	int order;
};

void Hud::Arrange(SceneObject& widget, int order) {
	// Comes before the search, which reads the order of each sibling and so of the widget itself.
	// For the same reason nothing may enter a row except through Add.
	widget.AddComponent<HudOrder>(order);
	const auto& siblings = widget.Parent()->Children();
	// Looks for the first sibling of a higher order, so equal ones stay as they were added: among
	// 10, 20 and 30, a new 20 goes right before the 30.
	const auto next = std::find_if(siblings.begin(), siblings.end(),
								   [=](const auto& sibling) { return sibling->template GetComponent<HudOrder>()->order > order; });
	if (next != siblings.end())
		widget.SetSiblingIndex(int(next - siblings.begin()));
}

float Hud::Reach(Row column, float top, float bottom) const {
	float reach = 0;
	for (const auto& button : rows[column]->Children()) {
		if (!button->IsActive() || !button->frame)
			continue;
		const Frame& frame = Canvas::Place(*button);
		const Vec2 from = frame.placement.origin, to = frame.placement * frame.realSize;
		// Only buttons that overlap the asked heights count; one that merely touches them doesn't.
		// The reach is measured from the column's own side: on a canvas 1080 wide, a button on the
		// right that begins at 930 reaches 150. With no such button it is 0.
		if (from.y < bottom && to.y > top)
			reach = std::max(reach, column == Left ? to.x : BoardCamera::Main().canvasSize.x - from.x);
	}
	return reach;
}

Routine Hud::QuietMarks() {
	// The order in which marks are collected, and so which of them win the few visible places.
	static constexpr Row byImportance[]{Left, Events, BottomLeft, BottomRight, Top, Offers, Tools};
	for (int newsBefore = 0, mostBefore = 0;;) {
		std::vector<ExclamationMarkAnimationView*> marks;
		int news = 0;
		for (const Row row : byImportance)
			for (const auto& widget : rows[row]->Children())
				// What is folded away has its mark on the fold.
				if (widget->IsActive() && widget->frame && widget->frame->alpha > 0)
					widget->ForEachComponent<ExclamationMarkAnimationView>([&](ExclamationMarkAnimationView& mark) {
						marks.push_back(&mark);
						news += mark.News();
					});
		// A lesson is enough.
		const int most = TutorialProgress::IsTutorialRunning() ? 0 : 2;
		// Places are given out again only when the news grow or the limit changes. Of three marks
		// with one piece of news each, two are seen; when one of them is done, the sum falls to 2
		// and the third stays hidden until the sum rises again.
		const bool isMore = news > newsBefore || most != mostBefore;
		int seen = 0;
		for (ExclamationMarkAnimationView* mark : marks)
			if (!mark->IsNews())
				mark->GetFrame().alpha = 1;
			else if (isMore)
				mark->GetFrame().alpha = seen++ < most;
		// Follows the sum downwards as well, so after a fall from 3 to 2 the next single piece of
		// news counts as more.
		newsBefore = news;
		mostBefore = most;
		co_await Seconds(0.25f);
	}
}

void Hud::SetFaddIn(bool in) {
	if (!Object().IsActive())
		return;
	// A fade still under way would pull against the new one. Touches switch at once, before the
	// fade is over.
	fade.Kill();
	Object().frame->blocksTouch = in;
	fade = FadeTo(Object(), in ? 1 : 0, 0.35f).With(Ease::Linear);
}
