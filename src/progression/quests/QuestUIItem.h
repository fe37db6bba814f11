// A quest on the main screen: what it is about and how far it is. As long as the player hasn't heard of it, its friend looks out
// and has a mark. A tap tells what is wanted, later more, and leads there.
#pragma once

#include "engine/core/Routine.h"
#include "engine/ui/Ui.h"
#include "progression/quests/QuestConfig.h"

class ExclamationMarkAnimationView;

class QuestUIItem : public Button {
public:
	static constexpr float size = 150;

	explicit QuestUIItem(const QuestConfig& quest) : Button(ButtonRole::Ghost), questConfig(quest) {}

	const QuestConfig& Quest() const { return questConfig; }
	// What was asked for flies here from that point of the canvas.
	void FlyIn(Vec2 from);

	void OnCreate() override;

private:
	void OnQuestUpdate(int questId);
	void ShowState();
	void Open();
	Routine ShowProgress();

	const QuestConfig& questConfig;
	Icon* questIcon = nullptr;
	Panel* plate = nullptr;
	Label* count = nullptr;
	ExclamationMarkAnimationView* badge = nullptr;
	SceneObject* progressObject = nullptr;
	Routine showing;
};
