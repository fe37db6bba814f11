/*
 * Draws the bubble with a house's order and redraws it only when something in it has changed.
 * ShowPopUp sums up the order in one string and compares it with the one last shown, which also
 * tells whether the bubble is open.
 */
#include "island/trading/EventPendingTradPopUp.h"

#include "board/items/ResourceManager.h"
#include "engine/ui/Ui.h"

static constexpr float width = 92, height = 112;

void EventPendingTradPopUp::Build() {
	bubble = &AddBubble({width, height});
	row = &Ui(*bubble).Row(4)->Object();
}

void EventPendingTradPopUp::ShowPopUp(const std::vector<Order>& orders) {
	std::string now;
	bool isComplete = true;
	for (const Order& order : orders) {
		// Item, level and count text all go in, so a change from 1/3 to 2/3 is enough for a
		// redraw.
		now += fmt::format("{} {} {} ", order.itemID, order.level, order.CountText());
		isComplete &= order.CanOrderComplete();
	}
	if (now == shown)
		return;
	const bool isOpen = !shown.empty();
	shown = now;
	row->DestroyChildren();
	for (const Order& order : orders)
		Ui(*row).Add<Widget>("Order").Size(width - 10, height - 8).With([&](Ui part) {
			part.Icon(ResourceManager::Instance()->GetItemRender(order.itemID, order.level)).Size(74, 74).At(Anchor::Top);
			part.Text(order.CountText(), TextRole::Small).Size(width - 12, 32).At(Anchor::Bottom);
		});
	// Two entries make 2 * 92 + 14 = 198.
	bubble->frame->size.x = width * float(orders.size()) + 14;
	SetBubbleColor(isComplete ? Color::Hex(0xd9ffb8) : Color());
	if (!isOpen)
		Show();
}

void EventPendingTradPopUp::Hide(std::function<void()> onHideComplete) {
	// Emptying the string makes a second Hide do nothing and forces the next ShowPopUp to draw
	// afresh.
	if (!std::exchange(shown, {}).empty())
		BaseItemPopup::Hide(std::move(onHideComplete));
}
