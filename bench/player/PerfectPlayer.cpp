/*
 * Plays the game by itself: it taps, drags and presses buttons through thumb and keeps count of
 * its doings in diary. Play runs one sitting. LookAtBoard reads the board into open, kinds and
 * freeCells, then Act goes down the current mode's list of steps and stops at the first that
 * returns true. The cells in that snapshot are good only until the board changes, so a step does
 * little and the board is read again before the next. MayTry counts attempts in tries, which keeps
 * a step that leads nowhere from going on for ever.
 */
#include "PerfectPlayer.h"

#include "board/CharacterChains.h"
#include "board/cells/AreaManager.h"
#include "board/cells/GemAreaUnlocker.h"
#include "board/cells/RemoveCloudPopupView.h"
#include "board/hands/ItemRemoveHelper.h"
#include "board/hands/ItemSwitchAndMergeHelper.h"
#include "board/hands/Pixi.h"
#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/items/BaseBuilding.h"
#include "board/items/CollectablesItems.h"
#include "board/items/PendingRewardItem.h"
#include "board/items/PendingRewards.h"
#include "board/items/ResourceManager.h"
#include "economy/balloons/ItemBuyBalloon.h"
#include "economy/energyshop/EnergyShopManager.h"
#include "economy/energyshop/EnergyView.h"
#include "economy/energyshop/SpinWheelView.h"
#include "economy/market/MarketManager.h"
#include "economy/market/MarketSlotView.h"
#include "economy/market/MarketTab.h"
#include "economy/market/MarketView.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "events/core/BoardPickup.h"
#include "events/points/EventPointObjectHelper.h"
#include "events/points/PassiveEventManager.h"
#include "events/season/SeasonalEventCloverHelper.h"
#include "events/season/SeasonalEventHelper.h"
#include "events/tourney/LeaderBoardManager.h"
#include "events/train/TreasureTrainManager.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/GlobalUIManager.h"
#include "framework/data/DataManager.h"
#include "island/board/EventCollectableXPItem.h"
#include "island/board/GivingItem.h"
#include "island/trading/ActiveEventTradingItemHelper.h"
#include "island/trading/BaseEventTradingItem.h"
#include "mapgame/cells/MetaAreaUnlockerKey.h"
#include "mapgame/cells/MetaAreaUnlockerKeyHelper.h"
#include "mapgame/feeding/MetaFeedItem.h"
#include "mapgame/feeding/MetaFeedManager.h"
#include "mapgame/storage/MetaStorageManager.h"
#include "mapgame/trade/AnimalTradeManager.h"
#include "production/TimedJob.h"
#include "production/builders/InstantWorker.h"
#include "production/builders/WorkerHelper.h"
#include "production/castles/CastleAndMineHelper.h"
#include "production/castles/CastleBeauty.h"
#include "production/castles/CastleItems.h"
#include "production/castles/CraftPopupView.h"
#include "production/characters/Character.h"
#include "production/characters/CharacterManager.h"
#include "production/crops/HarvestItem.h"
#include "production/mines/MineFactory.h"
#include "production/pixies/PixiHelper.h"
#include "production/sources/HarvestView.h"
#include "production/sources/ResoureceItem.h"
#include "production/timers/ItemTimeDetailView.h"
#include "production/timers/TimerItem.h"
#include "progression/dailytasks/DailyTaskManager.h"
#include "progression/dailytasks/DailyTaskView.h"
#include "progression/discovery/DiscoveryCharacterItem.h"
#include "progression/discovery/DiscoveryItemInfo.h"
#include "progression/discovery/DiscoveryView.h"
#include "progression/quests/QuestManager.h"
#include "services/ads/AdView.h"

// The room that a chest or a harvest needs.
static constexpr size_t roomForRewards = 4;
// What a player keeps for the next friend's things.
static constexpr int coinReserve = 100;
// Bought with gems.
static constexpr int treasureArea = 13;

// Walks the components instead of asking for one TimedJob, so an item with several jobs is judged
// by each of them. Only running jobs reach fits, so callers need not test for that.
template <class Fits> static bool AnyJob(const BaseItem& item, Fits fits) {
	return std::ranges::any_of(item.Object().Components(), [&](const auto& component) {
		const auto* job = dynamic_cast<const TimedJob*>(component.get());
		return job && job->IsRunning() && fits(*job);
	});
}

// The popup over an item may be open already; a tap would close it.
template <class Popup> static bool PressIn(Thumb& thumb, BaseItem& tapped, const char* button) {
	// The tap may do away with the item, so it is held by a Ref that find checks before each
	// lookup. If item or popup is missing after the tap, the result is false and the caller's
	// chain goes on.
	const Ref item(&tapped);
	const auto find = [&]() -> Popup* {
		return !item ? nullptr : item->Object().template GetComponentInChildren<Popup>();
	};
	if (!find())
		thumb.Tap(tapped);
	Popup* popup = find();
	return popup && thumb.Press(popup->Object(), button);
}

// A sitting ends after 3 * 3600 = 10800 seconds on the thumb's count. That is tested only between
// turns, so the last one may run over. The tries are cleared first, which makes each limit given
// to MayTry a limit per sitting.
void PerfectPlayer::Play(TimeSpan away) {
	thumb.sitting = 0;
	tries.clear();
	hasShopped = false;
	diary.BeginSitting(away);
	HearFriends();
	while (thumb.sitting < 3 * 3600) {
		LookAtBoard();
		if (!Act()) {
			// Something may still be on its way to the board.
			thumb.Settle(1.5);
			// The wait may have changed the board, so it is read anew before the second attempt.
			// Only if that finds nothing either, and there is nothing to wait for, does the
			// sitting end.
			LookAtBoard();
			if (!Act() && !WaitForBuilder())
				break;
		}
		diary.Look(thumb.sitting);
	}
	// Only the presence of the variable is tested, so an empty value switches the report on, too.
	if (std::getenv("WENDLOW_TELL"))
		Tell();
	diary.EndSitting(thumb.sitting, fmt::format("{} free", freeCells));
}

// Who has a mark is asked what he wants.
void PerfectPlayer::HearFriends() {
	// Runs before the first look, so whatever the asking changes on the board is already in the
	// first snapshot.
	QuestManager* quests = QuestManager::Instance();
	if (!quests)
		return;
	for (const QuestConfig* quest : quests->CurrentQuestConfig())
		if (quests->GetQuestData(quest->questID).isNew) {
			quests->OnAsked(*quest);
			thumb.Settle(2);
		}
}

