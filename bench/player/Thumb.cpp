/*
 * Turns taps, drags, presses and closed views into calls on the game's own objects. Each ends in
 * Touched, which counts it and runs the engine on for touchSeconds; a press that finds no button
 * costs nothing.
 */
#include "Thumb.h"

#include "board/cells/BaseCell.h"
#include "board/hands/ItemSwitchAndMergeHelper.h"
#include "board/items/BaseItem.h"
#include "engine/ui/Button.h"
#include "framework/views/BaseView.h"

// The longest that the engine takes for one.
static constexpr float frameSeconds = 0.1f;

void Thumb::Tap(BaseItem& item) {
	item.OnItemClicked();
	Touched();
}

void Thumb::Drop(BaseCell& from, BaseCell& to) {
	from.Item()->OnItemPick();
	from.Item()->OnItemPut(&to);
	ItemSwitchAndMergeHelper::Instance()->CheckForSwitchOrMerge(&from, &to);
	Touched();
}

bool Thumb::Press(const SceneObject& below, const std::string& name) {
	Button* found = nullptr;
	below.ForEachComponent<Button>([&](Button& button) {
		if (!found && button.Object().Name() == name && button.Object().IsActive() && button.Reacts())
			found = &button;
	});
	if (!found)
		return false;
	found->Click();
	Touched();
	return true;
}

void Thumb::Close(BaseView& view) {
	view.Hide();
	Touched();
}

void Thumb::Watch(double seconds) {
	sitting += seconds;
	Settle(seconds);
}

void Thumb::Settle(double seconds) {
	// What is left below a millisecond is dropped, so rounding adds no tiny frame: 1.5 seconds
	// make 15 frames.
	for (double left = seconds; left > 0.001; left -= frameSeconds)
		game.engine->Frame(float(std::min<double>(left, frameSeconds)));
}
