/*
 * Builds a popup of fixed texts that explains the pass: a picture on top, a card for each line of
 * a small table, and a button that closes it.
 */
#include "events/core/GoldenTicketInfoView.h"

#include "framework/views/Localized.h"

void GoldenTicketInfoView::Build() {
	struct Line {
		const char *picture, *text;
	};
	// Being static, the lines can be read in the inner operation, which captures nothing.
	static constexpr Line lines[]{{"🎁", "Each stage of the road has a second reward for you."},
								  {"✅", "Those of stages that you have passed already are yours at once."},
								  {"⏳", "The pass belongs to this event and holds until it ends."}};
	BuildPopup(900, 1190, "The Pass").With([this](Ui panel) {
		panel.Icon("rays").Size(420, 420).At(Anchor::Top, {0, 50})->tint = Color::Hex(0xffd45c, 0.6f);
		panel.Icon("golden ticket").Size(300, 300).At(Anchor::Top, {0, 110});
		// Three cards of 156 take 468 without their gaps. A fourth would come close to the button.
		panel.Column(18).At(Anchor::Top, {0, 440}).With([](Ui column) {
			for (const auto& [picture, text] : lines)
				column.Panel(Look::Card).Size(780, 156).With([&](Ui card) {
					card.Icon(picture).Size(104, 104).At(Anchor::Left, {28, 0});
					card.Text(text, TextRole::Body).Do(Localized::Add).Size(590, 120).At(Anchor::Right, {-28, 0});
				});
		});
		panel.Button("OK").Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, [this] { Hide(); });
	});
}
