/*
 * Lists roles and names from credits.json and scrolls them upwards by itself. Build fills the list
 * once, OnShowStart returns it to the top, and OnFrame moves it after a short rest.
 */
#include "board/hud/CreditView.h"

#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/store/LaterContent.h"
#include "framework/MergeLocalization.h"
#include "framework/views/Localized.h"

struct CreditEntry {
	std::string role;
	std::vector<std::string> names;
};
JSON_FIELDS(CreditEntry, role, names)
static const LaterContent later{[] { ContentFile("credits.json").Read<std::vector<CreditEntry>>(); }};

// Canvas units per second, the free way after the last line, and how long the first lines rest.
static constexpr float moveSpeed = 70, lead = 560, restSeconds = 2;

void CreditView::Build() {
	BuildPopup(900, 1300, "Credits").With([this](Ui panel) {
		content = panel.List(Axis::Vertical, 14).Size(780, 1080).At(Anchor::Top, {0, 130}).With([](Ui lines) {
			for (const CreditEntry& entry : ContentFile("credits.json").Read<std::vector<CreditEntry>>()) {
				lines.Add<Widget>("Gap").Size(10, 40);
				lines.Text(entry.role, TextRole::Heading).Do(Localized::Add);
				for (const std::string& name : entry.names) {
					Label* line = lines.Text(name).Size(760, 50);
					// Programs are called the same everywhere.
					if (MergeLocalization::GetTranslate(name))
						Localized::Add(*line);
				}
			}
		});
		// The free space lets the last line climb into the middle: with 1080 units in view and 560
		// free, it stops about 520 from the top.
		content->Rows().marginAfter = lead;
	});
}

void CreditView::OnShowStart() {
	PopupView::OnShowStart();
	content->SetOffset(0);
	rest = restSeconds;
}

// The rest runs down even during a touch, so scrolling goes on as soon as the finger lifts. The
// offset is capped where the content ends.
void CreditView::OnFrame() {
	rest -= Clock::FrameTime();
	if (Input::Touches().empty() && rest <= 0)
		content->SetOffset(std::min(content->Offset() + moveSpeed * Clock::FrameTime(), content->ContentLength() - content->ViewportLength()));
}
