/*
 * Plays at random from a seeded generator: Touch draws one habit from a weighted list and runs it,
 * and many habits choose a target among the cells, items or buttons present at that moment and
 * then tap or drag on the canvas. Rest does the opposite and clears windows until the board stays
 * quiet for a while. Owned and Difference compare possessions before and after such play.
 * Disturbances that Touch puts into the services outlast it, so Rest reconnects them first. Many
 * habits note in did what they do, and the error from Rest quotes the last press.
 */
#include "RestlessPlayer.h"

#include "app/GamePlaySceneInitializer.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "board/hands/InputManager.h"
#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/items/BaseBuilding.h"
#include "board/items/PendingRewards.h"
#include "board/items/ResourceManager.h"
#include "board/travel/Travel.h"
#include "board/travel/TravelDestination.h"
#include "engine/app/Input.h"
#include "engine/draw/BoardCamera.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputHold.h"
#include "events/core/EventButton.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/InternetManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/BaseView.h"
#include "mapgame/landmarks/MetaLandmarkItem.h"
#include "mapgame/landmarks/MetaLandmarkItemHelper.h"
#include "mapgame/landmarks/MetaLandmarkStorageManager.h"
#include "mapgame/storage/MetaStorageManager.h"
#include "progression/quests/QuestManager.h"
#include "services/ads/AdManager.h"
#include "services/backend/AccountService.h"
#include "services/backend/GoogleSignIn.h"
#include "services/store/StoreService.h"
#include "tutorial/TutorialHandPointer.h"
#include "tutorial/TutorialManager.h"

// The five are static objects shared by all games in the process, so a change made in Touch lasts
// until Reconnect assigns default ones.
static std::array<StandIn*, 5> Services() {
	return {&StoreService::line, &AccountService::line, &GoogleSignIn::service, &AdManager::service,
			&InternetManager::checkService};
}

void RestlessPlayer::Reconnect() {
	for (StandIn* service : Services())
		*service = {};
}

void RestlessPlayer::WaitForBoard(HeadlessGame& game) {
	game.RunUntil(
			[&game] {
				// A touch may have opened the story of how it all began.
				if (game.IsVisible("CutScene/Skip"))
					game.Tap("CutScene/Skip");
				const GamePlaySceneInitializer* board = GamePlaySceneInitializer::Instance();
				return board && board->IsInit() && !Travel::IsUnderWay();
			},
			30);
}

void RestlessPlayer::Watch(HeadlessGame& game, float seconds) {
	// Closes at most one window per half second, the last in the list first, so two seconds are
	// enough for four at most.
	for (; seconds > 0; seconds -= 0.5f) {
		if (!BaseView::openView.empty())
			BaseView::openView.back()->Hide();
		game.Run(0.5f);
	}
}

// ---- What it does ----

Vec2 RestlessPlayer::AnyCell() {
	// At least one cell must be unlocked, as UpTo takes a remainder by its argument and cannot
	// work with 0.
	const std::vector<BaseCell*> cells = AreaManager::Instance()->GetUnlockCell();
	return BoardCamera::Main().WorldToCanvas(cells[size_t(UpTo(int(cells.size())))]->Position());
}

std::vector<Button*> RestlessPlayer::Buttons() const {
	std::vector<Button*> buttons;
	game->engine->scenes.Root().ForEachComponent<Button>([&](Button& button) {
		if (button.Reacts() && game->IsVisible(button.Object()))
			buttons.push_back(&button);
	});
	return buttons;
}

bool RestlessPlayer::PressButton() {
	const std::vector<Button*> buttons = Buttons();
	if (buttons.empty())
		return false;
	Press(*buttons[size_t(UpTo(int(buttons.size())))]);
	return true;
}

// Adds to did instead of replacing it, so a tap and the press that follows read as one chain.
// Whoever wants this press alone clears did before, as Rest does.
void RestlessPlayer::Press(const Button& button) {
	const SceneObject* view = button.Object().Parent();
	while (view && !view->GetComponent<BaseView>())
		view = view->Parent();
	did += fmt::format("{}presses {}/{}", did.empty() ? "" : ", ", view ? view->Name() : "", button.Object().Name());
	game->Tap(button.Object());
}

