// Opens an address in the player's browser or mail program. Addresses come from remote records, so only http, https and
// mailto are let through, and no shell ever sees them.
#pragma once

#include <string>

// False if the address is not allowed or nothing could be started.
bool OpenLink(const std::string& address);

// Takes the allowed addresses instead of the browser while it is set; tests read them this way.
extern void (*linkSink)(const std::string& address);
