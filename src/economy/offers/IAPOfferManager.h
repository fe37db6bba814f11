// Knows which offers of the store run, until when, and which are over for good. Each running one has a button with its time
// on the main screen. When the player runs short of something, it may step in with a fitting offer.
#pragma once

#include "economy/offers/OfferConfig.h"
#include "engine/core/Routine.h"
#include "engine/core/RunEnd.h"
#include "engine/core/Signal.h"
#include "framework/Manager.h"

#include <map>
#include <set>

class HudEventButton;

struct OfferDataConfig {
	std::vector<int> completedOffeID;
	// The end of each running offer.
	OrderedMap<int, DateTime> data;
	OrderedMap<int, int> buyCount;
	// The paid half was bought, the free one is still to come.
	OrderedMap<int, bool> buyOneGetOneOfferData;
};
JSON_FIELDS(OfferDataConfig, completedOffeID, data, buyCount, buyOneGetOneOfferData)

class IAPOfferManager : public Manager<IAPOfferManager> {
public:
	static constexpr int StarterOfferId = 3, FirstEnergyOfferId = 4, SecondEnergyOfferId = 6;

	// A pack of an offer was paid for and given.
	Signal<> onOfferBought;

	// Starts what is due today. After that, running offers are shown as windows once in each run of the game.
	void Init();

	void ShowIAPOffer(int offerId);
	// Nothing happens if it has run before.
	void StartOffer(int offerId, DateTime endTime, bool canShow);
	// The same, but it comes again with each event.
	void ShowPassiveEventIAPOffer(int offerId, DateTime endTime, bool canShow);
	void StopIAPOffer(int offerId);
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
	Routine StartStarterOffer();
	void StartTodaysOffers();
	void Settle();
	void Finish(int offerId);
	void UpdateButtons();
	HudEventButton* AddButton(const std::string& name, int order, const std::string& picture, std::function<void()> open);
	bool ShowPermanentOffer(int slot);
	void Save() const;

	// What was shown in this run of the game.
	static inline std::set<std::string> shown;
	static inline const RunEnd clear{[] { shown.clear(); }};
	static bool ShowsFirstTime(const std::string& what) { return shown.insert(what).second; }

	OfferDataConfig data;
	std::map<int, Ref<HudEventButton>> buttons;
	Routine counting, starter;
};
