/*
 * Builds a popup with one card for each row of a table, so that a further way needs only a further
 * row. Each row points to a member of KeyHelp, whose list of actions goes to FindAction when the
 * button is clicked.
 */
#include "board/cells/HowToGetKeysView.h"

#include "board/cells/AreaManager.h"
#include "framework/views/Localized.h"

void HowToGetKeysView::Build() {
	struct Way {
		const char *picture, *name, *how;
		FindAction::List KeyHelp::*actions;
	};
	static constexpr Way ways[]{{"magic wand", "Collect", "Tap the wands that lie on your land.", &KeyHelp::collect},
								{"🎁", "Make", "Friends and chests have wands for you.", &KeyHelp::make},
								{"✨", "Merge", "Merged wands are worth more.", &KeyHelp::merge}};
	BuildPopup(940, 1070, "How to Get Wands").With([this](Ui panel) {
		panel.Column().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui column) {
			for (const Way& way : ways)
				column.Panel(Look::Card).Size(840, 270).With([this, &way](Ui card) {
					card.Icon(way.picture).Size(150, 150).At(Anchor::Left, {36, 0});
					card.Text(way.how, TextRole::Body).Do(Localized::Add).At(Anchor::TopRight, {-36, 30}).Size(590, 84);
					// keyHelp is read at the click, not while building, so the lists of that
					// moment count.
					card.Button(way.name).Do(Localized::Add).At(Anchor::BottomRight, {-36, -24}).Size(320, 116)
							.OnClick(this, [actions = way.actions] { FindAction::FindFirst(AreaManager::Instance()->keyHelp.*actions); });
				});
		});
	});
}
