/*
 * Builds the popup shown while there is no connection, with a cloud that drifts without end. Its
 * Retry button does no more than raise onRetry, so hiding the view is up to whoever listens.
 */
#include "framework/views/NoInternetView.h"

#include "framework/views/Localized.h"

void NoInternetView::Build() {
	BuildPopup(900, 900, "No Internet").With([this](Ui panel) {
		panel.Icon("cloud").Size(460, 316).At(Anchor::Top, {0, 130}).Do([](Icon& cloud) {
			MoveTo(cloud.Object(), cloud.Object().position + Vec3(0, 16), 3).With(Ease::InOutSine).ThereAndBack().Repeat();
			cloud.tint = Color::Hex(0xdcecff);
			Ui(cloud).Icon("💤").Size(130, 130).At(Anchor::TopRight, {20, -20});
		});
		panel.Text("The clouds can't find the way to you. Please check your connection.", TextRole::Heading).Do(Localized::Add)
				.At(Anchor::Bottom, {0, -260}).FillWidth(Theme::margin);
		panel.Button("Retry").At(Anchor::Bottom, {0, -Theme::margin}).Do(Localized::Add).OnClick(this, [this] { onRetry(); });
	});
	// BuildPopup makes a close button for every popup, but the player must not dismiss this one.
	// closeButton must not be used after this.
	closeButton->Object().Destroy();
}
