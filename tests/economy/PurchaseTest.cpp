/*
 * Checks that a purchase is granted exactly once, whatever happens between paying and granting. A
 * small shop scene without a board asks IAPManager for a product, StoreService answers in the way
 * set beforehand, and the grant registered with SetGrant adds 10 gems. Restarts and killed
 * processes interrupt this path, and the balance is then compared with what was paid. The last
 * test compares the store's catalogue with the list of product ids.
 */
#include "../KilledProcess.h"
#include "economy/purchases/IAPManager.h"
#include "engine/app/HeadlessGame.h"
#include "engine/core/Random.h"
#include "engine/store/ContentFile.h"
#include "engine/store/StoredSettings.h"
#include "engine/ui/Canvas.h"
#include "framework/GlobalUIManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/InGameLoadingView.h"
#include "framework/views/InfoView.h"
#include "services/store/StoreService.h"
#include "services/store/StoreView.h"

#include <gtest/gtest.h>

static const char* const product = "wendlow.gems.1";

static void StartShop(Engine& engine) {
	engine.scenes.Register("Shop", [](SceneObject& scene) {
		scene.AddChild("Views", [](SceneObject& canvas) {
			canvas.AddComponent<Canvas>(100);
			BaseView::Create<InGameLoadingView>(canvas);
			BaseView::Create<InfoView>(canvas);
			BaseView::Create<StoreView>(canvas);
			canvas.AddComponent<GlobalUIManager>();
		});
		scene.AddComponent<DataManager>();
		scene.AddComponent<IAPManager>()->iapProductIds = {{product}, {}};
	});
	engine.scenes.Load("Shop");
}

struct PurchaseTest : testing::Test {
	PurchaseTest() { Begin(); }
	// The answer is static and outlives the test, so it is put back for the next one.
	~PurchaseTest() override { StoreService::answer = StoreService::Ask; }

	// Registers what the product gives, then runs a second in which a purchase left over from
	// before can be granted. Tests call it again after a restart.
	void Begin() {
		IAPManager::SetGrant(product, [] { DataManager::Gems().Add(10); });
		game.Run(1);
	}
	static int Gems() { return DataManager::Gems().Value(); }
	void Buy() {
		IAPManager::Instance()->PurchaseProduct(product, [this](const std::string&) { ++successes; },
												[this](const std::string&) { ++failures; });
		game.Run(1);
	}

	HeadlessGame game{StartShop};
	// Must stay below game: members are initialised in order, and the balance can be read only
	// once the shop runs.
	const int before = Gems();
	int successes = 0, failures = 0;
};

TEST_F(PurchaseTest, IsDecidedInTheStoresWindow) {
	Buy();
	EXPECT_TRUE(game.Shows("This is a trial purchase."));
	if (const char* folder = std::getenv("WENDLOW_PICTURES"))
		game.SavePicture(std::filesystem::path(folder) / "store.png");
	game.Tap("Buy for nothing");
	game.Run(1);
	EXPECT_EQ(Gems(), before + 10);
	EXPECT_FALSE(game.Shows("Connecting to Store"));

	Buy();
	game.Tap("No, thanks");
	game.Run(1);
	EXPECT_TRUE(game.Shows("Unable to purchase"));
	game.Tap("OK");
	game.Run(1);
	EXPECT_EQ(Gems(), before + 10);
	EXPECT_EQ(successes, 1);
	EXPECT_EQ(failures, 1);
	EXPECT_EQ(IAPManager::IapPurchaseCount(), 1);
}

TEST_F(PurchaseTest, ThatTheGameNeverHeardOfComesAtTheNextStart) {
	StoreService::answer = StoreService::Interrupt;
	Buy();
	EXPECT_EQ(Gems(), before);
	// The first start delivers the purchase, and the second shows that it isn't delivered again.
	for (int start = 0; start < 2; ++start) {
		game.Restart({}, true);
		Begin();
		EXPECT_EQ(Gems(), before + 10);
	}
	// The callbacks belonged to the run that ended. Only the registered grant pays here.
	EXPECT_EQ(successes, 0);
}

TEST_F(PurchaseTest, ThatIsNeverAnsweredDoesNotKeepThePlayer) {
	// The store asks as long as the player likes.
	Buy();
	game.Run(60);
	game.Tap("Buy for nothing");
	game.Run(1);
	EXPECT_EQ(successes, 1);

	StoreService::answer = StoreService::Interrupt;
	Buy();
	EXPECT_TRUE(game.Shows("Connecting to Store"));
	// No answer comes, but within 22 seconds the waiting view is gone, the second 10 gems are
	// there and the success is reported.
	game.Run(22);
	EXPECT_FALSE(game.Shows("Connecting to Store"));
	EXPECT_EQ(Gems(), before + 20);
	EXPECT_EQ(successes, 2);
}

