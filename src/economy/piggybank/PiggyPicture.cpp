/*
 * Draws the pig in layers, from the body over the gems and the glass to the cracks, which is why
 * OnCreate adds them in this order. The gems and cracks are made once; SetFill and SetCracks only
 * switch them on and off.
 */
#include "economy/piggybank/PiggyPicture.h"

#include "engine/ui/Ui.h"

// In the field of the drawing, seen from its middle: the rows of gems from the bottom up, and how far each row reaches.
struct GemRow {
	int count;
	float y, reach;
};
static constexpr GemRow rows[]{{4, 39, 15}, {5, 32, 23}, {5, 25, 24}, {4, 18, 15}};

void PiggyPicture::OnCreate() {
	Widget::OnCreate();
	SetSize({size, size});
	const float unit = size / 128;
	Ui ui(*this);
	ui.Icon("piggy bank").Size(size, size);
	for (const GemRow& row : rows)
		for (int i = 0; i < row.count; ++i) {
			// Runs evenly from -reach to +reach: 4 gems with a reach of 15 lie at -15, -5, 5 and
			// 15. A row needs at least two gems for this.
			const float x = row.reach * (2 * float(i) / float(row.count - 1) - 1);
			// The tilt looks random but is the same each time: the first gems turn by -25, 22 and
			// 19 degrees.
			gems.push_back(&ui.Icon("gem").Size(14 * unit, 14 * unit).At(Anchor::Center, Vec2{x, row.y} * unit)
									.Turned(float(gems.size() * 47 % 50) - 25)->Object());
		}
	ui.Icon("piggy bank glass").Size(size, size);
	for (const auto& [x, y, turn] : {std::tuple(-22.f, -8.f, 10.f), {26.f, 2.f, 160.f}})
		cracks.push_back(&ui.Icon("crack").Size(size * 0.6f, size * 0.6f).At(Anchor::Center, Vec2{x, y} * unit).Turned(turn)->Object());
	SetFill(0);
	SetCracks(0);
}

void PiggyPicture::SetFill(float part) {
	// Rounds up, so that even a little shows a gem: a tenth of 18 gems is 1.8, which shows 2.
	const auto shown = size_t(std::ceil(std::clamp(part, 0.f, 1.f) * float(gems.size())));
	for (size_t i = 0; i < gems.size(); ++i)
		gems[i]->SetActive(i < shown);
}

void PiggyPicture::SetCracks(int count) {
	for (size_t i = 0; i < cracks.size(); ++i)
		cracks[i]->SetActive(int(i) < count);
}
