// What floats over a locked area: it pops up, and shrinks away again.
#pragma once

#include "engine/core/Tween.h"

class AreaSign : public Component {
public:
	// Below the area's object, hidden, its content built.
	template <class Sign, class... Args> static Sign* Create(SceneObject& area, int order, Args&&... args) {
		SceneObject& object = AddCanvas(area, order);
		Sign* sign = object.AddComponent<Sign>();
		sign->Build(std::forward<Args>(args)...);
		return sign;
	}

	void Show();
	void Hide();
	bool IsShown() const { return isShown; }

	// It makes room for the main screen's counters.
	void OnFrame() override;

private:
	static SceneObject& AddCanvas(SceneObject& area, int order);

	bool isShown = false;
	Tween motion;
};
