/*
 * Turns the shared list of tools into buttons once, while building, so a tool added later gets no
 * button.
 */
#include "framework/views/DeveloperView.h"

void DeveloperView::Build() {
	BuildPopup(900, 1300, "Developer").With([this](Ui panel) {
		panel.List().At(Anchor::Center, {0, 40}).Size(780, 1080).With([this](Ui rows) {
			for (const Tool& tool : tools)
				rows.Button(tool.label, ButtonRole::Secondary).Size(700, 130).OnClick(this, [this, tool] {
					tool.action();
					if (!tool.staysOpen)
						Hide();
				});
		});
	});
}
