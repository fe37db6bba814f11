// Friends, their dishes, and the crops that go into them.
#include "JobTest.h"

#include "board/Deeds.h"
#include "board/hands/InputManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "production/ProductionKinds.h"
#include "production/characters/Character.h"
#include "production/characters/CharacterManager.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/characters/IngredientsBuyView.h"
#include "production/characters/NewRecipeView.h"
#include "production/characters/OrderView.h"
#include "production/pixies/PixiHelper.h"

struct OrderTest : JobTest {
	// Corn and tomato are used both as items on the board and as ingredient ids in Held and Give.
	// The growing ones are the plants that stand on the board and yield them.
	static constexpr int corn = 14, tomato = 15, cornGrowing = 30, tomatoesGrowing = 31;

	void StartKitchen(std::vector<const char*> rows) {
		// Sets up its own scene instead of calling JobTest::Start, because the canvas needs the
		// views for orders, buying and new recipes too.
		board = std::make_unique<TestBoard>(std::move(rows), [](SceneObject& scene) {
			RegisterProductionKinds();
			scene.AddComponent<WorkerHelper>();
			scene.AddComponent<IngredientAndRecipeHelper>();
			scene.AddComponent<CharacterManager>();
			scene.AddComponent<PixiHelper>();
			scene.AddChild("BoardViews", [](SceneObject& canvas) {
				canvas.AddComponent<Canvas>(10);
				BaseView::Create<OrderView>(canvas);
				BaseView::Create<IngredientsBuyView>(canvas);
				BaseView::Create<NewRecipeView>(canvas);
				BaseView::Create<CompleteActionPopup>(canvas);
				canvas.AddComponent<GameplayUIManager>();
			});
		});
		DataManager::Energy().SetValue(50);
	}
	// Somebody who wishes for that dish.
	Character& AddFriend(int recipeId, int column = 0) {
		// The column also serves as the level, so friends in different columns are of different
		// levels. Writing the recipe into the saved data fixes the wish, which would otherwise be
		// picked by the manager.
		TestBoard::Cell(column, 0)->AddItem(ItemIDConstant::Character, column, {{"RecipeId", recipeId}, {"LastRecipeId", recipeId}});
		board->game->Run(2);
		return Friend(column);
	}
	// The cast is unchecked, so the cell must hold a character. Call it again after a restart
	// rather than keep the reference.
	static Character& Friend(int column = 0) { return *static_cast<Character*>(Item(column)); }
	static int Held(int ingredient) { return IngredientAndRecipeHelper::GetIngredientSize(ingredient); }
	static void Give(int ingredient, int count) { IngredientAndRecipeHelper::Instance()->AddIngrediant(ingredient, count); }
};

TEST_F(OrderTest, OneTapBringsInAllIngredients) {
	StartKitchen({"...."});
	// Two corn in columns 0 and 1, a tomato in 3 beyond a gap. The tap on column 1 must gather
	// that one too, though it is of another kind and does not touch.
	for (int column : {0, 1, 3})
		TestBoard::Cell(column, 0)->AddItem(column == 3 ? tomato : corn, 0);
	board->game->Run(1);
	Tap(1);
	EXPECT_EQ(Held(corn), 2);
	EXPECT_EQ(Held(tomato), 1);
	EXPECT_EQ(Items(), 0);
}

TEST_F(OrderTest, WhatIsMissingIsBoughtAndCookedAtOnce) {
	StartKitchen({"..."});
	// The dish takes two corn and two tomatoes, so exactly one corn is missing and the price is
	// gemsPerIngredient once.
	Give(corn, 1);
	Give(tomato, 2);
	// Two of each.
	Character& friendly = AddFriend(2);
	const int gems = DataManager::Gems().Value();
	Tap();
	board->game->Run(1);
	board->game->Tap("OrderView/Cook");
	board->game->Run(1);
	// There is no second tap on "Cook": buying must start the dish by itself, which also uses up
	// all that was held.
	board->game->Tap("IngredientsBuyView/BuyButton");
	EXPECT_EQ(DataManager::Gems().Value(), gems - IngredientsBuyView::gemsPerIngredient);
	EXPECT_TRUE(friendly.IsItemInProgress());
	EXPECT_EQ(Held(corn), 0);
	EXPECT_EQ(Held(tomato), 0);
}

// "Cook", "Hurry!" and "Serve" take turns at one place, and so does what is sold to whoever has too little.
struct SteadyThumb : OrderTest, testing::WithParamInterface<float> {};

