// A text on a canvas, in one of the theme's roles. It shrinks until it fits into its frame.
#pragma once

#include "engine/draw/Font.h"
#include "engine/ui/Theme.h"
#include "engine/ui/Widget.h"

#include <initializer_list>
#include <string>

class Label : public Widget {
public:
	explicit Label(std::string text = {}, TextRole role = TextRole::Body);

	// {0}, {1} … in the text become the parameters.
	void SetText(std::string newText, std::initializer_list<std::string> parameters = {});
	const std::string& Text() const { return text; }

	void SetStyle(const TextStyle& newStyle);
	void SetRole(TextRole role) { SetStyle(Theme::Text(role)); }
	const TextStyle& Style() const { return style; }

	// Multiplies all colours.
	Color tint;
	Align align = Align::Center;
	// From 0 (top) to 1 (bottom of the frame).
	float vertical = 0.5f;
	bool shrinks = true;
	// The frame follows the text: as wide as the longest line, as high as all of them.
	bool fitsWidth = false, fitsHeight = false;

	void Measure() override;
	void Draw(DrawList& list) override;

private:
	// Lays the text out anew if it must stand in other room than before; 0 for as much as it needs.
	void LayOut(Vec2 room);

	std::string text;
	TextStyle style;
	TextLayout layout;
	Vec2 laidOutFor{-1, -1};
	Align laidOutAlign = Align::Center;
	float scale = 1;
};
