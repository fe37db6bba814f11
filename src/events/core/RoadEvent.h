// A live event with a reward road, from its start until all was paid: it takes points, pays each stage as it is completed, has
// its button on the main screen, sells its pass and, to whoever missed a stage by a hair, that stage. The points event and the
// islands are such events. A subclass says where it is saved, and what is its own:
//
//	class PassiveEvent : public RoadEvent {
//		void Save(const RoadProgress& progress) override;
//		RewardRoadView* View() const override { return GameplayUIManager::GetView<RushEventPopUp>(); }
//	};
//
//	auto* event = object.AddComponent<PassiveEvent>(content, dates, saved);
//	event->Begin();
//	event->AddPoints(15, cell->Position());
//
// Whatever is paid is marked and saved in the same frame.
#pragma once

#include "events/core/EventDates.h"
#include "events/core/EventDeeds.h"
#include "events/core/RoadProgress.h"

class EventButton;
class RewardRoadView;

// What content says of such an event.
struct RoadEventContent {
	// Terms.
	std::string eventName, eventDiscription;
	// What its button shows, and who walks on its road.
	std::string logo, walker = "clover", landscape = "meadow";
	int GemBuyPrice = 0;
	std::string iapIdForTicketBuy;
	EventPointTable points;
	std::vector<StageContent> stages;

	void Check(ContentFile& file, const std::string& place) const;
};
// What each kind of event writes in its JSON_FIELDS first.
#define ROAD_CONTENT_FIELDS eventName, eventDiscription, logo, walker, landscape, GemBuyPrice, iapIdForTicketBuy, points, stages
JSON_FIELDS(RoadEventContent, ROAD_CONTENT_FIELDS)

class RoadEvent : public Component {
public:
	RoadEvent(const RoadEventContent& content, EventDates dates, RoadProgress progress)
		: content(content), dates(std::move(dates)), progress(std::move(progress)) {
		// A damaged record may hold anything.
		this->progress.curruntPoint = std::clamp(this->progress.curruntPoint, 0, 1'000'000'000);
	}

	const RoadEventContent& content;
	const EventDates dates;
	// Points, claims or the pass; not in what state they are half-way.
	Signal<> onChange;

	const RoadProgress& Progress() const { return progress; }
	bool IsRunning() const { return dates.IsRunning() && !progress.isEventOver; }
	// Nothing can be won any more: closing its road pays what is left.
	bool IsSettling() const { return dates.HasEnded() || progress.IsReachMaxLevel(); }
	// That last payment ends it for this player.
	virtual bool IsDone() const { return IsSettling(); }
	// It has ended. What a wrong clock has ended goes on.
	bool IsOver() const { return progress.isEventOver && !(dates.IsRunning() && progress.IsOverByClock()); }
	virtual bool HasReward() const { return progress.IsRewardRemainClaim(); }

	// Starts now or when its time comes, and ends when it is over.
	virtual void Begin() { Live(); }
	// Nothing of it stays on the main screen.
	void Leave() { RemoveButton(); }
	void AddPoints(int points, Vec3 from);
	void OpenRoad();

	// Everything that was reached, from that point of the canvas; after the end it is the last thing that happens. False: the
	// player is offered the next stage first, and whoever declines that is paid, too.
	bool GiveRemainRewards(Vec2 from);

	// ---- The pass ----

	// A term.
	virtual const char* PassTitle() const { return "Prime Pass"; }
	bool IsPassSoldInStore() const;
	// As it stands on a button.
	std::string PassPrice() const;
	// Shows what it brings, and its price. Nothing is offered after the end.
	void OfferPass();
	void BuyPass();
	// It was paid. Late, what it opens is given at once.
	void TakePass();
	// What the store has sold is given to the latest event that has begun, or else to the next one. If none has any use for
	// it, as when somebody paid twice, its price is given in gems. While the owner is gone, purchases wait.
	template <class Event> static void DeliverPasses(const std::vector<Event*>& events, const Tracked* owner) {
		DeliverPassesTo({events.begin(), events.end()}, owner);
	}

protected:
	virtual void Save(const RoadProgress& progress) = 0;
	virtual RewardRoadView* View() const = 0;
	// For reports: "PassiveEvent".
	virtual std::string ReportName() const = 0;
	virtual int ReportedStage(int index) const { return index; }
	// Sold for real money if that flag is on.
	virtual const char* PassFlag() const = 0;
	// It was drawn for this player; the pass was bought that way, "Gem" or "IAP".
	virtual void ReportStart() const { Report("RewardRoad", "Start"); }
	virtual void ReportPass(const std::string& way) const;
	// It is on the main screen; its time is over; it has gone for this player; a stage was completed.
	virtual void OnBegin() {}
	virtual void OnEnd() {}
	virtual void OnOver() {}
	// What the player sees of it after its end. Closing that pays what is left.
	virtual void ShowEnd() { OpenRoad(); }
	virtual void OnStage([[maybe_unused]] int index) {}
	virtual void ShowPass();
	// The pass was bought while the event runs.
	virtual void OnPass() {}
	// What stands on its button: so much, of how much.
	virtual std::pair<int, int> ShownOf(int points) const { return {progress.PointsInStage(points), progress.StageLength()}; }
	// What it pays was paid.
	virtual void Celebrate(const EventRewardConfig& stage);
	// Marks all that can be taken, and answers it.
	virtual std::vector<RewardConfig> Claim(RoadProgress& road) { return road.ClaimAll(); }

	template <class Edit> void Change(const Edit& edit) {
		edit(progress);
		Save(progress);
		onChange();
	}
	// Without any offer.
	void PayAll(Vec2 from);
	void Report(const std::string& what, const std::string& value) const;
	std::string ButtonName() const;
	// On the main screen, instead of the one that stood there. It can be none.
	EventButton* AddButton();
	void RemoveButton();

private:
	// Looks at the clock again and again, which may also be set back: then it runs on, and what was paid stays paid.
	Routine Live();
	static void DeliverPassesTo(const std::vector<RoadEvent*>& events, const Tracked* owner);
	void SetRoad();
	void Start();
	void End();
	void EndAgain();
	void CallToEnd();
	void CompleteStage(const EventRewardConfig& stage);
	void ShowPoints();
	bool ShowOneTimeOffer();
	void BuyStage(int index);
	void Finish();

	RoadProgress progress;
	Ref<EventButton> button;
	// As the button's bar shows them: those on their way haven't landed.
	int shownPoints = 0;
	bool isOneTimeOfferGiven = false;
};
