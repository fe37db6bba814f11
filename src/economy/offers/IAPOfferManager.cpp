/*
 * Keeps the saved times of the store's offers and turns them into HUD buttons and windows.
 * StartOffer saves an end time and may queue the offer in toCome; a routine that Init starts then
 * settles the times each second and lets PresentNext open one queued window when the pause in
 * nextOffer is over. Purchases arrive through the grants set in OnCreate and reach OnPackBought,
 * which finishes a one-time offer or leaves its free pack waiting for CollectFreePack. The
 * shortage methods skip the queue and open a window directly, each kind once in a run of the game.
 */
#include "economy/offers/IAPOfferManager.h"

#include "economy/energyshop/EnergyView.h"
#include "economy/gemshop/GemsShopView.h"
#include "economy/offers/OfferView.h"
#include "economy/offers/PermanentOfferView.h"
#include "economy/purchases/IAPManager.h"
#include "engine/store/StoredSettings.h"
#include "framework/Constant.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/Period.h"
#include "framework/SceneManager.h"
#include "framework/TimeManager.h"
#include "framework/Visit.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/hud/HudEventButton.h"
#include "framework/views/ToastMessageView.h"
#include "progression/story/StoryManager.h"

// The value 1 means that the first energy offer has been bought: OnPackBought sets it, and
// ShowEnergyOneTimeOffer then goes on to the second.
static constexpr const char* IsFirstTimeBuyEnergyOffer = "IsFirstTimeBuyEnergyOffer";
// First comes what the player is here for.
static constexpr TimeSpan settlingIn = TimeSpan::FromMinutes(4), betweenOffers = TimeSpan::FromMinutes(12), afterOthers = TimeSpan::FromSeconds(30),
						  afterLevel = TimeSpan::FromSeconds(30), starterLength = TimeSpan::FromDays(4);
static constexpr int starterLevel = 6, energyOffersLevel = 5;

template <class V> static V& View() {
	return *GameplayUIManager::Instance()->GetView<V>();
}

static bool IsEnergyOfferBought() {
	return StoredSettings::Main().GetInt(IsFirstTimeBuyEnergyOffer) == 1;
}

void IAPOfferManager::OnCreate() {
	Manager::OnCreate();
	// A late purchase finds its goods, also of an offer that is over by then.
	for (const OfferConfig& offer : OfferConfig::All())
		for (const StorePack& pack : offer.packs)
			IAPManager::SetGrant(pack.productId, [this, &offer, &pack] {
				// The captured references stay valid because OfferConfig::All() hands out one
				// static list that doesn't change after it was read.
				pack.Give(IAPManager::BoughtAt());
				OnPackBought(offer);
			}, this);
	for (const char* record : {"DecoyOffer", "PermanentOffer"})
		for (const StorePack& pack : FirebaseRemoteConfig::GetRemoteData(record, std::vector<StorePack>()))
			pack.Register(this);
}

bool IAPOfferManager::IsOfferEnable() {
	return FirebaseRemoteConfig::IsFeatureEnable("IAPOfferEnable");
}

bool IAPOfferManager::IsActivePermanentOffer() const {
	return DataManager::Level().Value() >= starterLevel && FirebaseRemoteConfig::IsFeatureEnable("permanentOfferEnable");
}

void IAPOfferManager::Init() {
	// UpdateButtons does nothing before this is set, so it has to precede Settle.
	isInit = true;
	DataManager::Level().onCurrencyChange.Add(this, [this](int level) {
		// Only the step onto level 6 itself starts the offer. A repeated signal for that level
		// changes nothing, since StartOffer refuses an offer that runs or has run.
		if (level == starterLevel && IsOfferEnable())
			StartOffer(StarterOfferId, TimeManager::Now() + starterLength, true);
		UpdateButtons();
	});
	// Has to come before the loop: it gives out the free packs of offers that have ended and
	// removes their entries, so the loop is left with paid ones that still run. The loop walks a
	// copy, because collecting a pack erases from the map.
	Settle();
	// No offer any more, but a present.
	for (const auto& [id, isPaid] : OrderedMap(data->buyOneGetOneOfferData))
		if (isPaid)
			ShowIAPOffer(id, false);
	// The time is static and outlives this manager, so settling in is counted once in a run and
	// not for each new manager. A present shown above has already set it.
	if (!nextOffer.IsSet())
		nextOffer = TimeManager::Now() + settlingIn;
	StartTodaysOffers();
	counting = Count();
}

