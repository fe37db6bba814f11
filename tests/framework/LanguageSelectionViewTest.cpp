/*
 * Walks through the three outcomes of a tap in the language list: a language that isn't ready, the
 * current one and a new one. Which ones are ready comes from a remote record, so the config is set
 * up before the views. The callback given to Show is counted to tell when a choice is final.
 */
#include "framework/views/LanguageSelectionView.h"
#include "engine/app/HeadlessGame.h"
#include "engine/ui/Canvas.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GlobalUIManager.h"
#include "framework/views/InfoView.h"
#include "framework/views/ToastMessageView.h"

#include <fstream>
#include <gtest/gtest.h>

TEST(LanguageSelectionView, OnlyReadyLanguagesCanBeChosen) {
	HeadlessGame game;
	LanguageSelectionView* languages = nullptr;
	InfoView* info = nullptr;
	ToastMessageView* toast = nullptr;
	FirebaseRemoteConfig::serviceFolder = Engine::DataFolder();
	std::ofstream(Engine::DataFolder() / "LanguageSelectConfig.json")
			<< R"({"English": true, "German": true, "Spanish": false})";
	NewObject("Config", [](SceneObject& object) { object.AddComponent<FirebaseRemoteConfig>()->Init(); });
	NewObject("Views", [&](SceneObject& canvas) {
		canvas.AddComponent<Canvas>();
		languages = BaseView::Create<LanguageSelectionView>(canvas);
		info = BaseView::Create<InfoView>(canvas);
		toast = BaseView::Create<ToastMessageView>(canvas);
		canvas.AddComponent<GlobalUIManager>();
	});
	game.Run(1);
	int chosen = 0;
	const auto choose = [&](const char* name) {
		languages->Show([&] { ++chosen; });
		game.Run(1);
		game.Tap(name);
		game.Run(1);
	};

	// Spanish is listed but switched off in the record: a toast appears, the list stays open and
	// nothing is chosen.
	choose("Español");
	EXPECT_TRUE(languages->IsActive());
	EXPECT_TRUE(toast->IsActive());
	EXPECT_EQ(MergeLocalization::CurrentLanguage(), "English");

	// The current language needs no confirmation, so the list closes and the callback runs at
	// once.
	choose("English");
	EXPECT_FALSE(languages->IsActive() || info->IsActive());
	EXPECT_EQ(chosen, 1);

	choose("Deutsch");
	EXPECT_FALSE(languages->IsActive());
	EXPECT_EQ(MergeLocalization::CurrentLanguage(), "German");
	// German is already set here, but the callback waits for the OK in the info view.
	EXPECT_EQ(chosen, 1);
	game.Tap("OK");
	EXPECT_EQ(chosen, 2);
	FirebaseRemoteConfig::serviceFolder.clear();
}
