// A tab or panel inside a view: it only knows how to come and go.
#pragma once

#include "engine/core/SceneObject.h"

#include <typeinfo>

class SubView : public Component {
public:
	// Makes what the panel shows, below its own object. Runs once, when the view is built.
	virtual void Build() {}
	virtual void Show() { Object().SetActive(true); }
	virtual void Hide() { Object().SetActive(false); }
	bool IsActive() const { return Object().IsActiveSelf(); }
};

// The class's name as it stands in the code.
std::string ClassName(const std::type_info& type);

SceneObject* AddClosedViewObject(SceneObject& parent, std::string name);

// Makes a closed view or panel that fills the parent, named like its class, and builds its content.
template <class View> View* CreateClosed(SceneObject& parent) {
	View* view = AddClosedViewObject(parent, ClassName(typeid(View)))->template AddComponent<View>();
	view->Build();
	return view;
}
