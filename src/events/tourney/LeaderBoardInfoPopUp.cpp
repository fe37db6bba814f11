/*
 * Fills the general event window with a tourney's translated name and explanation, its pictures
 * and its dates, and adds a fixed sentence about chests and leagues.
 */
#include "events/tourney/LeaderBoardInfoPopUp.h"

#include "events/tourney/LeaderBoardEvent.h"
#include "framework/views/Localized.h"

void LeaderBoardInfoPopUp::Show(const LeaderBoardEvent& tourney) {
	const LeaderBoardData& data = tourney.data;
	const std::string about = Localized::Translate(data.eventDiscription) + " " +
							  Localized::Translate("The first ten win a chest, and a higher league has better ones.");
	EventInfoView::Show({Localized::Translate(data.eventName), about, data.logo, data.walker}, tourney.dates);
}