// Nobody leaves while there is energy and a builder is nearly done. Waiting isn't playing.
bool PerfectPlayer::WaitForBuilder() {
	// The palm is soon done.
	for (const BaseCell* cell : open)
		if (dynamic_cast<GivingItem*>(cell->Item()) && cell->Item()->GetComponent<TimedJob>()->IsRunning()) {
			// This wait stands before the test for energy and builders because it holds without
			// either. Each GivingItem must carry a TimedJob, since the component is used without a
			// null test.
			thumb.Watch(2);
			return true;
		}
	if (DataManager::Energy().Value() < 5 || !WorkerHelper::Instance())
		return false;
	// A job with 59 seconds left is waited for, one with 60 is not. Each wait goes back to Play,
	// which reads the board again, so a builder who gets free is noticed within one step of 5
	// seconds.
	for (const BaseItem* item : WorkerHelper::Instance()->WorkerUseItem())
		if (AnyJob(*item, [](const TimedJob& job) {
				return job.GetRules().needsBuilder && job.TimeLeft() < TimeSpan::FromSeconds(60);
			})) {
			thumb.Settle(5);
			diary.Note("waits of 5 seconds");
			return true;
		}
	return false;
}

// What is left on the board, for who wonders why the player has gone.
void PerfectPlayer::Tell() const {
	const WorkerHelper* builders = WorkerHelper::Instance();
	fmt::print("-- left with {} free cells of {}, {} builders, {} energy:", freeCells, open.size(),
			   builders ? builders->AvailableWorker() : 0, DataManager::Energy().Value());
	// The state is part of the key: of three equal items with one at work, the report shows two
	// entries, counted 2 and 1.
	std::map<std::string, int> left;
	for (const BaseCell* cell : open)
		if (const BaseItem* item = cell->Item()) {
			const TimedJob* job = item->GetComponent<TimedJob>();
			const PendingRewards* waiting = item->GetComponent<PendingRewards>();
			left[ResourceManager::Instance()->GetReportName(item->itemID, item->level) +
				 (job && job->IsRunning() ? " (at work)" : "") + (waiting && !waiting->IsEmpty() ? " (waits)" : "")]++;
		}
	for (const auto& [name, count] : left)
		fmt::print(" {} {},", count, name);
	for (const BaseItem* item : builders ? builders->WorkerUseItem() : std::vector<BaseItem*>())
		fmt::print(" | a builder is at {} {}", ResourceManager::Instance()->GetReportName(item->itemID, item->level),
				   JsonText(item->GetSaveData()));
	fmt::print("\n");
}

// Builds open, kinds and freeCells from nothing. It has to run before each Act, because the steps
// rely on these lists without asking whether a cell still holds what it held.
void PerfectPlayer::LookAtBoard() {
	open = AreaManager::Instance()->GetUnlockCell();
	// A building covers several squares.
	std::erase_if(open, [](const BaseCell* cell) { return cell->HasItem() && cell->Item()->MyCell() != cell; });
	kinds.clear();
	freeCells = 0;
	for (BaseCell* cell : open) {
		const BaseItem* item = cell->Item();
		freeCells += cell->IsEmpty();
		// Only what can still become something goes into kinds: it must merge, move, and have an
		// upgrade that exists. Steps that look for finished items, such as the crystal or a
		// hammer, must therefore walk open.
		if (item && item->CanMergeItem() && item->CanMoveItem() &&
			ResourceManager::Instance()->HasItem(item->upgradeItemID, item->upgradeItemLevel))
			kinds[{item->itemID, item->level}].push_back(cell);
	}
}

// Counts first and judges afterwards, so a call uses up a try even if the caller then gets nothing
// done. Callers put it after their other tests for that reason. With times = 3, calls 1 to 3 give
// true, call 4 writes the note and gives false, and later ones give false silently. Steps that
// pass the same text share one counter.
bool PerfectPlayer::MayTry(const std::string& what, int times) {
	const int count = ++tries[what];
	if (count == times + 1)
		diary.Note("gave up " + what);
	return count <= times;
}

static int Energy() {
	// Asks the current mode, because Work and GiveAndBuild also run on an island. Build and
	// ClearCrops, which only the main board calls, ask DataManager.
	return GameMode::Current().energy->Value();
}

// No work on an island needs one.
static int FreeBuilders() {
	// Nine simply means enough: it passes both tests in Work, the one for no builder and the one
	// for fewer than two.
	return WorkerHelper::Instance() ? WorkerHelper::Instance()->AvailableWorker() : 9;
}

static const CastleBeauty* CastleOf(int partId) {
	// Null where the mode has no castles, so callers must test the result before they use it.
	const CastleAndMineHelper* castles = CastleAndMineHelper::Instance();
	return castles ? castles->GetCastleWithItemId(partId) : nullptr;
}

bool PerfectPlayer::ActOnIsland() {
	// Tight is fewer free cells than a sixth of the open ones, with the room for rewards as the
	// lower bound: 60 open cells ask for 10, and 18 give 18 / 6 = 3, so 4 is used.
	const bool isTight = freeCells < std::max<size_t>(roomForRewards, open.size() / 6);
	// The order is the priority, since || stops at the first step that returns true. On a tight
	// board, pickups and merges of three jump the queue. Palms come after the scrub because they
	// could take turn after turn. MakeRoom is last, as it destroys something.
	return AnswerViews() || OpenAreas() || Trade() || (isTight && (CollectPickups(true) || Merge(3, false))) || TakeBubbles() ||
		   CollectReady() || Merge(5, false) || Merge(3, true) || GiveAndBuild(false) || Work(true, true) || GiveAndBuild(true) || Merge(3, false) ||
		   CollectPickups(true) || (isTight && MakeRoom());
}

bool PerfectPlayer::Trade() {
	for (BaseEventTradingItem* house : ActiveEventTradingItemHelper::Instance()->Houses()) {
		// MayTry is reached only by a house that has something to do, so idle houses use up none
		// of the 60 tries. A waiting reward is taken in a turn of its own, before the next
		// exchange.
		if (house->IsCellsBlock() || (!house->IsRewardPending() && !house->IsAllOrderComplete()) || !MayTry("trade", 60))
			continue;
		if (house->IsRewardPending()) {
			thumb.Tap(*house);
			return true;
		}
		house->ExchangeItem();
		thumb.Watch(3);
		diary.Note("trades");
		return true;
	}
	return false;
}