INSTANTIATE_TEST_SUITE_P(Paces, SteadyThumb, testing::Values(0.3f, 0.5f, 0.7f, 0.9f, 1.1f, 1.3f, 1.5f));

TEST_P(SteadyThumb, ServesEverybodyAndPaysNothing) {
	StartKitchen({"........", "........", "........"});
	HeadlessGame& game = *board->game;
	for (int column = 0; column < 3; ++column)
		AddFriend(column, column);
	DataManager::Gems().SetValue(500);
	int served = 0;
	// Counts dishes that were really paid out, so that the test cannot pass by tapping at nothing.
	Deeds::onDeed.Add(&Friend(), [&](const Deed& deed) { served += deed.kind == Deed::OrderPaid; });
	// Opened only to learn where the button is. All later taps go to that one fixed point,
	// whatever lies there by then.
	GameplayUIManager::GetView<OrderView>()->Show(nullptr);
	game.Run(1);
	const Vec2 place = Canvas::Place(*game.Find("OrderView/Cook")).Center();
	// It has its beat before the kitchen opens.
	InputManager::ShowBoard();
	game.Run(2);
	// Covers about three minutes of play at any pace: 599 taps at 0.3 seconds, 119 at 1.5.
	for (int tap = 1; float(tap) * GetParam() < 180; ++tap) {
		game.Tap(place);
		game.Run(GetParam() - 2 / 60.f);
		// Now and then dishes in progress are finished and ingredients come in. The three columns
		// give 0 + 1 + 2 = 3 of each kind, little enough that friends can run short and the offer
		// to buy can come under the thumb.
		if (tap % 23 == 0)
			for (int column = 0; column < 3; ++column) {
				if (Friend(column).IsItemInProgress())
					Friend(column).OnSkip();
				Give(corn, column);
				Give(tomato, column);
			}
		if (tap % 31 == 0)
			InputManager::ShowBoard();
		// Opens the orders again whenever no view is left, be it closed by a tap or by the line
		// above. Otherwise the remaining taps would land on the bare board.
		if (BaseView::openView.empty())
			GameplayUIManager::GetView<OrderView>()->Show(nullptr);
	}
	// Unchanged gems show that no tap hurried a dish or bought an ingredient. The count of served
	// dishes shows that the steady taps did get work done.
	EXPECT_EQ(DataManager::Gems().Value(), 500);
	EXPECT_GT(served, 5);
}

TEST_F(OrderTest, ADishIsFinishedAndServedOnce) {
	StartKitchen({"..."});
	Give(corn, 3);
	AddFriend(0).MakeRecipe();
	// The dish gets done while the game is closed. The friend is looked up anew afterwards.
	board->Restart(TimeSpan::FromHours(1));
	board->game->Run(1);
	// Skipping what is already done must neither lose the reward nor add a second one: after
	// serving, the friend and one dish make two items.
	Friend().OnSkip();
	ASSERT_TRUE(Friend().HasPendingReward());
	Tap();
	board->game->Run(1);
	ASSERT_EQ(Items(), 2);
	EXPECT_FALSE(Friend().Recipe());
	// After serving there is no wish for a while. Eleven seconds are enough for the next one,
	// which must differ from the dish just served.
	board->game->Run(11);
	ASSERT_TRUE(Friend().Recipe());
	EXPECT_NE(Friend().Recipe()->id, 0) << "the same again";
}

TEST_F(OrderTest, AClockThatWasAheadDelaysNoDinner) {
	StartKitchen({"....", "...."});
	// Both the dish and the next harvest begin at a time 300 days ahead. Once the clock is right
	// again, an hour must be enough for both, so the wait may not be taken from the saved time
	// alone.
	Clock::SetNow(Clock::Now() + TimeSpan::FromDays(300));
	AddFriend(0).MakeRecipe();
	TestBoard::Cell(1, 1)->AddItem(cornGrowing, 0);
	board->game->Run(1);
	// Takes the first harvest, so that the plant has to grow again and its waiting time is under
	// test as well.
	Tap(1, 1);
	board->Restart(TimeSpan::FromDays(-300));
	board->game->Leave(TimeSpan::FromHours(1));
	board->game->Run(1);
	EXPECT_TRUE(Friend().HasPendingReward());
	EXPECT_TRUE(Member<bool>(Item(1, 1)->GetSaveData(), "IsReady"));
}

