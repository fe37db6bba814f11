// One thing that belongs to a step of a tutorial: something to do when it starts, or something that the player has to
// do so that it ends. It lives as long as the step, and so does whatever it listens to. Triggers, which begin a
// tutorial, are the same things.
//
// A kind is what happens when it starts; content names it, and floors above bring their own:
//
//	TutorialThings::Register("OnItemAddTrigger", [](TutorialThings& thing) {
//		AreaManager::Instance()->onItemAdd.Add(&thing, [&thing](int itemId, int level, BaseCell*) {
//			if (thing.IsItem(itemId, level))
//				thing.Met();
//		});
//	});
#pragma once

#include "board/items/ItemContainer.h"
#include "engine/core/Signal.h"
#include "engine/core/Tween.h"
#include "engine/store/Json.h"

class BaseCell;

struct TutorialThingConfig {
	std::string kind;
	// Chain and level, "Eggs 0". Without one, any will do.
	std::string item;
	int areaId = -1, cellId = -1, level = 0, count = 1;
	float seconds = 0;
	// Smaller deeds don't count, such as merges of fewer things.
	int least = 0;
	// A view, a deed, or what else the kind asks for.
	std::string name;
};
JSON_FIELDS(TutorialThingConfig, kind, item, areaId, cellId, level, count, seconds, least, name)

class TutorialThings : public Component {
public:
	using Start = void (*)(TutorialThings& thing);
	static void Register(const std::string& kind, Start start) { Kinds()[kind] = start; }
	static bool Knows(const std::string& kind) { return Kinds().contains(kind); }

	explicit TutorialThings(const TutorialThingConfig& config) : config(config) {}

	const TutorialThingConfig& config;
	// What was waited for has happened; so often, if the content wants more than one.
	Signal<> onMet;
	// When the step ends.
	std::function<void()> undo;

	void Met();
	bool IsItem(int itemId, int level) const;
	std::optional<ItemContainer::Place> Item() const;
	bool IsCell(const BaseCell* cell) const;

	void OnStart() override;
	void OnDestroy() override;

private:
	static std::map<std::string, Start>& Kinds() {
		static std::map<std::string, Start> kinds;
		return kinds;
	}

	int times = 0;
};
