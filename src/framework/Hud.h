// The main screen of a board: what stands around the play. It knows places, not features. Everything on it lies below its
// object, and makes room together while a big view is open.
#pragma once

#include "engine/core/Tween.h"
#include "framework/Manager.h"

#include <map>
#include <string>

class Hud : public Manager<Hud> {
public:
	// Fades everything in (true) or out. What is out lets touches through.
	void SetFaddIn(bool in);

	// Where things fly to and what they make bump, by the name that content/currency-flights.json uses: the icon of the coin counter
	// is "coin". Each widget registers its own; the newest holds.
	static void SetPlace(const std::string& name, SceneObject& object) { places[name] = &object; }
	// None if nothing of that name is on this board.
	static SceneObject* Place(const std::string& name) {
		const auto found = places.find(name);
		return found == places.end() ? nullptr : found->second.Get();
	}

private:
	static inline std::map<std::string, Ref<SceneObject>> places;

	Tween fade;
};
