/*
 * Shows the kitchen popup: a row of tab buttons above one room that the three sub views share.
 * Each button hides every sub view, marks itself and then shows its own, so one replaces another.
 * Opening the popup goes back to the orders tab and passes the chosen friend on to it.
 */
#include "production/characters/OrderView.h"

#include "board/items/BaseItemPopup.h"
#include "framework/views/Localized.h"
#include "production/characters/Character.h"
#include "production/characters/IngredientSubView.h"
#include "production/characters/OrderSubView.h"
#include "production/characters/RecipesSubView.h"

void OrderView::Build() {
	BuildPopup(OrderSubView::size.x + 2 * Theme::margin, OrderSubView::size.y + 310, "Kitchen").With([this](Ui panel) {
		Widget* room = panel.Add<Widget>("Room").Size(OrderSubView::size.x, OrderSubView::size.y).At(Anchor::Bottom, {0, -Theme::margin});
		panel.Row(16).At(Anchor::Top, {0, 104}).With([&](Ui tabs) {
			AddTab<OrderSubView>(tabs, room->Object(), "Orders");
			AddTab<RecipesSubView>(tabs, room->Object(), "Recipes");
			AddTab<IngredientSubView>(tabs, room->Object(), "Ingredients");
		});
	});
}

template <class Tab> void OrderView::AddTab(Ui tabs, SceneObject& room, const char* name) {
	AddSubView<Tab>(room);
	Button* button = tabs.Button(name, ButtonRole::Ghost).Do(Localized::Add).Size(290, 116);
	button->onClick.Add(this, [this, button] {
		HideAllSubView();
		SetSelectedButton(button);
		ShowView<Tab>();
	});
	tabButtons.push_back(button);
}

void OrderView::SetSelectedButton(const Button* selected) {
	for (Button* button : tabButtons) {
		button->role = button == selected ? ButtonRole::Primary : ButtonRole::Ghost;
		button->Text()->SetStyle(Theme::Text(button->role));
	}
}

void OrderView::Show(Character* character) {
	BaseItemPopup::HideItemLastView();
	Show([this, chosen = Ref<Character>(character)] {
		HideAllSubView();
		// The first button belongs to the orders because Build adds that tab first; this line
		// depends on that order.
		SetSelectedButton(tabButtons.front());
		GetView<OrderSubView>()->Show(chosen.Get());
	});
}
