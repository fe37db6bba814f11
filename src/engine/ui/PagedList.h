// A scroll list that always comes to rest with one of its rows, a page, in the middle.
#pragma once

#include "engine/ui/ScrollList.h"

class PagedList : public ScrollList {
public:
	explicit PagedList(Axis axis = Axis::Horizontal, float gap = 0) : ScrollList(axis, gap) {}

	Signal<int> onPageChange;

	int Page() const { return page; }
	int PageCount();
	void SetPage(int newPage, float seconds = 0.3f);

	void OnFrame() override;

protected:
	float RestFor(float letGoAt, float speed) override;

private:
	int page = 0;
};
