#include "tutorial/TutorialManager.h"

#include "board/cells/AreaManager.h"
#include "board/hands/InputManager.h"
#include "board/hands/ItemUpgradeManager.h"
#include "engine/core/Log.h"
#include "framework/GameMode.h"
#include "framework/Hud.h"
#include "framework/data/BoardLevel.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/BaseView.h"
#include "progression/FeatureCheck.h"
#include "progression/quests/QuestManager.h"
#include "services/analytics/AnalyticsEventManager.h"
#include "services/backend/PlayfabManager.h"
#include "tutorial/TutorialHandPointer.h"
#include "tutorial/TutorialView.h"

#include <span>

// Above the views of the board, below those of the whole game.
static constexpr int canvasOrder = 20;
// A step that nobody can do any more passes after this.
static constexpr float patience = 4;

ENUM_NAMES(GameMode::Kind, MainBoard, Island, MapGame)

static BoardRecord& Record() {
	return *GameMode::Current().record;
}

// ---- Its life ----

void TutorialManager::OnCreate() {
	Manager::OnCreate();
	book = TutorialBook::Read(lessons.empty() ? EnumName(GameMode::Current().kind) : lessons);
	data = Record().GetLocalSaveTutorialData();
	TutorialProgress::lessons.clear();
	for (const TutorialMono& tutorial : book.tutorials)
		for (size_t step = 0; step < tutorial.steps.size(); ++step)
			if (const std::string& lesson = tutorial.steps[step].teaches; !lesson.empty())
				TutorialProgress::lessons[lesson] = {tutorial.tutorialId, int(step)};
	if (GameMode::Current().IsTutorialPlayed())
		RememberPlace();
	else if (IsOldPlayer())
		MakeTutorialPlayed();
}

void TutorialManager::RememberPlace() {
	if (!lessons.empty() && std::ranges::count(*knownPlaces, lessons) == 0)
		knownPlaces.Change([this](std::vector<std::string>& places) { places.push_back(lessons); });
}

// Who played before there were lessons, has come far without finishing them, or comes back to an island.
bool TutorialManager::IsOldPlayer() const {
	if (std::ranges::count(*knownPlaces, lessons) > 0)
		return true;
	const XP* experience = GameMode::Current().experience;
	if (!experience)
		return false;
	const int level = BoardLevel();
	return level > book.lastLevel || (data.tutorialVersion == 0 && (level > 0 || experience->Value() > 0));
}

void TutorialManager::OnStart() {
	ReportToQuests();
	if (GameMode::Current().IsTutorialPlayed())
		return;
	// The steps of the tutorial that was under way may be others now. What can't be done any more passes by itself.
	if (data.tutorialVersion != 0 && data.tutorialVersion != book.tutorialVersion)
		data.tutorialStep = 0;
	data.tutorialVersion = book.tutorialVersion;
	Record().SaveTutorialDataToLocalData(data);
	SetHud();
	// From the first moment on, for what would come before it.
	const TutorialMono* next = NextTutorial();
	TutorialProgress::isRunning = next && (IsInTheMiddle(*next) || next->trigger.kind.empty());

	Object().AddChild("Tutorial", [this](SceneObject& canvas) {
		canvas.AddComponent<Canvas>(canvasOrder);
		view = Ui(canvas).Add<TutorialView>("TutorialView");
		hand = Ui(canvas).Add<TutorialHandPointer>("TutorialHandPointer").At(Anchor::TopLeft);
	});
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, &TutorialManager::InitAllTutorials);
	BaseView::onViewShow.Add(this, &TutorialManager::OnViewShow);
}

void TutorialManager::OnDestroy() {
	if (Instance() == this)
		TutorialProgress::isRunning = false;
	Manager::OnDestroy();
}

// One that comes before its turn leaves the place of the others alone.
void TutorialManager::SaveTutorialStep(const TutorialMono& tutorial, int step) {
	const auto others = std::span(book.tutorials.data(), &tutorial);
	if (std::ranges::any_of(others, IsAhead))
		return ahead.Change([&](std::map<int, int>& steps) { steps[tutorial.tutorialId] = step; });
	data.tutorialId = tutorial.tutorialId;
	data.tutorialStep = step;
	Record().SaveTutorialDataToLocalData(data);
}

