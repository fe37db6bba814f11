/*
 * Takes an event from its start to its last payment. Live polls the dates and calls Start and End,
 * which both see to it through SetRoad that the stages are drawn. Points come in by AddPoints,
 * which completes stages and may open the road; rewards go out by PayAll, which calls Finish once
 * IsDone says so. A pass for gems is given by BuyPass itself, one from the store by the grant that
 * DeliverPassesTo registers, and both end in TakePass.
 */
#include "events/core/RoadEvent.h"

#include "board/items/ResourceManager.h"
#include "economy/purchases/IAPManager.h"
#include "engine/draw/BoardCamera.h"
#include "events/core/EventButton.h"
#include "events/core/GoldenTicketBuyView.h"
#include "events/core/Invitations.h"
#include "events/core/PasiveEventOneTimeOffer.h"
#include "events/core/RewardRoad.h"
#include "events/core/RewardRoadView.h"
#include "events/core/StageCompletePopUp.h"
#include "framework/Constant.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/ToastMessageView.h"
#include "services/analytics/AnalyticsEventManager.h"

void RoadEventContent::Check(ContentFile& file, const std::string& place) const {
	file.Expect(!eventName.empty(), place + ".eventName", "a name");
	file.Expect(RoadLandscape::IsKnown(landscape), place + ".landscape", "a landscape of events/landscapes.json, not " + landscape);
	StageContent::Check(file, place + ".stages", stages);
	for (const auto& [kind, rule] : points)
		for (const auto& [item, worth] : rule.items)
			file.Expect(ResourceManager::Instance()->FindItem(item).has_value(), place + ".points", "name and level of a chain, not " + item);
}

static std::string ItemName(const RewardConfig& reward) {
	return reward.isCurruncyReward ? reward.GetRewardName() : ResourceManager::Instance()->GetReportName(reward.itemID, reward.level);
}

void RoadEvent::Report(const std::string& what, const std::string& value) const {
	AnalyticsEventManager::LogEvent(ReportName() + "_" + what, {{content.eventName, value}}, content.eventName + ":" + value);
}

// ---- From start to end ----

Routine RoadEvent::Live() {
	// Both flags turn lasting states into single calls. In the first round after the end hasEnded
	// is still false, so End runs; then it is set and the next rounds pass by. isOn is cleared
	// there, so Start can run again if the clock is set back.
	bool isOn = false, hasEnded = false;
	for (;;) {
		if (dates.IsRunning() && !IsOver() && !std::exchange(isOn, true))
			Start();
		if (dates.HasEnded() && !IsOver() && !hasEnded) {
			isOn = false;
			End();
		}
		hasEnded = dates.HasEnded();
		co_await Seconds(1);
	}
}

// For good: rewards are drawn once.
void RoadEvent::SetRoad() {
	if (!progress.isFirstTimeSetRewardRoad)
		ReportStart();
	Change([this](RoadProgress& road) {
		if (!road.isFirstTimeSetRewardRoad)
			road.eventRewardConfigs = StageContent::MakeRoad(content.stages);
		road.isFirstTimeSetRewardRoad = road.isFirstTimeStart = true;
	});
}

std::string RoadEvent::ButtonName() const {
	return fmt::format("{} {}", ReportName(), dates.eventID);
}

EventButton* RoadEvent::AddButton() {
	button = EventButton::Add(ButtonName(), 10, content.logo);
	return button.Get();
}

void RoadEvent::RemoveButton() {
	if (button)
		button->Object().Destroy();
}

void RoadEvent::Start() {
	// Has to be read before SetRoad, which sets the flag; otherwise no event would be introduced.
	const bool isNew = !progress.isFirstTimeSetRewardRoad;
	SetRoad();
	// The clock was ahead.
	if (progress.isEventOver || progress.wasEndShown)
		Change([](RoadProgress& road) { road.isEventOver = road.wasEndShown = false; });
	if (AddButton()) {
		button->onClick.Add(this, &RoadEvent::OpenRoad);
		button->CountTo(dates.endDate);
		isNew ? button->Introduce(content.eventName) : button->ShowNews(HasReward());
	}
	shownPoints = progress.curruntPoint;
	ShowPoints();
	OnBegin();
}

