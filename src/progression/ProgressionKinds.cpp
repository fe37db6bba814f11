/*
 * Defines four find actions and registers them, with one reminder, under the names that content
 * uses for them. Where a kind has settings, its factory reads them into a struct and gives the
 * action just the name of its target. That name is looked up when FindTask runs, not when the
 * action is made, so an action may be created before its target exists.
 */
#include "progression/ProgressionKinds.h"

#include "board/FindAction.h"
#include "board/hands/InputManager.h"
#include "engine/store/KindSettings.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/hud/PointingHand.h"
#include "progression/dailytasks/DailyTaskNotify.h"
#include "progression/dailytasks/DailyTaskView.h"
#include "services/backend/LoginView.h"

// The kind is a field here although the factory reads only the place, because content writes both
// into the same object.
struct PlaceSettings {
	std::string kind, place;
};
JSON_FIELDS(PlaceSettings, kind, place)

struct ViewSettings {
	std::string kind, view;
};
JSON_FIELDS(ViewSettings, kind, view)

class PointAtMainUI : public FindAction {
public:
	explicit PointAtMainUI(std::string place) : place(std::move(place)) {}

	bool FindTask() override {
		static constexpr float seconds = 4;
		SceneObject* target = Hud::Place(place);
		// The target is looked up before the board is shown, so a failed search leaves the screen
		// as it was.
		if (!target)
			return false;
		InputManager::ShowBoard();
		PointingHand::Call(*target, {.seconds = seconds});
		return true;
	}

private:
	std::string place;
};

class OpenView : public FindAction {
public:
	explicit OpenView(std::string view) : viewType(std::move(view)) {}

	bool FindTask() override {
		BaseView* found = GameplayUIManager::GetView(viewType);
		if (!found)
			return false;
		InputManager::ShowBoard();
		found->Show();
		return true;
	}

private:
	std::string viewType;
};

class SignIn : public FindAction {
public:
	// This succeeds every time, so an action listed after it gets no turn when the first success
	// ends the search.
	bool FindTask() override {
		InputManager::ShowBoard();
		LoginView::Open();
		return true;
	}
};

class CompleteAllTask : public FindAction {
public:
	// Expects the DailyTaskView to be in the scene, as it is fetched without a check. Unlike the
	// other three, this action doesn't call ShowBoard.
	bool FindTask() override {
		GameplayUIManager::Instance()->GetView<DailyTaskView>()->SetScrollToTop();
		return true;
	}
};

void RegisterProgressionKinds() {
	FindAction::Register("PointAtMainUI", [](const Json& settings) {
		return std::make_unique<PointAtMainUI>(FromJson<PlaceSettings>(settings).place);
	});
	// This has to name the same struct that the factory above reads.
	KindSettings::Register<PlaceSettings>("PointAtMainUI");
	FindAction::Register("OpenView", [](const Json& settings) {
		return std::make_unique<OpenView>(FromJson<ViewSettings>(settings).view);
	});
	KindSettings::Register<ViewSettings>("OpenView");
	FindAction::Register("SignIn", [](const Json&) { return std::make_unique<SignIn>(); });
	FindAction::Register("CompleteAllTask", [](const Json&) { return std::make_unique<CompleteAllTask>(); });
	BaseLocalNotification::Register("DailyTaskNotify", [](const Json&) { return std::make_unique<DailyTaskNotify>(); });
}
