#include "board/items/AreaToastMessageView.h"

#include "board/hands/InputManager.h"
#include "board/items/ResourceManager.h"
#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "framework/views/Localized.h"

static constexpr float stripWidth = 1020, margin = 24, biggestStep = 150, arrowPart = 0.28f;

void AreaToastMessageView::Build() {
	EffectView::Build();
	strip = Ui(*this).Panel(Look::Card).At(Anchor::Top, {0, 330}).Hidden();
}

void AreaToastMessageView::OnStart() {
	if (InputManager* input = InputManager::Instance()) {
		input->mouseButtonUpEvent.Add(this, [this](Vec2) { ResetView(); });
		input->onTouchTaken.Add(this, &AreaToastMessageView::ResetView);
	}
}

void AreaToastMessageView::ShowForAMoment(int itemId, int level) {
	if (steps && !title)
		return;
	Show(itemId, level);
	if (!steps)
		return;
	Icon* picture = Ui(*strip).Icon(ResourceManager::Instance()->GetIconRender(itemId, level)).Size(150, 150).At(Anchor::Top, {0, -130});
	title = &picture->Object();
	closing = After(Object(), 1.5f, [this] { ResetView(); });
}

void AreaToastMessageView::Show(int itemId, int level) {
	if (title)
		ResetView();
	const ItemContainer* chain = ResourceManager::Instance()->GetItemContainer(itemId);
	if (steps || !chain)
		return;
	std::vector<ItemContainer::Place> places;
	for (int step = 0; step < int(chain->levels.size()); ++step)
		places.push_back({itemId, step});
	if (chain->becomes)
		places.push_back(*chain->becomes);

	const float count = float(places.size()), parts = count + arrowPart * (count - 1);
	const float size = std::min(biggestStep, (stripWidth - 2 * margin) / parts);
	const bool hasNames = itemId <= ItemIDConstant::Key;
	strip->SetSize({size * parts + 2 * margin, size + 2 * margin + (hasNames ? 44 : 0)});
	steps = strip->Object().AddChild("Steps", [&](SceneObject& row) {
		row.frame = std::make_unique<Frame>();
		float x = margin;
		for (const auto& [id, step] : places) {
			if (x > margin)
				Ui(row).Icon("chevron").Size(size * arrowPart, size * arrowPart).At(Anchor::Left, {x - size * arrowPart, 0})
						->tint = Theme::accent;
			AddStep(row, id, step, size, id == itemId && step == level);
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
					.Size(size * 1.15f, 40).At(Anchor::Bottom, {0, 44});
	});
}

void AreaToastMessageView::ResetView() {
	if (!steps)
		return;
	closing.Kill();
	if (title)
		title->Destroy();
	steps->Destroy();
	steps = title = nullptr;
	strip->Object().SetActive(false);
}
