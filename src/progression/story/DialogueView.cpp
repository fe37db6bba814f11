#include "progression/story/DialogueView.h"

#include "engine/ui/Ui.h"
#include "framework/SoundManager.h"
#include "framework/views/Localized.h"
#include "framework/views/PopUpAnimation.h"
#include "progression/friends/Friend.h"
#include "progression/story/DailogueCharacterView.h"
#include "services/analytics/AnalyticsEventManager.h"

static constexpr float bubbleWidth = 1010, bubbleHeight = 300, bubbleBottom = 70;
static constexpr float friendSize = 400, friendEdge = 8;
// From the first friend on the right to the second one.
static constexpr float secondOffset = 285;

void DialogueView::Build() {
	viewAnimation = Object().AddComponent<PopUpAnimation>("Sheet");
	ClickArea* behind =
			Ui(*this).ClickArea().Named("Next").Fill().OnClick(this, [this](const Touch&) { OnNextButton(); });
	// The dim panel lies inside the click area and lets touches through, so it darkens the screen
	// without catching the tap.
	Panel* dim = Ui(*behind).Panel(Look::Dim).Fill().LetsTouchThrough();
	dim->tint.a = 0.55f;
	viewAnimation->SetBackground(dim->Object());

	const float bottom = bubbleBottom + Canvas::SafeBottom();
	// Without a safe area at the bottom, the friends' feet are 340 above the screen's edge and the
	// bubble's top is at 370. The bubble is added later and covers the lowest 30.
	Widget* stage = Ui(*this).Add<Widget>("Stage").At(Anchor::Bottom, {0, -bottom - bubbleHeight + 30}).FillWidth();
	stage->GetFrame().size.y = friendSize;
	stage->GetFrame().blocksTouch = false;
	leftParent = &Ui(*stage).Add<Widget>("Left").Fill()->Object();
	rightParent = &Ui(*stage).Add<Widget>("Right").Fill()->Object();
	viewAnimation->AddPart(stage->Object());

	Widget* speech = Ui(*this).Add<Widget>("Speech").Size(bubbleWidth, bubbleHeight).At(Anchor::Bottom, {0, -bottom});
	viewAnimation->AddPart(speech->Object());
	Panel* panel = Ui(*speech).Panel(Look::Popup).Fill().LetsTouchThrough().With([this](Ui panel) {
		dialogueText =
				panel.Text("", TextRole::Heading).Size(bubbleWidth - 130, bubbleHeight - 110).At(Anchor::Top, {0, 48});
		dialogueText->align = Align::Left;
		Icon* next = panel.Icon("chevron").Size(44, 44).At(Anchor::BottomRight, {-40, -30});
		next->tint = Theme::accent;
		MoveTo(next->Object(), next->Object().position + Vec3(12, 0), 0.5f)
				.With(Ease::InOutSine)
				.ThereAndBack()
				.Repeat();
	});
	// Only the panel pops with each line; the name plate hangs on the speech widget and keeps its
	// size.
	bubble = &panel->Object();
	namePlate = &Ui(*speech)
						 .Panel(Look::Counter)
						 .Size(270, 76)
						 .LetsTouchThrough()
						 .With([this](Ui plate) { nameText = plate.Text("", TextRole::Counter).Size(230, 60); })
						 ->Object();

	Button* skip = Ui(*this)
						   .Button("Skip", ButtonRole::Secondary)
						   .Do(Localized::Add)
						   .Size(270, 110)
						   .At(Anchor::TopRight, {-30, 40 + Canvas::SafeTop()});
	skip->onClick.Add(this, &DialogueView::OnSkipButton);
	viewAnimation->AddPartAfter(skip->Object());
}

void DialogueView::Show(const DialogueConfig& config, std::function<void()> newOnOver, bool isForceShow) {
	// A talk without lines opens nothing, and newOnOver isn't called.
	if (config.singleDailogues.empty())
		return;
	// The config is captured by value, so the caller's own may be gone by the time this runs.
	Show(
			[this, config, newOnOver = std::move(newOnOver)] {
				dialogueConfig = config;
				onOver = newOnOver;
				dialogueIndex = 0;
				CreateCharacters();
				ShowDailog(0);
			},
			isForceShow);
}

