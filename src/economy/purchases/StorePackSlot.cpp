/*
 * Lays out a card for one pack: a grid of its contents over turning rays, with a buy button at the
 * bottom. OnCreate builds all of it from the pack and the card's size; OnEnable writes the price
 * on the button, so OnCreate must have run before. A press starts the pack's purchase, which ends
 * in onBought.
 */
#include "economy/purchases/StorePackSlot.h"

#include "economy/market/ChestRewardInfoPopup.h"
#include "economy/purchases/IAPManager.h"
#include "engine/ui/Ui.h"
#include "framework/GameplayUIManager.h"
#include "framework/widgets/PriceButton.h"

void StorePackSlot::OnCreate() {
	Panel::OnCreate();
	SetSize(size);
	GetFrame().clips = true;
	Ui ui(*this);
	const auto contents = pack.Contents();
	const float room = size.y - 170, width = size.x - 40;
	const int columns = contents.size() > 3 ? 3 : std::max(1, int(contents.size()));
	// With a card of 420 by 440, room is 270 and width 380. One thing gets min(366, 250) = 250;
	// four stand in three columns and two rows and get min(112.7, 121) = 112.7.
	const float side = std::min(width / float(columns) - 14, contents.size() > 3 ? room / 2 - 14 : room - 20);
	Icon* light = ui.Icon("rays").Size(width * 0.9f, width * 0.9f).At(Anchor::Top, {0, 24 + room / 2});
	// It turns about its middle.
	light->GetFrame().pivot = {0.5f, 0.5f};
	light->tint = Color::Hex(0xffd76a, 0.5f);
	TurnTo(light->Object(), 360, 24).With(Ease::Linear).Repeat();
	ui.Grid(columns, 12).At(Anchor::Top, {0, 24}).With([&](Ui grid) {
		for (const StorePack::Thing& content : contents)
			grid.Add<Widget>("Thing").Size(side, side).With([&](Ui thing) {
				thing.Icon(content.picture).Size(side * 0.8f, side * 0.8f).At(Anchor::Top);
				thing.Text(content.amount, TextRole::Amount).Size(side, 60).At(Anchor::Bottom);
				if (content.chest)
					thing.Button("", ButtonRole::Ghost).Named("Info").Size(70, 70).At(Anchor::TopRight)
							.OnClick(this, [chest = *content.chest] {
								GameplayUIManager::GetView<ChestRewardInfoPopup>()->Show(chest.id, chest.level);
							}).With([](Ui button) { button.Icon("ℹ️").Size(44, 44); });
			});
	});
	button = ui.Add<PriceButton>("Buy", ButtonRole::Primary).Size(std::min(360.f, size.x - 40), 116).At(Anchor::Bottom, {0, -20});
	button->onClick.Add(this, [this] { pack.Buy(report, button->Object(), WhileAlive(this, [this] {
		// Looked up only when the purchase is done, so it may be set after the card was created.
		if (onBought)
			onBought();
	})); });
}

// The price is written anew each time, as another language may have been chosen.
void StorePackSlot::OnEnable() {
	button->SetStorePrice(IAPManager::PriceText(pack.productId));
}
