/*
 * Builds a popup for one quest at a time and fills it anew on each Show. Picture, title, count and
 * reward come from the config; between them stand either the steps to the item or the friend's
 * words, never both. The button hands the quest's hints to the Guide.
 */
#include "progression/quests/QuestInfoView.h"

#include "framework/views/Localized.h"
#include "progression/Guide.h"
#include "progression/friends/FriendSpeech.h"
#include "progression/quests/QuestConfig.h"
#include "progression/quests/QuestInfoItem.h"

static constexpr float room = 800;

void QuestInfoView::Build() {
	BuildPopup(920, 1080, "Quest").With([this](Ui panel) {
		panel.Panel(Look::Card).Size(room, 220).At(Anchor::Top, {0, 120}).With([this](Ui card) {
			questIcon = card.Icon("").Size(170, 170).At(Anchor::Left, {28, -4});
			card.Panel(Look::Counter).Size(86, 50).At(Anchor::BottomLeft, {136, -22}).With([this](Ui counter) {
				countText = counter.Text("", TextRole::Counter).Size(72, 42);
			});
			questTitle = card.Text("", TextRole::Heading).Size(room - 260, 170).At(Anchor::Right, {-30, -4});
		});
		speech = panel.Add<FriendSpeech>("Speech").Size(room, 290).Do(FriendSpeech::Build).At(Anchor::Top, {0, 375});
		itemParent = &panel.Row(6).At(Anchor::Top, {0, 450})->Object();
		rewardText = panel.Text("", TextRole::Heading).Size(room, 80).At(Anchor::Top, {0, 715});
		findButton = panel.Button("Show me!")
							 .Do(Localized::Add)
							 .Named("FindButton")
							 .Size(460, 150)
							 .At(Anchor::Bottom, {0, -Theme::margin});
		findButton->onClick.Add(this, &QuestInfoView::OnFindButton);
	});
}

void QuestInfoView::Show(const QuestConfig& quest) {
	Show([this, &quest] {
		// The pointer is kept for the button, so the config must live as long as the popup can be
		// tapped.
		questConfig = &quest;
		SetDetail();
	});
}

void QuestInfoView::SetDetail() {
	questIcon->SetPicture(questConfig->GetQuestIcon());
	questTitle->SetText(Localized::Translate(questConfig->title));
	countText->SetText(fmt::format("x{}", questConfig->targetCount));
	rewardText->SetText(questConfig->reward.GetRewardString());
	findButton->Object().SetActive(!questConfig->GetFindActions().empty());
	// Must come before the next line, which reads whether any steps were made.
	SetItems();
	const bool hasItems = itemParent->IsActiveSelf();
	speech->Object().SetActive(!hasItems);
	if (!hasItems)
		speech->Say(questConfig->from, questConfig->discription);
}

void QuestInfoView::SetItems() {
	// Steps of the quest shown before would otherwise stay in the row.
	itemParent->DestroyChildren();
	const std::vector<int> levels = questConfig->LevelsToShow();
	for (const int level : levels)
		Ui(*itemParent).Add<QuestInfoItem>("Step", questConfig->itemID, level, level == levels.back());
	itemParent->SetActive(!levels.empty());
	// Up to three steps are enlarged: 2 * 164 + 124 = 452 becomes 633 without gaps, while four
	// would need 862 and overrun the 800 of the cards.
	const float size = levels.size() > 3 ? 1 : 1.4f;
	itemParent->scale = {size, size, 1};
}

void QuestInfoView::OnFindButton() {
	Guide::LeadTo(questConfig->GetFindActions());
}
