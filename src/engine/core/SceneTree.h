// All loaded scenes, and the frame that drives them. A scene is a builder under a name: loading it builds its objects
// beside the scenes already there, and switches them on together. There is one tree at a time.
//
// A frame runs in a fixed order: scenes loaded and unloaded, OnStart of the new components, touches and the user
// interface, OnFrame, routines, tweens, end-of-frame waits, destruction. Drawing and saving come after it.
#pragma once

#include "engine/core/SceneObject.h"

#include <functional>
#include <map>

class SceneTree {
public:
	using Builder = std::function<void(SceneObject& root)>;

	SceneTree();
	~SceneTree();
	static SceneTree& Current();

	void Register(const std::string& sceneName, Builder builder) { builders[sceneName] = std::move(builder); }
	// Both take effect at the start of the next frame; IsLoaded tells when. An unknown name is logged and answers false.
	bool Load(const std::string& sceneName);
	bool Unload(const std::string& sceneName);
	SceneObject* FindScene(std::string_view sceneName) const;
	bool IsLoaded(std::string_view sceneName) const { return FindScene(sceneName); }

	// The scene that objects without a parent belong to: the first one loaded, until that is unloaded.
	SceneObject& ActiveScene();
	// Above all scenes.
	const SceneObject& Root() const { return root; }

	void Frame(float seconds, const std::function<void()>& serveTouches = {});
	void Pause(bool paused);
	void Quit();
	// Destroys all objects.
	void Clear();

private:
	friend class SceneObject;
	friend class Component;

	void StartNewComponents();
	void DestroyMarked();

	std::map<std::string, Builder> builders;
	std::vector<std::pair<std::string, bool>> requests;
	SceneObject root{"Root"};
	std::vector<Component*> toStart, frameList;
	std::vector<Ref<SceneObject>> marked;
	bool frameListHasGaps = false;
};

// Makes an object in the active scene, switched off while fill builds it.
template <class Fill> SceneObject* NewObject(std::string name, Fill&& fill) {
	return SceneTree::Current().ActiveScene().AddChild(std::move(name), std::forward<Fill>(fill));
}
