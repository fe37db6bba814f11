// How everything looks, in one place. Views name roles; colours, corners, shadows, letterings, distances and the motion
// of popups stand here and in the shapes that the theme draws.
#pragma once

#include "engine/core/Curve.h"
#include "engine/draw/Font.h"
#include "engine/draw/Picture.h"

// What a button does is told by its colour: Primary goes on or takes what is free, Secondary leads elsewhere or back, Danger
// takes away for good. Coins, Premium (gems), Money and Ad say what it costs.
enum class ButtonRole { Primary, Secondary, Danger, Coins, Premium, Money, Ad, Close, Ghost, Disabled };
// Counter is light, for dark plates; Amount is dark, for cards and over pictures on them.
enum class TextRole { Title, Heading, Body, Small, Counter, Amount, Button, Light };
enum class BarRole { Progress, Energy, Time, Premium };
// The surfaces: Ribbon carries a popup's title, Slot is a place for an item or reward, Dim darkens what lies behind.
enum class Look { Popup, Card, CardMuted, Slot, Ribbon, TopBar, Counter, Badge, Tooltip, Dim };

// A picture that is stretched over a frame. Its shadow reaches out around it.
struct Surface {
	Picture picture;
	float around = 0;
};

struct Theme {
	static const TextStyle& Text(TextRole role);
	static const TextStyle& Text(ButtonRole role);
	static const ::Surface& Surface(Look look);
	static const ::Surface& Surface(ButtonRole role);
	static const ::Surface& BarTrack();
	static const ::Surface& BarFill(BarRole role);
	static const ::Surface& Knob();

	// Distances: inside a popup's edge, and between things.
	static constexpr float margin = 56, gap = 24;
	// No target for a thumb is smaller.
	static constexpr float touchSize = 110;
	static constexpr Vec2 buttonSize{380, 136};

	static const Color ink, inkSoft, cream, accent, good, bad, dim;

	// How popups come and go: their scale over the time from 0 to 1.
	static constexpr float popInSeconds = 0.35f, popOutSeconds = 0.18f;
	static const Curve popIn, popOut;
};
