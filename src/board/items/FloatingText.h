// A short text that rises from something on the board and is gone: "+5" coins, or the praise for a big merge.
#pragma once

#include "engine/core/Routine.h"

#include <string>

class Label;

class FloatingText : public Component {
public:
	// Both stand at the place of the thing from which they rise, also when that is gone by then.
	static void Rise(const SceneObject& from, const std::string& text, float wait);
	static void Pop(const SceneObject& from, const std::string& text, float wait);

	void OnCreate() override;

private:
	static FloatingText& Spawn(const SceneObject& from, const std::string& text, float size);
	Routine Start(bool pops, float wait);

	Label* label = nullptr;
};
