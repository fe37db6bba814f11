/*
 * Shows the box as a list of rows and one opened letter, and claims that letter. OnShowStart
 * clears the red sign and builds the rows; SetDetail then opens the first mail, and a click on a
 * row another. The opened mail is copied to currentMail, which the buttons claim before the window
 * closes. Build gives first sizes only: SetLayout and SetDetail fit list, letter and window to
 * what is in them.
 */
#include "economy/mailbox/MailBoxView.h"

#include "board/hud/RewardSlot.h"
#include "economy/mailbox/MailBoxManager.h"
#include "framework/Constant.h"
#include "framework/views/Localized.h"

static constexpr float rowHeight = 128;

static std::string RowName(const MailConfig& mail) {
	// The key and not the Id, since several mails may have the same Id.
	return "Row " + mail.key;
}

void MailBoxView::Build() {
	BuildPopup(980, 1480, "Mail").With([this](Ui panel) {
		window = panel.Object().frame.get();
		mailList = panel.List(Axis::Vertical, 12).At(Anchor::Top, {0, 110}).Size(880, 380);
		panel.Panel(Look::Card).At(Anchor::Bottom, {0, -220}).Size(880, 720).With([this](Ui card) {
			letter = card.Object().frame.get();
			mailTitle = card.Text("", TextRole::Heading).At(Anchor::Top, {0, 30}).Size(800, 70);
			content = card.List().At(Anchor::Bottom, {0, -20}).Size(820, 580);
		});
		noMailText = panel.Text("No mail today. The postman sends his regards.", TextRole::Heading).Do(Localized::Add).Size(740, 200);
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) {
			claimButton = row.Button(LocalizationKeyConstant::CLAIM).Do(Localized::Add).OnClick(this, &MailBoxView::OnClaimButtonClick);
			// The same handler as Claim, because ClaimMail also opens the page of an update mail.
			updateButton = row.Button("Read more", ButtonRole::Secondary).Do(Localized::Add).OnClick(this, &MailBoxView::OnClaimButtonClick);
		});
	});
}

void MailBoxView::OnShowStart() {
	PopupView::OnShowStart();
	MailBoxManager::Instance()->ShowMailNotification(false);
	SetLayout();
}

void MailBoxView::SetLayout() {
	const std::vector<MailConfig>& mails = MailBoxManager::Instance()->Mails();
	mailList->Content().DestroyChildren();
	noMailText->Object().SetActive(mails.empty());
	content->Object().Parent()->SetActive(!mails.empty());
	// As high as its mails need; more than three are scrolled.
	const float listHeight = rowHeight * float(std::clamp(mails.size(), size_t(1), size_t(3)));
	// A row of 116 and a gap of 12 make 128: two mails give 256, five give 384.
	mailList->SetSize({880, listHeight});
	// For the empty box. With mails, SetDetail sets the height anew.
	window->size.y = 620;
	for (const MailConfig& mail : mails)
		Ui(mailList->Content()).Panel(Look::Card).Size(860, 116).Named(RowName(mail)).With([&](Ui row) {
			row.Icon(mail.Rewards().empty() ? "✉️" : "🎁").Size(76, 76).At(Anchor::Left, {24, 0});
			row.Text(Localized::Translate(mail.ButtonDescription), TextRole::Heading).Size(680, 70).At(Anchor::Left, {124, 0});
			// Holds its own copy, as the box may change while the window is open.
			row.ClickArea().Fill().Named(fmt::format("Mail {}", mail.Id)).OnClick(this, [this, mail](const Touch&) { SetDetail(mail); });
		});
	if (!mails.empty())
		return SetDetail(mails[0]);
	claimButton->Object().SetActive(false);
	updateButton->Object().SetActive(false);
}

void MailBoxView::SetDetail(const MailConfig& mail) {
	currentMail = mail;
	mailTitle->SetText(Localized::Translate(mail.Title));
	for (const auto& row : mailList->Content().Children())
		row->GetComponent<Panel>()->look = row->Name() == RowName(mail) ? Look::Card : Look::CardMuted;
	claimButton->Object().SetActive(!mail.Rewards().empty());
	updateButton->Object().SetActive(mail.IsUpdateMail());
	content->Content().DestroyChildren();
	Ui list(content->Content());
	for (const auto& [slot, part] : mail.MailBoxBaseConfigs) {
		for (const std::string& text : {part.Description, part.UpdateMessage})
			if (!text.empty())
				list.Text(Localized::Translate(text)).Size(780, 0);
		// A mail of this part alone, so that its rewards stand right below its text.
		MailConfig only;
		only.MailBoxBaseConfigs[slot] = part;
		AddRewards(list, only.Rewards());
	}
	// The window is as high as the letter is long.
	const float length = std::clamp(content->ContentLength(), 160.f, 580.f);
	content->SetSize({820, length});
	letter->size.y = length + 140;
	// A letter of 300 with two mails gives 440 + 256 + 370 = 1066. The largest case, 720 + 384 +
	// 370 = 1474, stays within the 1480 of Build.
	window->size.y = letter->size.y + mailList->GetFrame().size.y + 370;
	content->SetPosition(1);
}

void MailBoxView::AddRewards(Ui list, const std::vector<RewardConfig>& rewards) {
	if (rewards.empty())
		return;
	list.Grid(4, 14).With([&](Ui grid) {
		for (const RewardConfig& reward : rewards) {
			RewardSlot* slot = grid.Add<RewardSlot>("Reward", 180.f);
			// Only currency has an amount; an item counts as one.
			slot->Show(reward.GetRewardSprite(), fmt::format("x{}", reward.isCurruncyReward ? reward.curruncyValue : 1));
		}
	});
}

void MailBoxView::OnClaimButtonClick() {
	const Vec2 from = Canvas::Place(content->Object()).Center();
	for (const RewardConfig& reward : currentMail.Rewards())
		reward.ShowCurrencyAnimation(from);
	MailBoxManager::Instance()->ClaimMail(currentMail);
	Hide();
}
