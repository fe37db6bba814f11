/*
 * Keeps reminders in memory and shows those whose time has come, through the sink or as a desktop
 * notification. ShowDue then drops a single one and moves a repeating one on.
 */
#include "engine/app/Reminders.h"

#include "engine/app/StartProgram.h"
#include "engine/core/Clock.h"

#include <algorithm>
#include <vector>

static std::vector<Reminder> waiting;

void Reminders::Schedule(Reminder reminder) {
	waiting.push_back(std::move(reminder));
}

void Reminders::Clear() {
	waiting.clear();
}

static void Show(const Reminder& reminder) {
	if (Reminders::sink)
		return Reminders::sink(reminder);
	// Called through the session's own bus tool: programs that only show notifications are often missing. Texts are
	// written as the tool's own quoted strings.
	const auto quoted = [](const std::string& text) {
		// Without the backslashes, a quote in a title would end the string early.
		std::string result = "\"";
		for (const char c : text)
			result += c == '"' || c == '\\' ? std::string{'\\', c} : std::string{c};
		return result + '"';
	};
	StartProgram({"gdbus", "call", "--session", "--dest", "org.freedesktop.Notifications", "--object-path",
				  "/org/freedesktop/Notifications", "--method", "org.freedesktop.Notifications.Notify", "\"Wendlow\"", "0",
				  "\"wendlow\"", quoted(reminder.title), quoted(reminder.text), "[]", "{}", "8000"});
}

void Reminders::ShowDue() {
	const DateTime now = Clock::Now();
	std::erase_if(waiting, [now](Reminder& reminder) {
		if (reminder.time > now)
			return false;
		Show(reminder);
		// A repeat of zero must leave here, as the loop below would never end.
		if (reminder.repeat <= TimeSpan{})
			return true;
		// Missed times are not made up: due at 9:00, hourly and seen at 11:30, it shows once and
		// comes next at 12:00.
		while (reminder.time <= now)
			reminder.time = reminder.time + reminder.repeat;
		return false;
	});
}