void IAPOfferManager::StartTodaysOffers() {
	const DateTime now = TimeManager::Now();
	if (!IsOfferEnable() || GameMode::Current().InMainTutorial())
		return;
	// One window is enough; the others are found at the edge.
	bool canShow = true;
	// StartOffer stands before && canShow so that it is called even when no window may come any
	// more. With two new offers due, the first returns true and turns canShow off; the second
	// still starts, but gets just its button. An offer that runs already returns false and leaves
	// canShow as it was.
	for (const OfferConfig& offer : OfferConfig::All()) {
		if (offer.IsWeekEndOffer() && offer.WeekEndEnd(now).IsSet())
			canShow = !StartOffer(offer.offerId, offer.WeekEndEnd(now), canShow) && canShow;
		else if (offer.start.IsSet() && offer.start <= now && now < offer.end && DataManager::Level().Value() > 5)
			canShow = !StartOffer(offer.offerId, offer.end, canShow) && canShow;
	}
}

// ---- Running offers ----

bool IAPOfferManager::StartOffer(int offerId, DateTime endTime, bool canShow) {
	// A weekend offer passes this check again after its end, as IsOfferFinish doesn't count its
	// passed time.
	if (GetEndTime(offerId).IsSet() || IsOfferFinish(offerId) || !IsOfferEnable() || !OfferConfig::Find(offerId))
		return false;
	// The start is saved beside the end because CheckTime derives the length from both. A plan
	// left from an earlier run must go, or CheckTime would put its old times back.
	data.Change([&](OfferDataConfig& offers) {
		offers.data[offerId] = endTime;
		offers.startTime[offerId] = TimeManager::Now();
		offers.planned.erase(offerId);
	});
	UpdateButtons();
	if (canShow)
		toCome.push_back(offerId);
	// True means that it was started, not that a window will come.
	return true;
}

// Called each second, so an open window keeps pushing nextOffer to at least 30 seconds ahead, and
// that wait really begins when the last one closes.
void IAPOfferManager::PresentNext() {
	const DateTime now = TimeManager::Now();
	// The device's clock may have been ahead.
	nextOffer = std::min(nextOffer, now + betweenOffers);
	// One window doesn't follow another.
	if (!BaseView::openView.empty())
		nextOffer = std::max(nextOffer, now + afterOthers);
	if (toCome.empty() || !StoryManager::IsQuiet())
		return;
	// That of the player's new level comes on time, whatever else there was.
	auto next = std::ranges::find(toCome, StarterOfferId);
	// The starter's end less its four days is the moment it began: started at 10:00:00, its window
	// may come from 10:00:30 on. Until then it also holds back the rest of the queue. Other offers
	// wait for nextOffer and stay away while Visit::isDone is set.
	if (next != toCome.end() ? now < GetEndTime(StarterOfferId) - starterLength + afterLevel : now < nextOffer || Visit::isDone)
		return;
	if (next == toCome.end())
		next = toCome.begin();
	// Copied first, since the erase invalidates the iterator.
	const int id = *next;
	toCome.erase(next);
	// An offer that was finished or ran out while it waited is dropped without a window.
	if (GetEndTime(id).IsSet())
		ShowIAPOffer(id, false);
}

void IAPOfferManager::ShowPassiveEventIAPOffer(int offerId, DateTime endTime, bool canShow) {
	// Removes the two things that would make StartOffer refuse: the completed mark and a passed
	// end. An end that is still ahead stays, so a running offer is neither restarted nor
	// prolonged.
	data.Change([&](OfferDataConfig& offers) {
		std::erase(offers.completedOffeID, offerId);
		if (DateTime* end = offers.data.Get(offerId); end && *end <= TimeManager::Now())
			offers.data.erase(offerId);
	});
	StartOffer(offerId, endTime, canShow);
}

void IAPOfferManager::ShowIAPOffer(int offerId, bool isAsked) {
	// Windows that the player asked for count too, and put off the next automatic one by twelve
	// minutes.
	nextOffer = TimeManager::Now() + betweenOffers;
	auto* view = GameplayUIManager::GetView<OfferView>();
	if (const OfferConfig* offer = OfferConfig::Find(offerId); offer && view)
		view->Show(*offer, isAsked);
}

void IAPOfferManager::StopIAPOffer(int offerId) {
	if (!GetEndTime(offerId).IsSet())
		return;
	// The entry is kept with an end of now, which GetEndTime no longer takes as running. Without
	// its plan, CheckTime can't bring the earlier times back.
	data.Change([&](OfferDataConfig& offers) {
		offers.data[offerId] = TimeManager::Now();
		offers.planned.erase(offerId);
	});
	Settle();
}

