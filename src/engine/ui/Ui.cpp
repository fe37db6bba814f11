/*
 * Makes the standard parts of a screen, each an object with a frame, a component and a default
 * size. They start hidden, and the Built that is returned switches them on when its statement
 * ends, so they are described in full before they appear.
 */
#include "engine/ui/Ui.h"

void SetAnchor(SceneObject& object, Anchor anchor, Vec2 offset) {
	// Relies on the order of Anchor, three to a line: BottomLeft is 6, with 6 % 3 = 0 and 6 / 3 =
	// 2, which gives the point (0, 1).
	const Vec2 point{float(int(anchor) % 3) / 2, float(int(anchor) / 3) / 2};
	Frame& frame = *object.frame;
	frame.anchorFrom = frame.anchorTo = frame.pivot = point;
	object.position = offset;
}

SceneObject& Ui::AddFrame(std::string name, Vec2 size) {
	SceneObject* object = parent.AddHiddenChild(std::move(name));
	object->frame = std::make_unique<Frame>();
	object->frame->size = size;
	return *object;
}

Built<::Panel> Ui::Panel(Look look) {
	return Add<::Panel>("Panel", look);
}

Built<::Icon> Ui::Icon(std::string_view picture) {
	return Make<::Icon>(std::string(picture), Picture::Find(picture).size, picture);
}

Built<::Label> Ui::Text(std::string text, TextRole role) {
	SceneObject& object = AddFrame("Text", {});
	auto* label = object.AddComponent<::Label>(std::move(text), role);
	// The frame starts without a size and follows the letters until Size or one of the Fill calls
	// takes a direction over.
	label->fitsWidth = label->fitsHeight = true;
	return {object, label};
}

Built<::Button> Ui::Button(std::string text, ButtonRole role) {
	SceneObject& object = AddFrame(text, Theme::buttonSize);
	auto* button = object.AddComponent<::Button>(role);
	// This inner statement ends first, so the label is switched on while the button is still
	// hidden. The margin leaves it 340 by 96 of the default size. The text is moved only here, as
	// the object's name needed a copy.
	Ui(object).Text(std::move(text)).Fill(20)->SetStyle(Theme::Text(role));
	return {object, button};
}

Built<::Button> Ui::CloseButton() {
	return Make<::Button>("Close", {Theme::touchSize, Theme::touchSize}, ButtonRole::Close);
}

Built<::FillBar> Ui::Bar(BarRole role) {
	return Make<::FillBar>("Bar", {400, 56}, role);
}

Built<::Toggle> Ui::Toggle(bool on) {
	return Make<::Toggle>("Toggle", {170, 90}, on);
}

Built<::InputField> Ui::Input(std::string hint, int maxLength) {
	return Make<::InputField>("Input", {600, 110}, std::move(hint), maxLength);
}

Built<::Dropdown> Ui::Dropdown(std::vector<std::string> choices) {
	return Make<::Dropdown>("Dropdown", {420, 110}, std::move(choices));
}

Built<::ClickArea> Ui::ClickArea() {
	return Add<::ClickArea>("ClickArea");
}

Built<Stack> Ui::Column(float gap) {
	return Add<Stack>("Column", Axis::Vertical, gap);
}

Built<Stack> Ui::Row(float gap) {
	return Add<Stack>("Row", Axis::Horizontal, gap);
}

// The axis is vertical, so the columns stand side by side and the grid grows downwards.
Built<Stack> Ui::Grid(int columns, float gap) {
	return Add<Stack>("Grid", Axis::Vertical, gap, columns);
}

Built<::ScrollList> Ui::List(Axis axis, float gap) {
	return Add<::ScrollList>("List", axis, gap);
}

Built<::PagedList> Ui::Pages() {
	return Add<::PagedList>("Pages");
}
