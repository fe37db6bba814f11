// Builds canvases so that the code reads like a description of the screen. Each part is switched off until its
// statement is complete, and answers its component:
//
//	Ui(view).Panel(Look::Popup).Size(860, 1100).With([&](Ui panel) {
//		panel.Text("Well done!", TextRole::Title).At(Anchor::Top, {0, 60});
//		claimButton = panel.Button("Claim").At(Anchor::Bottom, {0, -80}).OnClick(this, &RewardView::Claim);
//	});
//
// A part without At stands in the middle of what it was added to, or in its row when that is a stack.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ClickArea.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/FillBar.h"
#include "engine/ui/Icon.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/PagedList.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollList.h"
#include "engine/ui/Stack.h"
#include "engine/ui/Toggle.h"

enum class Anchor { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

// Holds the object to that point of its parent, with its own point of the same name.
void SetAnchor(SceneObject& object, Anchor anchor, Vec2 offset = {});

class Ui;

// A part that is being described. It is switched on at the end of the statement.
template <class T> class Built {
public:
	Built(SceneObject& object, T* component) : object(object), component(component) {}
	Built(const Built&) = delete;
	~Built() { object.SetActive(!hidden); }

	operator T*() const { return component; }
	operator Ref<T>() const { return component; }
	T* operator->() const { return component; }

	Built& At(Anchor anchor, Vec2 offset = {}) { return SetAnchor(object, anchor, offset), *this; }
	// A text that is given room shrinks into it, or breaks its lines at the width if the height is 0.
	Built& Size(float width, float height) {
		object.frame->size = {width, height};
		return HoldSize(true, height != 0);
	}
	// Fills the parent, or only its width or height, up to a margin on both sides.
	Built& Fill(float margin = 0) { return FillWidth(margin).FillHeight(margin); }
	Built& FillWidth(float margin = 0);
	Built& FillHeight(float margin = 0);
	Built& Named(std::string name) { return object.SetName(std::move(name)), *this; }
	Built& Turned(float degrees) { return object.rotation = degrees, *this; }
	Built& Hidden() { return hidden = true, *this; }
	// Touches go to what lies behind it.
	Built& LetsTouchThrough() { return object.frame->blocksTouch = false, *this; }

	template <class Owner, class Callable> Built& OnClick(Owner* owner, Callable callable) {
		component->onClick.Add(owner, std::move(callable));
		return *this;
	}
	// Whatever has no word of its own here: set(T&).
	template <class Set> Built& Do(Set&& set) { return set(*component), *this; }
	// Adds parts inside this one, or inside a list's content: addParts(Ui).
	template <class AddParts> Built& With(AddParts&& addParts);

private:
	// Texts follow their letters in the directions that nobody has spoken of.
	Built& HoldSize(bool width, bool height) {
		if constexpr (std::is_same_v<T, Label>) {
			component->fitsWidth &= !width;
			component->fitsHeight &= !height;
		}
		return *this;
	}

	SceneObject& object;
	T* component;
	bool hidden = false;
};

class Ui {
public:
	Ui(SceneObject& parent) : parent(parent) {}
	Ui(Component& parent) : parent(parent.Object()) {}

	SceneObject& Object() const { return parent; }

	// Any component of the game's own, on an object with a frame.
	template <class T, class... Args> Built<T> Add(std::string name, Args&&... args) {
		return Make<T>(std::move(name), {100, 100}, std::forward<Args>(args)...);
	}

	Built<::Panel> Panel(Look look);
	// A picture in its own size.
	Built<::Icon> Icon(std::string_view picture);
	Built<::Label> Text(std::string text, TextRole role = TextRole::Body);
	// Named like its text. Pictures stand in the text as marks, or are added inside.
	Built<::Button> Button(std::string text, ButtonRole role = ButtonRole::Primary);
	Built<::Button> CloseButton();
	Built<::FillBar> Bar(BarRole role = BarRole::Progress);
	Built<::Toggle> Toggle(bool on = false);
	Built<::InputField> Input(std::string hint, int maxLength = 20);
	Built<::Dropdown> Dropdown(std::vector<std::string> choices);
	Built<::ClickArea> ClickArea();

	Built<Stack> Column(float gap = Theme::gap);
	Built<Stack> Row(float gap = Theme::gap);
	Built<Stack> Grid(int columns, float gap = Theme::gap);
	Built<::ScrollList> List(Axis axis = Axis::Vertical, float gap = Theme::gap);
	Built<::PagedList> Pages();

private:
	SceneObject& AddFrame(std::string name, Vec2 size);
	template <class T, class... Args> Built<T> Make(std::string name, Vec2 size, Args&&... args) {
		SceneObject& object = AddFrame(std::move(name), size);
		return {object, object.AddComponent<T>(std::forward<Args>(args)...)};
	}

	SceneObject& parent;
};

template <class T> Built<T>& Built<T>::FillWidth(float margin) {
	Frame& frame = *object.frame;
	frame.anchorFrom.x = 0, frame.anchorTo.x = 1;
	frame.size.x = -2 * margin;
	object.position.x = 0;
	return HoldSize(true, false);
}

template <class T> Built<T>& Built<T>::FillHeight(float margin) {
	Frame& frame = *object.frame;
	frame.anchorFrom.y = 0, frame.anchorTo.y = 1;
	frame.size.y = -2 * margin;
	object.position.y = 0;
	return HoldSize(false, true);
}

template <class T> template <class AddParts> Built<T>& Built<T>::With(AddParts&& addParts) {
	if constexpr (std::is_base_of_v<ScrollList, T>)
		addParts(Ui(component->Content()));
	else
		addParts(Ui(object));
	return *this;
}
