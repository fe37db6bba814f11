/*
 * Puts one event at a time on screen and turns presses on its road into claims, pass offers or
 * explanations. Show leaves the event to a callback, OnShowStart fills the window with the points
 * seen last, and OnViewShowDone walks the friend on to the present ones. Meanwhile a change of the
 * event runs SetView, which reads the progress afresh. Hide may have to pay or offer something
 * before it closes, and the event is let go only in OnViewHideDone.
 */
#include "events/core/RewardRoadView.h"

#include "events/core/GoldenTicketInfoView.h"
#include "events/core/RewardRoad.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/SoundManager.h"
#include "framework/effects/ParticleEffect.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/CountdownLabel.h"

static constexpr float width = 1020, room = width - 2 * Theme::margin;

void RewardRoadView::Build() {
	BuildPopup(width, 1590).With([this](Ui panel) {
		mainLogoImage = panel.Icon("").Size(220, 220).At(Anchor::TopLeft, {Theme::margin - 10, 90});
		discriptionText = panel.Text("", TextRole::Body).Size(room - 236, 128).At(Anchor::TopRight, {-Theme::margin, 84});
		panel.Row(14).At(Anchor::TopRight, {-Theme::margin, 222}).With([this](Ui row) {
			star = row.Icon("points").Size(96, 96);
			stageText = Ui(*star).Text("", TextRole::Light).Size(70, 48).At(Anchor::Center, {0, 4});
			fillBar = row.Bar(BarRole::Premium).Size(room - 360, 66);
			fillBarText = Ui(*fillBar).Text("", TextRole::Counter).Size(400, 52);
		});
		road = panel.Add<RewardRoad>("Road").Size(width - 34, 850).At(Anchor::Top, {0, 345});
		road->onPress.Add(this, &RewardRoadView::OnPress);
		road->onPressTicket.Add(this, [] { GameplayUIManager::ShowView<GoldenTicketInfoView>(); });
		timerText = panel.Add<CountdownLabel>("Timer", TextRole::Heading).Size(room, 64).At(Anchor::Top, {0, 1212});
		passButton = panel.Button("", ButtonRole::Premium).Named("Pass").Size(430, 150).At(Anchor::BottomLeft, {Theme::margin, -Theme::margin})
							 .OnClick(this, &RewardRoadView::OfferPass);
		Button* activated = panel.Button("", ButtonRole::Ghost).Named("PassHeld").Size(430, 150).At(Anchor::BottomLeft, {Theme::margin, -Theme::margin})
									.OnClick(this, [] { GameplayUIManager::ShowView<GoldenTicketInfoView>(); }).With([](Ui card) {
			card.Icon("golden ticket").Size(120, 120).At(Anchor::Left, {20, 0});
			card.Text("Activated", TextRole::Heading).Do(Localized::Add).Size(260, 70).At(Anchor::Right, {-16, 0});
		});
		activatedButton = &activated->Object();
		// IsDone also chooses the text in SetView, so a button that reads Finish closes the
		// window, and so does one whose event is gone.
		showButton = panel.Button("").Named("Show").Size(430, 150).At(Anchor::BottomRight, {-Theme::margin, -Theme::margin}).OnClick(this, [this] {
			event && !event->IsDone() ? OnShowButtonClick() : Hide();
		});
	});
}

void RewardRoadView::Show(RoadEvent& newEvent) {
	if (std::ranges::count(showedEvents, Ref(&newEvent)) > 0)
		return;
	showedEvents.push_back(&newEvent);
	// The event is set by the callback and not here, so a window still open for another event
	// keeps its own until then.
	Show([this, next = Ref(&newEvent)] { event = next; });
}

void RewardRoadView::OnShowStart() {
	PopupView::OnShowStart();
	if (!event)
		return;
	event->onChange.Add(this, &RewardRoadView::SetView);
	const RoadEventContent& content = event->content;
	titleText->SetText(Localized::Translate(content.eventName));
	discriptionText->SetText(Localized::Translate(content.eventDiscription));
	mainLogoImage->SetPicture(content.logo);
	// Has to come before SetView, whose SetStops builds the road.
	road->SetLandscape(content.landscape);
	road->SetWalker(content.walker);
	// Read before SetView, or a pass held since earlier would be celebrated at each opening.
	knewPass = event->Progress().isTicketBuy;
	seenPoints = seenPointsOf[event->dates.eventID];
	SetView();
	road->PutWalker(PlaceAt(seenPoints));
	// The last rewards first: that is where it leads.
	road->SetPosition(event->HasReward() ? 0 : 0.8f);
}

void RewardRoadView::OnViewShowDone() {
	PopupView::OnViewShowDone();
	if (!event)
		return Hide();
	const RoadProgress& progress = event->Progress();
	road->ShowPlace(Focus(), 1);
	road->WalkTo(PlaceAt(progress.curruntPoint));
	road->PointAtReady();
	seenPointsOf[event->dates.eventID] = progress.curruntPoint;
}

void RewardRoadView::SetView() {
	const RoadProgress& progress = event->Progress();
	ShowProgress();
	if (event->dates.HasEnded()) {
		timerText->Stop();
		timerText->SetText(Localized::Translate("Event ended"));
	} else {
		timerText->CountTo(event->dates.endDate, Localized::Translate("Event ends in:") + " <sprite=2> {0}");
	}
	showButton->SetText(Localized::Translate(event->IsDone() ? "Finish" : ShowText()));
	passButton->Object().SetActive(!progress.isTicketBuy);
	activatedButton->SetActive(progress.isTicketBuy);
	// The exchange runs only with the pass held. When it is bought while the window is open, this
	// finds false, celebrates and leaves true, so later changes stay quiet.
	if (progress.isTicketBuy && !std::exchange(knewPass, true))
		CelebratePass();
	passButton->SetText("<sprite=23> " + event->PassPrice());
	passButton->role = event->IsRunning() ? ButtonRole::Premium : ButtonRole::Disabled;
	road->SetStops(Stops());
}

