// Leads the player to where something can be done.
#pragma once

#include "engine/store/Json.h"

struct Guide {
	// By the first find action that finds something; see FindAction.
	static void LeadTo(const Json& findActions);
	// Where such a thing comes from: what is merged for it, or what may hold it.
	static void TellOrigin(int itemId, int level);
};
