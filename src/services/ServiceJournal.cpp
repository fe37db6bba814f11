/*
 * Appends each event as one line of JSON to a log in the data folder and starts the file anew when
 * it has grown beyond 1 MiB.
 */
#include "services/ServiceJournal.h"

#include "engine/app/Engine.h"
#include "engine/core/Clock.h"

#include <fstream>

void ServiceJournal::Write(const std::string& service, const std::string& event, Json details) {
	const uintmax_t largest = 1 << 20;
	const std::filesystem::path path = Engine::DataFolder() / "services.log";
	std::error_code missing;
	// The error code avoids an exception for a file that isn't there, and later limits the change
	// of permissions to that case.
	const uintmax_t size = std::filesystem::file_size(path, missing);
	std::ofstream file(path, !missing && size > largest ? std::ios::trunc : std::ios::app);
	file << JsonText({{"time", Clock::Now()}, {"service", service}, {"event", event}, {"details", std::move(details)}})
		 << '\n';
	// It names the device, whose account belongs to whoever knows that name.
	if (missing)
		std::filesystem::permissions(path, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write, missing);
}
