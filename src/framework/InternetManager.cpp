/*
 * Checks whether the network answers and holds back actions until it does. An action whose check
 * fails joins the waiting list, and the first one there starts the routine that keeps the
 * no-internet view open. The view's retry checks again, and success hides the view and runs all
 * that waited. The repeated check watches reachability at an interval and enters the same path
 * once it is lost.
 */
#include "framework/InternetManager.h"

#include "engine/core/Log.h"
#include "engine/core/Tween.h"
#include "framework/GameSettings.h"
#include "framework/GlobalUIManager.h"
#include "framework/views/NoInternetView.h"

bool InternetManager::deviceOnline = true;
StandIn InternetManager::checkService;

void InternetManager::OnCreate() {
	Manager::OnCreate();
	netCheckURL = GameSettings::Get().netCheckURL;
	internetCheckingInterval = GameSettings::Get().internetCheckingInterval;
}

void InternetManager::OnStart() {
	CheckNetConnection([this](bool reached) {
		if (reached)
			return OnLoadingDone();
		WaitForRetry([this] { OnLoadingDone(); });
	});
}

void InternetManager::CheckNetConnection(std::function<void(bool)> completion) {
	const float timeout = 5;
	// Answer and time-out race; the first one counts.
	const auto open = std::make_shared<std::function<void(bool)>>(std::move(completion));
	// Answer and time-out hold copies of this function but share one completion. Whichever comes
	// first takes it out, so the later call finds it empty and does nothing.
	const auto finish = WhileAlive(this, [open](bool reached) {
		if (const auto answer = std::exchange(*open, {}))
			answer(reached);
	});
	checkService.Answer(finish);
	After(Object(), timeout, [finish] { finish(false); });
}

void InternetManager::CheckNetConnection(std::function<void()> onceOnline) {
	// When the network is reachable the action runs before this call returns, otherwise at some
	// later time; callers must cope with both.
	if (IsReachableToNetwork())
		return onceOnline();
	CheckNetConnection([this, onceOnline = std::move(onceOnline)](bool reached) {
		if (reached)
			return onceOnline();
		WaitForRetry(onceOnline);
	});
}

void InternetManager::WaitForRetry(std::function<void()> action) {
	Log("No answer from {}", netCheckURL);
	waiting.push_back(std::move(action));
	// Only the step from none to one starts the routine; later actions join the list that it
	// already watches.
	if (waiting.size() == 1)
		KeepViewOpen();
}

// Asks every frame: a view that is still closing after the last retry would miss a single call.
Routine InternetManager::KeepViewOpen() {
	for (; !waiting.empty(); co_await NextFrame())
		if (NoInternetView* view = GlobalUIManager::GetView<NoInternetView>(); view && !view->ShowCalled()) {
			view->onRetry.Add(this, &InternetManager::Retry);
			view->Show({}, true);
		}
}

void InternetManager::Retry() {
	CheckNetConnection([this](bool reached) {
		// The actions stay in the list, so the routine opens the view again should it have closed.
		if (!reached)
			return;
		if (NoInternetView* view = GlobalUIManager::GetView<NoInternetView>())
			view->Hide();
		// The list is emptied before the actions run, because one of them may fail its own check
		// and add to it while it is being walked.
		for (const auto& action : std::exchange(waiting, {}))
			action();
	});
}

void InternetManager::StartInternetCheckingInRepeat() {
	repeating.Stop();
	repeating = CheckInRepeat();
}

Routine InternetManager::CheckInRepeat() {
	// Waits before it looks, so a new start never checks at once. The loop ends when the network
	// is lost, and the check after it starts the watch anew once there is an answer.
	do
		co_await Seconds(internetCheckingInterval);
	while (IsReachableToNetwork());
	CheckNetConnection([this] { StartInternetCheckingInRepeat(); });
}
