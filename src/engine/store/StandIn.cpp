#include "engine/store/StandIn.h"

#include <utility>
#include <vector>

struct Answer {
	std::function<void(bool)> call;
	bool reached;
	float seconds;
};
static std::vector<Answer> waiting;

void StandIn::Answer(std::function<void(bool reached)> answer) {
	const bool fails = offline || failNext > 0;
	if (!offline && failNext > 0)
		--failNext;
	waiting.push_back({std::move(answer), !fails, delay});
}

void StandIn::Frame(float seconds) {
	// Called only after the walk, since an answer may ask again and so add to the list being
	// walked.
	std::vector<::Answer> due;
	std::erase_if(waiting, [&](::Answer& answer) {
		answer.seconds -= seconds;
		if (answer.seconds > 0)
			return false;
		due.push_back(std::move(answer));
		return true;
	});
	for (const ::Answer& answer : due)
		answer.call(answer.reached);
}

void StandIn::Clear() {
	waiting.clear();
}
