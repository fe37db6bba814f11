/*
 * Creates the ActiveEvent objects for the current board and feeds them with what the player does.
 * Init waits until the player is ready for islands, then has AddEvents follow the calendar. At
 * home several events may be present, including old ones that still owe rewards; on an island
 * there is at most the one being played. Deeds, collected points and finished quests are passed on
 * to events only on an island. The flag for the first start is static, so it outlasts a single
 * manager.
 */
#include "island/events/ActiveEventManager.h"

#include "economy/purchases/IAPManager.h"
#include "engine/core/RunEnd.h"
#include "engine/draw/BoardCamera.h"
#include "events/core/EventCalendar.h"
#include "events/core/Invitations.h"
#include "framework/GameMode.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/DataManager.h"
#include "island/board/EventCollectableXPItem.h"
#include "island/events/ActiveEventData.h"
#include "island/events/ActiveEventHelper.h"
#include "progression/quests/QuestManager.h"
#include "services/analytics/AnalyticsEventManager.h"

// As it is saved. What goes on when a player comes that far would be over before the islands open for them.
static constexpr int tooEarlyLevel = 6;

// Until the events have once begun in this run.
static bool isGameStartedFirstTime = true;
static const RunEnd anew{[] { isGameStartedFirstTime = true; }};

static bool IsOnIsland() {
	return GameMode::Current().kind == GameMode::Island;
}

void ActiveEventManager::OnCreate() {
	Manager::OnCreate();
	// Stays null at home, which is how Init knows that there is nothing to count.
	if (IsOnIsland())
		deeds = Object().AddComponent<EventDeeds>();
	DataManager::Level().onCurrencyChange.Add(this, &ActiveEventManager::OnLevelChange);
}

void ActiveEventManager::OnLevelChange(int level) {
	// Acts at exactly level 6, and not on an island; levels before and after it change nothing.
	if (level != tooEarlyLevel || IsOnIsland())
		return;
	std::vector<std::string> missed;
	for (const ActiveEventRemoteAssetData& island : ActiveEventHelper::Events())
		if (island.IsCurrent())
			missed.push_back(island.DataSaveKey());
	ActiveEventHelper::Missed().Set(std::move(missed));
}

static void OpenRoad(ActiveEvent& event) {
	// The mark is saved per event, so the first opening is logged once for each of them.
	if (const std::string key = event.eventID + "FirstTimeOpenView"; PlayerPrefbsHelper::GetInt(key) == 0) {
		PlayerPrefbsHelper::SetInt(key, 1);
		const std::string& name = event.content.eventName;
		AnalyticsEventManager::LogEvent("ActiveEventFirsttimePopupOpen", {{"EventName", name}}, name);
	}
	event.OpenRoad();
}

static void Invite(ActiveEvent& event) {
	if (!event.IsRunning())
		return;
	// At home the road waits its turn among the invitations. On the island it opens directly, but
	// just for rewards not yet claimed.
	if (!IsOnIsland())
		Invitations::Add("island", WhileAlive(&event, [&event] { OpenRoad(event); }));
	else if (event.Progress().IsRewardRemainClaim())
		OpenRoad(event);
}

Routine ActiveEventManager::Init() {
	if (!ActiveEventHelper::CanEventStart())
		co_await Until(ActiveEventHelper::CanEventStart);
	ActiveEventHelper::ForgetPast();
	EventCalendar::Follow(*this, [this] { AddEvents(); });
	// Cleared after the events were added, because AddEvents reads it to decide whether to invite.
	// Events that join later in the run begin without an invitation.
	isGameStartedFirstTime = false;
	if (!deeds)
		co_return;
	if (events.empty())
		co_return deeds->Stop();
	deeds->CountFor(this, &ActiveEventManager::Count);
	EventCollectableXPItem::onCollect.Add(this, [this](int itemId, int level, Vec3 position) {
		Count({{EventBehaviourType::CollectPoints}, itemId, level, 0, position});
	});
	// On an island AddEvents accepts only the event whose key belongs to the open board, so the
	// first one is the right one.
	QuestManager::Instance()->onQuestComplete.Add(this, [event = events.front()](int questId) {
		AnalyticsEventManager::LogEventOf("ActiveEvent_QuestData", event->content.eventName, std::to_string(questId));
		event->OnQuestComplete();
	});
}

