// For a service that may never answer: the first counts, its answer or, after so many seconds, the one that is given here.
// What comes later, or after the owner has gone, is not heard.
//
//	service.LogIn(name, InTime(*this, 10, [this](const Answer& answer) { ... }, Answer{.error = Unreachable}));
#pragma once

#include "engine/core/Tween.h"

template <class Callable, class Late> auto InTime(Component& owner, float seconds, Callable answer, Late late) {
	const auto isAnswered = std::make_shared<bool>(false);
	const Tween limit = After(owner.Object(), seconds, [isAnswered, answer, late] {
		if (!std::exchange(*isAnswered, true))
			answer(late);
	});
	return WhileAlive(&owner, [isAnswered, answer, limit](const auto& result) {
		if (std::exchange(*isAnswered, true))
			return;
		Tween(limit).Kill();
		answer(result);
	});
}
