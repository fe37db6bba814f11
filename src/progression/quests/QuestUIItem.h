// A quest on the main screen: what it is about and how far it is. A tap tells more, and leads there.
#pragma once

#include "engine/core/Routine.h"
#include "engine/ui/Ui.h"
#include "progression/quests/QuestConfig.h"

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
	void ShowCount();
	Routine ShowProgress();

	const QuestConfig& questConfig;
	Icon* questIcon = nullptr;
	Label* count = nullptr;
	SceneObject* progressObject = nullptr;
	Routine showing;
};