void TutorialManager::MakeTutorialPlayed() {
	data.isTutorialPlayed = true;
	data.tutorialVersion = book.tutorialVersion;
	Record().SaveTutorialDataToLocalData(data);
	RememberPlace();
	SetHud();
	if (PlayfabManager* account = PlayfabManager::Instance();
		account && GameMode::Current().kind == GameMode::MainBoard)
		account->SaveData("TutorialData", ToText(data));
	After(Object(), 2, [] { TutorialProgress::onTutorialOver(); });
	AnalyticsEventManager::Firebase_AUD_Event("Aud_Tutorial_Finisher");
}

// ---- One after the other ----

int TutorialManager::StepsDone(const TutorialMono& tutorial) {
	const int all = int(tutorial.steps.size());
	int done = 0;
	while (done < all && TutorialProgress::IsTutorialStepComplete(tutorial.tutorialId, done))
		++done;
	return done;
}

bool TutorialManager::IsAhead(const TutorialMono& tutorial) {
	return StepsDone(tutorial) < int(tutorial.steps.size()) && FeatureCheck::IsThere(tutorial.needs);
}

bool TutorialManager::IsInTheMiddle(const TutorialMono& tutorial) {
	return StepsDone(tutorial) > 0 && StepsDone(tutorial) < int(tutorial.steps.size());
}

const TutorialMono* TutorialManager::NextTutorial() const {
	const auto& all = book.tutorials;
	const auto follows = [&](const TutorialMono& tutorial) {
		return tutorial.isUrgent && tutorial.trigger.kind.empty() && IsAhead(tutorial) && &tutorial != &all.front() && !IsAhead(*(&tutorial - 1));
	};
	for (const TutorialMono& tutorial : all)
		if (IsInTheMiddle(tutorial) || follows(tutorial))
			return &tutorial;
	const auto next = std::ranges::find_if(all, IsAhead);
	return next == all.end() ? nullptr : &*next;
}

void TutorialManager::InitAllTutorials() {
	if (current || stepObject)
		return;
	const TutorialMono* next = NextTutorial();
	if (!next)
		return MakeTutorialPlayed();
	if (IsInTheMiddle(*next) || next->trigger.kind.empty())
		return StartTutorial(*next, StepsDone(*next));
	TutorialProgress::isRunning = false;
	stepObject = Object().AddChild("Trigger");
	WaitFor(*next);
	for (const TutorialMono& tutorial : book.tutorials)
		if (tutorial.isUrgent && &tutorial != next && !tutorial.trigger.kind.empty() && IsAhead(tutorial))
			WaitFor(tutorial);
}

void TutorialManager::WaitFor(const TutorialMono& tutorial) {
	stepObject->AddComponent<TutorialThings>(tutorial.trigger)->onMet.Add(this, [this, &tutorial] {
		if (!current)
			StartTutorial(tutorial, 0);
	});
}

void TutorialManager::OnViewShow(BaseView* view) {
	if (current || !stepObject)
		return;
	for (const TutorialMono& tutorial : book.tutorials) {
		const auto isAboutIt = [view](const TutorialThingConfig& thing) {
			return thing.kind == "OnViewShowThing" && thing.name == view->TypeName();
		};
		if (!IsAhead(tutorial) || std::ranges::none_of(tutorial.steps.front().things, isAboutIt))
			continue;
		SaveTutorialStep(tutorial, int(tutorial.steps.size()));
		SetHud();
		stepObject->Destroy();
		stepObject = nullptr;
		return InitAllTutorials();
	}
}

void TutorialManager::StartTutorial(const TutorialMono& tutorial, int step) {
	current = &tutorial;
	TutorialProgress::isRunning = true;
	Log("StartTutorial:- {}_{}", tutorial.tutorialId, step);
	StartStep(step);
}

// Nobody is asked for what is done already.
static bool IsOver(const TutorialStep& step) {
	return !FeatureCheck::IsThere(step.needs) || std::ranges::any_of(step.things, &TutorialThings::IsSo);
}

