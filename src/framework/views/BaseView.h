// Every screen and popup window is one of these. They share one life (closed, opening, open, closing), one queue, in
// which popups that would pile up wait for each other, and one list of what is open, for the back key.
//
// A view builds its content in code, beside its class, and a scene lists its views one to a line:
//
//	class LevelUpView : public BaseView {
//	public:
//		LevelUpView() { manageQueue = true; fadesHud = true; queuePriority = 1; }
//		void Build() override;
//	};
//
//	BaseView::Create<LevelUpView>(canvas);
//
// Whoever shows a view gives the content with the call (Show with an action): the action runs when the view really opens.
#pragma once

#include "engine/core/SceneObject.h"
#include "engine/core/Signal.h"
#include "engine/ui/InputHold.h"
#include "framework/views/SubView.h"

#include <functional>

class PopUpAnimation;

class BaseView : public Component {
public:
	// While the view is open, the board takes no touches.
	bool blockRayCast = true;
	// Waits in the queue until nothing else is open.
	bool manageQueue = false;
	bool enableBackButton = true;
	// The main screen and the top bar make room while the view is open.
	bool fadesHud = false;
	// Higher ones leave the queue first; equal ones in the order in which they came.
	int queuePriority = 0;
	// Tabs and panels, found by their exact type. Filled by AddSubView.
	std::vector<SubView*> subViews;
	PopUpAnimation* viewAnimation = nullptr;

	~BaseView() override;

	// Makes a closed view and its content below the parent, filling it.
	template <class View> static View* Create(SceneObject& parent) { return CreateClosed<View>(parent); }

	// Makes what the view shows, below its own object. Runs once, when the scene is built.
	virtual void Build() {}
	// The scene's view manager has taken the view in.
	virtual void Init();

	// Comes over all other views. One that is open already does only that.
	virtual void Show(std::function<void()> action = {}, bool isForceShow = false);
	virtual void Hide();
	// The darkened background of a popup was tapped.
	virtual void OnBackgroundClick();
	virtual void OnViewShowDone() {}
	virtual void OnViewHideDone() {}
	virtual void OnShowStart();
	virtual void OnHideStart();

	bool IsActive() const { return Object().IsActiveSelf(); }
	bool AllowBackButton() const { return enableBackButton; }
	// Whether a call would be ignored now.
	bool ShowCalled() const { return !canShow || isAnimationInProgress; }
	bool HideCalled() const { return !canHide || isAnimationInProgress; }
	// The name of its class, as analytics and logs use it.
	std::string TypeName() const;

	template <class View> View* AddSubView(SceneObject& parent) {
		View* view = CreateClosed<View>(parent);
		subViews.push_back(view);
		return view;
	}
	// Only the exact type counts; none if there is no such panel.
	template <class View> View* GetView() const {
		for (SubView* view : subViews)
			if (typeid(*view) == typeid(View))
				return static_cast<View*>(view);
		return nullptr;
	}
	template <class View> void ShowView() {
		if (View* view = GetView<View>())
			view->Show();
	}
	template <class View> void HideView() {
		if (View* view = GetView<View>())
			view->Hide();
	}
	void HideAllSubView();

	// Forgets the view in all shared lists.
	void RemoveFromBlockView();

	// ---- What all views share ----

	// Open or opening, in the order in which they began to show; the back key closes the last one.
	static inline std::vector<BaseView*> openView;
	static inline std::vector<BaseView*> blockView;
	// Fully shown; fully hidden, with the next view of the queue already on its way.
	static inline Signal<BaseView*> onViewShow, onViewHide;
	// Set while views are open: what flies over the board holds still.
	static inline bool isViewOpen = false;

	static bool IsViewInQueue() { return !queueView.empty(); }
	// None is open, nor about to be. Who would like to say something by himself asks first.
	static bool IsQuiet() { return openView.empty() && queueView.empty() && !queueHeld; }
	// A new board or a restart begins: nothing is open, waits or is held.
	static void ResetViews();
	// While held, views that manage the queue wait in it. Letting go opens the first one.
	static void HoldQueue(bool hold);
	static bool IsQueueHeld() { return queueHeld; }
	static void ShowPendingViewOnInterActionStart();

private:
	struct QueueViewConfig {
		BaseView* view;
		std::function<void()> action;
		bool open = false;
	};

	static void ShowNextInQueue();
	void ComeToFront();
	void Open();
	void ShowDone();
	void HideDone();

	static inline std::vector<QueueViewConfig> queueView;
	static inline bool queueHeld = false;

	bool canShow = true, canHide = false, isAnimationInProgress = false;
	// While it opens or closes.
	InputHold inputHold;
};
