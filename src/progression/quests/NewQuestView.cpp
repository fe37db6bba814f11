/*
 * Presents a new quest: the friend who asks, the picture of what is wanted, and how many. Show
 * fills the widgets made by Build, but first makes sure that the quest is still among the current
 * ones. Hide sends the picture on to the quest's entry in the list before the popup closes.
 */
#include "progression/quests/NewQuestView.h"

#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/SoundManager.h"
#include "framework/views/Localized.h"
#include "framework/views/PopUpAnimation.h"
#include "progression/friends/FriendSpeech.h"
#include "progression/quests/QuestConfig.h"
#include "progression/quests/QuestList.h"
#include "progression/quests/QuestManager.h"
#include "progression/quests/QuestUIItem.h"
#include "progression/story/DialogueView.h"

static constexpr float room = 800;

void NewQuestView::Build() {
	BuildPopup(920, 1080, "New Quest").With([this](Ui panel) {
		speech = panel.Add<FriendSpeech>("Speech").Size(room, 330).Do(FriendSpeech::Build).At(Anchor::Top, {0, 110});
		panel.Panel(Look::Card).Size(room, 330).At(Anchor::Top, {0, 470}).With([this](Ui card) {
			Icon* backgroundShine = card.Icon("rays").Size(310, 310).At(Anchor::Center, {-245, -4});
			backgroundShine->tint = Color::Hex(0xffd45c, 0.7f);
			TurnTo(backgroundShine->Object(), 360, 14).With(Ease::Linear).Repeat();
			questIcon = card.Icon("").Size(210, 210).At(Anchor::Left, {50, -4});
			card.Panel(Look::Counter).Size(96, 54).At(Anchor::BottomLeft, {186, -34}).With([this](Ui counter) {
				targetText = counter.Text("", TextRole::Counter).Size(80, 46);
			});
			discriptionText = card.Text("", TextRole::Heading).Size(room - 350, 240).At(Anchor::Right, {-34, -4});
		});
		Button* button =
				panel.Button("Let's go!").Do(Localized::Add).Size(460, 150).At(Anchor::Bottom, {0, -Theme::margin});
		button->onClick.Add(this, &NewQuestView::Hide);
	});
}

void NewQuestView::Show(const QuestConfig& quest) {
	Show([this, &quest] {
		// Only the address is kept, and Hide uses it again, so the config has to outlive the
		// view's showing. It is set before the check below, which compares it.
		currentQuestConfig = &quest;
		if (!IsStillWanted())
			return;
		SoundManager::PlaySfx(SFXType::Quest);
		// Tells the manager only past the check, so a quest that has dropped out isn't marked as
		// asked.
		QuestManager::Instance()->OnAsked(quest);
		questIcon->SetPicture(quest.GetQuestIcon());
		targetText->SetText(fmt::format("x{}", quest.targetCount));
		discriptionText->SetText(Localized::Translate(quest.title));
		speech->Say(quest.from, quest.discription);
		if (!quest.newQuestDialogue.singleDailogues.empty())
			GameplayUIManager::Instance()->GetView<DialogueView>()->Show(quest.newQuestDialogue);
	});
}

// Compares addresses and not contents: a copy of a config would never be found among the current
// quests.
bool NewQuestView::IsStillWanted() const {
	return std::ranges::count(QuestManager::Instance()->CurrentQuestConfig(), currentQuestConfig) > 0;
}

void NewQuestView::Hide() {
	if (HideCalled())
		return;
	SceneObject* list = Hud::Place("quests");
	// There may be no list on the HUD, or no entry for this quest in it; then the popup closes
	// without a flight. The centre of the icon is taken while the popup still stands in its place.
	if (QuestUIItem* item = list ? list->GetComponent<QuestList>()->GetQuestUiItem(*currentQuestConfig) : nullptr)
		item->FlyIn(Canvas::Place(questIcon->Object()).Center());
	PopupView::Hide();
}
