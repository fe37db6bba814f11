/*
 * Checks that StoredSettings brings values back after a reopening, a killed process, damage to its
 * file and a second user. Most tests write with one instance in a block of its own, whose end
 * closes the store, and read with another. Damage is done to the file directly, either between two
 * instances or under an open one. GetState then tells whether the store was usable, was set aside,
 * is in use elsewhere or could not be made.
 */
#include "../KilledProcess.h"
#include "engine/store/StoredSettings.h"

#include <gtest/gtest.h>

#include <climits>
#include <fstream>
#include <sqlite3.h>
#include <unistd.h>

namespace fs = std::filesystem;

struct StoredSettingsTest : testing::Test {
	fs::path folder = fs::path(getenv("XDG_DATA_HOME")) / "settings";
	fs::path file = folder / "player.db";

	// Nothing is carried over between tests. The folder itself is not made again here, so opening
	// a store has to create it.
	void SetUp() override { fs::remove_all(folder); }
};

TEST_F(StoredSettingsTest, KeepsEachKindOfValue) {
	// The length is given because the zero byte would otherwise end the text. It serves as key and
	// as value, with a quote that would break a statement put together from plain text.
	const std::string odd("a'b\0\n\xf0\x9f\x8d\x84", 9);
	{
		StoredSettings settings(file);
		EXPECT_EQ(settings.GetState(), StoredSettings::Ready);
		settings.SetInt("lives", -7);
		settings.SetFloat("version", 0.1f);
		settings.SetFloat("whole", 2);
		settings.SetString(odd, odd);
		settings.SetInt("gone", 1);
		ASSERT_TRUE(settings.Flush());
		// "gone" was already flushed and must be removed from the file, while "brief" comes and
		// goes before it is ever written. There is no second flush, so closing the store has to
		// write this.
		settings.Delete("gone");
		settings.SetInt("brief", 1);
		settings.Delete("brief");
	}
	StoredSettings settings(file);
	EXPECT_EQ(settings.GetInt("lives"), -7);
	EXPECT_EQ(settings.GetFloat("version"), 0.1f);
	EXPECT_EQ(settings.GetFloat("whole"), 2);
	EXPECT_EQ(settings.GetString(odd), odd);
	// A value of another kind is not converted: the number gives way to the fallback.
	EXPECT_EQ(settings.GetString("lives", "of another kind"), "of another kind");
	EXPECT_FALSE(settings.Has("gone"));
	EXPECT_FALSE(settings.Has("brief"));
	EXPECT_EQ(settings.Keys().size(), 4u);

	settings.DeleteAll();
	settings.SetInt("new", 1);
	settings.Flush();
	EXPECT_EQ(settings.Keys(), std::vector<std::string>{"new"});
}

TEST_F(StoredSettingsTest, MakesATextOnceForAllChangesOfAFrame) {
	int cells = 0, made = 0;
	// Refers to cells instead of copying it, so the text shows the count at the time it is made,
	// and made tells how often that happened.
	const auto text = [&] { return ++made, std::to_string(cells); };
	{
		StoredSettings settings(file);
		for (; cells < 7; ++cells)
			settings.SetStringLater("board", text);
		EXPECT_TRUE(settings.Has("board"));
		EXPECT_EQ(made, 0);
		// Reading makes the text, with cells at 7 after the loop. The flushes below use that text,
		// so made stays at 1.
		EXPECT_EQ(settings.GetString("board"), "7");
		settings.Flush();
		settings.Flush();
		EXPECT_EQ(made, 1);

		// Made at the flush, and never if another value or none replaces it.
		cells = 8;
		settings.SetStringLater("board", text);
		settings.SetStringLater("replaced", text);
		settings.SetString("replaced", "by this");
		settings.SetStringLater("deleted", text);
		settings.Delete("deleted");
		settings.Flush();
		// Just "board" was made, once. The texts for the replaced and the deleted key were dropped
		// uncalled.
		EXPECT_EQ(made, 2);

		// The making itself may read and change settings.
		settings.SetStringLater("nested", [&] {
			// This runs when the store is closed. "board" is "8" by then and "nested" has no value
			// yet, so the text is "8?", and the count set on the way must be saved too.
			settings.SetInt("count", 3);
			return settings.GetString("board") + settings.GetString("nested", "?");
		});
	}
	StoredSettings settings(file);
	EXPECT_EQ(settings.GetString("board"), "8");
	EXPECT_EQ(settings.GetString("replaced"), "by this");
	EXPECT_FALSE(settings.Has("deleted"));
	EXPECT_EQ(settings.GetString("nested"), "8?");
	EXPECT_EQ(settings.GetInt("count"), 3);
}

