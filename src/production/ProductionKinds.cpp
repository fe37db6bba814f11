/*
 * Fills the shared tables that turn a name in content into code: factories for items, rewards and
 * reminders, settings types, and tests for the signs over items. The tests ask for WorkerHelper,
 * CastleAndMineHelper or AdConfigManager when they run, so those managers needn't exist yet at
 * registration. The two builder signs share WaitsForBuilder and split on CanHammerHelp, so at most
 * one of them holds for an item.
 */
#include "production/ProductionKinds.h"

#include "board/items/ItemKinds.h"
#include "board/cells/BaseCell.h"
#include "board/items/ItemNotification.h"
#include "board/items/ItemReward.h"
#include "engine/store/KindSettings.h"
#include "production/ProductionNotifications.h"
#include "framework/Boosts.h"
#include "framework/Constant.h"
#include "production/TimedJob.h"
#include "production/builders/InstantWorker.h"
#include "production/builders/WorkerHelper.h"
#include "production/castles/CastleAndMineHelper.h"
#include "production/castles/CastleBeauty.h"
#include "production/castles/CastleItems.h"
#include "production/characters/Character.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/crops/HarvestItem.h"
#include "production/mines/MineFactory.h"
#include "production/sources/ResoureceItem.h"
#include "production/timers/TimerItem.h"
#include "services/ads/AdConfigManager.h"

// A TimerItem answers for itself; of the rest, only a MineFactory that can use an instant worker
// counts. On a blocked cell nothing does.
static bool WaitsForBuilder(const BaseItem& item) {
	if (item.MyCell()->IsBlock())
		return false;
	const auto* part = dynamic_cast<const TimerItem*>(&item);
	return part ? part->IsItemReadyAndIsTimerTick() : dynamic_cast<const MineFactory*>(&item) && item.CanUseInstantWorker();
}

// Without a WorkerHelper this is false, so the plain builder sign is the one that can show.
static bool CanHammerHelp() {
	const WorkerHelper* builders = WorkerHelper::Instance();
	return builders && builders->AvailableWorker() == 0 && builders->InstantWorkerCount() > 0;
}

// Each entry stands for its level of all chains that are open; until one is, the entry itself holds.
template <std::vector<int> (IngredientAndRecipeHelper::*unlocked)() const> static void SpreadOver(ItemReward::Records& choices) {
	const IngredientAndRecipeHelper* food = IngredientAndRecipeHelper::Instance();
	const std::vector<int> ids = food ? (food->*unlocked)() : std::vector<int>();
	// Without the helper, or with nothing unlocked, the choices stay as they came, so the list
	// isn't emptied.
	if (ids.empty())
		return;
	ItemReward::Records spread;
	// Each copy keeps the other fields and changes only itemID. Two choices with three unlocked
	// chains make six records: three for the first choice, then three for the second.
	for (RewardConfig choice : choices)
		for (const int id : ids) {
			choice.itemID = id;
			spread.push_back(choice);
		}
	choices = std::move(spread);
}

// Puts a reward under one name in two tables: its factory and its settings type. The factory holds
// on to type and adapt and passes them to each ItemReward it makes.
static void AddRule(const char* name, RewardType type, void (*adapt)(ItemReward::Records&)) {
	BaseItemReward::Register(name, [=](const Json& settings) { return std::make_unique<ItemReward>(type, settings, adapt); });
	KindSettings::Register<RewardRule>(name);
}

void RegisterProductionKinds() {
	AddRule("CropDropItemReward", RewardType::INGREDIENT, SpreadOver<&IngredientAndRecipeHelper::GetUnlockCrops>);
	AddRule("IngredientDropItemReward", RewardType::INGREDIENT, SpreadOver<&IngredientAndRecipeHelper::GetUnlockIngredient>);
	ItemKinds::Register<HarvestItem>("HarvestItem");
	KindSettings::Register<CropConfig>("HarvestItem");
	ItemKinds::Register<Character>("Character");
	ItemKinds::Register<ResoureceItem>("ResoureceItem");
	ItemKinds::Register<TimerItem>("TimerItem");
	ItemKinds::Register<CastleBeauty>("CastleBeauty");
	ItemKinds::Register<MineFactory>("MineFactory");
	ItemKinds::Register<InstantWorker>("InstantWorker");
	// The same class as ResoureceItem under a second name; isStatic tells them apart, and both use
	// SourceConfig.
	ItemKinds::Register("MapStaticBlockerItem", [](SceneObject& object) -> BaseItem* {
		auto* item = object.AddComponent<ResoureceItem>();
		item->isStatic = true;
		return item;
	});
	for (const char* kind : {"ResoureceItem", "MapStaticBlockerItem"})
		KindSettings::Register<SourceConfig>(kind);

	BaseLocalNotification::Register("BuilderTimeNotify", [](const Json&) { return std::make_unique<BuilderTimeNotify>(); });
	BaseLocalNotification::Register("OrderCompleteNotify", [](const Json&) { return std::make_unique<OrderCompleteNotify>(); });
	KindSettings::Register<TimerItemConfig>("TimerItem");
	KindSettings::Register<CastleConfig>("CastleBeauty");
	KindSettings::Register<MineConfig>("MineFactory");
	KindSettings::Register<InstantWorkerConfig>("InstantWorker");
	// Over what waits for a builder; the hammer takes its place when no builder is free, but the player has a hammer.
	ItemNotification::Register("BuilderNotification", "hammer sign", [](const BaseItem& item) {
		return WaitsForBuilder(item) && !CanHammerHelp();
	});
	ItemNotification::Register("InstantBuilderNotification", "golden hammer", [](const BaseItem& item) {
		return WaitsForBuilder(item) && CanHammerHelp();
	});
	// A finished part whose castle still needs it: a tap puts it in.
	ItemNotification::Register("CastleNotification", "🏰", [](const BaseItem& item) {
		// For an item that isn't ready the helper stays null, so the search for its castle is
		// skipped.
		const CastleAndMineHelper* castles = item.IsReadyToPutInCastle() ? CastleAndMineHelper::Instance() : nullptr;
		const CastleBeauty* castle = castles ? castles->GetCastleWithItemId(item.itemID) : nullptr;
		return castle && !castle->IsAllItemPut() && !castle->IsCellsBlock();
	});
	ItemNotification::Register("TimerItemAdNotification", "video", [](const BaseItem& item) {
		const AdConfigManager* ads = AdConfigManager::Instance();
		const TimedJob* job = ads ? item.GetComponent<TimedJob>() : nullptr;
		// In the last 30 seconds IsFree holds and a tap ends the job anyway, so no ad is offered.
		return job && job->IsRunning() && job->GetRules().hasAd && !job->IsFree() && ads->IsAdAvailableOnBuilding(job->TimeLeft());
	});
	// While waiting ends for coins.
	ItemNotification::Register("GoldenTimeNotification", "boost golden", [](const BaseItem& item) {
		// The boost is tested first: unless it runs, no job is looked up.
		const TimedJob* job = Boosts::IsRunning(Boosts::GoldenTimer) ? item.GetComponent<TimedJob>() : nullptr;
		return job && job->IsRunning() && job->GetRules().isFastBuild && !job->IsFree();
	});
	// In place of the planter that content names, that of the castle the player works on.
	AddRule("OngoingCastlePlanterReward", RewardType::FIX, [](ItemReward::Records& choices) {
		// currentPlanter is read at each run, not at registration. Coin is the floor: a planter id
		// below it yields the coin instead.
		for (RewardConfig& choice : choices)
			choice.itemID = std::max(CastleItems::currentPlanter, int(ItemIDConstant::Coin));
	});
}