// Hampers and huts, and at last the palm, which never ends.
bool PerfectPlayer::GiveAndBuild(bool alsoPalms) {
	for (const BaseCell* cell : open) {
		auto* hut = dynamic_cast<TimerItem*>(cell->Item());
		auto* giver = dynamic_cast<GivingItem*>(cell->Item());
		if (hut && hut->IsItemReadyAndIsTimerTick() && Energy() >= 6 && MayTry("build", 20))
			return PressIn<ItemTimeDetailView>(thumb, *hut, "Build");
		// Null ends here, so the lines below can use giver freely. One that is at work, or a board
		// with fewer than four free cells, is left for a later turn.
		if (!giver || freeCells < roomForRewards || giver->GetComponent<TimedJob>()->IsRunning())
			continue;
		// What is left in HarvestCount comes out with a plain tap. The palm's branch below goes
		// through a view and needs energy.
		if (Member<int>(giver->GetSaveData(), "HarvestCount") > 0 && MayTry("hamper", 60)) {
			thumb.Tap(*giver);
			return true;
		}
		if (alsoPalms && !giver->CanCallHold() && Energy() > 0 && MayTry("palm", 200))
			return PressIn<HarvestView>(thumb, *giver, "Work");
	}
	return false;
}

// ---- The map ----

bool PerfectPlayer::ActOnMap() {
	// At least 6 free cells, and at least a seventh of the open ones: 70 open cells ask for 10, 30
	// ask for 6.
	const bool isTight = freeCells < std::max(roomForRewards + 2, open.size() / 7);
	// The barn comes after money and merges on a tight board, because those make room without
	// giving up an animal.
	return AnswerViews() || (isTight && (CollectPickups(true) || Merge(3, false) || SendToBarn())) || UseKeys() || TakeBubbles() ||
		   CollectReady() || GiveWater() || TakeBaskets() || FetchFromBarn() || Merge(5, false) || Merge(3, true) || CollectPickups(true) ||
		   Shop() || OpenBook() || Merge(3, false);
}

bool PerfectPlayer::UseKeys() {
	const auto& keys = MetaAreaUnlockerKeyHelper::Instance()->Keys();
	if (keys.empty() || !keys.front()->Object().IsActive() || MetaAreaUnlockerKeyHelper::NextCells().empty() || !MayTry("key", 5))
		return false;
	keys.front()->OnClick();
	thumb.Touched();
	thumb.Watch(2);
	return true;
}

bool PerfectPlayer::GiveWater() {
	// Gives one drink a turn while there is water. If nobody can drink just now, a merge that
	// makes something new is tried, and then a second is waited, at most 60 times a sitting. A
	// drinker of level 0 is not worth waiting for.
	if (MetaFeedManager::Instance()->GetIngredientSize() <= 0)
		return false;
	bool isAnybodyThere = false;
	for (const BaseCell* cell : open)
		if (auto* drinker = dynamic_cast<MetaFeedItem*>(cell->Item())) {
			isAnybodyThere = isAnybodyThere || drinker->level > 0;
			if (drinker->IsFeedAvalible() && MayTry("water", 200)) {
				thumb.Tap(*drinker);
				diary.Note("drinks");
				return true;
			}
		}
	if (Merge(3, true))
		return true;
	if (!isAnybodyThere || !MayTry("thirst", 60))
		return false;
	thumb.Watch(1);
	return true;
}

bool PerfectPlayer::TakeBaskets() {
	if (!MetaFeedManager::Instance()->IsRewardAvalible() || !MayTry("basket", 30))
		return false;
	MetaFeedManager::Instance()->GiveReward();
	thumb.Touched();
	diary.Note("baskets for water");
	return true;
}

// As soon as they make a merge with those outside.
bool PerfectPlayer::FetchFromBarn() {
	MetaStorageManager& barn = *MetaStorageManager::Instance();
	// With six free cells the search for an empty one below is sure to succeed, so its result is
	// used without a test.
	if (freeCells < roomForRewards + 2)
		return false;
	for (const auto& [id, levels] : barn.AllItems())
		for (const auto& [level, count] : levels) {
			const auto outside = kinds.find({id, level});
			// Two in the barn and one outside make 3, so one is taken out. The next turn finds one
			// and two and takes the last, and then Merge has three on the board. A kind with none
			// in the barn is skipped, however many are outside.
			const size_t all = size_t(count) + (outside == kinds.end() ? 0 : outside->second.size());
			if (count <= 0 || all < 3 || !MayTry("barn", 40))
				continue;
			const auto cell = std::ranges::find_if(open, &BaseCell::IsEmpty);
			// Copied because id and level refer into the collection being walked, which RemoveItem
			// changes. The loop must not go on after that either, hence the return.
			const ItemContainer::Place animal{id, level};
			barn.RemoveItem(animal.id, animal.level);
			(*cell)->AddItem(animal.id, animal.level);
			thumb.Touched();
			return true;
		}
	return false;
}

// The smallest of those who are alone; if the barn is full, too, a grown one is traded.
bool PerfectPlayer::SendToBarn() {
	MetaStorageManager& barn = *MetaStorageManager::Instance();
	// Three of a kind could be merged, so only kinds with one or two pieces are looked at. The
	// choice outlives this part: if the barn is full and no trade comes about, it is what is let
	// go at the end, unless a grown beast takes its place.
	BaseItem* least = nullptr;
	for (const auto& [kind, cells] : kinds)
		if (BaseItem* item = cells.front()->Item(); barn.IsvalidItemToPutInStorage(kind.first) && cells.size() < 3 && (!least || kind.second < least->level))
			least = item;
	if (least && !barn.IsStorageFull() && MayTry("to the barn", 40)) {
		barn.AddFromBoard(*least);
		thumb.Touched();
		diary.Note("sent to the barn");
		return true;
	}
	AnimalTradeManager& trade = *AnimalTradeManager::Instance();
	// What comes back is of the category numbered right after the one given, so this depends on
	// the order of the values in AnimalCategory. More than one piece must be on offer, so the last
	// one is kept.
	for (const AnimalCategory sort : {AnimalCategory::Botany, AnimalCategory::Bird})
		for (const AnimalTradeManager::Offer& offer : trade.GetAllMaxLeveltem(sort))
			if (const auto wanted = trade.GetAllRecieveItem(AnimalCategory(int(sort) + 1)); offer.count > 1 && !wanted.empty() && MayTry("trade", 10)) {
				trade.RemoveItem(offer.item);
				const auto& [animal, count] = Random::Pick(wanted);
				// One entry per piece: a count of 3 hands over three equal rewards. They reach the
				// board later, through TakeBubbles.
				RewardBubbleHelper::Instance()->AddNewBubble(std::vector<RewardConfig>(size_t(count), {.itemID = animal.id, .level = animal.level}));
				thumb.Watch(6);
				diary.Note("trades");
				return true;
			}
	// Nobody takes a grown beast; of many, some may leave.
	for (const BaseCell* cell : open)
		if (BaseItem* item = cell->Item(); item && !item->CanMergeItem() && barn.IsvalidItemToPutInStorage(item->itemID) &&
										  AnimalTradeManager::Count({item->itemID, item->level}) > 2)
			least = item;
	if (!least || !MayTry("let go", 20))
		return false;
	least->MyCell()->RemoveItem();
	thumb.Touched();
	diary.Note("let go");
	return true;
}

