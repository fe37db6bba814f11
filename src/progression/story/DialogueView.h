// Friends talk to each other over the lower part of the screen. A touch anywhere goes on to the next line, and the talk
// can be skipped at any time.
//
//	GameplayUIManager::Instance()->GetView<DialogueView>()->Show(config, [this] { GoOn(); });
#pragma once

#include "framework/views/BaseView.h"
#include "progression/story/DialogueConfig.h"

class DailogueCharacterView;
class Label;

class DialogueView : public BaseView {
public:
	// Windows that wait come first.
	DialogueView() {
		manageQueue = fadesHud = true;
		queuePriority = -1;
	}
	void Build() override;

	using BaseView::Show;
	// Waits until nothing else is open, unless it is forced. onOver runs when the talk has ended or was skipped, and
	// the view has closed.
	void Show(const DialogueConfig& dialogueConfig, std::function<void()> onOver = {}, bool isForceShow = false);
	void OnNextButton();
	void OnSkipButton();
	void OnViewHideDone() override;

private:
	void CreateCharacters();
	void ShowDailog(int index);
	void SetFocus(const Dialogue& line);

	DialogueConfig dialogueConfig;
	std::function<void()> onOver;
	int dialogueIndex = 0;
	std::map<std::string, DailogueCharacterView*> characters;
	SceneObject *leftParent = nullptr, *rightParent = nullptr;
	SceneObject *bubble = nullptr, *namePlate = nullptr;
	Label *nameText = nullptr, *dialogueText = nullptr;
};