void DialogueView::CreateCharacters() {
	int onRight = 0;
	for (const std::string& name : dialogueConfig.Characters()) {
		const CharacterPosition position = dialogueConfig.PositionOf(name);
		const bool isLeft = position == CharacterPosition::Left;
		// Only friends on the right are counted: the first stands 8 from the edge, the second 293,
		// and a third would take the first place again.
		const float fromEdge = friendEdge + (isLeft ? 0 : float(onRight++ % 2) * secondOffset);
		DailogueCharacterView* character =
				Ui(isLeft ? *leftParent : *rightParent)
						.Add<DailogueCharacterView>(name, name)
						.Do(DailogueCharacterView::Build)
						.Size(friendSize, friendSize)
						.At(isLeft ? Anchor::BottomLeft : Anchor::BottomRight, {isLeft ? fromEdge : -fromEdge, 0});
		character->SetCharacterFacing(position);
		characters[name] = character;
	}
}

void DialogueView::ShowDailog(int index) {
	// After the last of two lines the index is 2, which ends the talk.
	if (index >= int(dialogueConfig.singleDailogues.size()))
		return Hide();
	const Dialogue& line = dialogueConfig.singleDailogues[size_t(index)];
	SetFocus(line);
	const bool isLeft = dialogueConfig.PositionOf(line.speaker) == CharacterPosition::Left;
	// The plate moves to the speaker's side and sticks out 44 above the bubble.
	SetAnchor(*namePlate, isLeft ? Anchor::TopLeft : Anchor::TopRight, {isLeft ? 60.f : -60.f, -44});
	nameText->SetText(Localized::Translate(Friend::Get(line.speaker).name));
	dialogueText->SetText(Localized::Translate(line.dialogue));
	// Quick taps may come while the bubble is still growing, so the old tween goes before the pop
	// starts again from 0.94.
	KillTweens(*bubble);
	bubble->scale = {0.94f, 0.94f, 1};
	ScaleTo(*bubble, 1, 0.25f).With(Ease::OutBack);
}

void DialogueView::SetFocus(const Dialogue& line) {
	rightParent->SetActive(!line.listeners.empty());
	for (const auto& [name, character] : characters) {
		// Null means that the friend isn't listening. An empty clip name still counts as
		// listening, so the pointer is tested and not the text.
		const std::string* listening = line.listeners.Get(name);
		const bool isSpeaking = name == line.speaker;
		character->Object().SetActive(isSpeaking || listening);
		if (isSpeaking || listening)
			character->SetCharacterActiveState(isSpeaking, isSpeaking ? line.animation : *listening);
		// Everybody but the speaker gets an empty picture, which takes away the feeling left from
		// an earlier line.
		character->Feel(isSpeaking ? line.feels : "");
	}
}

void DialogueView::OnNextButton() {
	// Once hiding has begun, a tap must not move the index or play the sound again.
	if (HideCalled())
		return;
	SoundManager::PlaySfx(SFXType::UI_Tap);
	ShowDailog(++dialogueIndex);
}

void DialogueView::OnSkipButton() {
	if (HideCalled())
		return;
	AnalyticsEventManager::LogEvent("Story_Skip_Info", {{"StoryNo", std::to_string(dialogueConfig.id)}});
	Hide();
}

void DialogueView::OnViewHideDone() {
	leftParent->DestroyChildren();
	rightParent->DestroyChildren();
	// The map points at the figures just destroyed, so it has to be emptied with them.
	characters.clear();
	// The action is taken out before it is called. It may show the next talk, whose own onOver
	// would be lost if this one were cleared afterwards; for the same reason the stage is emptied
	// first.
	if (const auto action = std::exchange(onOver, {}))
		action();
}
