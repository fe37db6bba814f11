// What a new player's thumb does on the real board, and what the game answers.
#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "board/items/BaseItem.h"
#include "board/items/ConformationPopup.h"
#include "board/items/PendingRewardView.h"
#include "board/items/ResourceManager.h"
#include "economy/energyshop/EnergyView.h"
#include "engine/app/HeadlessGame.h"
#include "engine/draw/BoardCamera.h"
#include "engine/ui/Canvas.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Season.h"
#include "framework/data/DataManager.h"
#include "framework/views/BaseView.h"
#include "production/builders/ExtraBuilderView.h"
#include "progression/quests/QuestInfoView.h"
#include "progression/quests/QuestManager.h"
#include "services/store/StoreService.h"

#include <gtest/gtest.h>

// Plays the started game by touch and checks what taps, drags and hasty repeated tapping bring
// about. Before each test the game runs until its scene is initialised, and the views open by then
// are closed so that touches reach the board. Tests look for a fitting cell in area 1, bring the
// camera to it and only then touch it, because places on the screen depend on the camera. Coins,
// energy, level and keys are set directly through DataManager, after which the game must run for
// the effects to show.
struct ThumbTest : testing::Test {
	HeadlessGame game{StartGame};

	void SetUp() override {
		game.RunUntil([] { return GamePlaySceneInitializer::Instance() && GamePlaySceneInitializer::Instance()->IsInit(); });
		game.Run(3);
		CloseViews();
	}
	static const std::vector<BaseCell*>& Meadow() { return AreaManager::Instance()->GetArea(1)->Cells(); }
	// Returns the first unblocked cell of area 1 that fits, or null. The tests use the result
	// without asking, so they rely on the starting board having such a cell.
	template <class Fits> static BaseCell* Find(Fits fits) {
		const auto found = std::find_if(Meadow().begin(), Meadow().end(), [&](const BaseCell* cell) { return !cell->IsBlock() && fits(*cell); });
		return found == Meadow().end() ? nullptr : *found;
	}
	static BaseCell* FindSource() {
		return Find([](const BaseCell& cell) { return cell.HasItem() && !cell.Item()->CanMoveItem(); });
	}
	// Hides the last view in the list and runs a second before looking again, so views that open
	// in the meantime go too. It ends when the list is empty.
	void CloseViews() {
		for (; !BaseView::openView.empty(); game.Run(1))
			BaseView::openView.back()->Hide();
	}
	void Look(const BaseCell& cell) {
		CameraMovement::Instance()->SetCameraPosition(cell.Position());
		game.Run(0.8f);
	}
};

// Each leads to something that costs, right under the thumb that taps on.
struct TapsOn {
	const char* what;
	// Opens it and tells where the thumb begins.
	std::function<const char*()> begin;
	// What all fifteen taps together may cost; 0 means that not even the first one buys. Gems must
	// stay untouched in each case.
	int coins = 0;
	// Seconds between two taps: at 0.4 the fifteen taps span 6 seconds, at 1.3 they span 19.5.
	float pace = 0.4f;
};