// Who sees it end sees its road. Who has been away is called if there is something to take, and else finds its button once more.
void RoadEvent::End() {
	// The event may have ended without Start having run, so the road is made here too.
	SetRoad();
	// wasEndShown is tested before it is set below, so the first end gets as far as the button,
	// and a later one with nothing to take can finish.
	if (!dates.HasJustEnded() && !HasReward() && progress.wasEndShown && Invitations::Instance())
		return Finish();
	Change([](RoadProgress& road) { road.wasEndShown = true; });
	if (AddButton()) {
		button->onClick.Add(this, &RoadEvent::ShowEnd);
		button->ShowNews(HasReward(), 0);
	}
	OnEnd();
	TimeManager::onNewVisit.Add(this, &RoadEvent::EndAgain);
	dates.HasJustEnded() || !Invitations::Instance() ? ShowEnd() : CallToEnd();
}

// A game that is never closed clears away, too, what the player has seen.
void RoadEvent::EndAgain() {
	if (dates.HasEnded() && !progress.isEventOver)
		End();
}

void RoadEvent::CallToEnd() {
	if (HasReward())
		Invitations::AddResult(ButtonName(), WhileAlive(this, [this] {
			// The invitation is answered later, when the rewards may have been paid already.
			if (dates.HasEnded() && !progress.isEventOver)
				ShowEnd();
		}));
}

void RoadEvent::OpenRoad() {
	if (button && !HasReward())
		button->ShowNews(false);
	if (RewardRoadView* view = View())
		view->Show(*this);
}

void RoadEvent::Finish() {
	// Both End and PayAll lead here; the flag keeps a second call from running OnOver again.
	if (progress.isEventOver)
		return;
	Change([](RoadProgress& road) { road.isEventOver = true; });
	RemoveButton();
	OnOver();
}

// ---- Points ----

void RoadEvent::ShowPoints() {
	const auto [points, all] = ShownOf(shownPoints);
	if (button)
		button->SetPoints(points, all);
}

void RoadEvent::AddPoints(int points, Vec3 from) {
	if (!IsRunning() || points <= 0)
		return;
	// Taken before the change for comparison: going from 8 points to 28 completes the stages at 10
	// and 25, both above 8 and reached, but not one at 40.
	const int before = progress.curruntPoint;
	const bool wasComplete = progress.IsReachMaxLevel();
	Change([points](RoadProgress& road) { road.AddEventPoints(points); });
	std::vector<int> completed;
	for (const EventRewardConfig& stage : progress.eventRewardConfigs)
		if (stage.starPoint > before && progress.IsReached(stage)) {
			CompleteStage(stage);
			completed.push_back(stage.index);
		}
	const bool isComplete = !wasComplete && progress.IsReachMaxLevel();
	// Once, after all that is celebrated.
	if (isComplete || std::ranges::count(completed, 1) > 0)
		OpenRoad();
	std::ranges::for_each(completed, [this](int index) { OnStage(index); });
	// The progress has the points at once; shownPoints grows only as they land, so the button
	// trails behind it.
	if (button)
		button->FlyPoints(from, points, WhileAlive(this, [this](int landed) {
			shownPoints += landed;
			ShowPoints();
		}));
	if (!isComplete)
		return;
	const EventRewardConfig& last = progress.eventRewardConfigs.back();
	Report("FinalRewardReached", fmt::format("{}_{}", ItemName(EventReward::Resolved(last.normalRewardData)), DataManager::Level().Value()));
}

