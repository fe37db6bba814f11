/*
 * Checks the whole game in one go: it waits for the board, finds a possible merge, drags, restarts
 * and compares. WaitForBoard and CloseWhatOpens also serve PlayByCommands.
 */
#include "app/PlayAlone.h"

#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/items/BaseItem.h"
#include "engine/app/HeadlessGame.h"
#include "framework/views/BaseView.h"

// An item that would make a group of three where it is dropped, and the cell for that.
static std::pair<BaseCell*, BaseCell*> FindMerge() {
	for (BaseCell* target : AreaManager::Instance()->GetUnlockCell()) {
		if (!target->HasItem() || !target->Item()->CanMergeItem())
			continue;
		const std::vector<BaseCell*> group = target->myArea->FindNeighborsWithSameItem(nullptr, target);
		// With the dropped one that makes exactly three; larger groups are passed over.
		if (group.size() != 2)
			continue;
		const BaseItem& item = *target->Item();
		// The third has to come from outside the group, or the drag would take one of the two
		// away.
		for (BaseCell* other : AreaManager::Instance()->GetSameTypeMergebleItemCell(item.MyItemID(), item.Level()))
			if (std::find(group.begin(), group.end(), other) == group.end())
				return {other, target};
	}
	return {};
}

void WaitForBoard(HeadlessGame& game) {
	game.RunUntil([] {
		// Null until a board has added its initializer.
		const GamePlaySceneInitializer* board = GamePlaySceneInitializer::Instance();
		return board && board->IsInit();
	});
	// The loading view fades away.
	game.Run(3);
}

std::vector<std::string> CloseWhatOpens(HeadlessGame& game, float seconds) {
	std::vector<std::string> opened;
	// Counts down whole seconds: 2.5 gives three rounds. A round closes one view at most, the last
	// in openView, and leaves alone one that is already closing, so that it isn't listed twice.
	for (; seconds > 0; --seconds) {
		game.Run(1);
		if (BaseView* view = BaseView::openView.empty() ? nullptr : BaseView::openView.back(); view && !view->HideCalled()) {
			opened.push_back(view->TypeName());
			view->Hide();
		}
	}
	return opened;
}

std::string PlayAlone(const EngineOptions& options, const std::filesystem::path& picture) {
	try {
		HeadlessGame game(StartGame, options);
		WaitForBoard(game);
		const auto [from, target] = FindMerge();
		if (!from)
			return "There is nothing to merge on the board.";
		// Numbers, not pointers, because the restart ends the cells and items that from and target
		// belong to.
		const int itemId = target->Item()->MyItemID(), level = target->Item()->Level();
		const int areaId = target->myArea->AreaId(), cellId = target->CellId();
		game.Drag(from->Object(), target->Object(), 0.4f);
		game.Run(1);
		if (!picture.empty())
			game.SavePicture(picture);

		game.Restart();
		WaitForBoard(game);
		const BaseItem* merged = AreaManager::Instance()->FindCell(areaId, cellId)->Item();
		// Three of level 1 must have left one of level 2 in the cell they were dropped on.
		if (!merged || merged->MyItemID() != itemId || merged->Level() != level + 1)
			return "Three equal things were put together, but did not become the next one.";
	} catch (const std::exception& problem) {
		return problem.what();
	}
	return {};
}
