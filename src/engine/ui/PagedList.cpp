#include "engine/ui/PagedList.h"

#include "engine/core/SceneObject.h"
#include "engine/ui/Canvas.h"

// Pages are as long as the window, with the gap between them.
int PagedList::PageCount() const {
	const float step = ViewportLength() + Gap();
	return step > 0 ? std::max(1, int(std::lround((ContentLength() + Gap()) / step))) : 1;
}

void PagedList::SetPage(int newPage, float seconds) {
	newPage = std::clamp(newPage, 0, PageCount() - 1);
	SetOffset(float(newPage) * (ViewportLength() + Gap()), seconds);
	Turn(newPage);
}

void PagedList::Turn(int newPage) {
	if (page == newPage)
		return;
	page = newPage;
	onPageChange(page);
}

float PagedList::RestFor(float letGoAt, float wanted) {
	const float step = ViewportLength() + Gap();
	// A flick turns one page, however strong it was.
	const float at = letGoAt / step, flick = wanted / step - at;
	const int next = std::abs(flick) > 0.2f ? (flick > 0 ? int(std::floor(at)) + 1 : int(std::ceil(at)) - 1)
											: int(std::lround(at));
	Turn(std::clamp(next, 0, PageCount() - 1));
	return float(page) * step;
}
