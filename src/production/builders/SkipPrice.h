// What it costs to end a wait at once: gems, fewer with the time that is left, or coins while the golden timer runs.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Vec.h"

#include <functional>
#include <string>

class TimedJob;

struct SkipPrice {
	// As it stands on a button.
	static std::string Text(TimeSpan left);
	// Ends the job when it was paid. A job that ended meanwhile, or is free by now, costs nothing; who has too little is
	// offered more, and nothing else happens.
	static void Pay(TimedJob& job, Vec3 from, const std::function<void()>& finished, const std::string& reason = {});
};
