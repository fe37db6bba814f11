/*
 * Places one or two marks on the sign and switches each between locked and done. Build must come
 * before Show, which uses the icons it made.
 */
#include "board/cells/LockMarksView.h"

#include "engine/ui/Ui.h"

void LockMarksView::Build(int level, const std::string& character) {
	if (level > 0) {
		levelMark = AddMark(-85, "experience");
		Ui(*this).Text(std::to_string(level), TextRole::Counter).At(Anchor::Center, {-85, 4});
	}
	// Alone, the mark stands in the middle; beside a level mark, each is 85 away from it.
	characterMark = AddMark(level > 0 ? 85 : 0, character);
}

LockMarksView::Mark LockMarksView::AddMark(float x, const std::string& picture) {
	Mark mark{};
	Ui(*this).Panel(Look::Slot).Size(150, 150).At(Anchor::Center, {x, 0}).LetsTouchThrough().With([&](Ui ui) {
		mark.what = ui.Icon(picture).Size(112, 112).At(Anchor::Center);
		mark.lock = ui.Icon("lock").Size(64, 64).At(Anchor::BottomRight, {14, 14});
		mark.check = ui.Icon("check").Size(64, 64).At(Anchor::BottomRight, {14, 14}).Do([](Icon& icon) { icon.tint = Theme::good; });
	});
	return mark;
}

void LockMarksView::Mark::SetDone(bool done) const {
	what->gray = done ? 0 : 0.8f;
	lock->Object().SetActive(!done);
	check->Object().SetActive(done);
}

void LockMarksView::Show(bool hasLevel, bool hasCharacter) {
	AreaSign::Show();
	// Empty when Build was given no level.
	if (levelMark.what)
		levelMark.SetDone(hasLevel);
	characterMark.SetDone(hasCharacter);
}
