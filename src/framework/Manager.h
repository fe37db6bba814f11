// Base of every long-lived service: a component of which one instance is alive at a time, reached through Instance().
// It lives as long as its scene; the next scene that brings one takes over.
//
//	class DataManager : public Manager<DataManager> {
//
// A manager that overrides OnCreate calls Manager::OnCreate first; one that overrides OnDestroy calls Manager::OnDestroy
// last.
#pragma once

#include "engine/core/SceneObject.h"
#include "framework/ManagerInstanceLoader.h"

template <class T> class Manager : public Component {
public:
	// None before the first one is created and after it is destroyed.
	static T* Instance() { return instance; }

	bool IsLoaded() const { return !managerInstanceLoader || managerInstanceLoader->loaded; }
	void OnLoadingStart() {
		if (managerInstanceLoader)
			managerInstanceLoader->OnLoadingStart();
	}
	// To be called when the manager's own start-up work has ended.
	void OnLoadingDone() {
		if (managerInstanceLoader)
			managerInstanceLoader->OnLoadingDone();
	}

	// A second instance removes its own object, at the end of the frame.
	void OnCreate() override {
		managerInstanceLoader = GetComponent<ManagerInstanceLoader>();
		OnLoadingStart();
		if (instance)
			Object().Destroy();
		else
			instance = static_cast<T*>(this);
	}
	void OnDestroy() override {
		if (instance == this)
			instance = nullptr;
	}

private:
	static inline T* instance = nullptr;
	ManagerInstanceLoader* managerInstanceLoader = nullptr;
};
