// One ability of a scene object: a manager, a sprite, a popup, an item. The engine calls its hooks; a component
// overrides those it needs. Routines and tweens that it starts die with it.
#pragma once

#include "engine/core/Ref.h"

class SceneObject;

class Component : public Tracked {
public:
	SceneObject& Object() const { return *object; }
	template <class T> T* GetComponent() const;

	// Once, synchronously, when the object is first switched on. In a scene, all of these run before any OnStart.
	virtual void OnCreate() {}
	// Each time the object or the component is switched on, after OnCreate.
	virtual void OnEnable() {}
	// Once, before the first frame.
	virtual void OnStart() {}
	virtual void OnFrame() {}
	virtual void OnDisable() {}
	// Only if OnCreate has run. Later ones go before earlier ones, children before their parents.
	virtual void OnDestroy() {}
	// The application went to the background (true) or came back. Reaches switched-on objects only.
	virtual void OnPause([[maybe_unused]] bool paused) {}
	virtual void OnQuit() {}

	void SetEnabled(bool enabled);
	// From OnEnable to OnDisable.
	bool IsRunning() const { return running; }

private:
	friend class SceneObject;
	friend class SceneTree;
	friend class Routines;

	SceneObject* object = nullptr;
	bool enabled = true, created = false, started = false, running = false, wantsFrames = false, inFrameList = false;
	bool hasRoutines = false;
};