TEST_F(PurchaseTest, WaitsUntilSomebodyKnowsWhatItGives) {
	// An empty function takes the grant away, so the purchase stays open over the restart.
	IAPManager::SetGrant(product, {});
	StoreService::answer = StoreService::Interrupt;
	Buy();
	game.Restart();
	game.Run(1);
	EXPECT_EQ(Gems(), before);
	{
		// Lives only to the end of the block. The grant tied to it is void before the next frame,
		// and the purchase goes on waiting.
		const Tracked boardThatIsLeft;
		IAPManager::SetGrant(product, [] { DataManager::Gems().Add(10); }, &boardThatIsLeft);
	}
	game.Run(1);
	EXPECT_EQ(Gems(), before);
	Begin();
	EXPECT_EQ(Gems(), before + 10);
}

TEST_F(PurchaseTest, FailsAloudWhileTheStoreIsAway) {
	StoreService::answer = StoreService::Buy;
	// The store would say yes, but the next request to it fails.
	StoreService::line.failNext = 1;
	Buy();
	game.Run(1);
	EXPECT_TRUE(game.Shows("Unable to purchase"));
	EXPECT_EQ(failures, 1);
	EXPECT_EQ(Gems(), before);
}

// Another process buys without end and is killed at some moment. Whatever was paid has been given once.
TEST(PurchaseKillTest, PaidOnceGrantedOnce) {
	const char* wanted = std::getenv("WENDLOW_KILLS");
	// The process id keeps runs at the same time out of each other's folders.
	const std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("wendlow-kills-{}", getpid());
	// Counted up in the process that is killed and read in this one, so it has to lie in shared
	// memory.
	const Shared<std::atomic<int>> given;
	int start = -1;
	StoreService::answer = StoreService::Buy;
	for (int kill = 0; kill < (wanted ? std::atoi(wanted) : 12); ++kill) {
		const auto buyForEver = [&] {
			HeadlessGame game(StartShop, {.dataFolder = folder});
			IAPManager::SetGrant(product, [&] {
				DataManager::Gems().Add(10);
				++*given;
			});
			game.Run();
			for (;;) {
				IAPManager::Instance()->PurchaseProduct(product);
				game.Run();
			}
		};
		// Waits for one to five more grants, then for a delay that differs from kill to kill: 0,
		// 2919, 838 microseconds and so on. So the kills hit different steps of a purchase.
		const int enough = *given + 1 + kill % 5;
		ASSERT_TRUE(KillDuring(buyForEver, [&] { return *given >= enough; }, useconds_t(kill * 7919 % 5000)));

		HeadlessGame game(StartShop, {.dataFolder = folder});
		// The balance before the first purchase. The loaded one already holds what the killed
		// process bought.
		if (start < 0)
			start = DataManager::Gems().defaultValue;
		IAPManager::SetGrant(product, [] { DataManager::Gems().Add(10); });
		game.Run(1);
		// The folder is kept from kill to kill, so orders and gems both add up: after 7 orders the
		// balance must be start + 70.
		const int orders = StoredSettings(folder / "store.db").GetInt("Orders");
		EXPECT_GT(orders, 0);
		EXPECT_EQ(DataManager::Gems().Value(), start + 10 * orders) << "after kill " << kill;
		EXPECT_TRUE(StoreService::Unfinished().empty());
	}
	StoreService::answer = StoreService::Ask;
	std::filesystem::remove_all(folder);
}

TEST(StoreContentTest, EveryProductCanBeBought) {
	// The list of mistakes is shared, so it is emptied first to hold only those of this test.
	ContentFile::Mistakes().clear();
	const auto ids = ContentFile("remote/IapProductIds.json").Read<IapProductIdsConfig>();
	for (const auto& [id, sold] : StoreService::Catalogue().products) {
		EXPECT_TRUE(ids.Holds(id)) << id;
		EXPECT_GT(sold.price, 0) << id;
	}
	// The other direction: every id in the two lists must be in the catalogue, as every product
	// there must be in the lists.
	for (const auto& list : {ids.consumableProductIds, ids.nonConsumableProductIds})
		for (const std::string& id : list)
			EXPECT_TRUE(StoreService::Catalogue().products.contains(id)) << id;
	EXPECT_TRUE(ContentFile::Mistakes().empty());
}
