#include "framework/views/NoInternetView.h"

#include "framework/views/Localized.h"

void NoInternetView::Build() {
	BuildPopup(900, 900, "No internet").With([this](Ui panel) {
		panel.Icon("🛰️").Size(260, 260).At(Anchor::Top, {0, 150});
		panel.Text("The clouds can't find the way to you. Please check your connection.").Do(Localized::Add)
				.FillWidth(Theme::margin).At(Anchor::Bottom, {0, -260});
		panel.Button("Retry").At(Anchor::Bottom, {0, -Theme::margin}).Do(Localized::Add).OnClick(this, [this] { onRetry(); });
	});
	closeButton->Object().Destroy();
}
