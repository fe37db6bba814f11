/*
 * Ties a train to the running points event: Init() finds the event and the record that goes with
 * it, StartTrain() fills that record with drawn gifts and puts up the button, and Leave() takes
 * the button away while the record stays. A wagon goes through Claim(), which checks it and asks
 * for the ad or the purchase, and then UseSlot(), which marks and gives it. Purchases come back
 * through OnBought(), by the grants that OnCreate() registers. The record decides which wagons are
 * open, and isHere only whether the train stands now.
 */
#include "events/train/TreasureTrainManager.h"

#include "board/hud/RewardBubbleHelper.h"
#include "economy/purchases/IAPManager.h"
#include "events/core/EventButton.h"
#include "events/points/PassiveEventManager.h"
#include "events/train/TreasureTrainView.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameplayUIManager.h"
#include "framework/TimeManager.h"
#include "framework/views/ToastMessageView.h"
#include "progression/story/StoryManager.h"
#include "services/ads/AdManager.h"
#include "services/analytics/AnalyticsEventManager.h"

void TreasureTrainManager::OnCreate() {
	Manager::OnCreate();
	PassiveEventManager& events = *PassiveEventManager::Instance();
	events.onPassiveEventInitDone.Add(this, &TreasureTrainManager::Init);
	events.onPassiveEventStart.Add(this, [this](const std::string&, int) { Init(); });
	// An earlier event may be settled while the next one runs.
	events.onPassiveEventEnd.Add(this, [this](const std::string&, int id) {
		if (id == record->eventId)
			Leave();
	});
	// A product may be on several wagons, so its grant is set once, and OnBought() looks for the
	// wagon when the purchase arrives.
	std::set<std::string> products;
	for (const auto& [kind, wagons] : TreasureTrainData::All())
		for (const TreasureTrainBoxConfig& wagon : wagons)
			if (!wagon.iapId.empty() && products.insert(wagon.iapId).second)
				IAPManager::SetGrant(
						wagon.iapId, [this, product = wagon.iapId] { OnBought(product); }, this);
}

// ---- Its coming and going ----

// Seconds until its window opens by itself. First comes what the player is here for.
static constexpr float settlingIn = 90;

void TreasureTrainManager::Init() {
	const PassiveEvent* event = PassiveEventManager::Instance()->GetCurrentRunningPassiveEvent();
	if (!event || !FirebaseRemoteConfig::IsFeatureEnable("IsTreasureTrainActive") || (isHere && record->eventId == event->dates.eventID))
		return;
	// That of the event before may still stand there.
	Leave();
	// With record 7, before 5 and running event 5, the two change places. The copy is taken first
	// because ResetData() empties the record, and before is read ahead of being overwritten. The
	// arrival mark is cleared too, so the train drives in again.
	if (record->eventId != event->dates.eventID) {
		const TreasureTrainSaveDataConfig last = *record;
		ResetData();
		if (before->eventId == event->dates.eventID)
			record.Set(*before);
		before.Set(last);
	}
	StartTrain(event->dates);
}

void TreasureTrainManager::StartTrain(const EventDates& event) {
	const int trainId = record->trainId >= 0 ? record->trainId : TreasureTrainData::IdOf(event.kind);
	record.Change([&](TreasureTrainSaveDataConfig& train) {
		train.eventId = event.eventID;
		train.trainId = trainId;
		train.endTime = event.endDate;
		const TreasureTrain& wagons = CurrentTrain();
		// Only missing wagons are drawn, so a later start doesn't change the gifts. With 5 saved
		// and 7 in content, 5 and 6 are drawn; with 3 in content, the loop below erases 3 and 4.
		for (int id = 0; id < int(wagons.size()); ++id)
			if (!train.data.contains(id))
				train.data[id].rewards = wagons[size_t(id)].Draw();
		// Content may have made it shorter.
		for (int id = int(wagons.size()); train.data.contains(id); ++id)
			train.data.erase(id);
	});
	// Also true for a train without wagons, so from here on GetCurrentBoxIndex() names a wagon
	// that exists.
	if (IsAllRewardClaim())
		return;
	isHere = true;
	button = EventButton::Add("train", 30, "train engine");
	if (button) {
		button->onClick.Add(this, &TreasureTrainManager::Open);
		button->CountTo(event.endDate);
		button->onEnd.Add(this, &TreasureTrainManager::Leave);
		// A gift that the player hasn't seen. The finger belongs to the event, and the train's window opens by itself.
		button->ShowNews(!IsFirstTimeStartTrain() && CurrentTrain()[size_t(GetCurrentBoxIndex())].claim == TrainClaim::Free, 0);
	}
	OpenByItself();
}

// Nothing is torn from the player's fingers for it.
Routine TreasureTrainManager::OpenByItself() {
	co_await Seconds(settlingIn);
	co_await Until(StoryManager::IsQuiet);
	// Leave() doesn't stop this routine, so isHere is asked after the waits. It comes ahead of the
	// exchange: a train that has left doesn't use up the one opening of this run.
	if (isHere && !std::exchange(isShowPopupFirstTime, true))
		Open();
}