// Energy and gems are paid here at once, while the stage's own rewards wait for Claim. A game mode
// may have no energy.
void RoadEvent::CompleteStage(const EventRewardConfig& stage) {
	if (CurrencyTimeBase* energy = GameMode::Current().energy; energy && stage.rewardEnergyCount > 0)
		energy->Add(stage.rewardEnergyCount);
	if (stage.rewardGemCountCount > 0) {
		DataManager::Gems().Add(stage.rewardGemCountCount);
		AnalyticsEventManager::LogResourceEvent(true, "Gems", float(stage.rewardGemCountCount), "reward", "progress");
	}
	const std::string index = std::to_string(ReportedStage(stage.index)), item = ItemName(EventReward::Resolved(stage.normalRewardData));
	AnalyticsEventManager::LogEvent(ReportName() + "_RewardRoad",
									{{content.eventName + "_rewardIndex", index}, {content.eventName + "_itemName", item}},
									content.eventName + ":" + index + ":" + item);
	Celebrate(stage);
	if (button)
		button->ShowNews(true);
}

void RoadEvent::Celebrate(const EventRewardConfig& stage) {
	if (auto* view = GameplayUIManager::GetView<StageCompletePopUp>())
		view->Show(stage.index, int(progress.eventRewardConfigs.size()), stage.rewardEnergyCount, stage.rewardGemCountCount);
}

// ---- Rewards ----

bool RoadEvent::GiveRemainRewards(Vec2 from) {
	if (ShowOneTimeOffer())
		return false;
	PayAll(from);
	return true;
}

void RoadEvent::PayAll(Vec2 from) {
	std::vector<RewardConfig> rewards;
	// Claimed within Change before anything is handed out. Without a reward the list stays empty
	// and the rest still runs, so an event with nothing left can finish.
	if (HasReward())
		Change([&](RoadProgress& road) { rewards = Claim(road); });
	EventReward::Give(rewards, from);
	if (button)
		button->ShowNews(false);
	if (IsDone())
		Finish();
}

bool RoadEvent::ShowOneTimeOffer() {
	auto* view = GameplayUIManager::GetView<PasiveEventOneTimeOffer>();
	// CurrentStage can be empty, so it is tested before its price is read. A price of 0 or less
	// means that the stage isn't for sale.
	if (!dates.HasEnded() || progress.isEventOver || progress.IsReachMaxLevel() || isOneTimeOfferGiven || !view || !progress.CurrentStage() ||
		progress.CurrentStage()->rewardBuyPriceInGem <= 0)
		return false;
	isOneTimeOfferGiven = true;
	const EventRewardConfig& stage = *progress.CurrentStage();
	// The second callback closes the road if the stage wasn't bought; Hide then finds the offer
	// already made and can pay what is left. After a purchase the stage is reached and the road
	// stays open.
	view->Show(stage, progress.isTicketBuy, WhileAlive(this, [this, index = stage.index] { BuyStage(index); }), WhileAlive(this, [this, stage] {
		if (RewardRoadView* road = View(); road && !progress.IsReached(stage))
			road->Hide();
	}));
	return true;
}

// The index is that of the stage the offer showed. If that was 4 and the current stage is 5 by
// now, a second tap costs nothing.
void RoadEvent::BuyStage(int index) {
	const EventRewardConfig stage = *progress.CurrentStage();
	// It may have been bought by the tap before.
	if (progress.isEventOver || stage.index != index || progress.IsReached(stage))
		return;
	// Adds just what is missing: from 170 points to a stage at 200 that is 30. The callback holds
	// locals by reference, so it has to run before Add returns.
	DataManager::Gems().Add(-stage.rewardBuyPriceInGem, [&] {
		Change([&](RoadProgress& road) { road.AddEventPoints(stage.starPoint - road.curruntPoint); });
		GameplayUIManager::HideView<PasiveEventOneTimeOffer>();
		Report("SoClosedOffer", fmt::format("{}_Success", progress.curruntIndex));
		AnalyticsEventManager::Firebase_AUD_Event("Aud_Gems_spent_event_reward");
		AnalyticsEventManager::LogResourceEvent(false, "Gems", float(stage.rewardBuyPriceInGem), "trade", "eventEnd");
	});
}

// ---- The pass ----

bool RoadEvent::IsPassSoldInStore() const {
	return FirebaseRemoteConfig::IsFeatureEnable(PassFlag()) && !content.iapIdForTicketBuy.empty();
}

