// The player's mail: what is new and what was claimed. A mail is paid once on each device.
#pragma once

#include "economy/mailbox/MailConfig.h"
#include "engine/core/Routine.h"
#include "framework/Manager.h"

#include <map>

class HudButton;

class MailBoxManager : public Manager<MailBoxManager> {
public:
	const std::vector<MailConfig>& Mails() const { return mails; }
	// Pays what is in it and takes it out of the box.
	void ClaimMail(const MailConfig& mail);
	void ShowMailNotification(bool show);

	void OnStart() override;

private:
	Routine ReadMails();
	void AddNewMails();
	Routine AskForPersonalMails();
	void TakePersonalMails(std::vector<MailConfig> personal);
	void StorePersonalMails();
	// The way to the box is there as long as something is in it.
	void ShowButton();
	void Save() const;

	std::vector<MailConfig> mails;
	// Mail -> whether it was claimed. For the mails to everybody.
	std::map<int, bool> data;
	// The keys of personal mails that were paid, while the account may still hold them.
	std::vector<std::string> paidMails;
	Ref<HudButton> button;
};
