/*
 * Builds a window with a speaking friend, a row of pictures and an OK button. Derived classes call
 * BuildInfo() from Build(); the words are spoken anew at each showing, in OnShowStart().
 */
#include "mapgame/info/MapInfoView.h"

#include "framework/views/Localized.h"
#include "progression/friends/FriendSpeech.h"

static constexpr float width = 980, room = width - 2 * Theme::margin, pictureSize = 230, chevronSize = 44;

void MapInfoView::BuildInfo(const Info& newInfo) {
	// Kept for OnShowStart(). The texts are only pointers, so they have to outlive the view, as
	// literals do.
	info = newInfo;
	BuildPopup(width, 980, info.title).With([this](Ui panel) {
		speech = panel.Add<FriendSpeech>("Speech").Size(room, 340).Do(FriendSpeech::Build).At(Anchor::Top, {0, 110});
		panel.Row(14).At(Anchor::Top, {0, 490}).With([this](Ui row) {
			for (size_t i = 0; i < info.pictures.size(); ++i) {
				// Chevrons stand between pictures only. Three pictures and two chevrons take 3 *
				// 230 + 2 * 44 + 4 * 14 = 834 of the width of 980.
				if (i > 0)
					row.Icon("chevron").Size(chevronSize, chevronSize)->tint = Theme::accent;
				row.Panel(Look::Slot).Size(pictureSize, pictureSize).With([&](Ui slot) { slot.Icon(info.pictures[i]).Fill(20); });
			}
		});
		panel.Button("OK").Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, [this] { Hide(); });
	});
}

void MapInfoView::OnShowStart() {
	PopupView::OnShowStart();
	speech->Say(info.speaker, info.words);
}
