/*
 * Turns the dates that SeasonalEventManager schedules into SeasonalEvent children of this object,
 * and lets the board's sky follow the running one. Init subscribes to the calendar, to
 * Season::onChange and to the wish for a pass. The first two lead to AddSeasons, which extends the
 * list that the two lookups and DressUp read.
 */
#include "events/season/SeasonalEventHelper.h"

#include "board/cells/BoardSky.h"
#include "economy/energyshop/EnergyView.h"
#include "events/core/EventCalendar.h"
#include "events/season/SeasonGarland.h"
#include "events/season/SeasonalEventCell.h"
#include "events/season/SeasonalEventData.h"
#include "events/season/SeasonalEventManager.h"
#include "framework/Hud.h"
#include "framework/Season.h"
#include "framework/data/DataManager.h"

void SeasonalEventHelper::Init() {
	EventCalendar::Follow(*this, [this] { AddSeasons(); });
	DressUp();
	// The player grows into seasons while playing, and one follows upon the other.
	Season::onChange.Add(this, [this](bool isActive, bool) {
		// The season has to be in the list before DressUp looks for it. DressUp runs at a season's
		// end, too, so that the sky is set anew.
		if (isActive)
			AddSeasons();
		DressUp();
	});
	EnergyView::onPassWanted.Add(this, [this] {
		if (SeasonalEvent* season = GetActiveSeaSonalEvent())
			season->OfferPass();
	});
	if (Season::isActive)
		SeasonalEventCell::ShowNextBar();
	if (Hud* hud = Hud::Instance())
		Ui(*hud).Add<SeasonGarland>("Garland").Fill().With([](Ui garland) { garland.Object().SetSiblingIndex(0); });
}

void SeasonalEventHelper::AddSeasons() {
	const SeasonalEventManager* manager = SeasonalEventManager::Instance();
	if (!manager)
		return;
	std::vector<EventDates> joined;
	for (const std::string& id : DataManager::Instance()->GetSeasonalEventItemIds())
		if (const auto number = IntegerFromText(id))
			joined.push_back(manager->Find(int(*number)));
	const std::vector<EventDates> planned = EventCalendar::WithEnded(manager->Scheduled(), joined);
	EventCalendar::KeepPlanned(seasons, planned);
	// Counted after KeepPlanned, so whatever that call does to the list can't hide an addition:
	// passes are delivered only if the loop below added a season.
	const size_t known = seasons.size();
	// The calendar may call again at any time; GetEvent keeps a season that is there already from
	// being added twice.
	for (const EventDates& dates : planned)
		if (!GetEvent(dates.eventID) && !SeasonalEvent::IsForgotten(dates))
			AddSeason(dates);
	if (seasons.size() > known)
		RoadEvent::DeliverPasses(seasons, this);
}

void SeasonalEventHelper::AddSeason(const EventDates& dates) {
	const SeasonalEvent::Record record = SeasonalEvent::RecordOf(dates);
	if (!dates.IsThereFor(true, record->IsOwing()))
		return;
	auto* season = Object().AddChild(std::to_string(dates.eventID))->AddComponent<SeasonalEvent>(SeasonalEventData::Of(dates.kind), dates, record);
	// It joins the list before Begin, so GetEvent finds it already while it begins.
	seasons.push_back(season);
	season->Begin();
}

void SeasonalEventHelper::DressUp() const {
	const SeasonalEvent* season = GetActiveSeaSonalEvent();
	if (BoardSky* sky = BoardSky::Instance())
		sky->Show(season ? season->data.sky : "");
}

SeasonalEvent* SeasonalEventHelper::GetEvent(int eventID) const {
	const auto found = std::ranges::find_if(seasons, [=](const SeasonalEvent* season) { return season->dates.eventID == eventID; });
	return found == seasons.end() ? nullptr : *found;
}

SeasonalEvent* SeasonalEventHelper::GetActiveSeaSonalEvent() const {
	const auto found = std::ranges::find_if(seasons, &SeasonalEvent::IsRunning);
	return found == seasons.end() ? nullptr : *found;
}
