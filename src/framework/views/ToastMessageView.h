// Short messages that glide over the screen and fade, and block nothing. Older ones make room above a new one. They never
// queue: when too many are on their way, a new one is left out.
#pragma once

#include "engine/core/Tween.h"
#include "framework/views/BaseView.h"

class Icon;
class Label;

class ToastMessageView : public BaseView {
public:
	int initObjects = 5;
	// Distances from the middle of the canvas.
	// Features bring the camera to what they speak of: that stays free.
	Vec2 startPos{0, -300}, endPos{0, -560};

	void Build() override;
	void OnFrame() override;

	// A term, for as long as it takes to read, on the toasts of the whole game. Silent where there are none.
	static void Tell(const std::string& term, std::initializer_list<std::string> values = {});
	// The same with a text that is in the player's language already.
	static void Say(const std::string& text);

	using BaseView::Show;
	// Islocalizae: the message is a term to translate.
	void Show(const std::string& message, float duration, bool islocalizae);
	void Show(const std::string& message, const std::string& picture, float duration);
	void Show(const std::string& message, Vec2 from, Vec2 to, float duration);

private:
	struct Toast {
		SceneObject* object;
		Icon* messageImage;
		Label* messageText;
		// Where it would be alone, and how far the later ones push it up.
		Vec2 place;
		float lift;
	};
	void Start(const std::string& message, const std::string& picture, Vec2 from, Vec2 to, float duration);

	// The latest last.
	std::vector<Toast> toasts;
};
