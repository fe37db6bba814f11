// Keeps a text that never changes in the player's language: looks it up each time it comes on the screen. Given to a
// label or a button while it is built, with the English text as the term:
//
//	panel.Button("Claim").Do(Localized::Add);
#pragma once

#include "engine/core/SceneObject.h"

#include <string>

class Localized : public Component {
public:
	static void Add(Component& text);
	// The same for one that says something else now and then.
	static void Show(Component& text, const std::string& term);
	// The term itself if nobody has translated it. Values go where the text has {0}, {1}…
	static std::string Translate(const std::string& term, std::initializer_list<std::string> values = {});

	explicit Localized(std::string term) : term(std::move(term)) {}
	void OnEnable() override;

private:
	std::string term;
};
