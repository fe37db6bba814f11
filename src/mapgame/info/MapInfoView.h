// Explains something of the map: a friend says it, and a row of pictures shows what comes of what.
#pragma once

#include "framework/views/PopupView.h"

class FriendSpeech;

class MapInfoView : public PopupView {
public:
	void OnShowStart() override;

protected:
	struct Info {
		// Terms, and the name of the friend's picture.
		const char *title, *speaker, *words;
		std::vector<const char*> pictures;
	};
	void BuildInfo(const Info& newInfo);

private:
	Info info;
	FriendSpeech* speech = nullptr;
};
