#include "events/EventsScene.h"

#include "board/cells/BaseCell.h"
#include "board/items/BaseItem.h"
#include "board/items/ItemNotification.h"
#include "engine/store/KindSettings.h"
#include "events/boosts/BoosterEventInfoPopup.h"
#include "events/boosts/BoosterPixies.h"
#include "events/boosts/HarvestBoostReward.h"
#include "events/core/GoldenTicketBuyView.h"
#include "events/core/GoldenTicketInfoView.h"
#include "events/core/Invitations.h"
#include "events/core/PasiveEventOneTimeOffer.h"
#include "events/core/StageCompletePopUp.h"
#include "events/points/EventPointObjectHelper.h"
#include "events/points/PasiveEventInfo.h"
#include "events/points/PassiveEventData.h"
#include "events/points/PassiveEventManager.h"
#include "events/points/RushEventPopUp.h"
#include "events/tourney/LeaderBoardInfoPopUp.h"
#include "events/tourney/LeaderBoardLeaugeChangeView.h"
#include "events/tourney/LeaderBoardLeaugeInfoView.h"
#include "events/tourney/LeaderBoardManager.h"
#include "events/tourney/LeaderBoardNews.h"
#include "events/tourney/LeaderBoardOverPopUp.h"
#include "events/tourney/LeaderBoardRewardPopup.h"
#include "events/tourney/LeaderBoardRewardRoadPopUp.h"
#include "events/train/TreasureTrainManager.h"
#include "events/train/TreasureTrainView.h"
#include "events/season/SeasonKinds.h"
#include "events/season/SeasonalEventCloverHelper.h"
#include "events/season/SeasonalEventHelper.h"
#include "events/season/SeasonalEventInfoPopUp.h"
#include "events/season/SeasonalEventPremiumPassBuyPopUp.h"
#include "events/season/SeasonalEventRewardRoadPopUp.h"
#include "events/season/SeasonalPeaceUnlockView.h"
#include "framework/GameplayUIManager.h"

static bool IsCounted(const BaseItem& item, const char* kind) {
	const PassiveEventManager* events = PassiveEventManager::Instance();
	const LeaderBoardManager* tourneys = LeaderBoardManager::Instance();
	return ((events && events->IsRunning(kind)) || (tourneys && tourneys->IsRunning(kind))) && item.MyCell() && !item.MyCell()->IsBlock();
}

void RegisterEventKinds() {
	BaseItemReward::Register("HarvestBoostReward", [](const Json& settings) { return std::make_unique<HarvestBoostReward>(settings); });
	KindSettings::Register<RewardRule>("HarvestBoostReward");
	RegisterSeasonKinds();
	ItemNotification::Register("OpenChestEvent", "points", [](const BaseItem& item) { return IsCounted(item, "OpenChest"); });
	ItemNotification::Register("DigResourceEvent", "points", [](const BaseItem& item) { return IsCounted(item, "DigResource"); });
	// Over what still has to be built.
	ItemNotification::Register("UseBuilderEvent", "points", [](const BaseItem& item) {
		return item.CanUseInstantWorker() && IsCounted(item, "UseBuilder");
	});
}

void AddEvents(SceneObject& scene) {
	scene.AddChild("Invitations", [](SceneObject& invitations) { invitations.AddComponent<Invitations>(); });
	scene.AddChild("PassiveEvents", [](SceneObject& events) { events.AddComponent<PassiveEventManager>(); });
	scene.AddChild("EventPoints", [](SceneObject& points) { points.AddComponent<EventPointObjectHelper>(); });
	scene.AddChild("Tourneys", [](SceneObject& tourneys) { tourneys.AddComponent<LeaderBoardManager>(); });
	scene.AddChild("TreasureTrain", [](SceneObject& train) { train.AddComponent<TreasureTrainManager>(); });
	scene.AddChild("BoosterPixies", [](SceneObject& pixies) { pixies.AddComponent<BoosterPixies>(); });
	GameplayUIManager::Add<BoosterEventInfoPopup, TreasureTrainView>(scene);
	GameplayUIManager::Add<RushEventPopUp, GoldenTicketBuyView, GoldenTicketInfoView, PasiveEventOneTimeOffer, StageCompletePopUp,
						   PasiveEventInfo>(scene);
	GameplayUIManager::Add<LeaderBoardRewardRoadPopUp, LeaderBoardInfoPopUp, LeaderBoardLeaugeInfoView, LeaderBoardLeaugeChangeView,
						   LeaderBoardRewardPopup>(scene);
	scene.AddChild("Seasons", [](SceneObject& seasons) { seasons.AddComponent<SeasonalEventHelper>(); });
	scene.AddChild("Clovers", [](SceneObject& clovers) { clovers.AddComponent<SeasonalEventCloverHelper>(); });
	GameplayUIManager::Add<SeasonalEventRewardRoadPopUp, SeasonalEventPremiumPassBuyPopUp, SeasonalEventInfoPopUp, SeasonalEventAreaInfoPopup, SeasonalPeaceUnlockView>(scene);
}

void AddEventNews(SceneObject& scene) {
	scene.AddComponent<LeaderBoardNews>();
	GameplayUIManager::Add<LeaderBoardOverPopUp>(scene);
}

void StartEvents() {
	PassiveEventManager::Instance()->Init();
	LeaderBoardManager::Instance()->Init();
	SeasonalEventHelper::Instance()->Init();
}
