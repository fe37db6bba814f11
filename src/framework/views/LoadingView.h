// The first thing a player sees: it covers the screen from the start, and while travelling, until the board stands. Each
// board has a picture of its own; the main board several, one after the other.
#pragma once

#include "engine/core/Routine.h"
#include "engine/core/Tween.h"
#include "framework/views/BaseView.h"

class FillBar;
class Label;

class LoadingView : public BaseView {
public:
	LoadingView();
	void Build() override;

	void Show(const std::string& sceneName);
	void Show(std::function<void()> action = {}, bool isForceShow = false) override;
	// Goes a moment later, so that a fast start doesn't flash. Showing it again in that time keeps it.
	void Hide() override;

	// From 0 to 1; never shows less than 2 %.
	void SetLoadingBar(float amount);
	void SetDownloadingBar(float amount, float downloadedBytes, int64_t totalBytes);
	// Takes the picture that belongs to the scene.
	void SetDp(const std::string& sceneName);
	// Another tip.
	void SetText();
	// So that a player can tell it to the support.
	void SetUserId(const std::string& id);

private:
	Routine RotateTips();
	void ShowProgress(float amount, const std::string& text);

	SceneObject* picture = nullptr;
	FillBar* fillImage = nullptr;
	Label *textLoadingProgress = nullptr, *textTips = nullptr, *versionNumber = nullptr, *userId = nullptr;
	std::string currentDp;
	Routine tips;
	Tween hiding;
};