bool PerfectPlayer::Act() {
	if (GameMode::Current().kind == GameMode::MapGame)
		return ActOnMap();
	if (GameMode::Current().kind == GameMode::Island)
		return ActOnIsland();
	const bool isTight = freeCells < std::max<size_t>(roomForRewards, open.size() / 6);
	// Short work comes first, so that builders are not tied up: Work, Build and ClearCrops run
	// without their long jobs, and once more with them after spinning, energy and shopping have
	// had their turn. Small merges of known things and money of low level wait for a tight board
	// or for the end.
	return AnswerViews() || OpenAreas() || (isTight && (CollectPickups(false) || Merge(3, false))) || TakeBubbles() ||
		   CollectReady() || Cook() || Merge(5, false) || ClaimTasks() || WalkRoads() || CatchPixie() || Merge(3, true) || CollectPickups(false) ||
		   Work(false, true) || Build(false) || ClearCrops(false) || Work(false, false) || Spin() || BuyEnergy() ||
		   Shop() || BuyAreas() || UseCrystal() || Build(true) || ClearCrops(true) || Work(true, false) ||
		   CollectPickups(true) || OpenBook() || (isTight && MakeRoom());
}

// ---- Windows ----

bool PerfectPlayer::AnswerViews() {
	if (BaseView::blockView.empty())
		return false;
	BaseView* view = BaseView::blockView.back();
	// A view that is already closing gets a moment instead of a press, which also spares its
	// tries.
	if (view->HideCalled()) {
		thumb.Watch(0.3);
		return true;
	}
	if (!MayTry(view->TypeName(), 400))
		return false;
	// "Open" is for chests; the red button says no to offers for good.
	if (!thumb.Press(view->Object(), "Open") && !thumb.Press(view->Object(), "RedButton"))
		thumb.Close(*view);
	return true;
}

bool PerfectPlayer::OpenAreas() {
	for (Area* area : AreaManager::Instance()->GetAreas()) {
		// Only a locked area is searched for the popup. With three tries each, an area that stays
		// shut can't hold up the steps behind it for long.
		const auto* button =
				area->IsAreaUnlock() ? nullptr : area->Object().GetComponentInChildren<RemoveCloudPopupView>();
		if (button && button->IsShown() && MayTry("area " + area->areaName, 3)) {
			area->UnlockArea();
			thumb.Touched();
			return true;
		}
	}
	return false;
}

// ---- What waits ----

bool PerfectPlayer::TakeBubbles() {
	if (freeCells < roomForRewards)
		return false;
	for (RewardBubble* bubble : RewardBubbleHelper::Instance()->Bubbles())
		if (bubble->Object().IsActive() && bubble->HasPanddingReward() && MayTry("bubble", 60)) {
			bubble->OnClick();
			thumb.Touched();
			return true;
		}
	return false;
}

// The last of its chain, and its castle takes it. A complete castle takes it, too, which makes room.
static bool IsWantedInCastle(const TimerItem& part) {
	// A castle takes parts while some are missing, and again once it has been constructed. Between
	// the last part and that construction it takes none, and a spare part stays where it is.
	const CastleBeauty* castle =
			part.IsReadyToPutInCastle() ? CastleOf(part.itemID) : nullptr;
	return castle && !castle->IsCellsBlock() && (!castle->IsAllItemPut() || castle->IsFirstTimeConstructed());
}

bool PerfectPlayer::CollectReady() {
	// One tap gathers all the food, so it comes when everything is harvested.
	Cells order = open;
	std::ranges::stable_partition(order, [](const BaseCell* cell) { return !dynamic_cast<CollectablesItems*>(cell->Item()); });
	for (const BaseCell* cell : order) {
		BaseItem* item = cell->Item();
		if (!item)
			continue;
		const PendingRewards* waiting = item->GetComponent<PendingRewards>();
		const auto* chest = dynamic_cast<PendingRewardItem*>(item);
		const auto* pickup = dynamic_cast<CollectablesItems*>(item);
		// With 3 free cells, up to 4 waiting things are let out; 5 have to wait for more room.
		const bool isWaiting = waiting && !waiting->IsEmpty() && waiting->Waiting().size() <= freeCells + 1;
		const auto* part = dynamic_cast<TimerItem*>(item);
		// A closed chest needs more than four free cells, so at least five. An open one is tapped
		// only for what waits in it, by the rule above.
		const bool isReady = isWaiting || dynamic_cast<EventCollectableXPItem*>(item) || (part && IsWantedInCastle(*part)) ||
							 (chest && !chest->IsOpen() && freeCells > roomForRewards) ||
							 (pickup && pickup->isIngredient);
		// The last half minute of a job is given away.
		const bool isFree = !dynamic_cast<Character*>(item) && AnyJob(*item, [](const TimedJob& job) {
			return job.GetRules().needsBuilder && job.IsFree();
		});
		// The counter belongs to one cell and item, so a thing that won't open uses up its own 40
		// tries and not its neighbours'.
		if ((isReady || isFree) &&
			MayTry(fmt::format("tap {}.{} {}", cell->myArea->AreaId(), cell->CellId(), item->itemID), 40)) {
			// Noted before the tap, because the item may be gone after it.
			diary.Note(dynamic_cast<const HarvestItem*>(item) ? "harvests" : pickup ? "food picked up" : part ? "towers given" : "things opened");
			thumb.Tap(*item);
			return true;
		}
	}
	return false;
}

