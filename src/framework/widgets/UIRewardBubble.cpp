/*
 * Keeps three hidden picture slots in a bubble and fills them from the first on. Whether a slot is
 * taken is told only by its object being active, so ResetImages empties the bubble by switching
 * the slots off.
 */
#include "framework/widgets/UIRewardBubble.h"

#include "engine/ui/Ui.h"
#include "framework/widgets/Sparks.h"

static constexpr float swellSeconds = 0.45f;

static void SwellUp(SceneObject& object) {
	object.scale = {0, 0, 1};
	ScaleTo(object, 1, swellSeconds).With(Ease::OutBack);
}

void UIRewardBubble::OnCreate() {
	const float size = GetFrame().size.x;
	Ui ui(*this);
	for (const Vec2 at : {Vec2{-0.2f, -0.14f}, {0.2f, -0.14f}, {0, 0.2f}})
		images.push_back(ui.Add<Icon>("Image").Size(size * 0.38f, size * 0.38f).At(Anchor::Center, at * size).Hidden());
	ui.Icon("bubble").Fill();
}

void UIRewardBubble::InitRewardBubble() {
	Object().SetActive(true);
	ResetImages();
	SwellUp(Object());
}

// Slots fill from the front, so a picture that is already there is met before a free slot and only
// sparkles again. With three other pictures in place the loop runs out, and there are no sparks
// either.
void UIRewardBubble::SetSprite(const std::string& picture) {
	for (Icon* image : images) {
		const bool isNew = !image->Object().IsActiveSelf();
		if (!isNew && image->PictureName() != picture)
			continue;
		if (isNew) {
			image->SetPicture(picture);
			image->Object().SetActive(true);
			SwellUp(image->Object());
		}
		BurstSparks(Object(), {}, GetFrame().size.x * 0.6f);
		return;
	}
}

void UIRewardBubble::ResetImages() {
	for (Icon* image : images)
		image->Object().SetActive(false);
}
