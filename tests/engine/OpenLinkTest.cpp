/*
 * Checks which addresses OpenLink lets through and how they reach the program that opens them. The
 * first test puts a recorder into linkSink, so that accepted addresses end up in a string. The
 * second sets no sink: it places a script named xdg-open at the front of PATH and reads back what
 * the script was given.
 */
#include "engine/app/OpenLink.h"
#include "engine/core/Log.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <thread>

TEST(OpenLink, LetsOnlyWebAndMailAddressesThrough) {
	static std::string opened;
	opened.clear();
	// The space after each address keeps them apart, so the comparison at the end also shows their
	// number and order.
	linkSink = [](const std::string& address) { opened += address + " "; };
	logSink = [](const std::string&, bool) {};
	for (const char* address : {"", "https://", "file:///etc/passwd", "javascript:alert(1)", "--help", "httpsx://a",
								"http:/a", " https://a.example", "https://a.example/\nb", "mailto:a@a.example?attach=/etc/passwd",
								"mailto:a@a.example?subject=Hi&attach=/etc/passwd&body="})
		EXPECT_FALSE(OpenLink(address)) << address;
	EXPECT_TRUE(OpenLink("HTTPS://a.example/?q=1&b=$(id)"));
	EXPECT_TRUE(OpenLink("mailto:help@a.example"));
	EXPECT_TRUE(OpenLink("mailto:a@b?subject=Hi&body="));
	EXPECT_EQ(opened, "HTTPS://a.example/?q=1&b=$(id) mailto:help@a.example mailto:a@b?subject=Hi&body= ");
	linkSink = nullptr;
	logSink = nullptr;
}

// The program that opens links gets the address as it is, whatever a shell would make of it.
TEST(OpenLink, HandsTheAddressOverAsOneArgument) {
	const std::filesystem::path folder = std::filesystem::path(getenv("XDG_DATA_HOME")) / "bin";
	std::filesystem::create_directories(folder);
	// The script writes the number of its arguments and the first one to "part" and then renames
	// it. The loop below therefore finds either no "got" or a complete one.
	std::ofstream(folder / "xdg-open") << "#!/bin/sh\nprintf '%s|' \"$#\" \"$1\" > '" << folder.string() << "/part'\n"
									   << "mv '" << folder.string() << "/part' '" << folder.string() << "/got'\n";
	std::filesystem::permissions(folder / "xdg-open", std::filesystem::perms::owner_all);
	const std::string path = getenv("PATH");
	setenv("PATH", (folder.string() + ":" + path).c_str(), 1);

	const std::string address = "https://a.example/?a=1;touch$IFS'x'&`id`";
	EXPECT_TRUE(OpenLink(address));
	std::string got;
	for (int i = 0; i < 500 && got.empty(); ++i) {
		std::this_thread::sleep_for(std::chrono::milliseconds(10));
		std::getline(std::ifstream(folder / "got"), got);
	}
	EXPECT_EQ(got, "1|" + address + "|");
	setenv("PATH", path.c_str(), 1);
}
