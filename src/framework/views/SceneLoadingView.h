// A plain cover while one board goes and the next one comes.
#pragma once

#include "framework/views/BaseView.h"

class SceneLoadingView : public BaseView {
public:
	SceneLoadingView() { enableBackButton = false; }
	void Build() override;
};
