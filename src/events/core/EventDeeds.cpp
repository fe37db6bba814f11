/*
 * Turns what happens on the board into points for events. A deed is translated into the kinds that
 * events count and handed to the owner's operation, or kept until CountFor has set one. The point
 * table then looks for the worth of that deed once for each of its kinds.
 */
#include "events/core/EventDeeds.h"

#include "board/cells/BaseCell.h"
#include "board/items/ResourceManager.h"

static std::vector<EventBehaviourType> KindsOf(Deed::Kind kind) {
	switch (kind) {
	case Deed::BuildingFinished: return {EventBehaviourType::BuilderUseEvent};
	case Deed::SackOpened: return {EventBehaviourType::OpenOrMergeChest};
	// One made item counts under both kinds, so a table with rules for both can give two awards.
	case Deed::ItemMade: return {EventBehaviourType::MergeChest, EventBehaviourType::MergeObject};
	case Deed::EnergyWorkedOff: return {EventBehaviourType::DigResourceEvent};
	case Deed::ChestOpened: return {EventBehaviourType::OpenChest};
	default: return {};
	}
}

void EventDeeds::OnCreate() {
	Deeds::onDeed.Add(this, &EventDeeds::OnDeed);
}

void EventDeeds::OnDeed(const Deed& deed) {
	const std::vector<EventBehaviourType> kinds = KindsOf(deed.kind);
	if (kinds.empty())
		return;
	// PointsFor takes any energy above 0 as a deed about energy, so other counts are left out
	// here.
	const EventDeed counted{kinds, deed.itemId, deed.level, deed.kind == Deed::EnergyWorkedOff ? deed.count : 0,
							deed.cell ? deed.cell->Position() : Vec3()};
	count ? count(counted) : waiting.push_back(counted);
}

void EventDeeds::Stop() {
	Deeds::onDeed.RemoveAll(this);
	waiting.clear();
	count = {};
}

// A level outside the list is worth nothing: of [1, 1, 2, 3], level 3 gives 3 and level 4 gives 0.
template <class List> static int AtLevel(const List& points, int level) {
	return level >= 0 && size_t(level) < points.size() ? points[size_t(level)] : 0;
}

static int PointsFor(const EventPointRule& rule, const EventDeed& deed) {
	if (deed.energy > 0) {
		const auto named = rule.energy.find(deed.energy);
		return named == rule.energy.end() ? deed.energy : named->second;
	}
	const ResourceManager& resources = *ResourceManager::Instance();
	for (const auto& [name, points] : rule.items)
		if (const auto item = resources.FindItem(name); item && points != 0 && item->id == deed.itemId && item->level == deed.level)
			return points;
	// A category that is named replaces the general list even where it is shorter: with "Chest":
	// [2, 4, 8], a chest of level 3 gives 0.
	const auto category = rule.categories.find(resources.GetItemCatagary(deed.itemId));
	return AtLevel(category == rule.categories.end() ? rule.other : category->second, deed.level);
}

std::vector<EventPointTable::Award> EventPointTable::AwardsFor(const EventDeed& deed) const {
	std::vector<Award> awards;
	for (const EventBehaviourType kind : deed.kinds)
		if (const EventPointRule* rule = Get(kind))
			if (const int points = PointsFor(*rule, deed); points > 0)
				awards.push_back({points, rule});
	return awards;
}
