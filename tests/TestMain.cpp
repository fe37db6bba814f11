#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <iostream>

// Every test program keeps its stored game in a folder of its own and opens no
// window, so that all of them can run at once and beside a real game.
int main(int argc, char** argv) {
	std::string folder = (std::filesystem::temp_directory_path() / "wendlow-test-XXXXXX").string();
	if (!mkdtemp(folder.data())) {
		std::cerr << "No temporary folder could be made at " << folder << "\n";
		return 1;
	}
	setenv("XDG_DATA_HOME", folder.c_str(), 1);
	setenv("SDL_VIDEODRIVER", "dummy", 1);
	setenv("SDL_AUDIODRIVER", "dummy", 1);

	testing::InitGoogleTest(&argc, argv);
	int result = RUN_ALL_TESTS();

	std::error_code ignored;
	std::filesystem::remove_all(folder, ignored);
	return result;
}
