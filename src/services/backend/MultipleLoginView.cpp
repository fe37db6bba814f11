/*
 * Shows the notice with one button. ShowView stores the caller's action, which
 * MultipleLoginCheckHelper hands in, and the button closes the view before it runs that action.
 */
#include "services/backend/MultipleLoginView.h"

#include "framework/views/Localized.h"

void MultipleLoginView::Build() {
	BuildPopup(900, 960, "Two Gardens, One Key").With([this](Ui panel) {
		panel.Row(10).At(Anchor::Top, {0, 130}).With([](Ui row) {
			row.Icon("📱").Size(190, 190);
			row.Icon("🌱").Size(120, 120);
			row.Icon("💻").Size(190, 190);
		});
		panel.Text("You are playing on another device. What you do here stays here, and isn't copied to your account.", TextRole::Heading)
				.Do(Localized::Add).At(Anchor::Top, {0, 370}).Size(780, 270);
		panel.Button("Play on here").At(Anchor::Bottom, {0, -Theme::margin}).Do(Localized::Add).Size(520, 136)
				.OnClick(this, &MultipleLoginView::OnRetryButton);
	});
}

void MultipleLoginView::ShowView(std::function<void()> newOnRetry) {
	Show([this, newOnRetry] { onRetry = newOnRetry; });
}

void MultipleLoginView::OnRetryButton() {
	// Hides first, so that an action which shows the view again isn't undone right after.
	Hide();
	if (onRetry)
		onRetry();
}
