// A friend with a speech bubble, as wide as its frame.
#pragma once

#include "engine/ui/Ui.h"

class FriendSpeech : public Widget {
public:
	// To be called when its size is known:
	//
	//	speech = panel.Add<FriendSpeech>("Speech").Size(800, 290).Do(FriendSpeech::Build);
	static void Build(FriendSpeech& speech);

	// The friend's picture, and words to be translated.
	void Say(const std::string& friendsPicture, const std::string& words);

private:
	Icon* portrait = nullptr;
	SceneObject* bubble = nullptr;
	Label *name = nullptr, *text = nullptr;
};
