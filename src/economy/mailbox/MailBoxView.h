// The mails in a list, and the chosen one below it.
#pragma once

#include "economy/mailbox/MailConfig.h"
#include "framework/views/PopupView.h"

class MailBoxView : public PopupView {
public:
	void Build() override;
	void OnShowStart() override;

private:
	void SetLayout();
	void SetDetail(const MailConfig& mail);
	void AddRewards(Ui list, const std::vector<RewardConfig>& rewards);
	void OnClaimButtonClick();

	// SetDetail changes their heights to fit the letter; window also gets a fixed one when there
	// is no mail.
	Frame *window = nullptr, *letter = nullptr;
	ScrollList *mailList = nullptr, *content = nullptr;
	Label *mailTitle = nullptr, *noMailText = nullptr;
	Button *claimButton = nullptr, *updateButton = nullptr;
	// A copy, so it outlasts changes of the box.
	MailConfig currentMail;
};
