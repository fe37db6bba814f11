#include "engine/app/HeadlessGame.h"
#include "engine/ui/Ui.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "framework/widgets/FillBarAnimation.h"
#include "framework/widgets/PointerArrowConfig.h"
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
	EXPECT_EQ(calls, (std::vector<float>{1, 0.3f}));

	animation->FillAnimation(0.6f, [&] { calls.push_back(bar->Value()); });
	game.Run(1);
	EXPECT_EQ(calls.size(), 3u);

	bar->Object().SetActive(false);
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
	EXPECT_EQ(Shown(bubble->Object()), "🥕 🍎 🥚 bubble ");
	bubble->InitRewardBubble();
	EXPECT_EQ(Shown(bubble->Object()), "bubble ");
}

TEST_F(WidgetsTest, RaysStayWhileTheTickIsShown) {
	ExclamationMarkAnimationView* mark = Ui(canvas).Add<ExclamationMarkAnimationView>("Mark");
	mark->ShowRedNotificationIcon(true);
	EXPECT_EQ(Shown(mark->Object()), "rays ");
	mark->ShowRightNotificationIcon(true);
	mark->ShowRedNotificationIcon(false);
	EXPECT_EQ(Shown(mark->Object()), "rays circle circle check ");
	mark->ShowRightNotificationIcon(false);
	EXPECT_EQ(Shown(mark->Object()), "");
}

TEST_F(WidgetsTest, APointerStaysWhereItWasFirstShown) {
	PointerArrowConfig* pointer = Ui(canvas).Add<PointerArrowConfig>("Pointer").Hidden();
	pointer->Show(Anchor::Top, {0, 50});
	pointer->Show(Anchor::Top, {0, 90});
	EXPECT_EQ(pointer->Object().position.y, 50);
	pointer->Hide();
	EXPECT_FALSE(pointer->IsActive());
}
