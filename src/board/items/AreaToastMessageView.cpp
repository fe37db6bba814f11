/*
 * Draws a strip with the steps of an item's chain, and a ribbon with a title, on one overlay.
 * Build makes both hidden; Show adds the steps, and Close destroys them and hides everything. The
 * tween in closing tells the two uses apart: while it runs, a big moment is on, which ResetView
 * leaves alone and Show clears away first.
 */
#include "board/items/AreaToastMessageView.h"

#include "board/hands/InputManager.h"
#include "board/items/ResourceManager.h"
#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "framework/views/Localized.h"

static constexpr float stripWidth = 1020, margin = 24, biggestStep = 150, nameHeight = 80, arrowPart = 0.28f, stripTop = 330;
static constexpr float momentSeconds = 2.6f;

void AreaToastMessageView::Build() {
	EffectView::Build();
	strip = Ui(*this).Panel(Look::Card).At(Anchor::Top, {0, stripTop}).Hidden();
	ribbon = Ui(*this).Panel(Look::Ribbon).Size(820, 170).At(Anchor::Top, {0, stripTop}).Hidden();
	Ui(*ribbon).Icon("rays").Size(1100, 1100).Do([](Icon& rays) {
		rays.tint = Color::Hex(0xfff0a8, 0.5f);
		TurnTo(rays.Object(), 360, 20).With(Ease::Linear).Repeat();
	});
	headlineText = Ui(*ribbon).Text("", TextRole::Light).Size(640, 56).At(Anchor::Top, {0, -56});
	titleText = Ui(*ribbon).Text("", TextRole::Title).Size(640, 104).At(Anchor::Center, {0, -12});
}

void AreaToastMessageView::OnStart() {
	// This calls Close and not ResetView, so it ends a big moment too.
	onViewShow.Add(this, [this](BaseView*) { Close(); });
	if (InputManager* input = InputManager::Instance()) {
		input->mouseButtonUpEvent.Add(this, [this](Vec2) { ResetView(); });
		input->onTouchTaken.Add(this, &AreaToastMessageView::ResetView);
	}
}

void AreaToastMessageView::ShowForAMoment(const std::string& headline, const std::string& title, int itemId, int level) {
	Close();
	headlineText->SetText(headline);
	titleText->SetText(title);
	// The chain must come before closing is set below: Show calls Close when it finds closing
	// running, and that would hide the ribbon again.
	if (itemId >= 0)
		Show(itemId, level);
	// The strip goes down from 330 to 540 to leave room for the ribbon, which is 170 high. Close
	// puts it back.
	SetAnchor(strip->Object(), Anchor::Top, {0, stripTop + 210});
	SceneObject& banner = ribbon->Object();
	banner.SetActive(true);
	banner.frame->alpha = 1;
	banner.scale = {};
	ScaleTo(banner, 1, 0.45f).With(Ease::OutBack);
	// One variable holds first the wait and then the fade, so IsRunning stays true through both,
	// about 2.9 seconds, and Kill stops whichever is on.
	closing = After(Object(), momentSeconds, [this] {
		closing = FadeTo(ribbon->Object(), 0, 0.3f).Then([this] { Close(); });
	});
}

void AreaToastMessageView::Show(int itemId, int level) {
	if (closing.IsRunning())
		Close();
	const ItemContainer* chain = ResourceManager::Instance()->GetItemContainer(itemId);
	// While a strip is up, further calls change nothing; Close has to clear steps first.
	if (steps || !chain)
		return;
	std::vector<ItemContainer::Place> places;
	for (int step = 0; step < int(chain->levels.size()); ++step)
		places.push_back({itemId, step});
	if (chain->becomes)
		places.push_back(*chain->becomes);

	// Arrows count as 0.28 of a step. Five places make 5 + 4 * 0.28 = 6.12 parts; 972 / 6.12 is
	// about 159, so the limit of 150 holds. Eight places make 9.96 parts and shrink to about 98
	// each.
	const float count = float(places.size()), parts = count + arrowPart * (count - 1);
	const float size = std::min(biggestStep, (stripWidth - 2 * margin) / parts);
	const bool hasNames = itemId <= ItemIDConstant::Key;
	strip->SetSize({size * parts + 2 * margin, size + 2 * margin + (hasNames ? nameHeight : 0)});
	steps = strip->Object().AddChild("Steps", [&](SceneObject& row) {
		row.frame = std::make_unique<Frame>();
		float x = margin;
		for (const auto& [id, step] : places) {
			if (x > margin)
				Ui(row).Icon("chevron").Size(size * arrowPart, size * arrowPart).At(Anchor::Left, {x - size * arrowPart, 0})
						->tint = Theme::accent;
			// The id is compared as well as the step, because the last place may belong to another
			// chain, whose level can equal the held one.
			AddStep(row, id, step, size, id == itemId && step == level);
			// Relies on AddStep adding just one child to the row. With a size of 100, steps stand
			// at 24, 152 and 280, and the arrows fill the gaps from 124 and 252.
			row.Children().back()->position.x = x;
			x += size * (1 + arrowPart);
		}
	});
	SetAnchor(*steps, Anchor::TopLeft, {0, margin});
	steps->frame->size = {stripWidth, size};

	strip->Object().SetActive(true);
	strip->Object().scale = {0.7f, 0.7f, 1};
	ScaleTo(strip->Object(), 1, 0.2f).With(Ease::OutBack);
}

void AreaToastMessageView::AddStep(SceneObject& row, int itemId, int level, float size, bool isHeld) {
	const BoardRecord* record = GameMode::Current().record;
	// Without a record for this game mode, each step counts as unknown and gets its question mark.
	const bool isKnown = record && record->discovery.IsItemDiscovered(itemId, level);
	Ui(row).Add<Widget>("Step").Size(size, size).At(Anchor::Left).With([&](Ui step) {
		if (isHeld)
			step.Icon("rays").Size(size * 1.35f, size * 1.35f).Do([](Icon& rays) {
				rays.tint = Color::Hex(0xffc93c);
				TurnTo(rays.Object(), 360, 8).With(Ease::Linear).Repeat();
			});
		const std::string picture = ResourceManager::Instance()->GetIconRender(itemId, level);
		step.Icon(picture).Size(size * 0.92f, size * 0.92f).Do([isKnown](Icon& picture) {
			picture.gray = isKnown ? 0 : 1;
			picture.tint = isKnown ? Color() : Color{0.75f, 0.72f, 0.7f, 0.55f};
		});
		if (!isKnown)
			step.Text("?", TextRole::Counter).Size(size, size * 0.6f);
		if (itemId <= ItemIDConstant::Key)
			step.Text(Localized::Translate(ResourceManager::Instance()->GetItemName(itemId, level)), TextRole::Small)
					.Size(size * 1.2f, nameHeight).At(Anchor::Bottom, {0, nameHeight})->vertical = 0;
	});
}

void AreaToastMessageView::ResetView() {
	if (!closing.IsRunning())
		Close();
}

// Can be called at any time after Build, also when nothing is shown.
void AreaToastMessageView::Close() {
	closing.Kill();
	ribbon->Object().SetActive(false);
	SetAnchor(strip->Object(), Anchor::Top, {0, stripTop});
	strip->Object().SetActive(false);
	if (steps)
		steps->Destroy();
	steps = nullptr;
}
