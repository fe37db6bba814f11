// A view that asks about something on the board. If it has to wait in the queue, it waits once, and only for as long as there
// is a reason to ask.
#pragma once

struct Question {
	virtual ~Question() = default;
	// When its turn has come, and it knows what to ask.
	virtual bool IsStillWanted() const = 0;
};
