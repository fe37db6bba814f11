/*
 * Finds a picture by name, again only when the name changes, and adds it to the draw list, placed
 * upright or on the ground.
 */
#include "engine/draw/Sprite.h"

#include "engine/draw/BoardCamera.h"

void Sprite::SetPicture(std::string_view name) {
	if (name == pictureName)
		return;
	pictureName = name;
	picture = name.empty() ? Picture{} : Picture::Find(name);
}

void Sprite::Draw(DrawList& list) {
	if (!picture)
		return;
	const Vec2 size{height * picture.size.x / picture.size.y, height};
	Affine at = placement;
	if (lying) {
		at = BoardCamera::Main().GroundPlacement(worldPosition);
		at.right = at.right * worldScale.x;
		at.down = at.down * worldScale.z;
	}
	if (flipped)
		at.right = at.right * -1;
	// Comes after scaling and mirroring, so that the pivot stays at the object either way.
	at.origin = at * (size * pivot * -1);
	list.Add(picture, at, size, tint, gray);
}
