/*
 * Shows the train as a list that only the program scrolls; a growing offset moves the train to the
 * left. Build() makes the station, InitSlot() puts the engine and wagons on it, and OnShowStart()
 * and OnViewShowDone() decide whether the train already stands there or drives in. When a wagon is
 * opened, the manager hands its things to Keep() and then raises onClaim, which OnClaim() answers
 * with Drive(). The wheels take their angle from the list's offset.
 */
#include "events/train/TreasureTrainView.h"

#include "economy/RewardCollector.h"
#include "events/train/TreasureTrainManager.h"
#include "events/train/TreasureTrainSlotView.h"
#include "framework/SoundManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/widgets/CountdownLabel.h"

static constexpr float width = 1030, trackWidth = width - 40, engineWidth = 430, gap = 2;
static constexpr float trainSpeedTime = 3, trainHeight = TreasureTrainSlotView::height;

static TreasureTrainManager& Train() {
	return *TreasureTrainManager::Instance();
}

void TreasureTrainView::Build() {
	BuildPopup(width, 1120, "Treasure Train").With([this](Ui panel) {
		panel.Text("All aboard! Each wagon opens the next one.", TextRole::Body)
				.Do(Localized::Add)
				.Size(width - 140, 60)
				.At(Anchor::Top, {0, 110});
		panel.Panel(Look::Slot).Size(trackWidth, 760).At(Anchor::Top, {0, 190}).With([this](Ui station) {
			station.Object().frame->clips = true;
			station.Icon("train landscape").Size(trackWidth, trackWidth).At(Anchor::Bottom, {0, 20});
			scrollRect = station.List(Axis::Horizontal, gap)
								 .Named("Train")
								 .Size(trackWidth, trainHeight + 130)
								 .At(Anchor::Bottom);
		});
		// The offsets go past both ends of the list: -990 before the train comes in, and beyond
		// the last wagon when it leaves.
		scrollRect->edge = ScrollList::Unclamped;
		scrollRect->userScrolls = false;
		scrollRect->onScroll.Add(this, [this](float) { TurnWheels(); });
		timerText = panel.Add<CountdownLabel>("Timer", TextRole::Heading)
							.Size(width - 140, 64)
							.At(Anchor::Bottom, {0, -64});
		timerText->onEnd.Add(this, [this] { Hide(); });
		rewardBubbleObject = panel.Add<RewardCollector>("Gifts").At(Anchor::TopLeft, {-20, -230});
		if (DataManager::developmentBuild)
			panel.Button("", ButtonRole::Secondary)
					.With([](Ui button) { button.Icon("🔄").Size(60, 60); })
					.Named("Reset")
					.Size(110, 90)
					.At(Anchor::BottomRight, {-30, -40})
					.OnClick(this, [this] {
						Hide();
						Train().Restart();
					});
	});
	Train().onClaim.Add(this, &TreasureTrainView::OnClaim);
}

void TreasureTrainView::InitSlot() {
	shownEvent = Train().Record().eventId;
	// slots and trainWheel point into the content that is destroyed here, so they have to be
	// emptied with it.
	scrollRect->Content().DestroyChildren();
	slots.clear();
	trainWheel.clear();
	Ui row(scrollRect->Content());
	row.Add<Widget>("Engine").Size(engineWidth, trainHeight).With([this](Ui ui) {
		engine = &ui.Object();
		ui.Icon("train engine").Size(engineWidth, engineWidth).At(Anchor::Top, {0, -18});
		for (const float x : {-64.f, 84.f})
			trainWheel.push_back(ui.Icon("train wheel").Size(112, 112).At(Anchor::Center, {x, 76}));
	});
	// Wagons are numbered from 0 without gaps, so a place in slots is also the wagon's number;
	// OnClaim() and Keep() count on that.
	for (const auto& [id, wagon] : Train().Record().data)
		slots.push_back(row.Add<TreasureTrainSlotView>(fmt::format("Wagon {}", id), id, wagon.rewards));
}

