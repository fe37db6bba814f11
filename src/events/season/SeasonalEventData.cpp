/*
 * Reads the seasons from content once, checks them, and finds them by kind. Content names the
 * chains, while the board works with ids, so these are looked up in ResourceManager whenever they
 * are asked for. The list stays in memory once read, so an event can hold a reference to its
 * season.
 */
#include "events/season/SeasonalEventData.h"

#include "board/cells/BoardSky.h"
#include "board/items/ResourceManager.h"
#include "engine/store/LaterContent.h"

// A chain goes by the id of its first item, whose name is that of the chain with a 0 behind it. An
// unknown name gives -1.
int SeasonalEventData::ChainId(const std::string& name) {
	const auto item = ResourceManager::Instance()->FindItem(name + " 0");
	return item ? item->id : -1;
}

UnlockRewardsConfig SeasonalEventData::GetUnlockRewardConfig(int level) const {
	return level >= 0 && size_t(level) < seasonalEventPeaceUnlockData.size() ? seasonalEventPeaceUnlockData[size_t(level)] : UnlockRewardsConfig();
}

static void Check(ContentFile& file, const std::string& place, const SeasonalEventData& season) {
	season.Check(file, place);
	for (const std::string* chain : {&season.eventItem, &season.eventChest, &season.eventFreeChest})
		file.Expect(ResourceManager::Instance()->FindItem(*chain + " 0").has_value(), place, "the name of a chain, not " + *chain);
	for (const std::string* reward : {&season.firstFreeReward, &season.dailyPremiumFreeReward})
		EventRewardChoice{*reward, {}}.Check(file, place);
	file.Expect(season.resetTime >= 0 && season.resetTime < 24, place + ".resetTime", "an hour of the day");
	file.Expect(BoardSky::Knows(season.sky), place + ".sky", "one of the skies in grounds.json, not " + season.sky);
	// Levels count from 0, so a highest level of 7 means 8 pieces and needs 8 stages.
	const int levels = ResourceManager::Instance()->GetItemMaxLevel(season.ItemId()) + 1;
	file.Expect(int(season.stages.size()) == levels, place + ".stages", fmt::format("one for each of the {} pieces", levels));
}

const OrderedMap<std::string, SeasonalEventData>& SeasonalEventData::All() {
	static const auto all = [] {
		ContentFile file("events/season.json");
		auto seasons = file.Read<OrderedMap<std::string, SeasonalEventData>>();
		file.Expect(!seasons.empty(), "", "at least one season");
		// The colons are needed: inside the class, Check alone would find the member of that name,
		// not the function above.
		for (const auto& [kind, season] : seasons)
			::Check(file, kind, season);
		return seasons;
	}();
	return all;
}

static const LaterContent later{[] { SeasonalEventData::All(); }};

const SeasonalEventData& SeasonalEventData::Of(const std::string& kind) {
	const SeasonalEventData* found = All().Get(kind);
	// Static, because a reference to it is returned when there are no seasons at all.
	static const SeasonalEventData none;
	return found ? *found : All().empty() ? none : All().begin()->second;
}
