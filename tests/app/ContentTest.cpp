#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "engine/app/HeadlessGame.h"
#include "engine/core/ContentFolder.h"
#include "engine/store/ContentFile.h"

#include <gtest/gtest.h>

// Here, where all kinds are known. Each mistake names its file and place.
TEST(ContentTest, ThereAreNoMistakes) {
	HeadlessGame game(StartGame);
	game.RunUntil([] { return GamePlaySceneInitializer::Instance() && GamePlaySceneInitializer::Instance()->IsInit(); });
	for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder()))
		if (entry.path().extension() == ".json")
			ContentFile(entry.path().lexically_relative(ContentFolder()).string()).Root();
	EXPECT_EQ(ContentFile::Mistakes(), std::vector<std::string>());
}
