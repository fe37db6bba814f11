// What events give points for. A manager of events listens from its creation on; what the player does before the events
// stand is counted as soon as they do, by place and id, so that nothing has to outlive the board.
//
//	deeds = Object().AddComponent<EventDeeds>();	// in OnCreate
//	...
//	deeds->CountFor(this, &TourneyManager::Count);	// once the events stand: void Count(const EventDeed&)
//	deeds->Stop();									// or: there are none yet
//
// How much a deed is worth, an event's point table knows:
//
//	"points": {
//		"MergeObject": {"items": {"Eggs 3": 4}, "categories": {"Chest": [2, 4, 8]}, "other": [1, 1, 2, 3]},
//		"DigResourceEvent": {"energy": {"5": 6}}
//	}
#pragma once

#include "board/Deeds.h"
#include "board/items/ItemContainer.h"
#include "engine/core/Component.h"
#include "engine/core/Vec.h"

#include <optional>

enum class EventBehaviourType { BuilderUseEvent, OpenOrMergeChest, MergeObject, DigResourceEvent, OpenChest, MergeChest, CollectPoints };
ENUM_NAMES(EventBehaviourType, BuilderUseEvent, OpenOrMergeChest, MergeObject, DigResourceEvent, OpenChest, MergeChest, CollectPoints)

struct EventDeed {
	std::vector<EventBehaviourType> kinds;
	int itemId = -1, level = 0;
	// That was worked off; 0 if it isn't about energy.
	int energy = 0;
	Vec3 position;
};

class EventDeeds : public Component {
public:
	void OnCreate() override;

	// The owner may be asked again with another operation; the last one counts.
	template <class Owner> void CountFor(Owner* owner, void (Owner::*operation)(const EventDeed&)) {
		Deeds::onDeed.Add(this, &EventDeeds::OnDeed);
		count = WhileAlive(owner, [owner, operation](const EventDeed& deed) { (owner->*operation)(deed); });
		for (const EventDeed& deed : std::exchange(waiting, {}))
			count(deed);
	}
	void Stop();

private:
	void OnDeed(const Deed& deed);

	std::function<void(const EventDeed&)> count;
	std::vector<EventDeed> waiting;
};

// What one kind of deed is worth.
struct EventPointRule {
	// By item, as content names it, unless that is 0; then by category and level; then by level alone.
	std::map<std::string, int> items;
	std::map<ItemType, std::vector<int>> categories;
	std::vector<int> other;
	// For an amount that isn't named, each energy is a point.
	std::map<int, int> energy;
	// They lie on the board until they are tapped, instead of flying to the event at once.
	bool leavesPickup = false;
};
JSON_FIELDS(EventPointRule, items, categories, other, energy, leavesPickup)

struct EventPointTable : OrderedMap<EventBehaviourType, EventPointRule> {
	struct Award {
		int points;
		const EventPointRule* rule;
	};
	// One for each of its kinds that the table counts. Those worth nothing are left out.
	std::vector<Award> AwardsFor(const EventDeed& deed) const;
};