// Asks the same question as BuyPass, so the price shown belongs to the way of paying.
std::string RoadEvent::PassPrice() const {
	return IsPassSoldInStore() ? IAPManager::PriceText(content.iapIdForTicketBuy) : fmt::format("{} {}", Constant::GemsIcon, content.GemBuyPrice);
}

void RoadEvent::OfferPass() {
	if (progress.isTicketBuy)
		return;
	IsRunning() ? ShowPass() : ToastMessageView::Tell("Event ended");
}

void RoadEvent::ShowPass() {
	if (auto* view = GameplayUIManager::GetView<GoldenTicketBuyView>())
		view->Show(progress.eventRewardConfigs, PassTitle(), PassPrice(), WhileAlive(this, [this] { BuyPass(); }));
}

void RoadEvent::BuyPass() {
	// Asked again, because the pass can arrive or the event end while the offer is open.
	if (progress.isTicketBuy)
		return;
	if (!IsRunning())
		return ToastMessageView::Tell("Event ended");
	// The callback only reports; the pass itself comes from the grant set in DeliverPassesTo.
	if (IsPassSoldInStore())
		return IAPManager::Instance()->PurchaseProduct(content.iapIdForTicketBuy,
													   WhileAlive(this, [this](const std::string&) { ReportPass("IAP"); }));
	DataManager::Gems().Add(-content.GemBuyPrice, [&] {
		TakePass();
		ReportPass("Gem");
		AnalyticsEventManager::LogResourceEvent(false, "Gems", float(content.GemBuyPrice), "trade", "goldenTicket");
	});
}

void RoadEvent::ReportPass(const std::string& way) const {
	AnalyticsEventManager::LogEventOf(ReportName() + "_GoldenTicketBuyInfo", std::to_string(dates.eventID),
									  std::to_string(DataManager::Level().Value()));
	AnalyticsEventManager::Firebase_AUD_Event("Exp_Prime_Pass_" + way);
}

void RoadEvent::DeliverPassesTo(const std::vector<RoadEvent*>& events, const Tracked* owner) {
	// The grants are called after this returns, so they keep references of their own and test each
	// before use.
	const std::vector<Ref<RoadEvent>> all(events.begin(), events.end());
	for (const RoadEvent* event : events) {
		const RoadEventContent& sold = event->content;
		if (sold.iapIdForTicketBuy.empty())
			continue;
		IAPManager::SetGrant(sold.iapIdForTicketBuy, [all, &sold] {
			// After the end, a pass opens only what was reached.
			const auto hasUse = [](const RoadEvent& event) {
				const RewardStages& stages = event.progress.eventRewardConfigs;
				return !event.progress.isTicketBuy &&
					   (!event.dates.HasEnded() || (!stages.empty() && event.progress.IsReached(stages.front())));
			};
			// The first event with a use for the pass is taken, and a later one replaces it only
			// if its run has started. Of A not started, B started and C not started, B gets it.
			// Without a buyer the price in gems is credited instead.
			RoadEvent* buyer = nullptr;
			for (const Ref<RoadEvent>& other : all)
				if (other && other->content.iapIdForTicketBuy == sold.iapIdForTicketBuy && hasUse(*other) &&
					(!buyer || other->dates.Runs().HasStarted()))
					buyer = other.Get();
			buyer ? buyer->TakePass() : DataManager::Gems().Add(sold.GemBuyPrice);
		}, owner);
	}
}

void RoadEvent::TakePass() {
	std::vector<RewardConfig> late;
	// isTicketBuy is set before Claim, so that the rewards of the pass count. Only an event that
	// is over pays them here, since Finish has removed its button; otherwise the list stays empty.
	Change([&](RoadProgress& road) {
		road.isTicketBuy = true;
		if (road.isEventOver)
			late = Claim(road);
	});
	const BoardCamera& camera = BoardCamera::Main();
	EventReward::Give(late, camera.WorldToCanvas(camera.target));
	if (button)
		button->ShowNews(HasReward());
	// An event that has ended but isn't over invites the player to take what the pass has opened.
	if (IsRunning())
		OnPass();
	else if (dates.HasEnded() && !progress.isEventOver)
		CallToEnd();
}
