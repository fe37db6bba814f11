// Leads the player to where something can be done.
#pragma once

#include "engine/store/Json.h"

class PointerArrowConfig;
class SceneObject;

struct Guide {
	// By the first find action that finds something; see FindAction.
	static void LeadTo(const Json& findActions);
	// Where such a thing comes from: what is merged for it, or what may hold it.
	static void TellOrigin(int itemId, int level);
	// A finger that points at something on the main screen, from the side where there is room.
	static PointerArrowConfig* PointAt(SceneObject& target);
};