void TreasureTrainManager::Leave() {
	isHere = false;
	if (button)
		button->Object().Destroy();
}

void TreasureTrainManager::Open() {
	if (button)
		button->ShowNews(false);
	GameplayUIManager::ShowView<TreasureTrainView>();
}

void TreasureTrainManager::Restart() {
	Leave();
	ResetData();
	Init();
}

void TreasureTrainManager::ResetData() {
	record.Set({});
	hasArrived.Set(0);
}

// ---- Its wagons ----

const TreasureTrain& TreasureTrainManager::CurrentTrain() const {
	// Returned by reference, so the empty train has to outlive the call. It serves for -1 and for
	// a number beyond what content has now.
	static const TreasureTrain none;
	const auto& trains = TreasureTrainData::All();
	return record->trainId < 0 || record->trainId >= int(trains.size()) ? none
																		: (trains.begin() + record->trainId)->second;
}

int TreasureTrainManager::GetCurrentBoxIndex() const {
	const auto next = std::ranges::find_if(record->data, [](const auto& entry) { return !entry.second.isUseSlot; });
	return next == record->data.end() ? 0 : next->first;
}

bool TreasureTrainManager::IsAllRewardClaim() const {
	return std::ranges::all_of(record->data, [](const auto& entry) { return entry.second.isUseSlot; });
}

bool TreasureTrainManager::IsCurrentTrainSlotUse(int id) const {
	const TreasureTrainBoxSaveDataConfig* wagon = record->data.Get(id);
	return wagon && wagon->isUseSlot;
}

void TreasureTrainManager::Claim(int id) {
	// Asked first: once all are used, GetCurrentBoxIndex() is 0 again, and wagon 0 would pass the
	// next check.
	if (IsCurrentTrainSlotUse(id))
		return ToastMessageView::Tell("You have this already");
	if (id != GetCurrentBoxIndex())
		return ToastMessageView::Tell("Claim previous reward to unlock");
	if (!isHere || record->endTime <= TimeManager::Now())
		return ToastMessageView::Tell("The train has left");
	const TreasureTrainBoxConfig& wagon = CurrentTrain()[size_t(id)];
	if (wagon.claim == TrainClaim::Free)
		return UseSlot(record->eventId, id);
	if (wagon.claim == TrainClaim::Store)
		return IAPManager::Instance()->PurchaseProduct(wagon.iapId);
	AdManager* ads = AdManager::Instance();
	if (!ads || !ads->IsRewardVideoAvailable())
		return ToastMessageView::Tell("Ad Not Available Try Again Later");
	// The event number is taken now, since another train may stand here when the ad ends;
	// UseSlot() then refuses it.
	ads->ShowAD(WhileAlive(this,
						   [this, eventId = record->eventId, id](bool isEarned) {
							   isEarned ? UseSlot(eventId, id)
										: ToastMessageView::Tell("Ad Not Available Try Again Later");
						   }),
				"TrainReward");
}

void TreasureTrainManager::UseSlot(int eventId, int id) {
	const TreasureTrainBoxSaveDataConfig* wagon = record->data.Get(id);
	if (!wagon || wagon->isUseSlot || record->eventId != eventId)
		return;
	// A copy, since the record is changed before they are given. The mark has to come first:
	// Keep() of the window finds the opened wagon from the record, and a second call for it ends
	// at the check above.
	const std::vector<RewardConfig> rewards = wagon->rewards;
	record.Change([id](TreasureTrainSaveDataConfig& train) { train.data[id].isUseSlot = true; });
	Give(rewards);
	AnalyticsEventManager::LogEventOf("TreasureTrain_Reward", std::to_string(record->trainId), std::to_string(id));
	onClaim(id);
	if (IsAllRewardClaim())
		Leave();
}

// Also when its train has left meanwhile: what was paid for is given.
void TreasureTrainManager::OnBought(const std::string& productId) {
	// The first unused wagon with the product is opened, whether or not it is the next one. If
	// there is none, the first train in content that has the product gives a fresh draw.
	const TreasureTrain& wagons = CurrentTrain();
	for (int id = 0; id < int(wagons.size()); ++id)
		if (wagons[size_t(id)].iapId == productId && record->data.contains(id) && !IsCurrentTrainSlotUse(id))
			return UseSlot(record->eventId, id);
	for (const auto& [kind, train] : TreasureTrainData::All())
		if (const auto wagon = std::ranges::find(train, productId, &TreasureTrainBoxConfig::iapId);
			wagon != train.end())
			return Give(wagon->Draw());
}

void TreasureTrainManager::Give(const std::vector<RewardConfig>& rewards) {
	auto* view = GameplayUIManager::GetView<TreasureTrainView>();
	const std::vector<RewardConfig> items = EventReward::GiveCurrencies(rewards, view ? view->Middle() : Vec2());
	if (items.empty())
		return;
	if (view && view->IsActive())
		view->Keep(items);
	else
		RewardBubbleHelper::Instance()->AddNewBubble(items);
}
