#include "engine/store/Assets.h"

#include <gtest/gtest.h>

struct AssetsTest : testing::Test {
	void TearDown() override {
		Assets::Clear();
		StandIn::Clear();
	}
	std::string answers;
	void Load(const char* key) {
		Assets::Load(key, [this](bool loaded) { answers += loaded ? "+" : "-"; });
	}
};

TEST_F(AssetsTest, AnswersComeInALaterFrame) {
	Load("island");
	// No frame has run yet, so nothing may have answered even if the asset is at hand.
	EXPECT_EQ(answers, "");
	// An answer that asks anew gets its answer in the next frame, not in this one.
	Assets::Load("hut", [this](bool) { Load("tree"); });
	StandIn::Frame(0.02f);
	EXPECT_EQ(answers, "+");
	StandIn::Frame(0.02f);
	EXPECT_EQ(answers, "++");

	AssetHandle released = Assets::Load("bush", [this](bool) { answers += "released"; });
	// A handle released before the frame takes its answer with it, so the string stays at two
	// signs.
	released.Release();
	StandIn::Frame(0.02f);
	EXPECT_EQ(answers, "++");
}

TEST_F(AssetsTest, ADownloadCanBeSlowFailOrFindNobody) {
	Assets::bundleSize = 5000;
	int64_t size = 0;
	// Runs a frame of 10 seconds so that the answer is there before size is returned.
	const auto sizeOf = [&](const char* key) {
		Assets::GetDownloadSize(key, [&](int64_t bytes) { size = bytes; });
		StandIn::Frame(10);
		return size;
	};
	EXPECT_EQ(sizeOf("island"), 5000);

	// Only the next load fails, which gives the first minus; later loads of the same key work
	// again.
	Assets::Source().failNext = 1;
	Load("island");
	StandIn::Frame(0);
	EXPECT_EQ(answers, "-");

	Assets::Source().delay = 2;
	AssetHandle island = Assets::Load("island");
	// With a delay of 2 seconds, 1.5 is too early and 1.5 + 0.6 = 2.1 is enough.
	StandIn::Frame(1.5f);
	EXPECT_FALSE(island.IsDone());
	StandIn::Frame(0.6f);
	EXPECT_TRUE(island.IsLoaded());
	EXPECT_EQ(island.Progress(), 1);
	// Nothing is left to download once the asset was loaded.
	EXPECT_EQ(sizeOf("island"), 0);

	// What was loaded once is there without a connection too.
	Assets::Source().offline = true;
	// Offline, an asset never loaded has the size -1 and fails to load, while the island still
	// comes: minus from before, minus, plus.
	EXPECT_EQ(sizeOf("map"), -1);
	Load("map");
	Load("island");
	StandIn::Frame(10);
	EXPECT_EQ(answers, "--+");
}
