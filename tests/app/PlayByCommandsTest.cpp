/*
 * Runs one script of text commands on three boards in turn and checks the captured output for two
 * answers that a board gives when a command has nothing to act on.
 */
#include "app/PlayByCommands.h"

#include "engine/app/Engine.h"
#include "engine/core/ContentFolder.h"

#include <gtest/gtest.h>

#include <iostream>

// Boards differ in what they have: a command that finds nothing to do says so.
TEST(PlayByCommandsTest, EachCommandIsAnsweredOnEachBoard) {
	const std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("wendlow-commands-{}", getpid());
	std::filesystem::create_directories(folder);
	std::filesystem::copy_file(ContentFolder().parent_path() / "tests/saves/day9.db", folder / "settings.db");
	std::string script;
	for (const char* board : {"GamePlay", "ActiveEventScene-0", "MetaGamePlayScene"})
		script += fmt::format("travel {}\nearn 60\nlevel\nfollow\nway {{\"merge\": \"*\"}}\nlook 18 17\ncell 18 17\ngive Eggs 2\nrich\nitems\n"
							  "faults\ncontrols\nshow MarketView\nwindows 3\nrestart 1\n", board);
	std::istringstream in(script + "taught\n");
	std::ostringstream out;
	// PlayByCommands is driven through the standard streams, so their buffers are swapped. The old
	// ones must go back before in and out are destroyed, or std::cin and std::cout would keep
	// dangling pointers.
	std::streambuf *const oldIn = std::cin.rdbuf(in.rdbuf()), *const oldOut = std::cout.rdbuf(out.rdbuf());
	PlayByCommands({.dataFolder = folder});
	std::cin.rdbuf(oldIn);
	std::cout.rdbuf(oldOut);
	std::filesystem::remove_all(folder);
	for (const char* answer : {"This board has no levels.", "No live event counts here now."})
		EXPECT_NE(out.str().find(answer), std::string::npos) << answer;
}
