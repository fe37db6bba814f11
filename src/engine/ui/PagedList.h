// A scroll list of pages as large as itself, which always comes to rest with one of them in full view.
#pragma once

#include "engine/ui/ScrollList.h"

class PagedList : public ScrollList {
public:
	explicit PagedList(Axis axis = Axis::Horizontal, float gap = 0) : ScrollList(axis, gap) {}

	Signal<int> onPageChange;

	int Page() const { return page; }
	int PageCount() const;
	void SetPage(int newPage, float seconds = 0.3f);

protected:
	float RestFor(float letGoAt, float wanted) override;

private:
	void Turn(int newPage);

	int page = 0;
};
