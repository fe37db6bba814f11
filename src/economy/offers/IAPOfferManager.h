// Knows which offers of the store run, until when, and which are over for good. Each running one has a button with its time
// on the main screen, and opens as a window once, when it begins: what was turned down waits there. When the player runs short of something, it may step in with a fitting offer.
#pragma once

#include "economy/offers/OfferConfig.h"
#include "engine/core/Routine.h"
#include "engine/core/RunEnd.h"
#include "engine/core/Signal.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

#include <map>
#include <set>

class HudEventButton;

struct OfferTime {
	DateTime start, end;
};
JSON_FIELDS(OfferTime, start, end)

struct OfferDataConfig {
	std::vector<int> completedOffeID;
	// When each offer ends or ended, and when it began. It is never taken out for its time alone: a clock that was ahead may go back.
	OrderedMap<int, DateTime> data, startTime;
	// Of those that seem to begin in the future, which run from now on. It holds again if the clock is only behind.
	OrderedMap<int, OfferTime> planned;
	OrderedMap<int, int> buyCount;
	// The paid half was bought, the free one is still to come.
	OrderedMap<int, bool> buyOneGetOneOfferData;
	// On which board the paid half was bought.
	OrderedMap<int, std::string> boughtAt;
};
JSON_FIELDS(OfferDataConfig, completedOffeID, data, startTime, planned, buyCount, buyOneGetOneOfferData, boughtAt)

class IAPOfferManager : public Manager<IAPOfferManager> {
public:
	static constexpr int StarterOfferId = 3, FirstEnergyOfferId = 4, SecondEnergyOfferId = 6;

	// A pack of that offer was paid for and given.
	Signal<int> onOfferBought;

	// Starts what is due today. The window of a new offer comes when the player has settled in, and never two in a row.
	void Init();

	// At once, over whatever is open, when the player asked for it; otherwise when nothing else is open.
	void ShowIAPOffer(int offerId, bool isAsked = true);
	// False if it runs or has run before.
	bool StartOffer(int offerId, DateTime endTime, bool canShow);
	// The same, but it comes again with each event.
	void ShowPassiveEventIAPOffer(int offerId, DateTime endTime, bool canShow);
	// Ends it before its time.
	void StopIAPOffer(int offerId);
	// Bought, or its time is over and it doesn't come again.
	bool IsOfferFinish(int offerId) const;
	// Not set while it doesn't run.
	DateTime GetEndTime(int offerId) const;

	// Marks what a purchase means for the offer.
	void OnPackBought(const OfferConfig& offer);
	bool IsBuyOneGetOneIAPCollected(int offerId) const;
	// Gives the free pack that came with a paid one; false if none waits.
	bool CollectFreePack(const OfferConfig& offer);

	// False if nothing was opened.
	bool ShowEnergyOneTimeOffer();
	bool ShowGemOneTimeOffer();
	bool ShowCoinOneTimeOffer();

	static bool IsOfferEnable();
	bool IsActivePermanentOffer() const;
	bool IsStarterOfferEnd() const { return IsOfferFinish(StarterOfferId); }

	void OnCreate() override;

private:
	Routine Count();
	void StartTodaysOffers();
	void Settle();
	void CheckTime(int offerId);
	// The next one that waits, if it is time for one.
	void PresentNext();
	void Finish(int offerId);
	// Only on boards where offers run: others just sell something.
	void UpdateButtons();
	HudEventButton* AddButton(const std::string& name, int order, const std::string& picture, std::function<void()> open);
	bool ShowPermanentOffer(int slot);

	bool isInit = false;
	// What was shown in this run of the game.
	static inline std::set<std::string> shown;
	static inline const RunEnd clear{[] { shown.clear(); }};
	// Offers that will come by themselves, and from when on one may.
	static inline std::vector<int> toCome;
	static inline DateTime nextOffer;
	static inline const RunEnd forget{[] { toCome.clear(), nextOffer = {}; }};
	static bool ShowsFirstTime(const std::string& what) { return shown.insert(what).second; }

	Saved<OfferDataConfig> data{"iapOfferDataConfig", ofPlayer};
	std::map<int, Ref<HudEventButton>> buttons;
	Routine counting;
};