// Its time seems to lie in the future: the clock was ahead when it began, or is behind now.
void IAPOfferManager::CheckTime(int offerId) {
	const DateTime now = TimeManager::Now();
	const DateTime* start = data->startTime.Get(offerId);
	// The entry in data must exist, as it is dereferenced here; Settle checks that before the
	// call.
	const OfferTime saved{start ? *start : DateTime(), *data->data.Get(offerId)};
	const OfferTime* planned = data->planned.Get(offerId);
	// A plan holds the times from before a shift. Say it starts on 10 June and the shifted run
	// ends on 9 June: if the clock reaches 9 June first, the plan is just dropped and the offer
	// stays over; if it jumps to 11 June, the planned times are restored.
	if (planned && (planned->start <= now || saved.end <= now))
		data.Change([=, planned = *planned](OfferDataConfig& offers) {
			if (planned.start <= now) {
				offers.startTime[offerId] = planned.start;
				offers.data[offerId] = planned.end;
			}
			// The lambda works on its own copy of the plan, because this destroys the entry that
			// the pointer refers to.
			offers.planned.erase(offerId);
		});
	else if (const Period period = Period::EndingAt(saved.end, saved.end - saved.start); period.end != saved.end)
		data.Change([=](OfferDataConfig& offers) {
			// Only the first shift saves the times. A second one would otherwise overwrite the
			// original times with shifted ones.
			if (!offers.planned.contains(offerId))
				offers.planned[offerId] = saved;
			offers.startTime[offerId] = period.start;
			offers.data[offerId] = period.end;
		});
	else
		return;
	// UpdateButtons leaves existing buttons alone, so one that counts to the old end has to be
	// told here.
	if (const auto& button = buttons[offerId])
		button->CountTo(*data->data.Get(offerId));
}

void IAPOfferManager::Settle() {
	for (const OfferConfig& offer : OfferConfig::All()) {
		if (!data->data.contains(offer.offerId))
			continue;
		// Times are corrected before the end is looked at: a restored plan may mean that the offer
		// still runs, and its free pack must not be handed out as if it were over.
		CheckTime(offer.offerId);
		// What came with a paid pack isn't lost with the time.
		if (!GetEndTime(offer.offerId).IsSet())
			CollectFreePack(offer);
	}
	UpdateButtons();
}

Routine IAPOfferManager::Count() {
	for (;;) {
		co_await Seconds(1);
		// Settling first means that PresentNext decides by corrected times.
		Settle();
		PresentNext();
	}
}

// Once the entry is gone from data, the completed list alone keeps the offer from starting again.
// Erasing the paid mark makes sure that the free pack is given once.
void IAPOfferManager::Finish(int offerId) {
	data.Change([&](OfferDataConfig& offers) {
		offers.data.erase(offerId);
		offers.planned.erase(offerId);
		offers.buyOneGetOneOfferData.erase(offerId);
		offers.boughtAt.erase(offerId);
		if (std::ranges::count(offers.completedOffeID, offerId) == 0)
			offers.completedOffeID.push_back(offerId);
	});
}

bool IAPOfferManager::IsOfferFinish(int offerId) const {
	if (std::ranges::count(data->completedOffeID, offerId) > 0)
		return true;
	const OfferConfig* offer = OfferConfig::Find(offerId);
	// A passed end finishes an offer, except one for weekends, which may come again. An offer that
	// never started has no entry and isn't finished either.
	return data->data.contains(offerId) && !GetEndTime(offerId).IsSet() && !(offer && offer->IsWeekEndOffer());
}

DateTime IAPOfferManager::GetEndTime(int offerId) const {
	const DateTime* end = data->data.Get(offerId);
	return end && *end > TimeManager::Now() ? *end : DateTime();
}

// Settle calls this every second, so it only removes buttons whose offer has ended and adds those
// that are missing.
void IAPOfferManager::UpdateButtons() {
	Hud* hud = Hud::Instance();
	if (!hud || !isInit)
		return;
	for (auto& [id, button] : buttons)
		if (button && !GetEndTime(id).IsSet())
			button->Object().Destroy();
	for (const auto& [id, end] : data->data)
		if (const OfferConfig* offer = OfferConfig::Find(id); offer && end > TimeManager::Now() && !buttons[id]) {
			// The order follows the id: offer 3 gets 53, offer 8 gets 58.
			buttons[id] = AddButton(fmt::format("offer {}", id), 50 + id, offer->picture, [this, id] { ShowIAPOffer(id); });
			buttons[id]->CountTo(end);
		}
	if (IsOfferEnable() && DataManager::Level().Value() >= energyOffersLevel)
		AddButton("energyOffers", 190, "🔋", [] { View<EnergyView>().Show(EnergyView::Offers); });
	// First comes the starter offer.
	if (IsActivePermanentOffer() && !GetEndTime(StarterOfferId).IsSet())
		AddButton("permanentOffer", 200, "💝", [] { View<PermanentOfferView>().ShowSlot(0); });
}

