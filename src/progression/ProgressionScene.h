// What leads the player on, a line each for a board's scene: managers, views, buttons, and the content of that board.
#pragma once

#include <string>

class SceneObject;

// What is done of them is saved under that name.
void AddQuests(SceneObject& scene, const std::string& content, const std::string& savedAs = "QuestData");
// The collection book.
void AddDiscovery(SceneObject& scene, const std::string& content);
void AddDailyTasks(SceneObject& scene);
// The map game goes on with the day's tasks and the quests of the main board.
void AddMapTasks(SceneObject& scene);
// A greeting after a night.
void AddComingBack(SceneObject& scene);
// Which talks were played is saved under keys that begin so.
void AddStories(SceneObject& scene, const std::string& content, const std::string& keyPrefix = {}, const std::string& place = {});
