#include "services/store/StoreView.h"

#include "framework/Extension.h"
#include "framework/views/Localized.h"
#include "services/store/StoreService.h"

void StoreView::Build() {
	BuildPopup(880, 860, "Trial Store").With([this](Ui panel) {
		panel.Icon("🧾").Size(150, 150).At(Anchor::Top, {0, 120});
		name = panel.Text("", TextRole::Heading).At(Anchor::Top, {0, 290}).Size(740, 80);
		price = panel.Text("", TextRole::Amount).At(Anchor::Top, {0, 370}).Size(740, 90);
		panel.Text("This is a trial purchase. It costs nothing, and no money changes hands.")
				.Do(Localized::Add).At(Anchor::Top, {0, 480}).Size(740, 130);
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) {
			row.Button("No, thanks", ButtonRole::Secondary).Do(Localized::Add).OnClick(this, [this] { Answer(false); });
			row.Button("Buy for nothing", ButtonRole::Money).Do(Localized::Add).OnClick(this, [this] { Answer(true); });
		});
	});
}

void StoreView::Ask(const StoreProduct& product, std::function<void(bool)> newAnswer) {
	answer = std::move(newAnswer);
	name->SetText(Localized::Translate(product.name));
	price->SetText(fmt::format("<s>{}</s>",
							   Extension::GetIapPriceText({fmt::format("{:.2f}", product.price), StoreService::Catalogue().currency})));
	Show({}, true);
}

void StoreView::OnHideStart() {
	PopupView::OnHideStart();
	Answer(false);
}

void StoreView::Answer(bool buys) {
	if (const auto call = std::exchange(answer, {})) {
		Hide();
		call(buys);
	}
}
