// Asks a player who has found the first friend for a review, and leads to help by mail. The settings do so too.
#pragma once

#include "engine/store/Json.h"
#include "framework/Manager.h"

struct RateUsFeedbackConfig {
	std::string emailAddress, mailSubject;
	// The store has a review of its own; this desktop's game has none and always opens the page.
	bool isInAppReviewEnable = false;
	std::string reviewURL;
};
JSON_FIELDS(RateUsFeedbackConfig, emailAddress, mailSubject, isInAppReviewEnable, reviewURL)

class ReviewAndHelpManager : public Manager<ReviewAndHelpManager> {
public:
	void OnStart() override;

	void OpenHelp() const;
	void StartReview() const;

private:
	static void OnAddToDiscovery(int itemId, int level);

	RateUsFeedbackConfig rateUsFeedbackConfig;
};