void TreasureTrainView::OnShowStart() {
	PopupView::OnShowStart();
	// After Restart() the event number is the same but the gifts are drawn anew; the cleared
	// arrival mark is what rebuilds the wagons then.
	if (shownEvent != Train().Record().eventId || !Train().IsFirstTimeStartTrain())
		InitSlot();
	timerText->CountTo(Train().Record().endTime, Localized::Translate("Leaves in {0}"));
	for (TreasureTrainSlotView* slot : slots)
		slot->SetView();
	scrollRect->SetOffset(Train().IsFirstTimeStartTrain() ? FocusOn(Train().GetCurrentBoxIndex()) : -trackWidth);
}

void TreasureTrainView::OnViewShowDone() {
	PopupView::OnViewShowDone();
	if (Train().IsFirstTimeStartTrain())
		return;
	Train().SetArrived();
	driving = Drive(FocusOn(Train().GetCurrentBoxIndex()), trainSpeedTime, {});
}

void TreasureTrainView::OnClaim(int id) {
	// A window that isn't shown catches up in OnShowStart(), which sets every wagon again.
	if (!IsActive() || id >= int(slots.size()))
		return;
	slots[size_t(id)]->SetView();
	if (Train().IsAllRewardClaim())
		driving = Drive(FocusOn(int(slots.size())) + trackWidth, trainSpeedTime, [this] { Hide(); });
	else
		driving = Drive(FocusOn(Train().GetCurrentBoxIndex()), 0.9f, [this] {
			for (TreasureTrainSlotView* slot : slots)
				slot->Unlock();
		});
}

void TreasureTrainView::Keep(const std::vector<RewardConfig>& items) {
	rewardBubbleObject->Keep(items);
	// The opened wagon is marked by now, so it is the one before the next: index 3 gives slots[2].
	// After the last wagon the index is 0, and the back of the list is taken.
	const size_t open = size_t(Train().GetCurrentBoxIndex());
	SceneObject& from = open > 0 && open <= slots.size() ? slots[open - 1]->Gifts() : slots.back()->Gifts();
	rewardBubbleObject->Fly(from, items.front().GetRewardSprite());
}

Vec2 TreasureTrainView::Middle() const {
	return Canvas::Place(scrollRect->Object()).Center();
}

// ---- Driving ----

// The wagon before looks in at the left, and the next one at the right.
float TreasureTrainView::FocusOn(int wagon) const {
	// The result is the wagon's centre less half the track: for wagon 0, 430 + 2 + 204 - 495 =
	// 141, and each further wagon adds 410.
	const float step = TreasureTrainSlotView::width + gap;
	return engineWidth + gap + float(wagon) * step + TreasureTrainSlotView::width / 2 - trackWidth / 2;
}

Routine TreasureTrainView::Drive(float to, float seconds, std::function<void()> arrived) {
	co_await Seconds(0.2f);
	SoundManager::PlaySfx(SFXType::Pixie);
	scrollRect->SetOffset(to, seconds);
	// The list scrolls by itself; this loop only times the smoke and the wait. For 0.9 seconds it
	// makes 6 puffs in 0.96, so arrived runs after the scrolling.
	for (float passed = 0; passed < seconds; passed += 0.16f) {
		Puff();
		co_await Seconds(0.16f);
	}
	co_await Seconds(0.05f);
	if (arrived)
		arrived();
}

void TreasureTrainView::TurnWheels() {
	const float way = scrollRect->Offset();
	for (Icon* wheel : trainWheel)
		wheel->Object().rotation = -way / 56 * 57.3f;
	for (TreasureTrainSlotView* slot : slots)
		slot->TurnWheels(way);
}

void TreasureTrainView::Puff() {
	Icon* puff = Ui(*engine).Icon("cloud").Size(80, 80).At(Anchor::Top, {-118, -20});
	SceneObject& object = puff->Object();
	ScaleTo(object, 2, 1.1f);
	FadeTo(object, 0, 1.1f);
	MoveTo(object, object.position + Vec3{120, -130}, 1.1f).Then([&object] { object.Destroy(); });
}
