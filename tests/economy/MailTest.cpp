/*
 * Follows mails and a balloon offer from their arrival to the payment. Mails come from the game's
 * own list or from the player's account, and a claim has to hold across restarts, even when the
 * account never heard of it. The tests compare balances before and after, and count what is still
 * in the box.
 */
#include "ShopBoard.h"

#include "board/hands/ItemUpgradeManager.h"
#include "economy/balloons/BalloonHelper.h"
#include "economy/mailbox/MailBoxManager.h"
#include "engine/core/Clock.h"
#include "services/backend/AccountService.h"

// Below that level, nobody has an account.
struct MailTest : ShopBoard {
	MailTest() : ShopBoard(6) {}

	static MailBoxManager& Box() { return *MailBoxManager::Instance(); }
	static size_t Personal() { return size_t(std::ranges::count_if(Box().Mails(), &MailConfig::isPersonalMail)); }
};

TEST_F(MailTest, AMailIsPaidOnce) {
	const int coins = DataManager::Coin().Value(), gems = DataManager::Gems().Value();
	game.Tap("mail");
	game.Run(1);
	Picture("mail.png");
	game.Tap("Claim");
	game.Run(1);
	EXPECT_EQ(DataManager::Coin().Value(), coins + 50);
	EXPECT_EQ(DataManager::Gems().Value(), gems + 5);
	Restart();
	EXPECT_TRUE(std::ranges::none_of(Box().Mails(), [](const MailConfig& mail) { return mail.Id == 1; }));
}

TEST_F(MailTest, ComesToAGameThatIsNeverClosed) {
	// The clock starts before any mail is due and is then moved on without a restart, so the
	// running box has to find the mail by itself within 120 seconds.
	Clock::SetNow({2025, 12, 31, 9});
	Restart();
	EXPECT_TRUE(Box().Mails().empty());
	Clock::SetNow({2026, 1, 2, 9});
	game.Run(120);
	EXPECT_EQ(Box().Mails().size(), 1u);
	EXPECT_TRUE(game.IsVisible("mail"));
}

// Some of the player's own, which nobody gave a number, and two of them equal.
TEST_F(MailTest, OnlyTheClaimedOneGoes) {
	MailRemoteConfid personal;
	for (int coins : {7, 9, 9}) {
		MailConfig mail;
		mail.isPersonalMail = true;
		mail.MailBoxBaseConfigs[MailSlotType::CurrencyReward].rewardConfigs = {{.isCurruncyReward = true, .curruncyValue = coins}};
		personal.MailConfigs.push_back(mail);
	}
	game.RunUntil([] { return PlayfabManager::IsLoggedIn(); });
	// Needs the login awaited above. The restart below then lets the box read the mails from the
	// account.
	PlayfabManager::Instance()->SetTitlePlayerAccountObjectsData("PersonalMail", ToText(personal), [](bool) {});
	game.Run(1);
	Restart();
	game.RunUntil([] { return Personal() == 3; });
	// Passes a copy, so the argument stays valid whatever the claim does to the list.
	const auto claimLast = [] { Box().ClaimMail(MailConfig(Box().Mails().back())); };

	int coins = DataManager::Coin().Value();
	const size_t all = Box().Mails().size();
	claimLast();
	// The expected balance is raised inside the check and carried on to the next: 9, 9 and then 7,
	// as claims go from the back of the list.
	EXPECT_EQ(DataManager::Coin().Value(), coins += 9);
	EXPECT_EQ(Personal(), 2u);
	// The game ends before it hears that the account knows.
	Restart();
	game.RunUntil([] { return Personal() == 2; });
	// And before the account knows.
	AccountService::line.failNext = 1;
	// The account misses this claim, yet after the restart only one personal mail may be left.
	claimLast();
	EXPECT_EQ(DataManager::Coin().Value(), coins += 9);
	Restart();
	game.RunUntil([] { return Personal() == 1; });
	claimLast();
	EXPECT_EQ(DataManager::Coin().Value(), coins += 7);
	game.Run(1);
	Restart();
	game.RunUntil([] { return PlayfabManager::IsLoggedIn(); });
	game.Run(3);
	EXPECT_EQ(Personal(), 0u);
	EXPECT_EQ(Box().Mails().size(), all - 3);
}

TEST_F(MailTest, ABalloonBringsWhatThePlayerWorksOnAndWaits) {
	const auto things = ResourceManager::Instance()->FindItem("Clover's Things 2");
	const auto balloons = [] {
		std::vector<ItemBuyBalloon*> all;
		BalloonHelper::Instance()->Object().ForEachComponent<ItemBuyBalloon>([&](ItemBuyBalloon& balloon) { all.push_back(&balloon); });
		return all;
	};
	// Two upgrades to the same item and level ask for the same balloon, and only one may fly.
	for (int made = 0; made < 2; ++made)
		ItemUpgradeManager::Instance()->onItemUpgrade(things->id, things->level, {});
	ASSERT_EQ(balloons().size(), 1u) << "one of a kind";
	game.Run(14);
	Restart();
	ASSERT_EQ(balloons().size(), 1u);

	DataManager::Gems().SetValue(30);
	balloons()[0]->OnClick();
	game.Run(1);
	Picture("balloon.png");
	game.Tap("SpecialOfferPopUp/Buy");
	game.Run(2);
	// A price of 30 less 20 % is 24, which leaves 6 of the 30 gems.
	EXPECT_EQ(DataManager::Gems().Value(), 6) << "30 less 20 %";
	EXPECT_EQ(balloons().size(), 0u);
	EXPECT_FALSE(AreaManager::Instance()->GetSameTypeMergebleItemCell(things->id, things->level).empty());
}
