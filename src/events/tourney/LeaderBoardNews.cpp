/*
 * Goes through the scheduled tourneys, waits for the end of each one that has started and is
 * owing, then shows the popup whose action travels to the gameplay scene.
 */
#include "events/tourney/LeaderBoardNews.h"

#include "board/travel/Travel.h"
#include "events/core/EventCalendar.h"
#include "events/tourney/LeaderBoardEvent.h"
#include "events/tourney/LeaderBoardOverPopUp.h"
#include "framework/BuildInSceneName.h"
#include "framework/GameplayUIManager.h"

Routine LeaderBoardNews::Wait() {
	for (const EventDates& dates : LeaderBoardEvent::Scheduled()) {
		if (!dates.Runs().HasStarted() || !LeaderBoardEvent::IsOwing(dates.eventID))
			continue;
		// Later tourneys have their turn only when this one has ended.
		while (!dates.HasEnded())
			co_await Seconds(1);
		if (auto* view = GameplayUIManager::GetView<LeaderBoardOverPopUp>())
			view->Show(LeaderBoardDataAsset::Get().Kind(dates.kind).eventName, [] { Travel::To(BuildInSceneName::GAMEPLAY_SCENE); });
	}
}
