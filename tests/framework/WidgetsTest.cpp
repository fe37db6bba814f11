/*
 * Puts single widgets on an empty canvas and checks what they show after some time, a tap or a
 * change of the data behind them. The tests read label texts, bar values and the names of visible
 * pictures, so they depend on content and layout order but not on pixels. Widgets that follow a
 * currency or the clock are changed through that source and not through the widget.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/ui/Ui.h"
#include "engine/core/Clock.h"
#include "engine/ui/Tabs.h"
#include "framework/data/DataManager.h"
#include "framework/widgets/CountdownLabel.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "framework/widgets/FillBarAnimation.h"
#include "framework/widgets/PointerArrowConfig.h"
#include "framework/widgets/PriceButton.h"
#include "framework/widgets/UIRewardBubble.h"

#include <gtest/gtest.h>

class WidgetsTest : public testing::Test {
protected:
	HeadlessGame game;
	SceneObject& canvas = *NewObject("Canvas", [](SceneObject& canvas) { canvas.AddComponent<Canvas>(); });

	// The pictures that are on the screen.
	std::string Shown(SceneObject& object) const {
		std::string names;
		object.ForEachComponent<Icon>([&](Icon& icon) { names += icon.PictureName() + " "; });
		return names;
	}
};

TEST_F(WidgetsTest, ABarThatEndsLowerFillsUpFirst) {
	FillBar* bar = Ui(canvas).Bar();
	FillBarAnimation* animation = bar->Object().AddComponent<FillBarAnimation>();
	animation->SetDirectFill(0.8f);
	std::vector<float> calls;
	animation->FillAnimation(0.3f, [&] { calls.push_back(bar->Value()); });
	game.Run(0.25f);
	EXPECT_GT(bar->Value(), 0.8f);
	game.Run(1);
	// Going from 0.8 to 0.3 first fills to 1 and calls back there, then calls again at the new
	// value. Going up, as below, calls only once.
	EXPECT_EQ(calls, (std::vector<float>{1, 0.3f}));

	animation->FillAnimation(0.6f, [&] { calls.push_back(bar->Value()); });
	game.Run(1);
	EXPECT_EQ(calls.size(), 3u);

	bar->Object().SetActive(false);
	// An animation begun on a hidden bar must not call back, not even after the bar is shown
	// again.
	animation->FillAnimation(0.9f, [&] { calls.push_back(0); });
	bar->Object().SetActive(true);
	game.Run(1);
	EXPECT_EQ(calls.size(), 3u);
}

TEST_F(WidgetsTest, ARewardBubbleShowsEachKindOnce) {
	UIRewardBubble* bubble = Ui(canvas).Add<UIRewardBubble>("Bubble").Size(300, 300);
	bubble->InitRewardBubble();
	for (const char* picture : {"🥕", "🍎", "🥕", "🥚", "🌻"})
		bubble->SetSprite(picture);
	game.Run(1.5f);
	// The second carrot adds nothing, and of the four kinds given only the first three stand here.
	EXPECT_EQ(Shown(bubble->Object()), "🥕 🍎 🥚 bubble ");
	// Starting again clears the pictures of the last use and leaves the empty bubble.
	bubble->InitRewardBubble();
	EXPECT_EQ(Shown(bubble->Object()), "bubble ");
}

TEST_F(WidgetsTest, RaysStayWhileTheTickIsShown) {
	ExclamationMarkAnimationView* mark = Ui(canvas).Add<ExclamationMarkAnimationView>("Mark");
	mark->ShowRedNotificationIcon(true);
	EXPECT_EQ(Shown(mark->Object()), "rays ");
	mark->ShowRightNotificationIcon(true);
	mark->ShowRedNotificationIcon(false);
	// The red mark is off, but the tick still needs the rays. They go only when both are off.
	EXPECT_EQ(Shown(mark->Object()), "rays circle circle check ");
	mark->ShowRightNotificationIcon(false);
	EXPECT_EQ(Shown(mark->Object()), "");
}

TEST_F(WidgetsTest, APointerStaysWhereItWasFirstShown) {
	PointerArrowConfig* pointer = Ui(canvas).Add<PointerArrowConfig>("Pointer").Hidden();
	pointer->Show(Anchor::Top, {0, 50});
	pointer->Show(Anchor::Top, {0, 90});
	// The second call finds the pointer already shown, so its offset of 90 is ignored.
	EXPECT_EQ(pointer->Object().position.y, 50);
	pointer->Hide();
	EXPECT_FALSE(pointer->IsActive());
}

TEST_F(WidgetsTest, APriceTellsWhetherItCanBePaid) {
	PriceButton* button = Ui(canvas).Add<PriceButton>("Buy").Size(380, 136);
	DataManager::Coin().Init();
	DataManager::Coin().SetValue(40);
	// 50 is the price and 80 the old one, which is struck through. With 40 coins the price is
	// coloured as too high.
	button->SetPrice(DataManager::Coin(), 50, 80);
	game.Run();
	EXPECT_EQ(button->Text()->Text(), "<sprite=3> <size=75%><s>80</s></size> <color=#ffa08c>50</color>");
	// The label listens to the currency, so reaching exactly 50 removes the colour without another
	// SetPrice.
	DataManager::Coin().Add(10);
	EXPECT_EQ(button->Text()->Text(), "<sprite=3> <size=75%><s>80</s></size> 50");
	button->SetPrice(DataManager::Gems(), 0);
	// The button now asks for gems, so a change of the coins must no longer rewrite its text.
	DataManager::Coin().Add(-50);
	EXPECT_EQ(button->Text()->Text(), "Free");
}

TEST_F(WidgetsTest, APriceIsThereWhenItsPopupOpens) {
	SceneObject* popup = canvas.AddHiddenChild("Popup");
	popup->frame = std::make_unique<Frame>();
	PriceButton* button = Ui(*popup).Add<PriceButton>("Buy");
	// Set while the popup is still hidden, the text has to be kept for the moment it opens.
	button->SetPrice(DataManager::Coin(), 0, 0, "Take it");
	popup->SetActive(true);
	EXPECT_EQ(button->Text()->Text(), "Take it Free");
}

TEST_F(WidgetsTest, ACountdownFollowsTheClockAndEndsOnce) {
	int ends = 0;
	CountdownLabel* label = Ui(canvas).Add<CountdownLabel>("Timer");
	label->onEnd.Add(label, [&] { ++ends; });
	label->CountTo(Clock::Now() + TimeSpan::FromSeconds(600), "Ends in {0}");
	game.Run(1.1f);
	// 598.9 seconds are left, and the fraction is dropped: 598 seconds are 09:58.
	EXPECT_EQ(label->Text(), "Ends in 09:58");
	game.Leave(TimeSpan::FromSeconds(300));
	game.Run(1.1f);
	// 600 - 1.1 - 300 - 1.1 leaves 297.8 seconds, shown as 04:57.
	EXPECT_EQ(label->Text(), "Ends in 04:57");
	label->Object().SetActive(false);
	game.Leave(TimeSpan::FromSeconds(300));
	// The end passed while the label was hidden. It is reported when the label is back, and just
	// once in the two seconds that follow.
	label->Object().SetActive(true);
	game.Run(2);
	EXPECT_EQ(label->Text(), "Ends in 00:00");
	EXPECT_EQ(ends, 1);
}

TEST_F(WidgetsTest, OneTabIsChosen) {
	std::vector<int> chosen;
	Tabs* tabs = Ui(canvas).Add<Tabs>("Tabs", std::vector<std::string>{"Shop", "Gifts"});
	tabs->onChoose.Add(tabs, [&](int number) { chosen.push_back(number); });
	tabs->Choose(0);
	game.Run();
	game.Tap("Gifts");
	// Choosing by call and choosing by tap both reach the listener.
	EXPECT_EQ(chosen, (std::vector<int>{0, 1}));
	EXPECT_EQ(tabs->Chosen(), 1);
	// Saves a picture only when the environment variable names a folder, so an ordinary run writes
	// none.
	if (const char* folder = std::getenv("WENDLOW_PICTURES"))
		game.SavePicture(std::filesystem::path(folder) / "tabs.png");
}
