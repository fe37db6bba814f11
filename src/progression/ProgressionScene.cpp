/*
 * Fits a scene with parts of the progression, one function for each part. Each adds its components
 * first and then the views that belong to them, if it has some. The functions don't call each
 * other, so a scene can take the parts it wants.
 */
#include "progression/ProgressionScene.h"

#include "framework/GameplayUIManager.h"
#include "progression/WelcomeBack.h"
#include "progression/WelcomeBackView.h"
#include "progression/dailytasks/DailyTaskManager.h"
#include "progression/dailytasks/DailyTaskView.h"
#include "progression/dailytasks/MetaDailyTaskManager.h"
#include "progression/discovery/DiscoveryManager.h"
#include "progression/discovery/DiscoveryView.h"
#include "progression/quests/MapQuests.h"
#include "progression/quests/NewQuestView.h"
#include "progression/quests/QuestComplateView.h"
#include "progression/quests/QuestInfoView.h"
#include "progression/quests/QuestManager.h"
#include "progression/story/DialogueView.h"
#include "progression/story/StoryManager.h"

// DialogueView is added here as well as in AddStories, so that a scene with only one of the two
// has it.
void AddQuests(SceneObject& scene, const std::string& content, const std::string& savedAs) {
	scene.AddComponent<QuestManager>(content, savedAs);
	GameplayUIManager::Add<QuestInfoView, NewQuestView, QuestComplateView, DialogueView>(scene);
}

void AddDiscovery(SceneObject& scene, const std::string& content) {
	scene.AddComponent<DiscoveryManager>(content);
	GameplayUIManager::Add<DiscoveryView>(scene);
}

// The find action CompleteAllTask relies on this view, so a scene whose content uses that kind
// needs this call.
void AddDailyTasks(SceneObject& scene) {
	scene.AddComponent<DailyTaskManager>();
	GameplayUIManager::Add<DailyTaskView>(scene);
}

// Adds two components and no view.
void AddMapTasks(SceneObject& scene) {
	scene.AddComponent<MetaDailyTaskManager>();
	scene.AddComponent<MapQuests>();
}

void AddComingBack(SceneObject& scene) {
	scene.AddComponent<WelcomeBack>();
	GameplayUIManager::Add<WelcomeBackView>(scene);
}

// All three strings go to the StoryManager unchanged; nothing is checked here.
void AddStories(SceneObject& scene, const std::string& content, const std::string& keyPrefix, const std::string& place) {
	scene.AddComponent<StoryManager>(content, keyPrefix, place);
	GameplayUIManager::Add<DialogueView>(scene);
}
