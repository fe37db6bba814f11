/*
 * Draws a word as single letters on a bow and animates them. OnCreate makes a rim and a face for
 * each letter and keeps the pair together in letters. OnEnable gives both the same tweens, so they
 * move as one.
 */
#include "framework/widgets/Logo.h"

#include "engine/ui/Ui.h"

struct LogoLetter {
	const char* text;
	// From the middle of the logo.
	float x;
	unsigned color;
};
static constexpr LogoLetter logoLetters[]{{"W", -352, 0xff6b57}, {"e", -198, 0xff9d2e}, {"n", -74, 0xffcf2e}, {"d", 56, 0x7fd13b},
										  {"l", 147, 0x35c3c9}, {"o", 240, 0x4a9df5}, {"w", 384, 0xa66bf0}};

void Logo::OnCreate() {
	letters.resize(std::size(logoLetters));
	for (const bool isFace : {false, true})
		for (size_t i = 0; i < letters.size(); ++i) {
			const LogoLetter& letter = logoLetters[i];
			// Letters further out lie lower and turn more: at -352 the bend is -0.88, which gives
			// about 36 down and a turn of -7.
			const float bend = letter.x / 400;
			Label* label = Ui(*this).Text(letter.text, TextRole::Title).At(Anchor::Center, {letter.x, bend * bend * 46}).Turned(bend * 8);
			TextStyle style{.size = 250, .color = Color::Hex(letter.color), .weight = 9};
			if (isFace)
				style.outline = 9, style.outlineColor = Color::Hex(0xffffff);
			else
				style.outline = 24, style.outlineColor = Color::Hex(0x5b2c6f), style.drop = 12;
			label->SetStyle(style);
			letters[i].push_back(&label->Object());
		}
}

void Logo::OnEnable() {
	for (size_t i = 0; i < letters.size(); ++i)
		for (SceneObject* letter : letters[i]) {
			KillTweens(*letter);
			letter->scale = {0, 0, 1};
			// Each letter stays at scale 0 until its turn; the seventh begins after 0.42 seconds.
			ScaleTo(*letter, 1, 0.5f).With(Ease::OutBack).Wait(0.07f * float(i));
			// One round is one full sine wave, so the repeat has no jump. Each letter lags 0.12 of
			// a round behind the one before.
			Animate(*letter, 3.2f, [letter, turned = letter->rotation, i](float t) {
				letter->rotation = turned + 2.5f * std::sin((t - 0.12f * float(i)) * 6.2832f);
			}).With(Ease::Linear).Repeat();
		}
}