TEST_F(OrderTest, AFinishedDishOutlivesItsRecipeAndAFullBoard) {
	StartKitchen({".e"});
	const Json dish = ToJson(std::vector<RewardConfig>{{.itemID = ItemIDConstant::Recipe, .level = 1}});
	// The reward is saved as a list of its own, so serving it needs no look at recipe 999. The
	// friend and the "e" fill both cells, which makes the first tap fail.
	TestBoard::Cell(0, 0)->AddItem(ItemIDConstant::Character, 0, {{"RecipeId", 999}, {"PendingReward", dish}});
	board->game->Run(2);
	Tap();
	EXPECT_TRUE(board->game->Shows("Area is Full"));
	EXPECT_TRUE(Friend().HasPendingReward());
	// Frees the only other cell. The reward was kept through the refusal, so the second tap can
	// put it there.
	TestBoard::Cell(1, 0)->RemoveItem();
	board->game->Run(1);
	Tap();
	EXPECT_FALSE(Friend().HasPendingReward());
	EXPECT_EQ(Item(1)->MyItemID(), ItemIDConstant::Recipe);
}

TEST_F(OrderTest, WhatAFullBoardRefusesIsShownOnTheBoard) {
	StartKitchen({"..e"});
	const Json dish = ToJson(std::vector<RewardConfig>{{.itemID = ItemIDConstant::Recipe, .level = 1}});
	// Two friends and the "e" take up all three cells, so neither dish can be put down.
	for (int column : {0, 1})
		TestBoard::Cell(column, 0)->AddItem(ItemIDConstant::Character, column, {{"RecipeId", column}, {"PendingReward", dish}});
	board->game->Run(2);
	GameplayUIManager::GetView<OrderView>()->Show(nullptr);
	board->game->Run(1);
	board->game->Tap("OrderView/Serve");
	board->game->Run(1);
	// The view has to close on a refusal, or it would cover the board that is full. Neither friend
	// may lose the dish.
	EXPECT_TRUE(BaseView::openView.empty());
	EXPECT_TRUE(Friend(0).HasPendingReward() && Friend(1).HasPendingReward());
}

TEST_F(OrderTest, AMissingIngredientIsShownWhereItGrows) {
	StartKitchen({"..."});
	AddFriend(2);
	// Nothing is held, so both kinds are missing, and a corn plant stands on the board to be
	// pointed at. Tapping the ingredient must close both views to leave it in sight.
	TestBoard::Cell(2, 0)->AddItem(cornGrowing, 0);
	Tap();
	board->game->Run(1);
	board->game->Tap("OrderView/Cook");
	board->game->Run(1);
	board->game->Tap("IngredientsBuyView/Ingredient");
	board->game->Run(1);
	EXPECT_TRUE(BaseView::openView.empty());
}

TEST_F(OrderTest, NoTwoFriendsWishForTheSame) {
	StartKitchen({"."});
	CharacterManager& characters = *CharacterManager::Instance();
	std::set<int> held;
	// GetRecipeConfig reserves what it returns and gives null when nothing is left, which ends the
	// loop. A repeated id would mean a dish given out twice, and the assertion then leaves the
	// test instead of looping on.
	while (const RecipeConfig* recipe = characters.GetRecipeConfig())
		ASSERT_TRUE(held.insert(recipe->id).second);
	EXPECT_GE(held.size(), 3u);
	// With everything else still reserved, the one given back is the only possible answer.
	characters.RemoveCurrentRecipe(*held.begin());
	EXPECT_EQ(characters.GetRecipeConfig()->id, *held.begin());
}

// From every level on there are more dishes than friends can be there, and all of them can be cooked.
TEST_F(OrderTest, EveryDishCanBeCookedWhenItUnlocks) {
	StartKitchen({"."});
	for (const RecipeConfig& recipe : CharacterManager::Instance()->RecipeConfigs()) {
		EXPECT_FALSE(recipe.RewardSprites().empty());
		EXPECT_FALSE(recipe.ingredients.empty());
		// A crop that unlocks after the dish would leave a friend with a wish nobody can grow.
		for (const auto& [itemId, count] : recipe.ingredients) {
			const CropLine* line = IngredientAndRecipeHelper::Instance()->LineOf(itemId);
			ASSERT_TRUE(line) << recipe.recipeName;
			EXPECT_LE(line->unlockLevel, recipe.unlockLevel) << recipe.recipeName;
		}
	}
	// Raised before counting, since the level decides which dishes are given out. The count must
	// exceed the number of character levels, so that one is left over even with a friend of each
	// level.
	DataManager::Level().SetValue(10);
	size_t dishes = 0;
	while (CharacterManager::Instance()->GetRecipeConfig())
		++dishes;
	EXPECT_GT(dishes, ResourceManager::Instance()->GetItemContainer(ItemIDConstant::Character)->levels.size());
}