// A process that saves without pause is killed again and again. Its keys always change together, so they must be found
// equal, and not older than what it knew to be written.
TEST_F(StoredSettingsTest, AKilledGameLosesAtMostItsLastFrame) {
	// The killed process raises it and the test reads it afterwards, so it has to lie in memory
	// that both can see.
	const Shared<std::atomic<int>> written;
	for (int round = 0; round < 15; ++round) {
		const int before = *written;
		const auto saveForEver = [&] {
			StoredSettings settings(file);
			for (int frame = *written + 1;; ++frame) {
				// The lengths run from 0 to 11 * 900 = 9900 dots, so one save is spread over a
				// good part of the file and a kill can fall in the middle of it.
				for (int key = 0; key < 12; ++key)
					settings.SetString(std::to_string(key),
									   std::to_string(frame) + std::string(size_t(key) * 900, '.'));
				if (!settings.Flush())
					return;
				*written = frame;
			}
		};
		// Every fifth lives long enough to move its log into the file.
		const int frames = round % 5 == 4 ? 80 : 1 + round % 5;
		// Waits for new frames of this round: 1, 2, 3, 4 and then 80, three times over. The last
		// argument differs from round to round, from 0 up to 14 * 37 = 518.
		ASSERT_TRUE(KillDuring(saveForEver, [&] { return *written >= before + frames; }, useconds_t(round * 37 % 700)));

		StoredSettings settings(file);
		ASSERT_EQ(settings.GetState(), StoredSettings::Ready);
		const int found = std::stoi(settings.GetString("0", "-1"));
		// The kill may fall between the flush and the line that notes it, so one frame more than
		// noted is right as well. At the end of the round the note is set to what was found, and
		// the next process counts on from there.
		ASSERT_TRUE(found == *written || found == *written + 1) << found << " for " << *written;
		for (int key = 1; key < 12; ++key)
			ASSERT_EQ(settings.GetString(std::to_string(key)),
					  std::to_string(found) + std::string(size_t(key) * 900, '.'));
		*written = found;
	}
}

TEST_F(StoredSettingsTest, WhatCannotBeReadIsSetAsideAndNeverOverwritten) {
	const auto damageMiddle = [this] {
		{
			StoredSettings settings(file);
			for (int i = 0; i < 300; ++i)
				settings.SetString("key" + std::to_string(i), std::string(200, 'x'));
		}
		// Opened for reading and writing, because writing alone would empty the file. The first
		// 16384 bytes stay whole, so the damage does not show at the beginning of the file.
		std::fstream(file, std::ios::in | std::ios::out).seekp(16384).write(std::string(30000, '\x7f').data(), 30000);
	};
	// In turn: foreign text, a store with a ruined middle, a folder in place of the file, and an
	// empty file.
	const std::function<void()> damages[] = {
			[this] {
				std::ofstream(file) << "This is a letter, and long enough to be taken for a store by its length alone.";
			},
			damageMiddle,
			[this] { fs::create_directories(file / "something"); },
			[this] { std::ofstream{file}; },
	};

	for (int i = 0; i < int(std::size(damages)); ++i) {
		// Removes the store but not what was set aside before. That is why the number in the
		// expected name grows with i: the new file must not replace an older one.
		fs::remove_all(file);
		fs::create_directories(folder);
		damages[i]();
		const bool isFile = fs::is_regular_file(file);
		const auto size = isFile ? fs::file_size(file) : 0;

		{
			StoredSettings settings(file);
			ASSERT_EQ(settings.GetState(), StoredSettings::SetAside) << i;
			EXPECT_EQ(settings.SetAsidePath(), folder / ("player.damaged-" + std::to_string(i + 1) + ".db"));
			EXPECT_TRUE(fs::exists(settings.SetAsidePath()));
			// The same size as before the opening shows that the damaged file was moved as it was,
			// not cut or begun anew.
			EXPECT_EQ(isFile ? fs::file_size(settings.SetAsidePath()) : 0, size);
			EXPECT_TRUE(settings.Keys().empty());
			settings.SetInt("fresh", 1);
		}
		StoredSettings settings(file);
		EXPECT_EQ(settings.GetState(), StoredSettings::Ready);
		EXPECT_EQ(settings.GetInt("fresh"), 1);
	}
}

// Short of its last pages, a small store still opens, and its first values can be read.
TEST_F(StoredSettingsTest, AStoreThatWasCutShortIsNotTakenForAWholeOne) {
	// The six values take 72000 bytes, so each of these lengths loses some of them. Two lengths
	// are multiples of 16384 and two are not.
	for (const uintmax_t left : {30000, 16384 * 2, 16384 * 3, 50000}) {
		fs::remove_all(folder);
		{
			StoredSettings settings(file);
			for (int i = 0; i < 6; ++i)
				settings.SetString("key" + std::to_string(i), std::string(12000, 'x'));
		}
		// Resizing could also lengthen a file, so make sure that this really cuts it.
		ASSERT_GT(fs::file_size(file), left);
		fs::resize_file(file, left);
		{
			StoredSettings settings(file);
			EXPECT_EQ(settings.GetState(), StoredSettings::SetAside) << left;
			settings.SetInt("fresh", 1);
			EXPECT_TRUE(settings.Flush());
		}
		EXPECT_EQ(StoredSettings(file).GetInt("fresh"), 1);
	}
}