void ActiveEventManager::AddEvents() {
	std::vector<ActiveEventRemoteAssetData> islands = ActiveEventHelper::Events();
	// Nobody is driven from an island.
	if (!IsOnIsland()) {
		const std::vector<ActiveEventRemoteAssetData> unpaid = ActiveEventHelper::Unpaid();
		// Added before the list of planned dates is made, so that events still owing rewards count
		// as planned too.
		islands.insert(islands.end(), unpaid.begin(), unpaid.end());
		std::vector<EventDates> planned;
		std::ranges::transform(islands, std::back_inserter(planned), &ActiveEventRemoteAssetData::dates);
		EventCalendar::KeepPlanned(events, planned);
	}
	// Taken after the clean-up above, so that the comparison below sees additions alone.
	const size_t known = events.size();
	std::vector<ActiveEvent*> current;
	for (const ActiveEventRemoteAssetData& island : islands) {
		// Called again whenever the calendar asks for it, so events that are already here must not
		// be created twice.
		if (GetEvent(island.DataSaveKey()) || (IsOnIsland() && island.DataSaveKey() != GameMode::Current().record->Key("")))
			continue;
		const auto progress = ActiveEventRewardProgressData::Load(island.DataSaveKey());
		const bool isCurrent = island.IsCurrent() || (island.dates.HasEnded() && progress.IsOwing());
		// A past road that was once set up still gets its object, for passes and purchases, but it
		// is not begun.
		if (!isCurrent && !progress.isFirstTimeSetRewardRoad)
			continue;
		events.push_back(Object().AddChild(island.DataSaveKey())->AddComponent<ActiveEvent>(island, progress));
		if (isCurrent)
			current.push_back(events.back());
	}
	// Begun in a loop of their own, when all new events are already in the list and GetEvent can
	// find them.
	for (ActiveEvent* event : current) {
		event->Begin();
		if (isGameStartedFirstTime)
			Invite(*event);
	}
	if (events.size() == known)
		return;
	RoadEvent::DeliverPasses(events, this);
	for (const ActiveEvent* event : events)
		if (const ActiveEventOfferDataConfig& offer = event->data.offer; !offer.productId.empty())
			IAPManager::SetGrant(offer.productId, [&offer] {
				std::vector<RewardConfig> rewards = ActiveEventOfferDataConfig::All(offer.purchaseReward);
				// Island rewards that could be parked are taken out here; what remains is given on
				// the current board. The order matters, since KeepFor must not be called for
				// rewards of other games.
				std::erase_if(rewards, [](const RewardConfig& reward) {
					return ParkedRewards::GameOf(reward) == GameType::Island && ParkedRewards::KeepFor(IAPManager::BoughtAt(), reward);
				});
				const BoardCamera& camera = BoardCamera::Main();
				EventReward::Give(rewards, camera.WorldToCanvas(camera.target));
			}, this);
}

void ActiveEventManager::Count(const EventDeed& deed) {
	// One deed can match several rules, and the points of each are added separately.
	for (ActiveEvent* event : events)
		for (const auto& [points, rule] : event->content.points.AwardsFor(deed))
			event->AddPoints(points, deed.position);
}

ActiveEvent* ActiveEventManager::GetEvent(const std::string& eventId) const {
	// Gives null for an unknown id, which AddEvents takes as leave to create the event.
	const auto found = std::ranges::find(events, eventId, &ActiveEvent::eventID);
	return found == events.end() ? nullptr : *found;
}
