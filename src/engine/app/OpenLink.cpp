/*
 * Checks an address, then hands it to linkSink or else to xdg-open. IsAllowed goes by scheme and
 * characters; HasOnlyText looks further into mail addresses.
 */
#include "engine/app/OpenLink.h"

#include "engine/app/StartProgram.h"
#include "engine/core/Log.h"

#include <algorithm>
#include <cctype>
#include <string_view>

void (*linkSink)(const std::string& address) = nullptr;

// A mail program may take more from an address, such as a file of the player to attach.
static bool HasOnlyText(std::string_view mail) {
	// Steps from '?' to each '&'. In "?subject=Hi&cc=x" the second field refuses the whole
	// address, and so does an empty one, as after a last '&'.
	for (size_t at = mail.find('?'); at != mail.npos; at = mail.find('&', at)) {
		const std::string_view field = mail.substr(++at);
		if (!field.starts_with("subject=") && !field.starts_with("body="))
			return false;
	}
	return true;
}

static bool IsAllowed(const std::string& address) {
	const auto startsWith = [&](std::string_view scheme) {
		// The length comes first, so that equal can't read past a short address; a bare scheme
		// fails as well.
		return address.size() > scheme.size() &&
			   std::equal(scheme.begin(), scheme.end(), address.begin(),
						  [](char a, char b) { return a == std::tolower(static_cast<unsigned char>(b)); });
	};
	const bool isPlain =
			std::none_of(address.begin(), address.end(), [](unsigned char c) { return c <= ' ' || c == 127; });
	return isPlain && (startsWith("https://") || startsWith("http://") || (startsWith("mailto:") && HasOnlyText(address)));
}

bool OpenLink(const std::string& address) {
	if (!IsAllowed(address)) {
		LogError("A link was not opened: only web and mail addresses are");
		return false;
	}
	if (linkSink) {
		linkSink(address);
		return true;
	}
	// True means that xdg-open started, not that a page opened.
	return StartProgram({"xdg-open", address});
}
