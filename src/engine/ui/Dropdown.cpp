/*
 * The closed control is a slot with a label; a click builds the rows on an inner canvas, and
 * opened refers to that canvas's object so that Close can destroy it. A row's click goes through
 * Take, which ends in onChoose, while Choose and SetChoices change the choice without a signal.
 */
#include "engine/ui/Dropdown.h"

#include "engine/ui/Ui.h"

void Dropdown::OnCreate() {
	Ui ui(*this);
	label = ui.Text("").Fill(28).Do([](Label& label) { label.align = Align::Left; });
	ui.Add<Widget>("Down").Size(34, 34).At(Anchor::Right, {-28, 0}).With([](Ui place) {
		Icon* down = place.Icon("chevron").Size(34, 34);
		down->tint = Theme::accent;
		// Around its middle.
		down->Object().rotation = 90;
	});
	Choose(chosen);
}

void Dropdown::OnDisable() {
	Close();
}

void Dropdown::SetChoices(std::vector<std::string> newChoices) {
	Close();
	choices = std::move(newChoices);
	Choose(0);
}

// Clamps to the list: index 7 of three choices gives 2, and an empty list gives 0 with a blank
// label. The label is null until OnCreate, which calls this again.
void Dropdown::Choose(int index) {
	chosen = std::clamp(index, 0, std::max(0, int(choices.size()) - 1));
	if (label)
		label->SetText(choices.empty() ? "" : choices[size_t(chosen)]);
}

void Dropdown::Draw(DrawList& list) {
	DrawSurface(list, Theme::Surface(Look::Slot));
}

void Dropdown::TouchClick(const Touch&) {
	Open();
}

void Dropdown::Open() {
	const Vec2 size = GetFrame().realSize;
	Canvas* canvas = Ui(*this).Add<Canvas>("Choices", 10000).Fill().With([&](Ui above) {
		// Reaches far past the slot, so that a click beside the rows closes the list.
		above.ClickArea().Size(5000, 10000).OnClick(this, [this](const Touch&) { Close(); });
		above.Panel(Look::Card).At(Anchor::Top).Size(size.x, size.y * float(choices.size())).With([&](Ui card) {
			for (size_t i = 0; i < choices.size(); ++i)
				card.ClickArea()
						.Named(choices[i])
						.At(Anchor::Top, {0, size.y * float(i)})
						.Size(size.x, size.y)
						.OnClick(this, [this, i](const Touch&) { Take(int(i)); })
						.With([&](Ui row) {
							row.Text(choices[i], int(i) == chosen ? TextRole::Heading : TextRole::Body).Fill(28);
						});
		});
	});
	opened = &canvas->Object();
}

void Dropdown::Take(int index) {
	Close();
	Choose(index);
	onChoose(index);
}

void Dropdown::Close() {
	if (opened)
		opened->Destroy();
}
