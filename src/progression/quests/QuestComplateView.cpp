/*
 * Celebrates a finished quest with a title and sound of its kind, the friend's words and the
 * reward. Build makes the widgets, Show fills them and takes the quest off the list on the HUD,
 * and OnViewShowDone starts the confetti. Hide, which the button calls, plays the reward's
 * animation and closes.
 */
#include "progression/quests/QuestComplateView.h"

#include "board/items/ResourceManager.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/SoundManager.h"
#include "framework/effects/ParticleEffect.h"
#include "framework/views/Localized.h"
#include "progression/friends/Friend.h"
#include "progression/friends/FriendSpeech.h"
#include "progression/quests/QuestConfig.h"
#include "progression/quests/QuestList.h"
#include "progression/story/DialogueView.h"

// The title and sound of one kind of celebration. Show uses the value of QuestViewType as the
// index, so the rows must keep the order of that enum, and a new value needs a row.
struct Celebration {
	const char* title;
	SFXType sound;
};
// By QuestViewType.
static constexpr Celebration celebrations[]{{"Quest Complete!", SFXType::Quest_Complete},
											{"A New Friend!", SFXType::Unlock},
											{"It's Built!", SFXType::Unlock}};

void QuestComplateView::Build() {
	BuildPopup(920, 1180).With([this](Ui panel) {
		Icon* light = panel.Icon("rays").Size(620, 620).At(Anchor::Center, {0, -310});
		light->tint = Color::Hex(0xffd45c, 0.7f);
		TurnTo(light->Object(), 360, 16).With(Ease::Linear).Repeat();
		rewardIcon = panel.Icon("").Size(300, 300).At(Anchor::Top, {0, 130});
		nameText = panel.Text("", TextRole::Heading).Size(800, 70).At(Anchor::Top, {0, 450});
		speech = panel.Add<FriendSpeech>("Speech").Size(800, 290).Do(FriendSpeech::Build).At(Anchor::Top, {0, 535});
		rewardText = panel.Text("", TextRole::Heading).Size(800, 90).At(Anchor::Top, {0, 850});
		Button* button =
				panel.Button("Claim").Do(Localized::Add).Size(460, 150).At(Anchor::Bottom, {0, -Theme::margin});
		button->onClick.Add(this, &QuestComplateView::Hide);

		// Made hidden, so that nothing flies until OnViewShowDone switches it on.
		celebration = panel.Object().AddHiddenChild("Confetti");
		celebration->frame = std::make_unique<Frame>();
		celebration->position = {0, -250};
		celebration->AddComponent<ParticleEffect>("confetti");
	});
}

void QuestComplateView::Show(const QuestConfig& quest, bool wasAsked, bool isAhead) {
	Show([this, &quest, wasAsked, isAhead] {
		// Kept for Hide, which plays the reward from it, so the config must live until then.
		currentQuestConfig = &quest;
		// A quest that was done ahead takes the first row whatever its view type, and shows its
		// own title below instead of the name of what was unlocked.
		const Celebration& kind = celebrations[isAhead ? 0 : int(quest.questViewType)];
		SoundManager::PlaySfx(kind.sound);
		titleText->SetText(Localized::Translate(kind.title));
		rewardIcon->SetPicture(quest.GetQuestIcon());
		const bool isUnlock = !isAhead && quest.questViewType != QuestViewType::CompleteView;
		nameText->SetText(Localized::Translate(
				isUnlock ? ResourceManager::Instance()->GetItemName(quest.itemID, quest.itemLevel) : quest.title));
		rewardText->SetText(quest.reward.GetRewardString());
		const std::vector<std::string>& thanks = Friend::Get(quest.from).thanks;
		// Nobody wonders any more where a friend may be who stands beside him.
		const bool isAsking = !wasAsked && quest.questViewType != QuestViewType::CharacterUnlockView;
		// The number of the quest picks the line, so the same quest gets the same thanks each
		// time: quest 7 with three lines takes 7 % 3 = 1, the second. The check for empty also
		// keeps the remainder from dividing by zero.
		const std::string usual = thanks.empty() ? "" : thanks[size_t(quest.questID) % thanks.size()];
		// The quest's own thanks come first. Without them, a quest that was never asked for tells
		// its request now, except for an arriving friend; all others get the usual words.
		speech->Say(quest.from, !quest.thanks.empty() ? quest.thanks : isAsking ? quest.discription : usual);
		if (!quest.completeQuestDialogue.singleDailogues.empty())
			GameplayUIManager::Instance()->GetView<DialogueView>()->Show(quest.completeQuestDialogue);
		if (SceneObject* list = Hud::Place("quests"))
			list->GetComponent<QuestList>()->RemoveQuest(quest);
	});
}

void QuestComplateView::OnViewShowDone() {
	celebration->SetActive(true);
}

void QuestComplateView::Hide() {
	if (HideCalled())
		return;
	// Switched off here so that the next celebration can switch it on anew.
	celebration->SetActive(false);
	// The place of the reward text is read before the popup starts to close.
	currentQuestConfig->reward.PlayAnimaion(Canvas::Place(rewardText->Object()).Center());
	PopupView::Hide();
}
