// What stands around the game, in the real game: gates before it, reminders behind it, and what ads give in it.
#include "RestlessPlayer.h"
#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/hud/RewardBubbleHelper.h"
#include "economy/adpass/AdPassManager.h"
#include "economy/energyshop/EnergyView.h"
#include "economy/purchases/IAPManager.h"
#include "engine/app/HeadlessGame.h"
#include "engine/app/OpenLink.h"
#include "engine/app/Reminders.h"
#include "engine/core/Clock.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/DataManager.h"
#include "production/pixies/AdPixi.h"
#include "production/pixies/AdPixies.h"
#include "services/store/StoreService.h"

#include <fstream>
#include <gtest/gtest.h>

// Runs the real game with its remote settings read from a temporary folder, and checks the gates
// before play, the reminders during absence and the rewards for ads and purchases. Serve writes a
// record into that folder and is called before Start, because the gates act while the game is
// starting. The game is created only by Start, which leaves a test time to set its records and
// static hooks first. Those hooks outlive a test, so the destructor clears them. Time passes
// through Run, Restart, Leave or the clock itself.
struct OnlineServicesTest : testing::Test {
	std::filesystem::path remote = std::filesystem::temp_directory_path() / fmt::format("wendlow-remote-{}", getpid());
	std::unique_ptr<HeadlessGame> game;

	OnlineServicesTest() {
		std::filesystem::create_directories(remote);
		FirebaseRemoteConfig::serviceFolder = remote;
	}
	~OnlineServicesTest() override {
		FirebaseRemoteConfig::serviceFolder.clear();
		linkSink = nullptr;
		Reminders::sink = nullptr;
		// The game goes before the folder that it reads from.
		game.reset();
		std::filesystem::remove_all(remote);
	}
	// The stream is a temporary, so the file is closed and complete when this statement ends.
	void Serve(const std::string& record, const std::string& text) const { std::ofstream(remote / (record + ".json")) << text; }
	void Start() { game = std::make_unique<HeadlessGame>(StartGame); }
	// There is no instance until the board's scene exists, so null counts as not playable yet.
	static bool IsPlayable() { return GamePlaySceneInitializer::Instance() && GamePlaySceneInitializer::Instance()->IsInit(); }
	void StartAndPlay() {
		Start();
		game->RunUntil(IsPlayable);
		game->Run(3);
	}
	void TapAndWait(const char* name) {
		game->Tap(name);
		game->Run(1.2f);
	}
};

TEST_F(OnlineServicesTest, MaintenanceHoldsTheStartAndCountsDown) {
	const DateTime now(2026, 5, 4, 9);
	Serve("MaintenanceBreak", ToText(Json{{"message", "Sweeping"}, {"startDate", now.ToText()},
										  {"endDate", (now + TimeSpan::FromSeconds(90)).ToText()}}));
	Serve("ForceUpdate", R"({"androidVersion": []})");
	Start();
	game->RunUntil([&] { return game->Shows("Sweeping"); });
	// The break has 90 seconds to go and some pass before the text shows, so this part fits every
	// count from 01:29 down to 01:20.
	EXPECT_TRUE(game->Shows("01:2"));
	// Longer than the whole break. The count must stop at 00:00 instead of going below it, and the
	// gate stays shut even then.
	game->Run(100);
	EXPECT_TRUE(game->Shows("00:00"));
	EXPECT_FALSE(IsPlayable());
}