// Brings three equal items together by two drags, and falls back to GetPresent when no kind has
// three.
void RestlessPlayer::Merge() {
	std::map<std::pair<int, int>, std::vector<BaseCell*>> kinds;
	for (BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
		if (cell->HasItem() && cell->Item()->CanMergeItem() && cell->Item()->CanMoveItem())
			kinds[{cell->Item()->itemID, cell->Item()->level}].push_back(cell);
	std::erase_if(kinds, [](const auto& kind) { return kind.second.size() < 3; });
	if (kinds.empty())
		return GetPresent();
	const auto& [kind, cells] = *std::next(kinds.begin(), UpTo(int(kinds.size())));
	// The camera has to move first: the canvas positions below are computed from where it stands
	// now.
	CameraMovement::Instance()->SetCameraPosition(cells[0]->Position());
	BaseCell* beside = nullptr;
	// Looks for an open neighbour of the first cell to put the second item on. The third is then
	// dropped on the first, so that the three touch. cells[1] is left out, as dragging it onto
	// itself would move nothing; without a neighbour only the last drag is made.
	for (BaseCell* near : cells[0]->NearByCell())
		if (!near->IsBlock() && near != cells[1])
			beside = near;
	did = fmt::format("merges {} {}", kind.first, kind.second);
	const BoardCamera& camera = BoardCamera::Main();
	if (beside)
		game->Drag(camera.WorldToCanvas(cells[1]->Position()), camera.WorldToCanvas(beside->Position()), 0.2f);
	game->Drag(camera.WorldToCanvas(cells[2]->Position()), camera.WorldToCanvas(cells[0]->Position()), 0.2f);
}

void RestlessPlayer::TapItem() {
	std::vector<BaseItem*> items;
	for (BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
		if (cell->HasItem())
			items.push_back(cell->Item());
	if (items.empty())
		return;
	const BaseItem& item = *items[size_t(UpTo(int(items.size())))];
	did = fmt::format("taps {}", ResourceManager::Instance()->GetReportName(item.itemID, item.level));
	CameraMovement::Instance()->SetCameraPosition(item.MyCell()->Position());
	// Kept to tell afterwards which buttons are new. Some of these may be gone after the tap, so
	// the pointers are only compared, never followed.
	const std::vector<Button*> before = Buttons();
	game->Tap(BoardCamera::Main().WorldToCanvas(item.MyCell()->Position()));
	game->Run(0.6f);
	// What the tap brought up is most often what it was for.
	std::vector<Button*> now = Buttons();
	std::erase_if(now, [&](Button* button) { return std::ranges::count(before, button) > 0; });
	// Three times out of four one of the new buttons is pressed; otherwise what opened stays for a
	// later turn.
	if (!now.empty() && UpTo(4) > 0)
		Press(*now[size_t(UpTo(int(now.size())))]);
}

// Parts of a castle are for the castle.
void RestlessPlayer::FeedBuilding() {
	std::vector<BaseCell*> buildings, parts;
	for (BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
		if (const BaseItem* item = cell->Item())
			(dynamic_cast<const BaseBuilding*>(item) ? buildings : parts).push_back(cell);
	std::erase_if(parts, [](const BaseCell* cell) { return !cell->Item()->IsReadyToPutInCastle(); });
	if (buildings.empty() || parts.empty())
		return;
	const BaseCell& building = *buildings[size_t(UpTo(int(buildings.size())))];
	const BaseCell& part = *parts[size_t(UpTo(int(parts.size())))];
	did = "gives a part to a building";
	// Looking at the middle gives both ends of the drag the best chance to be on the screen: for 2
	// and 6 along one axis it looks at 4.
	CameraMovement::Instance()->SetCameraPosition((building.Position() + part.Position()) * 0.5f);
	game->Drag(BoardCamera::Main().WorldToCanvas(part.Position()),
			   BoardCamera::Main().WorldToCanvas(building.Position()), 0.3f);
}

// All that wants the player's eyes at once.
void RestlessPlayer::LetAllHappen() {
	did = "has a great day";
	const AreaManager& areas = *AreaManager::Instance();
	if (Area* next = UpTo(2) ? areas.GetNextLockArea() : nullptr)
		next->UnlockArea();
	const int friends = ResourceManager::Instance()->GetItemMaxLevel(ItemIDConstant::Character) + 1;
	const int level = UpTo(friends);
	if (UpTo(2) && areas.FindItemCell(ItemIDConstant::Character, level).empty())
		AreaManager::Instance()->AddItem(BoardCamera::Main().target, ItemIDConstant::Character, level);
	for (int i = UpTo(3); i > 0; --i)
		DataManager::XP().ForceUpdateLevel();
	QuestManager* quests = QuestManager::Instance();
	// Without a QuestManager the list is empty. The loop walks a vector of its own, so UpdateQuest
	// may finish quests and change the current ones meanwhile.
	for (const QuestConfig* quest : quests ? QuestManager::Quests(quests->CurrentQuestConfig()) : std::vector<const QuestConfig*>())
		if (UpTo(2))
			quests->UpdateQuest(quest->questType, 1000, quest->itemID, quest->itemLevel);
	if (UpTo(2))
		game->Leave(TimeSpan::FromMinutes(UpTo(600)));
}

void RestlessPlayer::FollowHand() {
	// The map game has no lessons.
	const TutorialHandPointer* pointer = TutorialManager::Instance() ? TutorialManager::Instance()->Hand() : nullptr;
	if (!pointer || !pointer->Shown() || !pointer->Shown()->from)
		return;
	did = fmt::format("follows the hand in lesson {}, {}",
					  TutorialManager::Instance()->CurrentTutorial()
							  ? TutorialManager::Instance()->CurrentTutorial()->tutorialId
							  : -1,
					  TutorialManager::Instance()->CurrentStep());
	// Copied, as carrying out the gesture can bring the lesson to its next step and change what
	// the pointer shows.
	const Gesture gesture = *pointer->Shown();
	gesture.to ? game->Drag(gesture.Start(), gesture.End(), 0.35f) : game->Tap(gesture.Start());
}

void RestlessPlayer::LookAround() {
	const std::vector<Area*>& areas = AreaManager::Instance()->GetAreas();
	CameraMovement::Instance()->SetCameraPosition(areas[size_t(UpTo(int(areas.size())))]->Cells().front()->Position());
	game->Run(0.3f);
	PressButton();
}

// Luck, or months of patience: what a long game brings.
void RestlessPlayer::GetPresent() {
	const auto& chains = ResourceManager::Instance()->Chains();
	const auto& [id, chain] = *std::next(chains.begin(), UpTo(int(chains.size())));
	// Friends and buildings come on ways of their own.
	static const std::set<std::string> buildings{"CastleBeauty", "MineFactory", "EventCastleTradingItem", "MetaLandmarkItem"};
	if (chain.isOfMap != (GameMode::Current().kind == GameMode::MapGame) || buildings.contains(chain.kind) || id == ItemIDConstant::Character)
		return;
	const int level = UpTo(ResourceManager::Instance()->GetItemMaxLevel(id) + 1);
	did = "gets " + ResourceManager::Instance()->GetReportName(id, level);
	// Three of a kind are what Merge needs.
	for (int i = 0; i < 3; ++i)
		if (ResourceManager::Instance()->HasItem(id, level))
			AreaManager::Instance()->AddItem(BoardCamera::Main().target, id, level, UpTo(2) == 0);
}

void RestlessPlayer::GoElsewhere() {
	std::vector<TravelDestination> places = TravelDestination::All();
	std::erase_if(places, [](const TravelDestination& place) { return !place.CanTravel(); });
	if (places.empty())
		return;
	const std::string& scene = places[size_t(UpTo(int(places.size())))].sceneName;
	did = "travels to " + scene;
	Travel::To(scene);
	// Sometimes with a finger on the screen.
	if (UpTo(3) == 0)
		game->Tap(Anywhere());
}

void RestlessPlayer::OpenEvent() {
	std::vector<EventButton*> buttons;
	game->engine->scenes.Root().ForEachComponent<EventButton>([&](EventButton& button) {
		if (game->IsVisible(button.Object()))
			buttons.push_back(&button);
	});
	if (buttons.empty())
		return PressButton(), void();
	const SceneObject& button = buttons[size_t(UpTo(int(buttons.size())))]->Object();
	did = "opens " + button.Name();
	game->Tap(button);
	game->Run(0.6f);
	PressButton();
}

// Events end and begin. The clock may also have been wrong.
void RestlessPlayer::JumpInTime() {
	// Negative hours set the clock back. Positive ones reach from 1 to 744, which is 31 days.
	static constexpr int hours[]{1, 5, 12, 24, 48, 72, 24 * 8, 24 * 31, -1, -24, -24 * 8};
	const int jump = hours[size_t(UpTo(int(std::size(hours))))];
	did = fmt::format("comes back after {} hours", jump);
	game->Leave(TimeSpan::FromHours(jump));
	game->Run(0.1f * float(UpTo(30)));
}

void RestlessPlayer::Touch() {
	struct Habit {
		int often;
		std::function<void()> run;
	};
	// Built anew at each call, so the weights follow whether the tutorial runs now. They add up to
	// 308, or to 306 while it runs, when LetAllHappen has weight 0 and cannot be drawn.
	const Habit habits[]{
			{30, [&] { did = "taps anywhere", game->Tap(Anywhere()); }},
			{10, [&] { did = "drags anywhere", game->Drag(Anywhere(), Anywhere(), 0.05f * float(UpTo(12))); }},
			{20, [&] { did = "drags a cell", game->Drag(AnyCell(), AnyCell(), 0.3f); }},
			{8,
			 [&] {
				 did = "uses two fingers";
				 game->Press(Anywhere());
				 game->Press(Anywhere(), 1);
				 game->MoveTo(Anywhere(), 0.2f);
				 game->Release(1);
				 game->Release();
			 }},
			{8, [&] { game->Run(0.1f * float(UpTo(30))); }},
			{2, [&] { Input::PressBack(); }},
			{60, [&] { PressButton(); }},
			{40, [&] { Merge(); }},
			{40, [&] { TapItem(); }},
			{5, [&] { GetPresent(); }},
			{5, [&] { FeedBuilding(); }},
			{8, [&] { LookAround(); }},
			{30, [&] { FollowHand(); }},
			{4, [&] { GoElsewhere(); }},
			{10, [&] { OpenEvent(); }},
			{3, [&] { JumpInTime(); }},
			{TutorialProgress::IsTutorialRunning() ? 0 : 2, [&] { LetAllHappen(); }},
			// Who is far has no lessons any more.
			{8, [&] { TutorialProgress::IsTutorialRunning() ? FollowHand() : DataManager::XP().Add(UpTo(40)); }},
			{2, [&] { TutorialProgress::IsTutorialRunning() ? FollowHand() : DataManager::XP().ForceUpdateLevel(); }},
			{3,
			 [&] {
				 for (Currency* currency : {&DataManager::Coin(), &DataManager::Gems(), &DataManager::Keys()})
					 currency->Add(UpTo(500));
				 DataManager::Energy().Add(UpTo(100));
			 }},
			{3, [&] { StoreService::answer = StoreService::Answer(UpTo(StoreService::Interrupt + 1)); }},
			{2,
			 [&] {
				 did = "turns the device";
				 // The width stays 1080 while the height falls between 1440 and 2439.
				 game->engine->SetCanvasSize(Vec2(1080, float(1440 + UpTo(1000))));
			 }},
			{2,
			 [&] {
				 did = "has a slow device";
				 for (int i = 0; i < 20; ++i)
					 game->engine->Frame(0.1f);
			 }},
			{2,
			 [&] {
				 did = "loses the connection, or finds it";
				 // Each service is drawn for itself: offline one time in three, and with a delay
				 // of 0 half the time, else 0 to 7.
				 for (StandIn* service : Services()) {
					 service->offline = UpTo(3) == 0;
					 service->delay = UpTo(2) ? 0 : float(UpTo(8));
				 }
			 }},
			{1,
			 [&] {
				 did = "leaves";
				 game->Leave(TimeSpan::FromMinutes(UpTo(600)));
			 }},
	};
	int sum = 0;
	for (const Habit& habit : habits)
		sum += habit.often;
	// Takes each weight off the drawn number until it falls below 0. With 45: minus 30 is 15,
	// minus 10 is 5, minus 20 is -15, so the third habit runs. A weight of 0 can't bring it below.
	int choice = UpTo(sum);
	for (const Habit& habit : habits)
		if ((choice -= habit.often) < 0) {
			habit.run();
			break;
		}
	game->Run(0.1f);
	// The language may have changed, or the account.
	WaitForBoard(*game);
}

void RestlessPlayer::Rest() {
	// Some doors stay closed without a connection.
	Reconnect();
	const auto isQuiet = [] {
		return BaseView::blockView.empty() && !BaseView::IsViewInQueue() && !BaseView::IsQueueHeld() &&
			   !InputHold::IsHeld(InputHold::Everything);
	};
	std::string pressed;
	// Every try that isn't quiet lasts at least half a second, so 400 of them give the board over
	// three minutes before the error.
	for (int i = 0; i < 400; ++i) {
		// A moment without anything.
		bool stays = isQuiet();
		// One quiet frame proves little, as the next window may open just after one has closed.
		// Only 60 quiet frames in a row count.
		for (int frame = 0; stays && frame < 60; ++frame) {
			game->Run();
			stays = isQuiet();
		}
		if (stays)
			return WaitForBoard(*game);
		// Each third try goes back, which can close windows whose buttons lead elsewhere. The
		// others press a button, or tap near the top edge when there is none.
		if (i % 3 == 0) {
			Input::PressBack();
		} else if (did.clear(); PressButton()) {
			pressed = did;
		} else {
			game->Tap(Vec2(540, 60));
		}
		game->Run(0.5f);
	}
	std::string open;
	for (const BaseView* view : BaseView::openView)
		open += view->TypeName() + (view->HideCalled() ? " (can't hide) " : " ");
	if (const char* folder = std::getenv("WENDLOW_PICTURES"))
		game->SavePicture(std::filesystem::path(folder) / "stuck.png");
	throw std::runtime_error(fmt::format("The board doesn't come back. Open: {}; waiting: {}, queue held: {}, board "
										 "held: {}, views held: {}; last {}",
										 open, BaseView::IsViewInQueue(), BaseView::IsQueueHeld(),
										 InputHold::IsHeld(InputHold::Board), InputHold::IsHeld(InputHold::Views),
										 pressed));
}

// ---- What it has ----

static void Count(Belongings& owned, const RewardConfig& reward) {
	// A currency adds its amount, an item counts as one. The names must be those Owned uses, or a
	// reward would seem to change when it is collected.
	reward.isCurruncyReward ? owned[EnumName(reward.currencyType)] += reward.curruncyValue
							: owned[ResourceManager::Instance()->GetReportName(reward.itemID, reward.level)]++;
}

// Counts what is promised along with what is held, so that collecting changes nothing: 100 coins
// and a bubble with 20 give 120 before and after.
Belongings RestlessPlayer::Owned() {
	Belongings owned;
	owned["Coin"] = DataManager::Coin().Value();
	owned["Gems"] = DataManager::Gems().Value();
	owned["Key"] = DataManager::Keys().Value();
	owned["XP"] = DataManager::XP().Value();
	owned["Level"] = DataManager::Level().Value();
	for (const BaseItem* item : AreaManager::Instance()->GetAllItems()) {
		// A landmark that is only tried out is still in the store, and the one before it has its place.
		const auto* landmark = dynamic_cast<const MetaLandmarkItem*>(item);
		const MetaLandmarkItemHelper* landmarks = MetaLandmarkItemHelper::Instance();
		const bool isTriedOut = landmark && landmarks->IsExchanging(*landmark);
		// The store's count below includes the one tried out already. Counting it here too would
		// make it two, and the main one it stands in for would be missing.
		const ItemIdAndLevelConfig which = isTriedOut ? landmarks->MainItem() : ItemIdAndLevelConfig{item->itemID, item->level};
		owned[ResourceManager::Instance()->GetReportName(which.itemId, which.level)]++;
		if (const PendingRewards* inside = item->GetComponent<PendingRewards>())
			for (const RewardConfig& reward : inside->Waiting())
				Count(owned, reward);
	}
	for (const RewardBubble* bubble : RewardBubbleHelper::Instance()->Bubbles())
		for (const RewardConfig& reward : bubble->pendingRewards)
			Count(owned, reward);
	const auto countStore = [&owned](const auto* store) {
		if (store)
			for (const auto& [id, levels] : store->AllItems())
				for (const auto& [level, count] : levels)
					owned[ResourceManager::Instance()->GetReportName(id, level)] += count;
	};
	countStore(MetaStorageManager::Instance());
	countStore(MetaLandmarkStorageManager::Instance());
	const DataManager& data = *DataManager::Instance();
	// The prefix keeps stock apart from board items of the same name. Entries that are not numbers
	// count as 0.
	for (const auto& [id, count] : data.GetSection("inventory").items())
		owned["stock " + id] += count.is_number() ? count.get<int>() : 0;
	// Text that cannot be parsed becomes an empty Json, and then no parked rewards are counted.
	const Json parked = Member<Json>(ParseJson(data.GetText("otherGameSaveRewardBubble")).value_or(Json()), "data");
	for (const auto& [game, rewards] : parked.items())
		for (const RewardConfig& reward : FromJson<std::vector<RewardConfig>>(rewards))
			Count(owned, reward);
	return owned;
}

std::string RestlessPlayer::Difference(const Belongings& before, const Belongings& after) {
	std::string text;
	Belongings all = before;
	// insert skips names already present, so all holds every name once; its values are not used.
	// From Coin 5 to Coin 7 and a new Key 1 the text is "Coin: 5 -> 7, Key: 0 -> 1".
	all.insert(after.begin(), after.end());
	for (const auto& [name, ignored] : all) {
		const auto count = [&](const Belongings& owned) { return owned.contains(name) ? owned.at(name) : 0; };
		if (count(before) != count(after))
			text += fmt::format("{}{}: {} -> {}", text.empty() ? "" : ", ", name, count(before), count(after));
	}
	return text;
}
