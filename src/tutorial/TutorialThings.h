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
//
// Players are faster than lessons: what they did before the step began is never announced again. So a kind that can be
// looked up is asked instead, before the step and all the time while it runs:
//
//	TutorialThings::Register("OnGoldenKeyThing", [](const TutorialThings&) { return IsKeyKnown(); });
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
	using Ask = bool (*)(const TutorialThings& thing);
	static void Register(const std::string& kind, Start start, Ask isSo = nullptr) { Kinds()[kind] = {start, isSo}; }
	static void Register(const std::string& kind, Ask isSo) { Kinds()[kind] = {nullptr, isSo}; }
	static bool Knows(const std::string& kind) { return Kinds().contains(kind); }
	// What the player would have to do is done.
	static bool IsSo(const TutorialThingConfig& config);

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
	struct Kind {
		Start start = nullptr;
		Ask isSo = nullptr;
	};
	static std::map<std::string, Kind>& Kinds() {
		static std::map<std::string, Kind> kinds;
		return kinds;
	}
	void AskUntil(Ask isSo);

	int times = 0;
};