TEST_F(OnlineServicesTest, AnOldVersionLeadsToTheNewOneOnly) {
	// Static, so the sink can write to it without a capture and it is still there after the test
	// function ends.
	static std::string opened;
	linkSink = [](const std::string& address) { opened = address; };
	Serve("ForceUpdate", R"({"androidURL": "https://new.example/", "androidVersion": [2], "buttonText": "Go"})");
	Start();
	game->RunUntil([&] { return game->IsVisible("ForceUpdateView/Update"); });
	game->Run(1);
	game->Tap("ForceUpdateView/Update");
	EXPECT_EQ(opened, "https://new.example/");
	game->Run(2);
	// Following the link does not open the gate: the same window must still be there.
	EXPECT_TRUE(game->IsVisible("ForceUpdateView/Update"));
	EXPECT_FALSE(IsPlayable());
}

TEST_F(OnlineServicesTest, TermsAreAgreedToOnce) {
	Serve("TermsOfService", "true");
	Start();
	game->RunUntil([&] { return game->IsVisible("TermsOfServiceView/I agree"); });
	game->Run(1);
	EXPECT_FALSE(IsPlayable());
	game->Tap("TermsOfServiceView/I agree");
	game->RunUntil(IsPlayable);
	game->Restart();
	// Nobody taps this time, so the game gets here only if it remembers the consent across the
	// restart.
	game->RunUntil(IsPlayable);
}

TEST_F(OnlineServicesTest, RemindersComeWhileThePlayerIsAwayOnly) {
	static std::vector<std::string> shown;
	// A static keeps its content when the test is repeated in the same process.
	shown.clear();
	// The daily tasks call every evening.
	Reminders::sink = [](const Reminder& reminder) {
		if (reminder.title != "Today's tasks are waiting")
			shown.push_back(reminder.title);
	};
	StartAndPlay();
	// Lets the hours pass while the game is paused, then 200 more while it runs, and asks for due
	// reminders both times. One that came during play would land in the same list.
	const auto leave = [&](int hours) {
		game->engine->Pause(true);
		Clock::SetNow(Clock::Now() + TimeSpan::FromHours(hours));
		Reminders::ShowDue();
		game->engine->Pause(false);
		Clock::SetNow(Clock::Now() + TimeSpan::FromHours(200));
		Reminders::ShowDue();
		// Hands out the titles and leaves an empty list for the next call.
		return std::exchange(shown, {});
	};
	// Exactly one: a reminder that came again during play would make two and fail the check.
	const auto has = [](const std::vector<std::string>& titles, const char* title) { return std::ranges::count(titles, title) == 1; };
	EXPECT_FALSE(has(leave(47), "Wendlow misses you"));
	EXPECT_TRUE(has(leave(49), "Wendlow misses you"));
	// Seven short of the default, so that it fills up while the player is away. By the next
	// absence it is full and there is nothing to announce.
	DataManager::Energy().SetValue(DataManager::Energy().defaultValue - 7, Clock::Now());
	EXPECT_TRUE(has(leave(24), "Full of energy!"));
	EXPECT_FALSE(has(leave(24), "Full of energy!")) << "it is full already";
}

TEST_F(OnlineServicesTest, AnAdPassTaskPaysOnceAndComesBackWithTheNextPeriod) {
	StartAndPlay();
	EXPECT_FALSE(AdPassManager::Instance()->IsAdPassAvailabel());
	// Without the celebration.
	DataManager::Level().SetValue(4);
	game->Restart();
	game->RunUntil(IsPlayable);
	game->Run(3);
	TapAndWait("ad-pass");
	const int coins = DataManager::Coin().Value();
	// Refused while the task is undone, and again below after it has paid, so coins can rise by 20
	// only once.
	EXPECT_FALSE(AdPassManager::Instance()->Claim(0, {})) << "not done yet";
	game->Tap("AdPassView/Free");
	game->Run(1);
	TapAndWait("AdPassView/Claim");
	EXPECT_EQ(DataManager::Coin().Value(), coins + 20);
	EXPECT_FALSE(AdPassManager::Instance()->Claim(0, {}));

	game->Restart(TimeSpan::FromHours(1));
	game->RunUntil(IsPlayable);
	EXPECT_TRUE(AdPassManager::Instance()->CurrentTasks()[0].progress.IsClaimedReward);
	// Five hours after the claim in all, which is in the next period, so the task is open again.
	// After one hour it was still marked as claimed.
	game->Restart(TimeSpan::FromHours(4));
	game->RunUntil(IsPlayable);
	EXPECT_FALSE(AdPassManager::Instance()->CurrentTasks()[0].progress.IsClaimedReward);

	// Whoever is late to claim it gets it all the same.
	for (const bool isAway : {true, false}) {
		AdPassManager::Instance()->DoTask(0);
		ASSERT_TRUE(AdPassManager::Instance()->CanClaim(0));
		// Read after the task is done but before the 9 hours, so the difference is just what the
		// unclaimed task pays. Exactly 20 also rules out a second payment.
		const int before = DataManager::Coin().Value();
		if (isAway) {
			game->Restart(TimeSpan::FromHours(9));
			game->RunUntil(IsPlayable);
		} else {
			game->Leave(TimeSpan::FromHours(9));
		}
		game->Run(2);
		EXPECT_EQ(DataManager::Coin().Value(), before + 20);
	}
}

TEST_F(OnlineServicesTest, WhoClosesAnAdEarlyCanAskForTheNextOne) {
	StartAndPlay();
	GameplayUIManager::GetView<EnergyView>()->Show(EnergyView::Shop);
	game->Run(1);
	// Scrolls the shop up by 800 to bring the ad offer into reach.
	game->Drag(Vec2{540, 1300}, Vec2{540, 500}, 0.3f);
	game->Run(2);
	const int energy = DataManager::Energy().Value();
	for (const char* end : {"AdView/Close", "AdView/Close", "AdView/Thank you!"}) {
		// Looks at the result of the round before: after each of the two early closes the energy
		// must be unchanged. Only the third ad is watched to its end, and the check after the loop
		// sees its gain.
		EXPECT_EQ(DataManager::Energy().Value(), energy);
		game->Tap("EnergyView/WatchAd");
		game->RunUntil([&] { return game->IsVisible(end); });
		TapAndWait(end);
		game->Run(4);
	}
	EXPECT_GT(DataManager::Energy().Value(), energy);
}

TEST_F(OnlineServicesTest, WhatIsBoughtForTheAdPassIsNeverLost) {
	// The fixture does not reset this static, so the test sets it to Ask in its last line.
	StoreService::answer = StoreService::Buy;
	StartAndPlay();
	DataManager::Level().SetValue(12);
	game->Restart();
	game->RunUntil(IsPlayable);
	game->Run(3);
	// A reference, so the checks below see the state after the purchase and not a copy from before
	// it.
	const auto& tasks = AdPassManager::Instance()->CurrentTasks();
	EXPECT_FALSE(tasks.back().IsFinishedTask());
	IAPManager::Instance()->PurchaseProduct("wendlow.adpass.2");
	game->Run(2);
	EXPECT_TRUE(tasks.back().IsFinishedTask());
	// Counted between the purchases, so that only the second one can account for a new bubble.
	const size_t bubbles = RewardBubbleHelper::Instance()->Bubbles().size();
	IAPManager::Instance()->PurchaseProduct("wendlow.adpass.1");
	game->Run(2);
	EXPECT_GT(RewardBubbleHelper::Instance()->Bubbles().size(), bubbles) << "no task of this period asks for it";

	// What nobody claimed is paid while the next start is still under way, and takes nothing from what waits already.
	const int chests = RestlessPlayer::Owned()["Chests_2"];
	game->Restart(TimeSpan::FromDays(8));
	game->RunUntil(IsPlayable);
	EXPECT_EQ(RestlessPlayer::Owned()["Chests_2"], chests);
	EXPECT_GE(RestlessPlayer::Owned()["Chests_3"], 3);
	StoreService::answer = StoreService::Ask;
}

TEST_F(OnlineServicesTest, AnAdPixieGivesOneOfItsGiftsForAnAd) {
	StartAndPlay();
	AdPixies& pixies = *AdPixies::Instance();
	pixies.CreateAdPixi();
	game->RunUntil([&] { return game->Find<AdPixi>(); });
	// Becomes empty when the pixie is destroyed, which the test checks at the end.
	Ref<AdPixi> pixi = game->Find<AdPixi>();
	game->Run(2);
	ASSERT_FALSE(pixi->rewards.empty());
	// A copy, because the pixie and its list are gone by the time the gift is looked for.
	const RewardConfig gift = pixi->rewards[0];
	// The board may hold such items already, so the test counts them and expects exactly one more.
	const size_t before = AreaManager::Instance()->FindItemCell(gift.itemID, gift.level).size();
	pixi->OnClick();
	game->Run(1);
	TapAndWait("AdPixiRewardView/Watch");
	game->Run(6);
	TapAndWait("AdView/Thank you!");
	game->Run(2);
	EXPECT_FALSE(pixi);
	EXPECT_EQ(AreaManager::Instance()->FindItemCell(gift.itemID, gift.level).size(), before + 1);
}
