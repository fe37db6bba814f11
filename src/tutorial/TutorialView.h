// What a lesson says: one line, spoken by a friend below the board. It blocks nothing, makes itself small under an open
// popup, and keeps quiet while that has nothing to do with the lesson.
#pragma once

#include "engine/ui/Ui.h"

class FriendSpeech;

class TutorialView : public Widget {
public:
	static constexpr Vec2 size{1020, 290};

	void OnCreate() override;

	void Say(const std::string& friendsPicture, const std::string& message);
	void Hide() { message.clear(); }
	void MakeRoom(bool isPopupOpen, bool staysQuiet);

	void OnFrame() override;

private:
	std::string message;
	bool isQuiet = false, isShown = false;
	FriendSpeech* speech = nullptr;
};