void TutorialManager::StartStep(int step) {
	if (stepObject)
		stepObject->Destroy();
	stepObject = nullptr;
	const std::vector<TutorialStep>& all = current->steps;
	const int first = step;
	while (step < int(all.size()) && IsOver(all[size_t(step)]))
		++step;
	currentStep = step;
	SaveTutorialStep(*current, step);
	SetHud();
	for (int over = first; over < step; ++over)
		TutorialProgress::onTutorialStepComplete(current->tutorialId, over);
	if (step >= int(all.size()))
		return EndTutorial();
	TutorialProgress::onTutorialStepStart(current->tutorialId, step);
	steps = ActiveStep(all[size_t(step)]);
}

Routine TutorialManager::ActiveStep(const TutorialStep& step) {
	co_await Seconds(0.2f);
	// The step may hear a moment later that it is over. Meanwhile the hand would take the view to its next way.
	hand->Follow([&step] { return IsOver(step) ? std::nullopt : HandWay::FindFirst(step.show); });
	view->Say(step.from, step.message);
	stepObject = Object().AddChild("Step", [&](SceneObject& object) {
		for (const TutorialThingConfig& config : step.things)
			object.AddComponent<TutorialThings>(config)->onMet.Add(this, &TutorialManager::NextStep);
	});
}

void TutorialManager::NextStep() {
	if (!current || !stepObject)
		return;
	stepObject->Destroy();
	stepObject = nullptr;
	hand->Follow({});
	view->Hide();
	const int id = current->tutorialId, step = currentStep;
	const float wait = current->steps[size_t(step)].nextStepWait;
	// Whatever happens now, this step is over.
	SaveTutorialStep(*current, step + 1);
	TutorialProgress::onTutorialStepComplete(id, step);
	After(Object(), wait, [this, step] { StartStep(step + 1); });
}

void TutorialManager::EndTutorial() {
	const int id = current->tutorialId;
	current = nullptr;
	TutorialProgress::isRunning = false;
	Log("EndTutorial:-{}", id);
	if (PlayfabManager* account = PlayfabManager::Instance())
		account->ForceSaveLocalDataToServer();
	InitAllTutorials();
}

void TutorialManager::OnFrame() {
	if (!current || !stepObject)
		return;
	const std::vector<HandWay>& ways = current->steps[size_t(currentStep)].show;
	const bool isPopupOpen = InputManager::RaycastBlock();
	// Nobody talks about a window that isn't there, or in one that has nothing to do with it.
	const bool isAboutPopup = !ways.empty() && std::ranges::all_of(ways, &HandWay::IsInView);
	view->MakeRoom(isPopupOpen, (isPopupOpen || isAboutPopup) && !hand->Shown());
	if (hand->SecondsLost() > patience && !ways.empty()) {
		Log("Tutorial step {}_{} can't be done", current->tutorialId, currentStep);
		NextStep();
	}
}

// ---- Around it ----

// The main screen fills up as the player gets to know it.
void TutorialManager::SetHud() const {
	for (const auto& [place, lesson] : book.hidden)
		if (SceneObject* object = Hud::Place(place))
			object->SetActive(TutorialProgress::IsLearned(lesson));
}

void TutorialManager::ReportToQuests() {
	QuestManager* quests = QuestManager::Instance();
	if (!quests)
		return;
	ItemUpgradeManager::Instance()->onItemUpgrade.Add(
			this, [quests](int itemId, int level, const ItemUpgradeManager::Cells& cells) {
				quests->UpdateQuest(QuestType::Tutorial, int(cells.size()), itemId, level);
			});
	ItemUpgradeManager::Instance()->onItemMerge.Add(
			this, [quests](int itemId, int level, const ItemUpgradeManager::Cells& cells) {
				if (cells.size() > 4)
					quests->UpdateQuest(QuestType::TutorialSuperMerge, 1, itemId, level);
			});
	AreaManager::Instance()->onAreaUnlock.Add(
			this, [quests](int) { quests->UpdateQuest(QuestType::TutorialCloud, 1, -1, -1); });
	const auto onItem = [quests](int itemId, int level, BaseCell*) {
		quests->UpdateQuest(QuestType::Tutorial, 1, itemId, level);
	};
	AreaManager::Instance()->onItemAdd.Add(this, onItem);
	AreaManager::Instance()->onItemRemove.Add(this, onItem);
}
