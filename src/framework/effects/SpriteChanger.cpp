/*
 * Loops over the pictures with a wait after each; without a sprite or pictures it ends at once.
 */
#include "framework/effects/SpriteChanger.h"

#include "engine/draw/Sprite.h"

Routine SpriteChanger::Run() {
	auto* shown = GetComponent<Sprite>();
	while (shown && !sprites.empty())
		for (size_t i = 0; i < sprites.size(); ++i) {
			shown->SetPicture(sprites[i]);
			co_await Seconds(wait);
		}
}
