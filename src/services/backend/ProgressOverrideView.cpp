#include "services/backend/ProgressOverrideView.h"

#include "framework/GameplayUIManager.h"
#include "framework/views/Localized.h"
#include "services/backend/DataSyncView.h"

void ProgressOverrideView::Build() {
	BuildPopup(900, 900, "Are you sure?").With([this](Ui panel) {
		const auto addWay = [&](const char* from, const char* to, const char* message) -> Stack* {
			return panel.Column(30).At(Anchor::Top, {0, 130}).Hidden().With([&](Ui way) {
				way.Row(30).With([&](Ui row) {
					row.Icon(from).Size(190, 170);
					row.Icon("chevron").Size(100, 100)->tint = Theme::accent;
					row.Icon(to).Size(190, 170);
				});
				way.Text(message, TextRole::Heading).Do(Localized::Add).Size(780, 250);
			});
		};
		serverToLocalObject = addWay("cloud", "📱", "The progress on this device will be replaced by that of your account. There is no way back.");
		localToServerObject = addWay("📱", "cloud", "The progress in your account will be replaced by that of this device. There is no way back.");
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) {
			row.Button("Not yet", ButtonRole::Secondary).Do(Localized::Add).OnClick(this, [this] { Hide(); });
			row.Button("Replace", ButtonRole::Danger).Do(Localized::Add).OnClick(this, &ProgressOverrideView::OnOverrideButton);
		});
	});
}

void ProgressOverrideView::Show(bool isServerSync, std::function<void()> newOverrideAction) {
	Show([=, this] {
		overrideAction = newOverrideAction;
		serverToLocalObject->Object().SetActive(isServerSync);
		localToServerObject->Object().SetActive(!isServerSync);
	});
}

void ProgressOverrideView::OnOverrideButton() {
	Hide();
	GameplayUIManager::Instance()->HideView<DataSyncView>();
	if (const auto action = std::exchange(overrideAction, {}))
		action();
}
