/*
 * Lays out its active children in a column and moves the surplus into a tray that opens to the
 * left. With a limit of 4 and 6 children, 3 stay outside, the fold's own button takes the fourth
 * place and 3 go into the tray. Order among the children decides who folds. OnFrame, Seen, Measure
 * and Arrange each work this out anew from Shown, so a child that comes or goes needs no
 * registration.
 */
#include "framework/hud/HudFold.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Panel.h"
#include "engine/ui/UiEvents.h"
#include "framework/hud/HudButton.h"
#include "framework/views/BaseView.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"

static constexpr float trayMargin = 28;
static constexpr size_t trayColumns = 4;

void HudFold::SetParts(Panel& newTray, HudButton& newMore) {
	tray = &newTray, more = &newMore;
	more->onClick.Add(this, [this] { Open(!isOpen); });
}

void HudFold::OnStart() {
	UiEvents::onPointerDown.Add(this, [this](const Touch& touch) {
		const std::vector<Widget*> touched = isOpen ? Canvas::WidgetsAt(touch.position) : std::vector<Widget*>();
		// A press outside closes the tray. The fold's own button lies under this object, so
		// pressing it leaves the tray open and the click that follows can close it.
		isOpen = !touched.empty() && touched.front()->Object().IsUnder(&Object());
	});
}

void HudFold::OnFrame() {
	if (BaseView::isViewOpen)
		isOpen = false;
	const std::vector<SceneObject*> shown = Shown();
	const auto hasNews = [](const SceneObject* child) {
		const HudButton* button = child->GetComponent<HudButton>();
		return button && button->badge->IsShown();
	};
	// Counts only the folded buttons with news; those outside show their own badges.
	more->badge->ShowRedNotificationIcon(int(std::count_if(shown.begin() + std::ptrdiff_t(CountOutside(shown.size())), shown.end(), hasNews)));
}

std::vector<SceneObject*> HudFold::Shown() const {
	std::vector<SceneObject*> shown;
	for (const auto& child : Object().Children())
		if (child->IsActiveSelf() && !child->IsDestroyed() && child.get() != &tray->Object() && child.get() != &more->Object())
			shown.push_back(child.get());
	return shown;
}

SceneObject& HudFold::Seen(SceneObject& button) {
	const HudFold* fold = button.Parent()->GetComponent<HudFold>();
	if (!fold || fold->isOpen)
		return button;
	const std::vector<SceneObject*> shown = fold->Shown();
	const auto place = std::find(shown.begin(), shown.end(), &button);
	// The same limit as in Arrange: a position past those outside means that the button is folded.
	return size_t(place - shown.begin()) < fold->CountOutside(shown.size()) ? button : fold->more->Object();
}

void HudFold::Measure() {
	const size_t all = Shown().size(), count = std::min(all, most);
	const float step = more->GetFrame().size.y + gap;
	// One gap fewer than buttons: three of height 100 with a gap of 46 take 3 * 146 - 46 = 392. An
	// empty column gets 0 instead of a negative height.
	SetSize({more->GetFrame().size.x, count ? float(count) * step - gap : 0});
	const auto show = [](const Widget& part, bool isShown) {
		// Hidden by alpha, not by SetActive, so the part keeps its place and must be told not to
		// catch touches.
		part.GetFrame().alpha = isShown;
		part.GetFrame().blocksTouch = isShown;
	};
	show(*more, all > most);
	show(*tray, all > most && isOpen);
}

void HudFold::Arrange() {
	const std::vector<SceneObject*> shown = Shown();
	const size_t outside = CountOutside(shown.size()), folded = shown.size() - outside;
	const Vec2 size = more->GetFrame().size, step = size + Vec2{gap, gap};
	const auto put = [](SceneObject& object, Vec2 at) {
		object.frame->anchorFrom = object.frame->anchorTo = {};
		object.position = {at.x, at.y};
	};
	const Vec2 moreAt = size / 2 + Vec2{0, step.y * float(outside)};
	put(more->Object(), moreAt);
	for (size_t i = 0; i < outside; ++i) {
		put(*shown[i], size / 2 + Vec2{0, step.y * float(i)});
		// It may have been folded before, which left it transparent and deaf to touches.
		shown[i]->frame->alpha = 1;
		shown[i]->frame->blocksTouch = true;
	}
	// Without this, columns would be 0 and the division below would fail.
	if (!folded)
		return;

	// Rows are rounded up: 5 folded buttons give 4 columns and (5 + 3) / 4 = 2 rows.
	const size_t columns = std::min(folded, trayColumns), rows = (folded + columns - 1) / columns;
	const Vec2 room{float(columns) * step.x - gap + 2 * trayMargin, float(rows) * step.y - gap + 2 * trayMargin};
	// Left of the column, and so high that the first row of the tray is level with the fold's own
	// button.
	const Vec2 corner{-room.x - gap, moreAt.y - size.y / 2 - trayMargin};
	tray->SetSize(room);
	put(tray->Object(), corner + room / 2);
	for (size_t i = 0; i < folded; ++i) {
		SceneObject& child = *shown[outside + i];
		const Vec2 place{step.x * float(i % columns), step.y * float(i / columns)};
		// While closed they wait, unseen, at the fold's button.
		put(child, isOpen ? corner + Vec2{trayMargin, trayMargin} + size / 2 + place : moreAt);
		child.frame->alpha = isOpen;
		child.frame->blocksTouch = isOpen;
	}
}
