// Something small that floats over the board until it is tapped, and can be moved out of the way: points, clovers. Who put it
// there saves its place and gives what it holds.
//
//	BoardPickup* clover = BoardPickup::Put(Object(), "🍀", position);
//	clover->onMoved.Add(this, &Clovers::Save);
//	clover->onTap.Add(this, [this, clover] { ...; clover->Object().Destroy(); });
#pragma once

#include "board/hands/TouchObject.h"
#include "engine/core/Signal.h"

#include <string>

class BoardPickup : public TouchObject {
public:
	BoardPickup(std::string picture, float scale) : picture(std::move(picture)), scale(scale) {}
	static BoardPickup* Put(SceneObject& parent, const std::string& picture, Vec3 position, float scale = 1);

	// It was let go, perhaps in another place.
	Signal<> onMoved;
	Signal<> onTap;

	void OnCreate() override;
	void OnPointerUp() override { onMoved(); }
	void OnClick() override { onTap(); }

private:
	std::string picture;
	float scale;
};
