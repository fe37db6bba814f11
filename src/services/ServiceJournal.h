// Stands in for the services that only listen: analytics, crash reports, ads. What they would be told is written to
// services.log in the game's data folder, one JSON object to a line.
#pragma once

#include "engine/store/Json.h"

class ServiceJournal {
public:
	static void Write(const std::string& service, const std::string& event, Json details = {});
};
