/*
 * Turns what a talk or a view wants of a friend into the clip, tint, size and direction of one
 * PartAnimator. Build has to come first, as it makes the body that the setters work on. Both ways
 * to set the active state end in Play, which runs an opening clip and then settles into talking or
 * listening.
 */
#include "progression/story/DailogueCharacterView.h"

#include "engine/draw/PartAnimator.h"
#include "engine/ui/Ui.h"

static constexpr float speakingSize = 1.16f;
static const Color listeningTint{0.74f, 0.72f, 0.8f, 1}, shadowTint{0.5f, 0.41f, 0.33f, 1};

void DailogueCharacterView::Build(DailogueCharacterView& view) {
	view.Object().AddChild("Body", [&view](SceneObject& body) {
		body.frame = std::make_unique<Frame>();
		body.frame->anchorFrom = {0, 0};
		body.frame->anchorTo = {1, 1};
		body.frame->size = {};
		// It grows from its feet.
		body.frame->pivot = {0.5f, 1};
		view.characterAnimation = body.AddComponent<PartAnimator>(view.friendsPicture);
	});
}

void DailogueCharacterView::SetCharacter(const std::string& picture, bool newIsKnown) {
	isKnown = newIsKnown;
	characterAnimation->SetPicture(picture);
	characterAnimation->gray = isKnown ? 0 : 1;
}

void DailogueCharacterView::SetCharacterFacing(CharacterPosition position) {
	isOnRight = position == CharacterPosition::Right;
	characterAnimation->flipped = isOnRight;
}

void DailogueCharacterView::SetCharacterActiveState(bool isSpeaking, const std::string& animationName) {
	SceneObject& body = characterAnimation->Object();
	KillTweens(body);
	// Only the body grows, so the widget's frame and the feeling beside the head keep their size.
	ScaleTo(body, isSpeaking ? speakingSize : 1, 0.25f).With(Ease::OutBack);
	characterAnimation->tint = isSpeaking ? Color() : listeningTint;
	if (isSpeaking)
		Object().SetAsLastSibling();
	Play(animationName, isSpeaking);
}

void DailogueCharacterView::SetCharacterActiveState(const std::string& animationName) {
	characterAnimation->tint = isKnown ? Color() : shadowTint;
	Play(animationName, isKnown);
}

void DailogueCharacterView::Play(const std::string& animationName, bool isSpeaking) {
	const char* after = isSpeaking ? "talk" : "listen";
	// The switch planned for the clip before would otherwise cut this one short.
	goingOn.Kill();
	// Without a name, or if the animator can't play the clip, it goes straight to talking or
	// listening.
	if (animationName.empty() || !characterAnimation->Play(animationName))
		return void(characterAnimation->Play(after));
	goingOn = After(Object(), characterAnimation->ClipLength(animationName),
					[this, after] { characterAnimation->Play(after); });
}

void DailogueCharacterView::Feel(const std::string& picture) {
	// There is one feeling at a time, and an empty picture just removes it.
	if (feeling)
		feeling->Destroy();
	feeling = nullptr;
	if (picture.empty())
		return;
	// In a frame 400 high the picture measures 104 and sits about 57 above the top edge, on the
	// side the friend looks to.
	const float size = GetFrame().size.y * 0.26f;
	Icon* icon = Ui(*this)
						 .Icon(picture)
						 .Size(size, size)
						 .At(isOnRight ? Anchor::TopLeft : Anchor::TopRight, {0, -size * 0.55f});
	feeling = &icon->Object();
	feeling->scale = {};
	ScaleTo(*feeling, 1, 0.4f).With(Ease::OutBack).Wait(0.2f);
	MoveTo(*feeling, feeling->position - Vec3(0, 16), 0.7f).With(Ease::InOutSine).ThereAndBack().Repeat();
}
