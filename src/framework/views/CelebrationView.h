// Covers the screen for something worth celebrating: light turns behind it, a ribbon says what it is, and confetti flies
// as long as the view is open. A subclass puts its own picture into the light:
//
//	void Build() override {
//		BuildStage({0, -120});
//		AddLight(1700, Color::Hex(0xffd85a, 0.7f), 18);
//		AddConfetti();
//		castleImage = Ui(*this).Icon("").Size(820, 820).At(Anchor::Center, middle);
//		viewAnimation->AddPart(castleImage->Object());
#pragma once

#include "engine/ui/Ui.h"
#include "framework/views/BaseView.h"
#include "framework/views/PopUpAnimation.h"

class CelebrationView : public BaseView {
public:
	void OnViewShowDone() override;
	void OnHideStart() override;

protected:
	void BuildStage(Vec2 middleOfLight);
	// The seconds are those of a whole turn; below 0, it turns to the left.
	void AddLight(float size, Color tint, float seconds);
	void AddConfetti();
	// Places are seen from the middle of the light.
	Label* AddRibbon(float width, float y, const char* term = "");
	// Closes the view.
	void AddButton(const char* term, float y);

	Vec2 middle;

private:
	SceneObject* confetti = nullptr;
};