void RewardRoadView::ShowProgress() {
	const RoadProgress& progress = event->Progress();
	const int points = progress.PointsInStage(progress.curruntPoint), length = progress.StageLength();
	// 30 of 40 points fill 0.75 of the bar. A stage without length counts as full, which also
	// avoids dividing by zero.
	fillBar->SetValue(length > 0 ? float(points) / float(length) : 1);
	fillBarText->SetText(fmt::format("{}/{}", points, length));
	stageText->SetText(std::to_string(progress.GetCurrentIndex()));
}

std::vector<RoadStop> RewardRoadView::Stops() const {
	return StopsOf(event->Progress(), true);
}

std::vector<RoadStop> RewardRoadView::StopsOf(const RoadProgress& progress, bool hasPass) {
	std::vector<RoadStop> stops;
	for (const EventRewardConfig& stage : progress.eventRewardConfigs) {
		// Claimable is asked first, then the list of claimed stages, which holds their index and
		// not their position in the road.
		const auto prize = [&](const RewardConfig& saved, int size, bool canClaim, const std::vector<int>& claimed) {
			const RewardConfig reward = EventReward::Resolved(saved);
			return RoadPrize{reward.GetRewardSprite(), EventReward::CountText(reward, size),
							 canClaim									  ? RoadPrize::Claimable
							 : std::ranges::count(claimed, stage.index) > 0 ? RoadPrize::Claimed
																		  : RoadPrize::Ahead};
		};
		RoadStop stop{std::to_string(stage.index), progress.IsReached(stage),
					  prize(stage.normalRewardData, stage.normalRewardsize, progress.CanClaimNormal(stage), progress.normalClaimIndex)};
		// hasPass asks for the rewards of the pass at all; whether the player holds it goes into
		// needsPass.
		if (hasPass) {
			stop.ofPass = prize(stage.ticketRewardData, stage.ticketRewardsize, progress.CanClaimTicket(stage), progress.ticketClaimIndex);
			stop.ofPass->needsPass = !progress.isTicketBuy;
		}
		stops.push_back(stop);
	}
	return stops;
}

// Meant for a reward that can't be taken, so a reached stage means it was taken before. For a
// stage at 120 points and a player with 85 the toast says 35.
void RewardRoadView::TellWhy(const RoadProgress& progress, const EventRewardConfig& stage) {
	progress.IsReached(stage) ? ToastMessageView::Tell("You have this already")
							  : ToastMessageView::Tell("Still to go: {0}", {fmt::format("{} {}", stage.starPoint - progress.curruntPoint, Constant::StarIcon)});
}

void RewardRoadView::OnPress(int stop, bool isOfPass) {
	if (!event)
		return;
	const RoadProgress& progress = event->Progress();
	// With firstStage 1, stop 3 is element 2. The index must lie within the stages, so a subclass
	// with stops before them has to answer their presses itself.
	const EventRewardConfig& stage = progress.eventRewardConfigs[size_t(stop - firstStage)];
	if (isOfPass ? progress.CanClaimTicket(stage) : progress.CanClaimNormal(stage))
		TakeAll(stop, isOfPass);
	else if (isOfPass && !progress.isTicketBuy)
		OfferPass();
	else
		TellMissing(stage);
}

// The stop only tells where the rewards fly from. False means that an offer came up instead of the
// payment, and the window has to stay.
void RewardRoadView::TakeAll(int stop, bool isOfPass) {
	if (event->GiveRemainRewards(road->MiddleOf(stop, isOfPass)))
		Hide();
}

void RewardRoadView::TellMissing(const EventRewardConfig& stage) const {
	TellWhy(event->Progress(), stage);
}

void RewardRoadView::OfferPass() {
	if (event && IsActive())
		event->OfferPass();
}

void RewardRoadView::CelebratePass() {
	SoundManager::PlaySfx(SFXType::Reward);
	activatedButton->AddChild("Glitter", [](SceneObject& glitter) {
		glitter.frame = std::make_unique<Frame>();
		glitter.AddComponent<ParticleEffect>("confetti");
	})->Destroy(3.5f);
}

// The offer of the next stage comes before the last payment; then the road stays until it is closed again.
void RewardRoadView::Hide() {
	if (HideCalled())
		return;
	// The payment stands last, so it runs only for an unfinished event that is settling. An offer
	// sets a flag in the event, so the next call pays and goes on to close.
	if (event && event->IsSettling() && !event->Progress().isEventOver && !event->GiveRemainRewards(Canvas::Place(Object()).Center()))
		return;
	PopupView::Hide();
}

// While it is on its way out, the same event may already call for it again.
void RewardRoadView::OnHideStart() {
	PopupView::OnHideStart();
	std::erase(showedEvents, event);
	std::erase_if(showedEvents, [](const Ref<RoadEvent>& shown) { return !shown; });
}

// The event stays set until now because a change on the way out still runs SetView, which reads
// it. Unsubscribing needs the reference, so that comes first.
void RewardRoadView::OnViewHideDone() {
	if (event)
		event->onChange.RemoveAll(this);
	event = {};
}