// Coins, gems and wands are worth more merged; at the end, and where it is crowded, they go into the purse.
bool PerfectPlayer::CollectPickups(bool all) {
	for (const BaseCell* cell : open) {
		auto* pickup = dynamic_cast<CollectablesItems*>(cell->Item());
		if (!pickup || pickup->isIngredient)
			continue;
		// A key is collected from level 1 and other money from level 2. With all set, level 1 is
		// enough for both, and a key goes even at level 0. Other money of level 0 is left for
		// merging in either case.
		const int enough = pickup->itemID == ItemIDConstant::Key ? 1 : 2;
		const bool mustMerge = pickup->level == 0 && pickup->itemID != ItemIDConstant::Key;
		if (!mustMerge && (all || pickup->level >= enough) && MayTry("collect", 400)) {
			// The question that comes before it can be switched off.
			pickup->CollectItem();
			diary.Note("money picked up");
			thumb.Touched();
			return true;
		}
	}
	return false;
}

// ---- Merging ----

static std::vector<BaseCell*> Connected(BaseCell* cell) {
	// With nullptr for the dragged cell, this is the group as it lies now. Bring passes a real one
	// to see what a drop would join.
	return cell->myArea->FindNeighborsWithSameItem(nullptr, cell);
}

// One touch on the way to a group of that size: the drop that merges it, or one that brings it closer together.
bool PerfectPlayer::Bring(const Cells& cells, size_t size) {
	// Starts from the largest connected group and makes one drop a call. For size 5, with three
	// together and two loose, the first call puts one beside the group. The next sees 4 + 1 >= 5
	// and drops the other onto it.
	Cells group;
	for (BaseCell* cell : cells)
		if (Cells found = Connected(cell); found.size() > group.size())
			group = found;
	const auto isIn = [&](const BaseCell* cell) { return std::find(group.begin(), group.end(), cell) != group.end(); };
	const auto outsider = std::find_if(cells.begin(), cells.end(), [&](const BaseCell* cell) { return !isIn(cell); });

	// Enough lie together, but it takes a drop to merge them, so one of the group is dropped onto
	// another. Lifting it may split the group, so each pair is tested for what would still be
	// joined.
	if (group.size() >= size) {
		for (BaseCell* from : group)
			for (BaseCell* to : group)
				if (from != to) {
					const Cells joined = from->myArea->FindNeighborsWithSameItem(from, to);
					const bool hasFrom = std::find(joined.begin(), joined.end(), from) != joined.end();
					// The dragged piece counts once, whether the search lists it or not: four
					// found without it make 5.
					if (joined.size() + !hasFrom >= size) {
						thumb.Drop(*from, *to);
						return true;
					}
				}
	}
	if (outsider == cells.end())
		return false;
	if (group.size() + 1 >= size) {
		thumb.Drop(**outsider, *group.front());
		return true;
	}
	// An occupied square is taken only if no neighbour of the whole group is empty. Items with the
	// same id are refused there even at another level.
	for (const bool mustBeFree : {true, false})
		for (const BaseCell* cell : group)
			for (BaseCell* beside : cell->NearByCell()) {
				const BaseItem* other = beside->Item();
				const bool fits = mustBeFree ? beside->IsEmpty()
											 : other && other->CanMoveItem() && other->itemID != cell->Item()->itemID &&
													   !dynamic_cast<const BaseBuilding*>(other);
				if (fits && !beside->IsBlock() && beside->myArea->IsAreaUnlock()) {
					thumb.Drop(**outsider, *beside);
					return true;
				}
			}
	return false;
}

// A kind needs 3 pieces if it is urgent, 5 if a trading order wants it, and least otherwise. So
// Merge(5, false) still merges three crops, and Merge(3, false) leaves four wanted pieces alone.
// With onlyNew, a kind whose result is already known is dropped, even an urgent one.
bool PerfectPlayer::Merge(size_t least, bool onlyNew) {
	// What leads to the next friend comes first, then the most valuable.
	std::vector<std::pair<int, const std::pair<const std::pair<int, int>, Cells>*>> order;
	const int friendly = CharacterChains::GetOnGoingCharacterItem();
	for (const auto& kind : kinds) {
		const auto& [id, level] = kind.first;
		const BaseItem& item = *kind.second.front()->Item();
		const bool makesFriend = item.upgradeItemID == ItemIDConstant::Character;
		const bool isNew =
				!GameMode::Current().record->discovery.IsItemDiscovered(item.upgradeItemID, item.upgradeItemLevel);
		// Crops wither while they wait for others, and a ruin waits for its towers.
		const CastleBeauty* castle = CastleOf(id);
		const bool isUrgent =
				makesFriend || dynamic_cast<const HarvestItem*>(&item) || (castle && !castle->IsAllItemPut());
		const bool isWanted = ActiveEventTradingItemHelper::Instance() && ActiveEventTradingItemHelper::Instance()->IsInTradingOrder(id, level);
		if (kind.second.size() < (isUrgent ? 3 : isWanted ? 5 : least) || (onlyNew && !isNew))
			continue;
		// Negative, so that the ascending sort puts the best first: level 4 gives -4, level 1 of
		// the next friend's chain gives -101. The pointer stays good because kinds isn't changed
		// before the next look.
		order.emplace_back(-(level + (id == friendly ? 100 : 0)), &kind);
	}
	std::stable_sort(order.begin(), order.end(), [](const auto& a, const auto& b) { return a.first < b.first; });
	for (const auto& [rank, kind] : order) {
		const bool makesFriend = kind->second.front()->Item()->upgradeItemID == ItemIDConstant::Character;
		// Seven pieces ask for a merge of 5, four for one of 3. A merge that makes a character
		// takes 3 even if there are more.
		const size_t size = kind->second.size() >= 5 && !makesFriend ? 5 : 3;
		// A Bring that finds no drop has used a try as well, and the turn passes to the next kind.
		if (MayTry(fmt::format("merge {} {}", kind->first.first, kind->first.second), 150) &&
			Bring(kind->second, size)) {
			diary.Note("merges");
			return true;
		}
	}
	return false;
}

