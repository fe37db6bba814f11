/*
 * Gathers mails from two sources into one box, pays them and remembers what was paid. Mails to
 * everybody are looked for each minute and remembered by Id; personal ones come from the account
 * after login and are remembered by key until the account has taken them out. ClaimMail writes the
 * device's record first and the account second, so that a mail the account still holds is known as
 * paid. ShowButton follows each change of the box.
 */
#include "economy/mailbox/MailBoxManager.h"

#include "board/hud/ItemRewardseparateHelper.h"
#include "economy/mailbox/MailBoxView.h"
#include "engine/core/Tween.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/OpenPage.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/TimeManager.h"
#include "framework/data/SavedRecord.h"
#include "framework/hud/HudButton.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "services/backend/PlayfabManager.h"

static constexpr const char *MAIL_DATA = "MailData", *PersonalMailKey = "PersonalMail", *PaidPersonalMail = "PaidPersonalMail";

void MailBoxManager::OnStart() {
	data = ReadRecord<std::map<int, bool>>(MAIL_DATA);
	paidMails = ReadRecord<std::vector<std::string>>(PaidPersonalMail);
	// They used to be kept whole.
	for (std::string& paid : paidMails)
		if (paid.starts_with('{')) {
			// A key made here begins with a hex digit, so the next start leaves it alone.
			std::vector<MailConfig> mail{FromText<MailConfig>(paid)};
			MailConfig::GiveKeys(mail);
			paid = mail[0].key;
		}
	Save();
	ReadMails();
	AskForPersonalMails();
	TimeManager::onNewVisit.Add(this, [this] { AskForPersonalMails(); });
}

// A game that is never closed gets letters, too.
Routine MailBoxManager::ReadMails() {
	for (;;) {
		AddNewMails();
		co_await Seconds(60);
	}
}

void MailBoxManager::AddNewMails() {
	const DateTime now = TimeManager::Now();
	const std::vector<MailConfig> known = mails;
	const auto isKnown = [&](const MailConfig& mail) {
		// Personal mails are passed over: one with Id 5 must not keep out a mail to everybody with
		// Id 5.
		return std::ranges::any_of(known, [&](const MailConfig& other) { return !other.isPersonalMail && other.Id == mail.Id; });
	};
	for (const MailConfig& mail : FirebaseRemoteConfig::GetRemoteData("MailConfig", MailRemoteConfid()).MailConfigs) {
		if (!mail.IsMailActive(now) || data[mail.Id] || isKnown(mail))
			continue;
		mails.push_back(mail);
		mails.back().isPersonalMail = false;
	}
	if (mails.size() == known.size())
		return;
	MailConfig::GiveKeys(mails);
	ShowButton();
	// Looks only at what this pass appended. Mails without rewards come in without the red sign.
	if (std::any_of(mails.begin() + long(known.size()), mails.end(), [](const MailConfig& mail) { return !mail.Rewards().empty(); }))
		ShowMailNotification(true);
}

Routine MailBoxManager::AskForPersonalMails() {
	while (!PlayfabManager::Instance() || !PlayfabManager::IsLoggedIn())
		co_await Seconds(1);
	PlayfabManager::Instance()->GetTitlePlayerAccountObjectsData(WhileAlive(this, [this](const std::map<std::string, std::string>& objects) {
		if (const auto found = objects.find(PersonalMailKey); found != objects.end())
			TakePersonalMails(FromText<MailRemoteConfid>(found->second).MailConfigs);
	}));
}

void MailBoxManager::TakePersonalMails(std::vector<MailConfig> personal) {
	// Set before GiveKeys, because the flag is part of the text from which a key is made.
	for (MailConfig& mail : personal)
		mail.isPersonalMail = true;
	MailConfig::GiveKeys(personal);
	const auto isPaid = [this](const MailConfig& mail) { return std::ranges::count(paidMails, mail.key) > 0; };
	// With A, B, C in the account and B, X paid, B goes to the front and unpaid is A, C. paidMails
	// then keeps B and forgets X, which the account no longer holds.
	const auto unpaid = std::ranges::stable_partition(personal, isPaid);
	// Another mail like one that was paid may come later.
	paidMails.clear();
	std::ranges::transform(personal.begin(), unpaid.begin(), std::back_inserter(paidMails), &MailConfig::key);
	Save();
	const size_t known = std::erase_if(mails, [](const MailConfig& mail) { return mail.isPersonalMail; });
	mails.insert(mails.end(), unpaid.begin(), unpaid.end());
	ShowButton();
	if (unpaid.size() > known)
		ShowMailNotification(true);
	// The account hasn't heard of it yet.
	if (!paidMails.empty())
		StorePersonalMails();
}

void MailBoxManager::ShowButton() {
	if (mails.empty() && button)
		button->Object().Destroy();
	if (mails.empty() || button || !Hud::Instance())
		return;
	button = Hud::Instance()->Add<HudButton>(Hud::Left, "mail", 60, "✉️");
	button->onClick.Add(this, [] { GameplayUIManager::Instance()->ShowView<MailBoxView>(); });
}

void MailBoxManager::ShowMailNotification(bool show) {
	if (button)
		button->badge->ShowRedNotificationIcon(show);
}

void MailBoxManager::ClaimMail(const MailConfig& wanted) {
	const auto found = std::ranges::find_if(mails, [&](const MailConfig& mail) {
		return mail.key == wanted.key && mail.isPersonalMail == wanted.isPersonalMail;
	});
	if (found == mails.end())
		return;
	// A copy, since the next line destroys the one in the box.
	const MailConfig mail = *found;
	mails.erase(found);
	ShowButton();
	const std::vector<RewardConfig> rewards = mail.Rewards();
	ItemRewardseparateHelper::Give(rewards, {}, false);
	if (mail.isPersonalMail)
		paidMails.push_back(mail.key);
	else
		data[mail.Id] = true;
	Save();
	if (mail.isPersonalMail)
		StorePersonalMails();
	// The address is copied into the callback, because mail is gone when it runs.
	if (const MailComponentData* news = mail.MailBoxBaseConfigs.Get(MailSlotType::UpdateMail); news && !news->Url.empty())
		After(Object(), rewards.empty() ? 0 : 1.5f, [address = news->Url] { OpenPage(address); });
}

// The others stay in the account until they are claimed, too.
void MailBoxManager::StorePersonalMails() {
	MailRemoteConfid left;
	// They go back with their keys. Of two equal mails, with keys ending in -1 and -2, the second
	// keeps -2 after the first is paid, and is not taken for it.
	std::ranges::copy_if(mails, std::back_inserter(left.MailConfigs), &MailConfig::isPersonalMail);
	const auto onStored = WhileAlive(this, [this, told = paidMails](bool isStored) {
		if (!isStored)
			return;
		// Only the keys that were paid when this was sent. One claimed while the answer was under
		// way stays until its own is stored.
		std::erase_if(paidMails, [&](const std::string& mail) { return std::ranges::count(told, mail) > 0; });
		Save();
	});
	if (PlayfabManager* account = PlayfabManager::Instance())
		account->SetTitlePlayerAccountObjectsData(PersonalMailKey, ToText(left), onStored);
}

void MailBoxManager::Save() const {
	PlayerPrefbsHelper::SetString(MAIL_DATA, ToText(data));
	PlayerPrefbsHelper::SetString(PaidPersonalMail, ToText(paidMails));
}