HudEventButton* IAPOfferManager::AddButton(const std::string& name, int order, const std::string& picture,
										   std::function<void()> open) {
	// Looking up the name first lets UpdateButtons call this repeatedly without a second button or
	// a second click handler.
	if (const SceneObject* there = Hud::Place(name))
		return there->GetComponent<HudEventButton>();
	HudEventButton* button = Hud::Instance()->Add<HudEventButton>(Hud::Offers, name, order, picture);
	button->onClick.Add(this, [open = std::move(open)] {
		// Checked at the click, as a tutorial may begin or end after the button was made.
		TutorialProgress::IsTutorialRunning() ? ToastMessageView::Tell(ToastMessageConstant::CompleteTutorial) : open();
	});
	return button;
}

// ---- Purchases ----

void IAPOfferManager::OnPackBought(const OfferConfig& offer) {
	if (offer.offerId == FirstEnergyOfferId)
		StoredSettings::Main().SetInt(IsFirstTimeBuyEnergyOffer, 1);
	// With a free pack the offer isn't finished yet, so that the pack can still be collected. The
	// board is saved because that may happen later and elsewhere.
	if (offer.freePack) {
		data.Change([&](OfferDataConfig& offers) {
			offers.buyOneGetOneOfferData[offer.offerId] = true;
			offers.boughtAt[offer.offerId] = IAPManager::BoughtAt();
		});
		// A late purchase: nobody will open the offer any more.
		if (!GetEndTime(offer.offerId).IsSet())
			CollectFreePack(offer);
	} else if (offer.isOneTimeOffer && !offer.IsWeekEndOffer()) {
		Finish(offer.offerId);
		UpdateButtons();
	}
	// Comes last, so that a listener such as IAPAreaUnlocker already finds a one-time offer
	// finished.
	onOfferBought(offer.offerId);
}

// True while the paid half is bought and the free one still waits. After the collecting, Finish
// has erased the entry and this is false again.
bool IAPOfferManager::IsBuyOneGetOneIAPCollected(int offerId) const {
	const bool* isPaid = data->buyOneGetOneOfferData.Get(offerId);
	return isPaid && *isPaid;
}

bool IAPOfferManager::CollectFreePack(const OfferConfig& offer) {
	if (!offer.freePack || !IsBuyOneGetOneIAPCollected(offer.offerId))
		return false;
	const std::string* boughtAt = data->boughtAt.Get(offer.offerId);
	offer.freePack->Give(boughtAt ? *boughtAt : BuildInSceneName::GAMEPLAY_SCENE);
	// Must follow Give, since boughtAt points into the saved data that Finish erases.
	Finish(offer.offerId);
	UpdateButtons();
	return true;
}

// ---- Shortages ----

bool IAPOfferManager::ShowPermanentOffer(int slot) {
	if (!IsOfferEnable() || !IsActivePermanentOffer() || !IsStarterOfferEnd() || GameMode::Current().kind != GameMode::MainBoard)
		return false;
	// Asked after the other conditions, because asking marks the slot as shown; a refused attempt
	// would otherwise use it up.
	if (!ShowsFirstTime(fmt::format("permanent offer {}", slot)))
		return false;
	View<PermanentOfferView>().ShowSlot(slot);
	return true;
}

// Successive shortages go down a ladder. Before the first energy offer is bought, they bring that
// offer, then the decoy offers, then the permanent offer; after that the result is false.
bool IAPOfferManager::ShowEnergyOneTimeOffer() {
	if (!IsOfferEnable())
		return false;
	if (IsEnergyOfferBought()) {
		if (!GameMode::Current().InMainTutorial() && !IsOfferFinish(SecondEnergyOfferId) && ShowsFirstTime("second energy offer"))
			return ShowIAPOffer(SecondEnergyOfferId), true;
	} else if (ShowsFirstTime("first energy offer")) {
		// Whoever buys the first offer now doesn't get the second in the same run.
		shown.insert("second energy offer");
		return ShowIAPOffer(FirstEnergyOfferId), true;
	}
	if (ShowsFirstTime("decoy offers"))
		return View<EnergyView>().Show(EnergyView::Offers), true;
	return ShowPermanentOffer(0);
}

bool IAPOfferManager::ShowGemOneTimeOffer() {
	return ShowPermanentOffer(1);
}

bool IAPOfferManager::ShowCoinOneTimeOffer() {
	return ShowPermanentOffer(2);
}
