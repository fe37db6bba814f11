/*
 * Fills a list with a button for each level of each item chain, and a tap adds that item near the
 * middle of the camera's view.
 */
#include "board/hud/DeveloperItemsView.h"

#include "board/cells/AreaManager.h"
#include "board/items/ResourceManager.h"
#include "engine/draw/BoardCamera.h"
#include "framework/Constant.h"
#include "framework/views/ToastMessageView.h"

// AddItem answers nothing usable when there is no room, and the toast then says so.
static void Add(int itemId, int level) {
	if (!AreaManager::Instance()->AddItem(BoardCamera::Main().target, itemId, level, true))
		ToastMessageView::Tell(ToastMessageConstant::AreaFull);
}

void DeveloperItemsView::Build() {
	BuildPopup(960, 1500, "Items").With([this](Ui panel) { list = panel.List().Size(860, 1330).At(Anchor::Top, {0, 110}); });
}

void DeveloperItemsView::OnShowStart() {
	PopupView::OnShowStart();
	// Later openings keep the buttons made the first time.
	if (!list->Content().Children().empty())
		return;
	Ui rows(list->Content());
	for (const auto& [id, chain] : ResourceManager::Instance()->Chains())
		rows.Grid(6, 10).With([&, id = id](Ui grid) {
			// The highest level is included: a maximum of 3 gives four buttons, 0 to 3.
			for (int level = 0; level <= ResourceManager::Instance()->GetItemMaxLevel(id); ++level)
				grid.Button("", ButtonRole::Ghost).Size(132, 132).OnClick(this, [id, level] { Add(id, level); }).With([&](Ui button) {
					button.Icon(ResourceManager::Instance()->GetItemRender(id, level)).Size(96, 96).At(Anchor::Center, {0, -6});
				});
		});
}