// A rainbow crystal stands for the third of the most valuable pair.
bool PerfectPlayer::UseCrystal() {
	BaseCell* crystal = nullptr;
	for (BaseCell* cell : open)
		if (cell->HasItem() && cell->Item()->itemID == ItemIDConstant::Crystal && !cell->Item()->CanMergeItem())
			crystal = cell;
	if (!crystal)
		return false;
	const Cells* best = nullptr;
	// Exactly two pieces, of level 3 or higher; three would merge without the crystal.
	for (const auto& [kind, cells] : kinds)
		if (kind.second >= 3 && cells.size() == 2 && (!best || kind.second > best->front()->Item()->level))
			best = &cells;
	if (!best || !MayTry("crystal", 10))
		return false;
	// The pair must touch before the crystal can join it. A pair never reaches 99, so Bring merges
	// nothing and only moves one piece beside the other.
	if (Connected(best->front()).size() < 2)
		return Bring(*best, 99);
	thumb.Drop(*crystal, *best->front());
	thumb.Watch(0.5);
	if (!BaseView::blockView.empty())
		thumb.Press(BaseView::blockView.back()->Object(), "GreenButton");
	diary.Note("crystals");
	return true;
}

// ---- Friends and tasks ----

bool PerfectPlayer::Cook() {
	for (Character* character : CharacterManager::Instance()->Characters())
		if (character->CanCook() && !character->MyCell()->IsBlock() && MayTry("cook", 40)) {
			// If Cook can't be pressed, the turn still counts, and AnswerViews deals with a view
			// left open on the next one.
			thumb.Tap(*character);
			if (!BaseView::blockView.empty() && thumb.Press(BaseView::blockView.back()->Object(), "Cook"))
				diary.Note("dishes");
			return true;
		}
	return false;
}

bool PerfectPlayer::ClaimTasks() {
	DailyTaskManager& tasks = *DailyTaskManager::Instance();
	if (tasks.IsFinishTaskRewardClaim() || !MayTry("tasks", 20))
		return false;
	GameplayUIManager::Instance()->GetView<DailyTaskView>()->Show();
	thumb.Touched();
	// The second round picks up a task that became ready only through a claim in the first.
	for (int round = 0; round < 2; ++round)
		for (BaseTask& task : tasks.CurrentTasks())
			if (task.IsWaitingForClaim()) {
				tasks.ClaimTask(task, {});
				thumb.Touched();
				diary.Note("tasks");
			}
	// True even if no task was waiting, so the limit of 20 bounds the turns this can take.
	return true;
}

bool PerfectPlayer::CatchPixie() {
	Pixi* free = nullptr;
	// A balloon that sells things turns up in this walk as well and is left out. Of several pixies
	// the last one found is caught.
	PixiHelper::Instance()->Object().ForEachComponent<Pixi>([&](Pixi& pixie) {
		if (pixie.findReward && !dynamic_cast<ItemBuyBalloon*>(&pixie))
			free = &pixie;
	});
	if (!free || freeCells < roomForRewards || !MayTry("pixie", 10))
		return false;
	free->OnClick();
	thumb.Touched();
	diary.Note("pixies");
	return true;
}

// ---- Energy ----

// Points that lie about, and the rewards of the road that they fill.
bool PerfectPlayer::WalkRoads() {
	// One source is served per turn, in the order below. One that has used up its tries is passed
	// over, so it doesn't keep the later ones from their turn.
	if (auto* point = EventPointObjectHelper::Instance()->Object().GetComponentInChildren<BoardPickup>(); point && MayTry("event points", 60)) {
		point->OnClick();
		thumb.Touched();
		return true;
	}
	if (LeaderBoardEvent* tourney = LeaderBoardManager::Instance()->GetCurrentRunningLeaderBoard()) {
		if (tourney->Progress().IsRewardRemainClaim() && MayTry("tourney", 20)) {
			tourney->GiveReward({});
			thumb.Touched();
			return true;
		}
	}
	if (auto* clover = SeasonalEventCloverHelper::Instance()->Object().GetComponentInChildren<BoardPickup>(); clover && MayTry("clover", 100)) {
		clover->OnClick();
		thumb.Touched();
		diary.Note("clovers");
		return true;
	}
	if (SeasonalEvent* season = SeasonalEventHelper::Instance()->GetActiveSeaSonalEvent();
		season && season->HasReward() && MayTry("season", 20)) {
		season->GiveRemainRewards({});
		thumb.Touched();
		return true;
	}
	if (OpenWagon())
		return true;
	PassiveEvent* event = PassiveEventManager::Instance()->GetCurrentRunningPassiveEvent();
	if (!event || !event->Progress().IsRewardRemainClaim() || !MayTry("road", 20))
		return false;
	event->GiveRemainRewards({});
	thumb.Touched();
	return true;
}

// Of the treasure train, as far as it costs no money. An ad each time the player looks in is enough.
bool PerfectPlayer::OpenWagon() {
	TreasureTrainManager& train = *TreasureTrainManager::Instance();
	const int next = train.GetCurrentBoxIndex();
	// next is used as an index only after this test, when something is still left to claim.
	if (train.Record().endTime <= Clock::Now() || train.IsAllRewardClaim())
		return false;
	const TrainClaim claim = train.CurrentTrain()[size_t(next)].claim;
	// Ads have a counter of their own with one try, and other wagons share nine. What the store
	// sells is refused before any try is counted.
	if (claim == TrainClaim::Store || !MayTry(claim == TrainClaim::Ad ? "ad" : "wagon", claim == TrainClaim::Ad ? 1 : 9))
		return false;
	train.Claim(next);
	thumb.Touched();
	if (claim == TrainClaim::Ad) {
		thumb.Watch(10);
		GlobalUIManager::HideView<AdView>();
		thumb.Watch(1);
	}
	return true;
}

bool PerfectPlayer::ClearCrops(bool alsoLong) {
	const int builders = WorkerHelper::Instance()->AvailableWorker();
	if (builders == 0)
		return false;
	for (const BaseCell* cell : open) {
		auto* crop = dynamic_cast<HarvestItem*>(cell->Item());
		// Only unripe crops are cleared; a ripe one is left to be harvested.
		if (!crop || crop->IsItemReadyToGiveAnySystem())
			continue;
		const auto& settings =
				ResourceManager::Instance()->GetItemContainer(crop->itemID)->GetItemConfig(crop->level)->settings;
		const bool isBusy = Member<DateTime>(crop->GetSaveData(), "RemoveEndDate").IsSet();
		// The last entry decides, so the list must not be empty. At 61 seconds a crop is long, and
		// it is left alone while only one builder is free, unless alsoLong is set.
		const bool isLong = Member<Json>(settings, "harvestConfig").back().value("harvestTimeInSecond", 0) > 60;
		if (isLong && builders < 2 && !alsoLong)
			continue;
		if (!isBusy && DataManager::Energy().Value() >= Member<int>(settings, "removeEnergy") &&
			MayTry("clear crop", 60))
			return PressIn<HarvestView>(thumb, *crop, "Work");
	}
	return false;
}

