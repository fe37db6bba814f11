/*
 * Draws one quest as a button with a picture, a counter and a mark. It keeps no progress of its
 * own: each onQuestUpdate for its quest makes it read the manager's data again and restart a short
 * show of rays. The isNew flag chooses both the look and the view that a tap opens, so the two
 * agree. FlyIn sends a copy across the effects layer and touches the button only when the copy has
 * arrived.
 */
#include "progression/quests/QuestUIItem.h"

#include "framework/GameplayUIManager.h"
#include "framework/effects/AnimateObject.h"
#include "framework/effects/Flight.h"
#include "framework/effects/VFXView.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "progression/quests/NewQuestView.h"
#include "progression/quests/QuestInfoView.h"
#include "progression/quests/QuestManager.h"

void QuestUIItem::OnCreate() {
	Button::OnCreate();
	SetSize({size, size});
	Ui ui(*this);
	Icon* light = ui.Icon("rays").Size(size * 1.3f, size * 1.3f).Hidden();
	light->tint = Color::Hex(0xffe37a);
	progressObject = &light->Object();
	TurnTo(*progressObject, 360, 6).With(Ease::Linear).Repeat();

	questIcon = ui.Icon("").Size(size * 0.62f, size * 0.62f).At(Anchor::Center, {0, -18});
	plate = ui.Panel(Look::Counter).At(Anchor::Bottom, {0, -8}).LetsTouchThrough();
	count = Ui(*plate).Text("", TextRole::Counter).Size(88, 40);
	badge = ui.Add<ExclamationMarkAnimationView>("Badge").At(Anchor::TopRight, {6, -6}).LetsTouchThrough();
	ShowState();
	QuestManager::Instance()->onQuestUpdate.Add(this, &QuestUIItem::OnQuestUpdate);
	onClick.Add(this, &QuestUIItem::Open);
}

void QuestUIItem::ShowState() {
	const QuestSaveDataConfig quest = QuestManager::Instance()->GetQuestData(questConfig.questID);
	questIcon->SetPicture(quest.isNew ? questConfig.from : questConfig.GetQuestIcon());
	// The saved count is what is still missing: of 10 with 7 missing, 3/10 is shown. A count below
	// zero, say -2, would give 12 and is held at 10.
	const int done = std::min(questConfig.targetCount - quest.count, questConfig.targetCount);
	count->SetText(quest.isNew ? "?" : fmt::format("{}/{}", done, questConfig.targetCount));
	// Some wishes count to thousands.
	const float width = count->Text().size() > 6 ? 146 : 104;
	// "99/100" has six characters and keeps the narrow plate; "100/100" has seven and gets the
	// wide one.
	plate->SetSize({width, 46});
	count->SetSize({width - 12, 40});
	badge->ShowRedNotificationIcon(quest.isNew);
}

void QuestUIItem::Open() {
	if (QuestManager::Instance()->GetQuestData(questConfig.questID).isNew)
		GameplayUIManager::GetView<NewQuestView>()->Show(questConfig);
	else
		GameplayUIManager::GetView<QuestInfoView>()->Show(questConfig);
}

void QuestUIItem::OnQuestUpdate(int questId) {
	if (questId != questConfig.questID)
		return;
	ShowState();
	// An earlier run would otherwise hide the rays in the middle of the new one.
	showing.Stop();
	showing = ShowProgress();
}

Routine QuestUIItem::ShowProgress() {
	progressObject->SetActive(true);
	KillTweens(questIcon->Object());
	// A punch that was cut off may leave the icon at an odd size, so the next one starts from the
	// full scale.
	questIcon->Object().scale = {1, 1, 1};
	PunchScale(questIcon->Object(), 0.25f, 0.6f, 4);
	co_await Seconds(2);
	progressObject->SetActive(false);
}

void QuestUIItem::FlyIn(Vec2 from) {
	VFXView* sheet = VFXView::Instance();
	if (!sheet)
		return;
	SceneObject* copy = sheet->Object().AddChild("Quest", [&](SceneObject& object) {
		object.frame = std::make_unique<Frame>();
		object.frame->size = {170, 170};
		object.AddComponent<AnimateObject>()->SetPicture(questIcon->PictureName());
		PutAt(object, from);
	});
	const FlightTuning& tuning = FlightTuning::Get("Quest");
	const FlightPath path = FlightPath::Arc(from, PlaceOf(questIcon->Object()), tuning.bend);
	Fly(
			*copy, [path] { return path; }, tuning, tuning.time)
			.Then([copy, me = Ref(this)] {
				// The button may be gone before the flight ends, so it is held by a Ref and
				// checked. The copy is destroyed either way.
				copy->Destroy();
				if (me)
					PlayOnPlaceAnimation(me->Object(), FlightTuning::Get("Quest"));
			});
}
