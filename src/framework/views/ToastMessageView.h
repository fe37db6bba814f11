// Short messages that glide across the screen and fade, and block nothing. They never queue: when too many are on their
// way, a new one is left out.
#pragma once

#include "framework/views/BaseView.h"

class ToastMessageView : public BaseView {
public:
	using BaseView::Show;
	// Islocalizae: the message is a term to translate. The picture is optional.
	void Show(std::string message, float duration, bool islocalizae);
	void Show(std::string message, std::string_view picture, float duration);
	// On a path of its own; points are distances from the middle of the canvas.
	void Show(std::string message, Vec2 startPos, Vec2 endPos, float duration);
};
