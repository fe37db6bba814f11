/*
 * Checks the text, bar, picture and closing of the loading view. The fixture reads them from the
 * object tree, since the tests look at what the player would see.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/store/ContentFile.h"
#include "engine/ui/Ui.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/views/LoadingPicture.h"
#include "framework/views/LoadingView.h"

#include <gtest/gtest.h>

class LoadingViewTest : public testing::Test {
protected:
	HeadlessGame game;
	LoadingView* view = BaseView::Create<LoadingView>(*NewObject("Canvas", [](SceneObject& canvas) { canvas.AddComponent<Canvas>(); }));

	// Takes the first label below the first stack, so a change in the layout of the view can make
	// it read another text.
	std::string Progress() const { return view->Object().GetComponentInChildren<Stack>()->Object().GetComponentInChildren<Label>()->Text(); }
	float Bar() const { return view->Object().GetComponentInChildren<FillBar>()->Value(); }
	std::string Picture() const { return view->Object().GetComponentInChildren<LoadingPicture>()->Object().Name(); }
};

TEST_F(LoadingViewTest, TellsHowFarTheGameIs) {
	view->Show("GamePlay");
	EXPECT_EQ(Progress(), "Loading...2 %");
	EXPECT_FLOAT_EQ(Bar(), 0.02f);
	view->SetLoadingBar(0.567f);
	// The percentage is cut off, not rounded: 0.567 gives 56.
	EXPECT_EQ(Progress(), "Loading...56 %");
	view->SetDownloadingBar(0.5f, 10485760, 20971520);
	EXPECT_EQ(Progress(), "Downloading...5.00 MB/10.00 MB");
	EXPECT_FLOAT_EQ(Bar(), 0.5f);
}

TEST_F(LoadingViewTest, EachBoardHasItsPicture) {
	view->Show("GamePlay");
	EXPECT_EQ(Picture(), "default");
	// The stored index picks among the pictures of GamePlay, giving "GamePlay 1";
	// MetaGamePlayScene goes by its name alone.
	PlayerPrefbsHelper::SetInt("LastDpIndex", 1);
	view->SetDp("GamePlay");
	game.Run();
	EXPECT_EQ(Picture(), "GamePlay 1");
	view->SetDp("MetaGamePlayScene");
	game.Run();
	EXPECT_EQ(Picture(), "MetaGamePlayScene");
	EXPECT_TRUE(ContentFile::Mistakes().empty());
}

TEST_F(LoadingViewTest, GoesAMomentLaterUnlessItIsShownAgain) {
	view->Show("GamePlay");
	view->Hide();
	game.Run(1.4f);
	EXPECT_TRUE(view->IsActive());
	// Showing the view again cancels the pending Hide; otherwise it would be gone within these two
	// seconds.
	view->Show("GamePlay");
	game.Run(2);
	EXPECT_TRUE(view->IsActive());
	view->Hide();
	view->Hide();
	game.Run(1.6f);
	EXPECT_FALSE(view->IsActive());
}
