// A friend who presents something in a view, as high as its frame: talks or listens, looks to either side and shows
// what it feels.
//
//	guide = panel.Add<DailogueCharacterView>("Guide", "clover").Do(DailogueCharacterView::Build).Size(420, 420);
//	guide->SetCharacterActiveState("hop");
#pragma once

#include "engine/core/Tween.h"
#include "engine/ui/Widget.h"
#include "progression/story/DialogueConfig.h"

class PartAnimator;

class DailogueCharacterView : public Widget {
public:
	explicit DailogueCharacterView(std::string friendsPicture) : friendsPicture(std::move(friendsPicture)) {}

	// Another one; who isn't known yet is a shadow.
	void SetCharacter(const std::string& picture, bool isKnown);
	// Friends on the right look to the left.
	void SetCharacterFacing(CharacterPosition position);
	// Who speaks is larger, brighter and in front of the others. The clip comes first and may be missing.
	void SetCharacterActiveState(bool isSpeaking, const std::string& animationName);
	// Alone, as a presenter.
	void SetCharacterActiveState(const std::string& animationName);
	// The picture pops up beside the head for a moment.
	void Feel(const std::string& picture);

	static void Build(DailogueCharacterView& view);

private:
	void Play(const std::string& animationName, bool isSpeaking);

	std::string friendsPicture;
	PartAnimator* characterAnimation = nullptr;
	SceneObject* feeling = nullptr;
	Tween goingOn;
	bool isOnRight = false, isKnown = true;
};
