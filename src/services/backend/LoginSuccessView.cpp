/*
 * Lays out a fixed popup: pictures, a translated text and an OK button that hides the view. It
 * holds no state of its own, so LoginView can show it without passing anything.
 */
#include "services/backend/LoginSuccessView.h"

#include "framework/views/Localized.h"

void LoginSuccessView::Build() {
	BuildPopup(900, 860, "Welcome!").With([this](Ui panel) {
		panel.Icon("rays").Size(420, 420).At(Anchor::Top, {0, 80})->tint = Color::Hex(0xffd45c, 0.55f);
		panel.Icon("cloud").Size(330, 230).At(Anchor::Top, {0, 170});
		panel.Icon("🌻").Size(150, 150).At(Anchor::Top, {0, 200});
		panel.Text("You are signed in. From now on, the clouds keep a copy of your garden.", TextRole::Heading)
				.Do(Localized::Add).At(Anchor::Top, {0, 490}).Size(780, 150);
		panel.Button("OK").Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, [this] { Hide(); });
	});
}
