/*
 * Waits for a certain discovery, then for a quiet stretch, and opens the popup that asks for a
 * rating. Its buttons come back here to OpenHelp and StartReview, which open a mail or a page from
 * the remote configuration, or show a short notice when that is not filled in.
 */
#include "services/ReviewAndHelpManager.h"

#include "framework/Constant.h"
#include "framework/CoroutineRunner.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameplayUIManager.h"
#include "framework/OpenPage.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/ToastMessageView.h"
#include "services/RateUsPopUp.h"

#include <cstring>

static constexpr int quietSeconds = 30;

void ReviewAndHelpManager::OnStart() {
	rateUsFeedbackConfig = FirebaseRemoteConfig::GetRemoteData("RateUsFeedback", rateUsFeedbackConfig);
	DataManager::Instance()->discovery.onAddToDiscovery.Add(this, [](int itemId, int level, Vec3) { OnAddToDiscovery(itemId, level); });
}

// Nobody cuts in on the welcome of the new friend, on what comes of it, or on a lesson.
static void AskAfterQuiet(int seconds) {
	if (seconds == 0)
		return void(GameplayUIManager::ShowView<RateUsPopUp>());
	CoroutineRunner::Wait(1, [seconds] {
		const bool isBusy = TutorialProgress::IsTutorialRunning() || !BaseView::IsQuiet();
		// The quiet seconds must come in a row: if a view opens with 5 left, the count goes back
		// to 30. Each step starts a new wait of one second, so the calls don't pile up.
		AskAfterQuiet(isBusy ? quietSeconds : seconds - 1);
	});
}

void ReviewAndHelpManager::OnAddToDiscovery(int itemId, int level) {
	if (itemId == ItemIDConstant::Character && level == 1)
		AskAfterQuiet(quietSeconds);
}

static std::string Escaped(const std::string& text) {
	std::string escaped;
	// Works byte by byte, as a mail link needs: a space becomes %20, and é in UTF-8 becomes
	// %C3%A9. The unsigned type matters, since std::isalnum is undefined for negative values.
	for (const unsigned char c : text)
		escaped += std::isalnum(c) || std::strchr("-_.~", c) ? std::string(1, char(c)) : fmt::format("%{:02X}", c);
	return escaped;
}

void ReviewAndHelpManager::OpenHelp() const {
	const auto& [address, subject, inApp, url] = rateUsFeedbackConfig;
	if (address.empty() || subject.empty())
		return ToastMessageView::Tell(ToastMessageConstant::ComingSoon);
	OpenPage("mailto:" + address + "?subject=" + Escaped(subject) + "&body=");
}

void ReviewAndHelpManager::StartReview() const {
	if (rateUsFeedbackConfig.reviewURL.empty())
		return ToastMessageView::Tell(ToastMessageConstant::ComingSoon);
	OpenPage(rateUsFeedbackConfig.reviewURL);
}
