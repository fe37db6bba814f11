/*
 * Drives the objects of all loaded scenes through a frame. Load and Unload only queue requests,
 * which the next Frame carries out; objects report new, switched and destroyed components through
 * toStart, frameList and marked. Hooks may add to these lists at any moment, so the lists are
 * taken out whole or walked by index up to a fixed count. DestroyMarked is the one place where
 * objects leave the tree for good.
 */
#include "engine/core/SceneTree.h"

#include "engine/core/Log.h"
#include "engine/core/Routine.h"
#include "engine/core/Tween.h"

#include <ranges>
#include <utility>

static SceneTree* current = nullptr;

SceneTree::SceneTree() {
	current = this;
	root.activeInTree = true;
}

SceneTree::~SceneTree() {
	// Must come before current is emptied, because switching off and destroying reach the tree
	// through Current.
	Clear();
	current = nullptr;
}

void SceneTree::Clear() {
	// Switched off as a whole first, so that what hooks still make never comes to life.
	root.UpdateActive();
	root.DestroyChildren();
	DestroyMarked();
	Tweens::Clear();
	Routines::Clear();
	// Set by hand, because UpdateActive never finds an object without a parent active.
	root.activeInTree = true;
}

SceneTree& SceneTree::Current() {
	return *current;
}

bool SceneTree::Load(const std::string& sceneName) {
	if (!builders.contains(sceneName)) {
		LogError("There is no scene {}", sceneName);
		return false;
	}
	requests.emplace_back(sceneName, true);
	return true;
}

bool SceneTree::Unload(const std::string& sceneName) {
	if (!IsLoaded(sceneName)) {
		LogError("Scene {} is not loaded", sceneName);
		return false;
	}
	requests.emplace_back(sceneName, false);
	return true;
}

SceneObject* SceneTree::FindScene(std::string_view sceneName) const {
	for (const auto& scene : root.children)
		if (scene->Name() == sceneName && !scene->IsDestroyed())
			return scene.get();
	return nullptr;
}

SceneObject& SceneTree::ActiveScene() {
	for (const auto& scene : root.children)
		if (!scene->IsDestroyed())
			return *scene;
	return *root.AddChild("Untitled");
}

void SceneTree::Frame(float seconds, const std::function<void()>& serveTouches) {
	Routines::BeginFrame();
	// Taken out first, so a scene requested by a builder or hook waits for the next frame.
	for (const auto& [sceneName, load] : std::exchange(requests, {}))
		if (load)
			root.AddChild(sceneName, builders[sceneName]);
		else if (SceneObject* scene = FindScene(sceneName))
			scene->Destroy();
	DestroyMarked();

	StartNewComponents();
	if (serveTouches) {
		serveTouches();
		StartNewComponents();
	}
	// What joins the list during this loop has its first OnFrame in the next frame.
	for (size_t i = 0, count = frameList.size(); i < count; ++i)
		if (frameList[i]->running)
			frameList[i]->OnFrame();
	Routines::Frame(seconds);
	Tweens::Frame(seconds);
	Routines::EndOfFrame();
	DestroyMarked();

	if (frameListHasGaps) {
		std::erase_if(frameList, [](Component* component) {
			// A component that was switched off and on again within the frame is running and keeps
			// its place.
			if (component->running)
				return false;
			component->inFrameList = false;
			return true;
		});
		frameListHasGaps = false;
	}
}

void SceneTree::StartNewComponents() {
	while (!toStart.empty())
		for (Component* component : std::exchange(toStart, {})) {
			// One that was switched off meanwhile is dropped here; SwitchOn queues it again, as it
			// has not started.
			if (!component->running || component->started)
				continue;
			component->started = true;
			if (component->wantsFrames && !component->inFrameList)
				component->inFrameList = true, frameList.push_back(component);
			component->OnStart();
		}
}

void SceneTree::DestroyMarked() {
	while (!marked.empty())
		for (const Ref<SceneObject>& object : std::exchange(marked, {})) {
			// Empty if the object went with an ancestor that was marked too.
			if (!object)
				continue;
			// From here on no hook can switch the object on again.
			object->dying = true;
			object->UpdateActive();
			std::vector<Component*> components;
			object->ForEachComponent<Component>([&](Component& component) { components.push_back(&component); }, true);
			// Collected from the top down, so the reverse lets children go before their parents.
			// Components that never had OnCreate get no OnDestroy.
			for (Component* component : components | std::views::reverse)
				if (std::exchange(component->created, false))
					component->OnDestroy();

			// Nothing may stay behind in the lists that hold bare pointers.
			bool hadFrames = false;
			object->ForEachComponent<Component>(
					[&](const Component& component) {
						Routines::StopAll(component);
						hadFrames |= component.inFrameList;
					},
					true);
			const auto isGone = [&](const Component* component) { return component->object->IsUnder(object.Get()); };
			std::erase_if(toStart, isGone);
			if (hadFrames)
				std::erase_if(frameList, isGone);
			// Deletes the object at the end of this pass, once the lists are free of its
			// components.
			const std::unique_ptr<SceneObject> owned = object->Release();
		}
}

void SceneTree::Pause(bool paused) {
	root.ForEachComponent<Component>([paused](Component& component) {
		if (component.running)
			component.OnPause(paused);
	});
}

void SceneTree::Quit() {
	root.ForEachComponent<Component>([](Component& component) {
		if (component.running)
			component.OnQuit();
	});
}
