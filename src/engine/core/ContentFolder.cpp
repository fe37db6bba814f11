/*
 * Looks for the content at the first call and keeps the answer until the program ends.
 */
#include "engine/core/ContentFolder.h"

static std::filesystem::path FindContent() {
	std::error_code error;
	std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe", error);
	// A program in /usr/bin looks in /usr/share.
	std::filesystem::path installed = program.parent_path().parent_path() / "share/wendlow/content";
	// The error of read_symlink is asked first, because is_directory overwrites it.
	if (!error && std::filesystem::is_directory(installed, error))
		return installed;
	return WENDLOW_CONTENT_DIR;
}

std::filesystem::path ContentFolder() {
	static const std::filesystem::path folder = FindContent();
	return folder;
}
