// Small icons over an item that tell that something can be done with it right now: an ad would speed it up, a boost holds
// for it, a tourney counts it. Each is a picture and a question that is asked a few times a second.
// The floors that bring the items and events register them, and content gives them to chains by name:
//
//	ItemNotification::Register("TimerItemAdNotification", "video", [](const BaseItem& item) { ... });
#pragma once

#include "engine/core/Component.h"

#include <functional>
#include <string>
#include <vector>

class BaseItem;
class SceneObject;
class Sprite;

class ItemNotification : public Component {
public:
	using IsDue = std::function<bool(const BaseItem& item)>;
	static void Register(const std::string& kind, const std::string& picture, IsDue isDue);
	static bool Knows(const std::string& kind);

	// Kinds that nobody registered stay hidden.
	explicit ItemNotification(std::vector<std::string> kinds) : kinds(std::move(kinds)) {}

	void OnCreate() override;
	void OnFrame() override;

private:
	struct Icon {
		const IsDue* isDue;
		SceneObject* object;
		Sprite* sprite;
	};

	std::vector<std::string> kinds;
	std::vector<Icon> icons;
	float untilLook = 0;
};
