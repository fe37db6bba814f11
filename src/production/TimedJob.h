// A job on a board that takes its time: clearing a source, building a castle, growing a crop, cooking. It keeps the end of
// the job and counts it down over its item, also while the game is closed; it ends exactly once, whoever ends it: the
// clock, the player's gems, or the last half minute, which is free. The builder who works on it goes home then.
//
//	job = Object().AddComponent<TimedJob>(TimedJob::Rules{.canGiveUp = true}, config.height);
//	job->onDone.Add(this, &ClayOven::OnBuilt);
//
//	void ClayOven::OnBuildButton() {
//		WorkerHelper::Work(*this, [this] { job->Start(); });
//	}
//	void ClayOven::OnItemClicked() {
//		if (job->OnTap())
//			return;
//
// Its item saves it with Save and Load, and is saved at each change.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "engine/store/Json.h"

class BaseItem;
class InstantWorker;
class TimerTicker;

class TimedJob : public Component {
public:
	struct Rules {
		// Where its end stands in the record of the item.
		const char* endTime = "EndTime";
		// Books a builder again when the game starts.
		bool needsBuilder = true;
		// The countdown over the item. Without it, who owns the job shows the time at onTick.
		bool showsTicker = true;
		// Where it stands in the record that an instant builder has helped. Without it, none can.
		const char* instantWorkerUse = nullptr;
		// The fast-build boost makes it shorter.
		bool isFastBuild = false;
		// Watching an ad makes it shorter.
		bool hasAd = false;
		// Unless an instant builder has helped.
		bool canGiveUp = false;
		// For the reports: a source, or a building.
		bool isSource = false;
	};

	// The end of every wait is free.
	static constexpr TimeSpan freeTime = TimeSpan::FromSeconds(30);

	// Once for each start. The item is saved after it.
	Signal<> onDone;
	Signal<> onGiveUp;
	// Once a second, and at once when it starts, goes on or gets shorter.
	Signal<TimeSpan> onTick;

	// How long it takes without any boost.
	TimeSpan time;

	// The height is that of the countdown above the item, in cells.
	TimedJob(const Rules& rules, float height) : rules(rules), height(height) {}

	// How long it takes if it starts now.
	TimeSpan FullTime() const;
	// Does nothing if it runs.
	void Start();
	// Of a saved item that is loaded: it goes on, or it has ended meanwhile.
	void Load(const Json& record);
	void Save(Json& record) const;

	bool IsRunning() const { return endTime.IsSet(); }
	DateTime EndTime() const { return endTime; }
	TimeSpan TimeLeft() const;
	const Rules& GetRules() const { return rules; }

	// These three do nothing unless it runs.
	void Finish();
	void GiveUp();
	void Shorten(TimeSpan by);

	// Takes time off it, also before it starts. It goes on without a builder.
	void UseInstantWorker(InstantWorker& worker);
	// The one with the least time. The player is told if there is none.
	void UseInstantWorker();

	bool CanGiveUp() const { return rules.canGiveUp && !isInstantWokerUse; }
	bool IsFree() const { return TimeLeft() <= freeTime; }
	// False if it doesn't run. Else the tap ends it if that is free, or asks.
	bool OnTap();
	void OfferToFinish();

	BaseItem& Item() const;

	void OnCreate() override;

private:
	void Run();
	void Stop(bool isGivenUp);
	Routine Count();

	const Rules rules;
	float height;
	DateTime endTime;
	bool isInstantWokerUse = false;
	Routine counting;
	TimerTicker* ticker = nullptr;
};
