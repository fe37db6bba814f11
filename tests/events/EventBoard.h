// A small board with all live events, and what their tests do there.
#pragma once

#include "../economy/ShopBoard.h"
#include "PlannedEvents.h"

#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "events/EventsScene.h"

struct EventBoard : ShopBoard {
	using ShopBoard::ShopBoard;

	void CloseLast() {
		if (!BaseView::openView.empty())
			BaseView::openView.back()->Hide();
		game.Run(1);
	}
	void CloseAll() {
		for (int i = 0; i < 40 && !BaseView::openView.empty(); ++i)
			CloseLast();
	}
	// Whoever comes back is called once, when all is quiet.
	void WaitForCall() { game.Run(12); }
	// Things that wait in bubbles.
	static size_t Given() {
		size_t count = 0;
		for (const RewardBubble* bubble : RewardBubbleHelper::Instance()->Bubbles())
			count += bubble->pendingRewards.size();
		return count;
	}
};