TEST_F(ThumbTest, WhoTapsOnBuysNothingElse) {
	const TapsOn cases[]{
			{"a free chest lies beside others in the market",
			 [] {
				 // Chests already on open cells go first, so that the quest's find button can't
				 // simply lead to one of them.
				 for (BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
					 if (cell->HasItem() && ResourceManager::Instance()->GetItemCatagary(cell->Item()->MyItemID()) == ItemType::Chest)
						 cell->RemoveItem();
				 GameplayUIManager::GetView<QuestInfoView>()->Show(*QuestManager::Instance()->Book().Get(101));
				 return "QuestInfoView/FindButton";
			 }},
			{"the next pack of energy costs twice as much",
			 [] {
				 GameplayUIManager::GetView<EnergyView>()->Show(EnergyView::Shop);
				 return "EnergyView/BuyAdvancePack";
			 },
			 500},
			{"even a slow thumb doesn't mean the third one",
			 [] {
				 // The same button as in the case before, but the slower pace lets 1000 coins go
				 // instead of 500, leaving 4000 of the 5000.
				 GameplayUIManager::GetView<EnergyView>()->Show(EnergyView::Shop);
				 return "EnergyView/BuyAdvancePack";
			 },
			 1000, 1.3f},
			{"the store asks for money",
			 [] {
				 GameplayUIManager::GetView<ExtraBuilderView>()->ShowView();
				 return "ExtraBuilderView/wendlow.builder.7days";
			 }},
	};
	DataManager::Level().SetValue(8);
	game.Run(3);
	for (const TapsOn& tapsOn : cases) {
		// Views, coins and gems are put back for each case, so that no case inherits what the one
		// before opened or spent.
		CloseViews();
		DataManager::Coin().SetValue(5000);
		DataManager::Gems().SetValue(500);
		const char* button = tapsOn.begin();
		game.Run(1);
		// The place is measured once. The thumb goes on tapping there even when the button has
		// moved or gone, and so hits whatever comes to lie under it.
		const Vec2 place = Canvas::Place(*game.Find(button)).Center();
		for (int i = 0; i < 15; ++i) {
			game.Tap(place);
			game.Run(tapsOn.pace);
		}
		EXPECT_EQ(DataManager::Coin().Value(), 5000 - tapsOn.coins) << tapsOn.what;
		EXPECT_EQ(DataManager::Gems().Value(), 500) << tapsOn.what;
	}
	// This looks at what the last case left behind, so the store case has to stay at the end of
	// the list.
	EXPECT_TRUE(StoreService::IsAsking());
}

TEST_F(ThumbTest, WhoTapsOnSellsNothing) {
	ASSERT_FALSE(Season::isActive);
	// Searching backwards gives the last free cell of the meadow.
	BaseCell* cell = *std::find_if(Meadow().rbegin(), Meadow().rend(), [](const BaseCell* place) { return !place->IsBlock() && place->IsEmpty(); });
	const auto piece = ResourceManager::Instance()->FindItem("Berries 3");
	cell->AddItem(piece->id, piece->level);
	Look(*cell);
	cell->Item()->OnItemClicked();
	game.Run(1);
	// The centre of the popup is taken while it is open, and the later taps go there whether or
	// not it is showing.
	const Vec2 place = Canvas::Place(game.Find<ConformationPopup>()->Object()).Center();
	cell->Item()->OnItemClicked();
	game.Run(1);
	game.Tap(place);
	cell->Item()->OnItemClicked();
	// Ten taps with pauses of 0.4 seconds must not sell, since a hasty thumb never leaves the
	// popup in peace.
	for (int i = 0; i < 10; ++i) {
		game.Run(0.4f);
		game.Tap(place);
	}
	EXPECT_TRUE(cell->HasItem());
	// After a full second without a touch, the very same tap counts as meant and sells the item.
	game.Run(1);
	game.Tap(place);
	EXPECT_FALSE(cell->HasItem());
}

TEST_F(ThumbTest, WhatCantBePaidIsAnswered) {
	DataManager::Energy().SetValue(0);
	const BaseCell* source = FindSource();
	Look(*source);
	game.Tap(source->Object());
	game.Run(0.4f);
	game.Tap("Work");
	game.Run(1);
	EXPECT_TRUE(game.Shows("Big pack")) << "the shop has more energy";
	CloseViews();
	// The views were closed first; otherwise the shop opened by the work button would also satisfy
	// the check below.
	game.Tap("energyCounter");
	game.Run(1);
	EXPECT_TRUE(game.Shows("Big pack"));
}

TEST_F(ThumbTest, TheIconOfAWaitingRewardGivesIt) {
	BaseCell* source = FindSource();
	Look(*source);
	const int id = source->Item()->MyItemID();
	const Json coin = {{"itemID", ItemIDConstant::Coin}, {"level", 0}};
	source->RemoveItem();
	// The source is put back at level 0 with a saved state that already holds two coins as a
	// waiting reward, so no harvest has to be played. Its id was read before the removal.
	source->AddItem(id, 0, {{"HarvestCount", 1}, {"isCutTree", true}, {"RemoveAfterReward", true}, {"PendingReward", {{"1", {coin, coin}}}}});
	game.Run(1.5f);
	const auto* icon = source->Item()->Object().GetComponentInChildren<PendingRewardView>();
	ASSERT_TRUE(icon);
	const size_t before = AreaManager::Instance()->GetAllItems().size();
	game.Tap(Canvas::Place(icon->Object()).Center());
	game.Run(1);
	// Any change in the number of items will do; the test doesn't insist on exactly two more.
	EXPECT_NE(AreaManager::Instance()->GetAllItems().size(), before);
}

TEST_F(ThumbTest, SignsFadeWhileTheHandIsFull) {
	BaseCell* from = Find([](const BaseCell& cell) { return cell.HasItem() && cell.Item()->CanMoveItem(); });
	BaseCell* to = Find([](const BaseCell& cell) { return cell.IsEmpty(); });
	Look(*from);
	game.Press(from->Object());
	game.MoveTo(to->Object(), 1);
	// The finger is still down here, so this is the strength during the drag. Half a second after
	// the release it must be back at exactly 1.
	EXPECT_LT(BaseItemPopup::signStrength, 0.3f);
	game.Release();
	game.Run(0.5f);
	EXPECT_EQ(BaseItemPopup::signStrength, 1);
}

// Neither takes the celebration an item out of the player's hand, nor does his next touch close it.
TEST_F(ThumbTest, ANewLevelWaitsForTheHand) {
	BaseCell* from = Find([](const BaseCell& cell) { return cell.HasItem() && cell.Item()->CanMoveItem(); });
	BaseCell* to = Find([](const BaseCell& cell) { return cell.IsEmpty(); });
	Look(*from);
	const BaseItem* item = from->Item();
	DataManager::XP().ForceUpdateLevel();
	// The level is due but its celebration hasn't come up yet when the finger takes the item.
	game.Run(0.3f);
	game.Press(from->Object());
	// Three seconds in the hand are long enough for the celebration to appear if it didn't wait.
	game.MoveTo(to->Object(), 3);
	EXPECT_FALSE(game.Shows("Level Up!"));
	game.Release();
	EXPECT_EQ(to->Item(), item);
	game.RunUntil([&] { return game.Shows("Level Up!"); });
	game.Run(0.7f);
	// A touch 0.7 seconds after the celebration appears may still belong to playing on, so it must
	// not close it.
	game.Tap(Vec2{540, 1850});
	game.Run(0.5f);
	EXPECT_TRUE(game.Shows("Level Up!"));
}

TEST_F(ThumbTest, OnlyATapAsksWhatTheCloudsHide) {
	const BaseCell* far = AreaManager::Instance()->GetArea(2)->Cells().front();
	Look(*far);
	const Vec2 place = BoardCamera::Main().WorldToCanvas(far->Position());
	// A swipe of 300 to the left within 0.05 seconds begins on the clouded cell but must not pass
	// for a tap.
	game.Drag(place, place + Vec2{-300, 0}, 0.05f);
	game.Run(0.5f);
	EXPECT_FALSE(game.Shows("Unlock at level"));
	// The swipe may have moved the camera, so it goes back before the tap.
	Look(*far);
	game.Tap(far->Object());
	game.Run(0.5f);
	EXPECT_TRUE(game.Shows("Unlock at level"));
}

TEST_F(ThumbTest, AFriendOpensNewLand) {
	BaseCell* free = Find([](const BaseCell& cell) { return cell.IsEmpty(); });
	free->AddItem(ItemIDConstant::Character, 0);
	game.Run(1.5f);
	EXPECT_TRUE(game.Shows("A new friend!"));
	EXPECT_TRUE(game.Shows("Clover the Rabbit"));
	EXPECT_TRUE(BaseView::openView.empty()) << "what others have to say waits";
	game.Run(3);
	EXPECT_FALSE(game.Shows("A new friend!"));

	Area* orchard = AreaManager::Instance()->GetArea(2);
	DataManager::Level().SetValue(1);
	// What the new level opens is closed before the keys arrive, so that nothing covers the land.
	game.Run(3);
	CloseViews();
	DataManager::Keys().Add(2);
	game.Run(2);
	const BaseCell* far = orchard->Cells().front();
	Look(*far);
	game.Tap(far->Object());
	game.Run(1);
	EXPECT_LT(Distance(CameraMovement::Instance()->Position(), orchard->Position()), 0.5f) << "the way to more wands isn't asked for";
	game.Tap("OpenArea");
	game.Run(1.2f);
	EXPECT_TRUE(game.Shows("Apple Orchard"));
	// Items that came free with the land must count as discovered at their own level; those on
	// blocked cells are left out.
	for (const BaseCell* cell : orchard->Cells())
		if (cell->HasItem() && !cell->IsBlock()) {
			EXPECT_TRUE(GameMode::Current().record->discovery.IsItemDiscovered(cell->Item()->MyItemID(), cell->Item()->Level()));
		}
}

TEST_F(ThumbTest, APopupAtTheEdgeComesWhollyIntoView) {
	const BaseCell* source = FindSource();
	// With the camera four units to the left of it, the source lies towards the right edge, where
	// its popup would stick out.
	CameraMovement::Instance()->SetCameraPosition(source->Position() - BoardCamera::Main().Right() * 4);
	game.Run(0.8f);
	game.Tap(source->Object());
	game.Run(1.2f);
	ASSERT_TRUE(BaseItemPopup::LastOpenPopup());
	const Frame& frame = Canvas::Place(BaseItemPopup::LastOpenPopup()->Object());
	EXPECT_GE(frame.placement.origin.x, 0);
	// The origin gives the left edge, and the full size put through the placement gives the right
	// one. Both must lie within the width of the canvas; the height isn't checked.
	EXPECT_LE((frame.placement * frame.realSize).x, BoardCamera::Main().canvasSize.x);
}
