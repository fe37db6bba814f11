// The window of an event with a reward road: how far the player is, the road with all its rewards, the pass, and the time
// that is left. A press on a reward that can be taken takes all of them. When the event is over, closing it pays what is left.
//
// A subclass adds a button of its own at the lower right:
//
//	class RushEventPopUp : public RewardRoadView {
//		std::string ShowText() const override { return "Show"; }
//		void OnShowButtonClick() override { ... }
//	};
#pragma once

#include "events/core/RoadEvent.h"
#include "framework/views/PopupView.h"

class CountdownLabel;
class RewardRoad;
struct RoadStop;

class RewardRoadView : public PopupView {
public:
	RewardRoadView() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	// One showing waits for each event, however often it is called.
	void Show(RoadEvent& newEvent);
	void Hide() override;
	void OnShowStart() override;
	void OnViewShowDone() override;
	void OnHideStart() override;
	void OnViewHideDone() override;

	// For whoever has a road in a window of its own: what stands at it, and the answer to a press on what can't be taken.
	static std::vector<RoadStop> StopsOf(const RoadProgress& progress, bool hasPass);
	static void TellWhy(const RoadProgress& progress, const EventRewardConfig& stage);

protected:
	// A term.
	virtual std::string ShowText() const = 0;
	// While the event runs.
	virtual void OnShowButtonClick() = 0;

	RoadEvent* Event() const { return event.Get(); }

	Button* showButton = nullptr;

	// ---- For roads that hold more than stages ----

	virtual std::vector<RoadStop> Stops() const;
	// The bar at the top.
	virtual void ShowProgress();
	virtual void OnPress(int stop, bool isOfPass);
	// The place that is shown when it opens.
	virtual float Focus() const { return PlaceAt(event->Progress().curruntPoint); }
	// A stage that hasn't been reached was pressed.
	virtual void TellMissing(const EventRewardConfig& stage) const;
	void TakeAll(int stop, bool isOfPass);
	void OfferPass();
	void SetView();

	// The stop of the first stage.
	int firstStage = 0;
	Icon* star = nullptr;
	Label *fillBarText = nullptr, *stageText = nullptr;
	FillBar* fillBar = nullptr;
	RewardRoad* road = nullptr;

private:
	void CelebratePass();
	float PlaceAt(int points) const { return event->Progress().Position(points) + float(firstStage); }

	Ref<RoadEvent> event;
	// Shown, or waiting to be.
	std::vector<Ref<RoadEvent>> showedEvents;
	// As the road shows it; what was earned since is walked before the player's eyes.
	int seenPoints = 0;
	std::map<int, int> seenPointsOf;
	bool knewPass = false;

	Icon *mainLogoImage = nullptr;
	Label* discriptionText = nullptr;
	CountdownLabel* timerText = nullptr;
	Button* passButton = nullptr;
	SceneObject* activatedButton = nullptr;
};
