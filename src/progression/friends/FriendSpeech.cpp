/*
 * Shows a friend's portrait with a name plate beside a speech bubble. Build lays the parts out
 * once, and Say fills them and starts the movement anew for each speech.
 */
#include "progression/friends/FriendSpeech.h"

#include "framework/views/Localized.h"
#include "progression/friends/Friend.h"

static constexpr float portraitSize = 250, letterSize = 46;

void FriendSpeech::Build(FriendSpeech& speech) {
	const Vec2 size = speech.GetFrame().size;
	Ui ui(speech);
	speech.portrait = ui.Icon("").Size(portraitSize, portraitSize).At(Anchor::Left, {0, -20});
	Panel* namePlate = ui.Panel(Look::Counter).Size(210, 60).At(Anchor::BottomLeft, {20, 6}).LetsTouchThrough();
	speech.name = Ui(*namePlate).Text("", TextRole::Counter).Size(180, 48);
	// The bubble takes what the portrait leaves: in a frame of 800 by 290 it is 800 - 250 - 20 =
	// 530 wide and 270 high.
	Panel* panel = ui.Panel(Look::Tooltip).Size(size.x - portraitSize - 20, size.y - 20).At(Anchor::Right);
	speech.bubble = &panel->Object();
	Ui(*panel).Icon("circle").Size(26, 26).At(Anchor::Left, {-24, -10})->tint = Color::Hex(0xfff6e4);
	Ui(*panel).Icon("circle").Size(15, 15).At(Anchor::Left, {-46, 8})->tint = Color::Hex(0xfff6e4);
	speech.text = Ui(*panel).Text("", TextRole::Body).Fill(34).Do([](Label& text) {
		TextStyle style = text.Style();
		style.size = letterSize;
		text.SetStyle(style);
		text.align = Align::Left;
	});
}

void FriendSpeech::Say(const std::string& friendsPicture, const std::string& words) {
	portrait->SetPicture(friendsPicture);
	Localized::Show(*name, Friend::Get(friendsPicture).name);
	Localized::Show(*text, words);

	SceneObject& body = portrait->Object();
	// The last speech may still be moving. Its tweens are stopped and the scale set back, or the
	// punch would start from a size in between.
	KillTweens(body);
	body.scale = {1, 1, 1};
	PunchScale(body, 0.08f, 0.7f, 3).Wait(0.25f);
	KillTweens(*bubble);
	bubble->scale = {0.7f, 0.7f, 1};
	ScaleTo(*bubble, 1, 0.35f).With(Ease::OutBack).Wait(0.15f);
}
