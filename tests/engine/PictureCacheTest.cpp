#include "engine/draw/Atlas.h"
#include "engine/draw/PictureCache.h"
#include "engine/draw/WindowTarget.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <fstream>

// What one start has painted, the next one finds. The colour tells whether a picture came from the cache or was painted.
struct PictureCacheTest : testing::Test {
	void SetUp() override {
		std::filesystem::remove_all(folder);
		PictureCache::Open(folder);
		Show(Color::Hex(0xff0000));
		Atlas::Keep();
		PictureCache::Close();
	}
	~PictureCacheTest() override {
		PictureCache::Close();
		std::filesystem::remove_all(folder);
	}

	// As at a new start: under the same name, the atlas begins anew.
	static Picture Plan(Color color) {
		const auto paint = [color] {
			Image image(40, 30);
			for (Pixel& pixel : image.pixels)
				pixel = {uint8_t(color.r * 255), uint8_t(color.g * 255), uint8_t(color.b * 255), 255};
			return image;
		};
		return Atlas::Add("kept", 40, 30, paint);
	}
	static DrawList Draw(Color color) {
		DrawList list;
		list.Clear({100, 100});
		const Picture picture = Plan(color);
		list.Add(picture, {}, picture.size);
		list.Sort();
		return list;
	}
	static Pixel Show(Color color) {
		return Look(Draw(color));
	}
	static Pixel Look(const DrawList& list) {
		Atlas::Prepare(list.Quads());
		const Atlas::Spot& spot = Atlas::SpotOf(list.Quads()[0].picture);
		EXPECT_TRUE(spot.IsOpaque());
		EXPECT_EQ(spot.finest, 0);
		return Atlas::Pages()[size_t(spot.page)].pixels[size_t(spot.at.y) * Atlas::pageSize + size_t(spot.at.x)];
	}
	bool IsFound() const {
		PictureCache::Open(folder);
		const Pixel pixel = Show(Color::Hex(0x0000ff));
		PictureCache::Close();
		EXPECT_TRUE(pixel == Pixel({255, 0, 0, 255}) || pixel == Pixel({0, 0, 255, 255}));
		return pixel.r == 255;
	}

	static size_t FindPicture(const std::string& bytes) {
		std::string row;
		for (int x = 0; x < 40; ++x)
			row += std::string("\xff\0\0\xff", 4);
		return bytes.find(row);
	}

	const std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("wendlow-pictures-{}", getpid());
	const std::filesystem::path file = folder / "pictures";
};

TEST_F(PictureCacheTest, TheNextStartFindsWhatWasPainted) {
	EXPECT_TRUE(IsFound());
	EXPECT_TRUE(IsFound()) << "for as long as it is there";
	EXPECT_EQ(Show(Color::Hex(0x0000ff)).b, 255) << "nothing is read where no folder was named, as in tests";
}

TEST_F(PictureCacheTest, DamageCostsTimeButNeverAWrongPicture) {
	std::ifstream in(file, std::ios::binary);
	const std::string whole((std::istreambuf_iterator<char>(in)), {});
	const size_t picture = FindPicture(whole);
	ASSERT_NE(picture, std::string::npos);
	const auto write = [&](const std::string& bytes) { std::ofstream(file, std::ios::binary) << bytes; };
	// In the head, in the list of all pictures, and in this one.
	for (const size_t at : {size_t(0), size_t(8), size_t(16), size_t(30), size_t(50), picture, picture + 500}) {
		SCOPED_TRACE(at);
		std::string damaged = whole;
		damaged[at] = char(damaged[at] ^ 4);
		write(damaged);
		EXPECT_FALSE(IsFound());
		write(whole.substr(0, at));
		EXPECT_FALSE(IsFound());
	}
	write(whole);
	EXPECT_TRUE(IsFound());
}

// A small window reads only the smaller copies; what it needs later is there, or painted if it was damaged.
TEST_F(PictureCacheTest, FinerCopiesFollowWhenTheyAreNeeded) {
	for (const bool isDamaged : {false, true}) {
		if (isDamaged) {
			std::ifstream in(file, std::ios::binary);
			std::string whole((std::istreambuf_iterator<char>(in)), {});
			whole[FindPicture(whole)] ^= 4;
			std::ofstream(file, std::ios::binary) << whole;
		}
		PictureCache::Open(folder);
		const DrawList list = Draw(Color::Hex(0x0000ff));
		Atlas::Prepare(list.Quads(), 0.1f);
		EXPECT_EQ(Atlas::SpotOf(list.Quads()[0].picture).finest, 2);
		EXPECT_EQ(Look(list), isDamaged ? Pixel({0, 0, 255, 255}) : Pixel({255, 0, 0, 255}));
		PictureCache::Close();
	}
}

// It uploads a picture once, which must be whole also when it grows from nothing, and so must be what its gray copy is made
// of. That one is kept as well.
TEST_F(PictureCacheTest, AWindowOfTheNextStartsShowsWhatFirstHadNoSize) {
	SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, 90, 160, 32, SDL_PIXELFORMAT_RGBA32);
	SDL_Renderer* renderer = SDL_CreateSoftwareRenderer(surface);
	const auto redAt = [surface](int x) { return static_cast<uint8_t*>(surface->pixels)[20 * surface->pitch + 4 * x]; };
	for (const char* start : {"second", "third"}) {
		SCOPED_TRACE(start);
		PictureCache::Open(folder);
		WindowTarget window(renderer);
		const Picture picture = Plan(Color::Hex(0x0000ff));
		for (const float size : {0.f, 35.f}) {
			DrawList list;
			list.Clear({90, 160});
			list.Add(picture, Affine::At({5, 5}), {size, size});
			list.Add(picture, Affine::At({50, 5}), {size, size}, {}, 1);
			list.Sort();
			window.Draw(list, Color::Hex(0x000000));
		}
		EXPECT_EQ(redAt(20), 255);
		EXPECT_EQ(redAt(65), Pixel({255, 0, 0, 255}).Light());
		Atlas::Keep();
		PictureCache::Close();
	}
	SDL_DestroyRenderer(renderer);
	SDL_FreeSurface(surface);
}

TEST_F(PictureCacheTest, AFolderThatCannotBeWrittenDoesNoHarm) {
	std::filesystem::remove_all(folder);
	std::ofstream(folder) << "a file in its place";
	PictureCache::Open(folder);
	Show(Color::Hex(0x00ff00));
	Atlas::Keep();
	PictureCache::Close();
	EXPECT_FALSE(IsFound());
}