TEST_F(StoredSettingsTest, AStoreThatGoesBadWhileTheGameRunsIsWrittenAnew) {
	const std::string text(70000, 'x');
	{
		StoredSettings settings(file);
		for (int i = 0; i < 60; ++i)
			settings.SetString("key" + std::to_string(i), text);
		settings.SetInt("gone", 1);
	}
	{
		StoredSettings settings(file);
		// About 3 MB of the 4.2 MB are overwritten while the store is open. The writes below then
		// meet the damage.
		std::fstream(file, std::ios::in | std::ios::out).seekp(16384).write(std::string(3'000'000, '\x7f').data(), 3'000'000);
		settings.Delete("gone");
		// Changes the even keys alone. The odd ones must come back with their old text although
		// much of the file was destroyed, so the open store has to write out everything it knows,
		// not just the changes.
		for (int i = 0; i < 60; i += 2) {
			settings.SetString("key" + std::to_string(i), "new");
			EXPECT_TRUE(settings.Flush());
		}
		EXPECT_FALSE(settings.IsFailing());
	}
	StoredSettings settings(file);
	EXPECT_EQ(settings.GetState(), StoredSettings::Ready);
	// The 60 keys without "gone": a value deleted around the time of the damage must not return
	// with the rewriting.
	EXPECT_EQ(settings.Keys().size(), 60u);
	for (int i = 0; i < 60; ++i)
		EXPECT_TRUE(settings.GetString("key" + std::to_string(i)) == (i % 2 ? text : "new")) << i;
}

TEST_F(StoredSettingsTest, ANumberThatIsTooBigStaysBig) {
	// The temporary is closed at the end of this line, which writes the value and leaves the file
	// free for the direct access below.
	StoredSettings(file).SetInt("coins", 1);
	sqlite3* database = nullptr;
	ASSERT_EQ(sqlite3_open(file.c_str(), &database), SQLITE_OK);
	sqlite3_exec(database, "UPDATE settings SET value = 1 << 40", nullptr, nullptr, nullptr);
	sqlite3_close(database);
	// 1 << 40 does not fit into an int. Cutting off the upper bits would leave 0 coins, so the
	// value is held at the largest int instead.
	EXPECT_EQ(StoredSettings(file).GetInt("coins"), INT_MAX);
}

TEST_F(StoredSettingsTest, ASecondGameIsToldThatTheStoreIsInUse) {
	StoredSettings first(file);
	first.SetInt("owner", 1);
	first.Flush();

	const pid_t other = fork();
	if (other == 0) {
		StoredSettings second(file);
		second.SetInt("owner", 2);
		// Leaves without running destructors, since the child also has a copy of first and of the
		// test program's state. The exit code carries its verdict back, and 0 from waitpid means a
		// normal exit with code 0.
		_exit(second.GetState() == StoredSettings::InUse && !second.Flush() ? 0 : 1);
	}
	int end = -1;
	waitpid(other, &end, 0);
	EXPECT_EQ(end, 0);
	// The same holds within one process, where a lock that belongs to the process alone would not
	// keep the second instance out.
	EXPECT_EQ(StoredSettings(file).GetState(), StoredSettings::InUse);

	first.SetInt("still", 1);
	EXPECT_TRUE(first.Flush());
	EXPECT_EQ(first.GetInt("owner"), 1);
}

TEST_F(StoredSettingsTest, OnlyThePlayerCanReadTheFiles) {
	fs::create_directories(folder);
	std::ofstream(folder / "tokens.db").close();
	// One store exists beforehand and can be read by others, the other is made anew. Both must end
	// up at 0600.
	fs::permissions(folder / "tokens.db", fs::perms(0644));
	StoredSettings old(folder / "tokens.db"), fresh(file);
	old.SetString("token", "secret");
	fresh.SetString("token", "secret");
	// Both stores are flushed and still open when the folder is listed, so files that lie beside a
	// store while it is in use are checked too.
	old.Flush();
	fresh.Flush();
	for (const auto& entry : fs::directory_iterator(folder))
		EXPECT_EQ(entry.status().permissions(), fs::perms(0600)) << entry.path();
}

TEST_F(StoredSettingsTest, AStoreThatCannotBeMadeSaysSo) {
	// No folder can be made under /proc, whatever rights the user has.
	StoredSettings settings("/proc/wendlow/player.db");
	EXPECT_EQ(settings.GetState(), StoredSettings::Unavailable);
	settings.SetInt("kept", 1);
	EXPECT_FALSE(settings.Flush());
	// Values are still kept in memory for as long as the instance lives, even if they cannot be
	// written.
	EXPECT_EQ(settings.GetInt("kept"), 1);
}