// Parts, castles and mines that wait for a builder, and castles and mines that give something for energy. What takes
// long is begun when the energy is gone; then the golden hammers help, too.
bool PerfectPlayer::Build(bool alsoLong) {
	const int builders = WorkerHelper::Instance()->AvailableWorker(), energy = DataManager::Energy().Value();
	// A castle that can be raised comes before more parts.
	Cells order = open;
	std::ranges::stable_partition(order,
								  [](const BaseCell* cell) { return dynamic_cast<CastleBeauty*>(cell->Item()); });
	for (BaseCell* cell : order) {
		BaseItem* item = cell->Item();
		auto* part = dynamic_cast<TimerItem*>(item);
		auto* castle = dynamic_cast<CastleBeauty*>(item);
		auto* mine = dynamic_cast<MineFactory*>(item);
		// An empty cell makes all three casts null, so the first test ends the condition before
		// AnyJob needs an item.
		if ((!part && !castle && !mine) || (castle && castle->IsCellsBlock()) || (mine && mine->IsCellsBlock()) ||
			AnyJob(*item, [](const TimedJob& job) { return job.GetRules().needsBuilder; }))
			continue;
		// Building, crafting and digging share this name, so their limits of 20 and 10 are held
		// against the same count.
		const std::string name = fmt::format("build {} {}", item->itemID, item->level);
		if (part ? part->IsItemReadyAndIsTimerTick() : item->CanUseInstantWorker()) {
			// Without alsoLong one builder is kept back, so two must be free. A hammer is used
			// only if none is, so with exactly one free and alsoLong false the item waits.
			if (builders > (alsoLong ? 0 : 1) && MayTry(name, 20))
				return PressIn<ItemTimeDetailView>(thumb, *item, "Build");
			const auto hammer = std::ranges::find_if(open, [](const BaseCell* other) {
				return dynamic_cast<InstantWorker*>(other->Item()) && !other->Item()->CanMergeItem();
			});
			if (builders == 0 && hammer != open.end() && MayTry(name, 20)) {
				thumb.Drop(**hammer, *cell);
				diary.Note("hammers");
				return true;
			}
			continue;
		}
		if (builders == 0 || freeCells < roomForRewards)
			continue;
		// Each star has its own price: with StarNum at 1, the energy must cover the second entry.
		if (castle && castle->IsFirstTimeConstructed() && !castle->Rest().IsRunning() &&
			energy >= castle->Config().stars[size_t(castle->StarNum())].energy && MayTry(name, 10)) {
			diary.Note("crafted in castles");
			return PressIn<CraftPopupView>(thumb, *item, "Craft");
		}
		if (mine && !mine->NeedsRebuilding() && energy >= 8 && MayTry(name, 20)) {
			diary.Note("dug in mines");
			return PressIn<HarvestView>(thumb, *item, "Work");
		}
	}
	return false;
}

// Land under scrub, and what castles are built with.
static bool IsUrgent(const ResoureceItem& source) {
	return source.isStatic || CastleItems::IsPlanter(source.itemID);
}

// Scrub before bushes, and what was begun before what is whole. Long removals wait until the rest of the energy is
// gone, so that somebody is free to work.
bool PerfectPlayer::Work(bool alsoLong, bool onlyScrub) {
	if (FreeBuilders() == 0 || freeCells < roomForRewards)
		return false;
	ResoureceItem* best = nullptr;
	double bestRank = 0;
	for (const BaseCell* cell : open) {
		auto* source = dynamic_cast<ResoureceItem*>(cell->Item());
		if (!source || (onlyScrub && !IsUrgent(*source)) || source->GetComponent<TimedJob>()->IsRunning() ||
			!source->GetComponent<PendingRewards>()->IsEmpty())
			continue;
		const auto config = FromJson<SourceConfig>(
				ResourceManager::Instance()->GetItemContainer(source->itemID)->GetItemConfig(source->level)->settings);
		const int left = Member<int>(source->GetSaveData(), "HarvestCount"), steps = int(config.harvestConfigs.size());
		// HarvestCount runs down, so with 4 steps and 3 left, entry 1 is the next to pay for. It
		// must lie between 1 and the number of steps for the index to hold.
		const int energy = config.harvestConfigs[size_t(steps - left)].energy;
		const bool isLong = left == 1 && config.removeTimeInSeconds > 60;
		if (energy > Energy() || (isLong && !alsoLong && FreeBuilders() < 2))
			continue;
		// Scrub with one of four steps done and a price of 5 gets 100 + 10 - 5 = 105; a bush with
		// two steps done and a price of 3 gets 20 - 3 = 17. A rank can fall below 0, so the first
		// candidate is taken without comparing.
		const double rank = (IsUrgent(*source) ? 100 : 0) + (steps - left) * 10 - energy;
		if (!best || rank > bestRank) {
			best = source;
			bestRank = rank;
		}
	}
	if (!best || !MayTry("work", 2000))
		return false;
	diary.Note("work");
	return PressIn<HarvestView>(thumb, *best, "Work");
}

// ---- Shopping ----

// Energy that costs more buys less than the market's goods.
static constexpr int dearEnergy = 1000;

bool PerfectPlayer::Spin() {
	if (!EnergyShopManager::Instance()->IsSpinAvailable() || !MayTry("spin", 3))
		return false;
	auto* view = GameplayUIManager::Instance()->GetView<SpinWheelView>();
	view->Show();
	thumb.Touched();
	if (thumb.Press(view->Object(), "Spin"))
		diary.Note("spins");
	// The wheel turns, and closes by itself unless it was the jackpot.
	thumb.Watch(8);
	// Where there is nothing to claim, this press finds no button, so its result isn't looked at.
	thumb.Press(view->Object(), "Claim");
	return true;
}

bool PerfectPlayer::BuyEnergy() {
	const int price = EnergyShopManager::Instance()->AdvancePackCoins();
	// Buys only at 10 energy or less, and at most four times a sitting, even if price and purse
	// would allow more.
	if (DataManager::Energy().Value() > 10 || price > dearEnergy || DataManager::Coin().Value() < price ||
		!MayTry("buy energy", 4))
		return false;
	auto* view = GameplayUIManager::Instance()->GetView<EnergyView>();
	view->Show(EnergyView::Shop);
	thumb.Touched();
	if (thumb.Press(view->Object(), "BuyAdvancePack"))
		diary.Note("packs of energy");
	return true;
}

