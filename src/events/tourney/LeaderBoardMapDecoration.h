// The badge of the player's league on a cloud beside the first land. A tap on it shows all leagues.
#pragma once

#include "board/hands/TouchObject.h"

#include <string>

class Sprite;

class LeaderBoardMapDecoration : public TouchObject {
public:
	static LeaderBoardMapDecoration* Add(SceneObject& parent);

	void SetLeaugeSprite(const std::string& picture);

	void OnCreate() override;
	// It stays where it is.
	void SyncPosition(Vec3) override {}
	void OnClick() override;

private:
	Sprite* badge = nullptr;
};