TEST_F(OrderTest, ACropGivesItsHarvestsAndMakesRoomForANewOne) {
	StartKitchen({"....", "...."});
	TestBoard::Cell(0, 0)->AddItem(cornGrowing, 0);
	board->game->Run(1);
	// One harvest puts two corn beside the plant, three items in all. The tap on one corn gathers
	// both, so the next round starts from the plant alone, and three rounds make 3 * 2 = 6.
	for (int harvest = 0; harvest < 3; ++harvest) {
		Tap();
		EXPECT_EQ(Items(), 3) << harvest;
		board->game->Tap(AreaManager::Instance()->FindItemCell(corn, 0).front()->Object());
		board->game->Run(1);
		board->Restart(TimeSpan::FromHours(1));
		board->game->Run(1);
	}
	EXPECT_EQ(Held(corn), 6);
	// After its last harvest the plant is used up and may not be merged until it has been renewed.
	EXPECT_FALSE(Item()->CanMergeItem());

	const int energy = DataManager::Energy().Value();
	Tap();
	// Clearing the used-up plant costs two energy and keeps one of the two builders busy until the
	// job ends, here during the closed hour.
	board->game->Tap("Popup/Work");
	board->game->Run(1);
	EXPECT_EQ(DataManager::Energy().Value(), energy - 2);
	EXPECT_EQ(FreeBuilders(), 1);
	board->Restart(TimeSpan::FromHours(1));
	board->game->Run(1);
	EXPECT_EQ(FreeBuilders(), 2);
	Tap();
	board->game->Run(1);
	// The tap leaves a fresh plant in the same cell and one more item beside it. The fresh one can
	// be merged again.
	EXPECT_EQ(Item()->MyItemID(), cornGrowing);
	EXPECT_EQ(Items(), 2);
	EXPECT_TRUE(Item()->CanMergeItem());
}

TEST_F(OrderTest, PixiesBringWhatIsScarcest) {
	StartKitchen({"......."});
	// Five of the lowest level against four.
	for (int column = 0; column < 7; ++column)
		TestBoard::Cell(column, 0)->AddItem(column < 3 ? cornGrowing : tomatoesGrowing, column == 0);
	EXPECT_EQ(IngredientAndRecipeHelper::Instance()->GetIngerdientForPixi().itemID, tomatoesGrowing);
}

struct WaveCase {
	// Of the highest level, each worth nine.
	std::array<int, 3> crops;
	// How many are expected in the scene. In worth the cases are 54, 99, 99, then 63, 90, 90, then
	// 63, 63, 99, so the sum alone does not explain the number: 252 brings six and 225 only one.
	int pixies;
};

struct WaveTest : OrderTest, testing::WithParamInterface<WaveCase> {};

INSTANTIATE_TEST_SUITE_P(Pixies, WaveTest,
						 testing::Values(WaveCase{{6, 11, 11}, 6}, WaveCase{{7, 10, 10}, 3}, WaveCase{{7, 7, 11}, 1}));

TEST_P(WaveTest, FewerPixiesComeWhileTheBoardIsFullOfCrops) {
	StartKitchen({"..............", "..............", ".............."});
	// One row for each crop line, so there must be at least three lines. The longest has 11 items
	// and fits the 14 columns.
	for (size_t line = 0; line < 3; ++line)
		for (int i = 0; i < GetParam().crops[line]; ++i)
			TestBoard::Cell(i, int(line))->AddItem(IngredientAndRecipeHelper::Instance()->CropLines()[line].cropId, 2);
	DataManager::Level().SetValue(3);
	board->game->Run(18);
	int pixies = 0;
	// Counts the pixies that are in the scene at this moment, so the 18 seconds before must be
	// long enough for them to come and short enough for them to stay.
	board->game->engine->scenes.Root().ForEachComponent<Pixi>([&](Pixi&) { ++pixies; });
	EXPECT_EQ(pixies, GetParam().pixies);
}