// The gifts on one page of the collection book.
bool PerfectPlayer::OpenBook() {
	if (!GameMode::Current().record->discovery.HasUnClaimedItem() || !MayTry("book", 6))
		return false;
	auto* view = GameplayUIManager::Instance()->GetView<DiscoveryView>();
	view->Show();
	thumb.Touched();
	// The cards are gathered first and clicked afterwards, so that a click can't change the view
	// while its components are being walked.
	std::vector<Button*> gifts;
	const auto note = [&](auto& card, bool hasGift) {
		if (card.Object().IsActive() && hasGift)
			gifts.push_back(&card);
	};
	view->Object().ForEachComponent<DiscoveryItemInfo>(
			[&](DiscoveryItemInfo& card) { note(card, card.IsItemHasReward()); });
	view->Object().ForEachComponent<DiscoveryCharacterItem>(
			[&](DiscoveryCharacterItem& card) { note(card, card.HasGift()); });
	for (Button* card : gifts) {
		card->Click();
		thumb.Touched();
	}
	return true;
}

static bool IsCrop(const BaseCell* cell) {
	return dynamic_cast<const HarvestItem*>(cell->Item());
}

bool PerfectPlayer::Shop() {
	// Set by the first call whatever comes of it, so the market is visited once a sitting until
	// Play resets it.
	if (std::exchange(hasShopped, true))
		return false;
	auto* view = GameplayUIManager::Instance()->GetView<MarketView>();
	const bool isMap = GameMode::Current().kind == GameMode::MapGame;
	for (const MarketTabType type : isMap ? std::vector{MarketTabType::MetaItem} : std::vector{MarketTabType::Special, MarketTabType::Ingredients}) {
		view->Show(type);
		thumb.Touched();
		MarketTab* tab = nullptr;
		view->Object().ForEachComponent<MarketTab>([&](MarketTab& page) { tab = page.tabType == type ? &page : tab; });
		if (!tab)
			continue;
		for (size_t i = 0; i < tab->MarketSlotViews().size(); ++i) {
			const MarketSlotView* slot = tab->MarketSlotViews()[i];
			const std::string name = slot->Object().Name();
			// The slot's number is what follows the first five characters of its object's name.
			// std::stoi throws if no number stands there.
			const auto* goods = MarketManager::Instance()->GetSlotConfig(type, std::stoi(name.substr(5)));
			const auto* offer = MarketManager::Instance()->GetSaveItem(type, goods->id);
			while (thumb.Press(slot->Object(), "Claim"))
				diary.Note("free chests");
			if (offer->itemId == ItemIDConstant::CropBag && std::ranges::count_if(open, IsCrop) > 12)
				continue;
			// The reserve holds only for ingredients: goods for 250 coins need 350 in the purse
			// there, while the other pages may empty it.
			const int coins = goods->GetCoinAmount(*offer), reserve = type == MarketTabType::Ingredients ? coinReserve : 0;
			while (coins > 0 && DataManager::Coin().Value() >= coins + reserve && offer->buyCount < goods->limit &&
				   thumb.Press(slot->Object(), "Buy")) {
				diary.Note("goods bought");
				// Fetched again after each purchase, so that the loop compares the current
				// buyCount with the limit.
				offer = MarketManager::Instance()->GetSaveItem(type, goods->id);
			}
			// Land comes first.
			const int gems = goods->GetGemsAmount(*offer);
			while (gems > 0 && AreaManager::Instance()->IsUNlockArea(treasureArea) &&
				   DataManager::Gems().Value() >= gems && offer->buyCount < goods->limit &&
				   thumb.Press(slot->Object(), "Buy")) {
				thumb.Watch(0.5);
				// Gems are asked about a second time in a view of its own. If that can't be
				// confirmed, nothing is noted and the loop ends instead of asking again.
				if (!thumb.Press(BaseView::blockView.back()->Object(), "Buy"))
					break;
				diary.Note("goods for gems");
				thumb.Watch(0.5);
				offer = MarketManager::Instance()->GetSaveItem(type, goods->id);
			}
		}
		thumb.Close(*view);
	}
	return true;
}

bool PerfectPlayer::BuyAreas() {
	for (Area* area : AreaManager::Instance()->GetAreas()) {
		// Others derive from it and ask for real money.
		const BaseAreaUnlocker& unlocker = *area->areaUnlocker;
		// typeid compares the exact class, where a dynamic_cast would let the derived ones
		// through. With one try per area, a purchase that fails isn't repeated in this sitting.
		if (area->IsAreaUnlock() || typeid(unlocker) != typeid(GemAreaUnlocker) || !MayTry("buy " + area->areaName, 1))
			continue;
		area->LockAreaClick();
		thumb.Touched();
		return !BaseView::blockView.empty() && thumb.Press(BaseView::blockView.back()->Object(), "BuyArea");
	}
	return false;
}

// What is cheapest and alone of its kind goes under the shovel.
bool PerfectPlayer::MakeRoom() {
	BaseCell* worst = nullptr;
	int least = 100;
	for (const auto& [kind, cells] : kinds) {
		// Level counts three times as much as number: a lone piece of level 2 is worth 7 and five
		// of level 1 are worth 8, so the lone one goes. Characters' items and money are spared.
		const int worth = kind.second * 3 + int(cells.size());
		if (worth < least && !CharacterChains::IsCharacterItem(kind.first) &&
			!dynamic_cast<CollectablesItems*>(cells.front()->Item())) {
			least = worth;
			worst = cells.front();
		}
	}
	// An unripe crop goes before whatever was chosen above, and of several the last one found.
	for (BaseCell* cell : open)
		if (const auto* crop = dynamic_cast<HarvestItem*>(cell->Item()); crop && !crop->IsItemReadyToGiveAnySystem())
			worst = cell;
	ItemRemoveHelper& shovel = *ItemRemoveHelper::Instance();
	if (!worst || !MayTry("shovel", 20))
		return false;
	// Removing must be switched on before the cell is handed over. The question that follows needs
	// its Yes, and without it the turn counts as unused.
	shovel.SetEnableRemove(true);
	shovel.RemoveItemFormCell(worst);
	thumb.Touched();
	diary.Note("shovelled");
	return !BaseView::blockView.empty() && thumb.Press(BaseView::blockView.back()->Object(), "Yes");
}
