// Stands beside a manager and tells the start-up loader whether the manager is ready. An automatic one is ready as soon
// as it is switched on; a manual one holds back all managers after it until it reports itself done.
#pragma once

#include "engine/core/Component.h"

enum class LoadingType { Auto, Manual };

class ManagerInstanceLoader : public Component {
public:
	explicit ManagerInstanceLoader(LoadingType loadingType = LoadingType::Auto) : loadingType(loadingType) {}

	const LoadingType loadingType;
	bool loaded = false;

	void OnCreate() override {
		if (loadingType == LoadingType::Auto)
			loaded = true;
	}
	void OnLoadingStart() {
		if (loadingType == LoadingType::Manual)
			loaded = false;
	}
	void OnLoadingDone() { loaded = true; }
};
