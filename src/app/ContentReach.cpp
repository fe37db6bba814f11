/*
 * Finds out what nobody can ever get, without playing: it begins with what is given at once and
 * adds whatever follows from it until nothing new comes. Journey does so for items, reward tables
 * and land together, since each can lead to the others; its sets only grow, so it comes to an end.
 * What is left over then is told in sentences. Quests and fog don't depend on that and have
 * searches of their own, and OutOfReach joins the results.
 */
#include "app/ContentReach.h"

#include "app/ContentWords.h"
#include "board/cells/BoardMap.h"
#include "board/items/ResourceManager.h"
#include "engine/store/ContentFile.h"
#include "framework/Constant.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "progression/quests/QuestConfig.h"

using Sentences = std::vector<std::string>;
using Item = std::pair<int, int>;

// With the path of members that leads there: "chains.json/Eggs/levels/settings".
static void ForEachText(const Json& json, const std::string& path, const std::function<void(const std::string&, const std::string&)>& visit) {
	if (json.is_string())
		visit(json.get<std::string>(), path);
	else if (json.is_structured())
		for (const auto& [name, inside] : json.items()) {
			// Names of members are visited as well as values, with "/=" to tell them apart. Below
			// "a.json", {"wish": ["Eggs 1"]} gives "wish" at "a.json/=" and "Eggs 1" at
			// "a.json/wish"; a list adds nothing to the path.
			if (json.is_object())
				visit(name, path + "/=");
			ForEachText(inside, json.is_object() ? path + "/" + name : path, visit);
		}
}

// ---- Land and items ----

struct Board {
	// What its chains say of where they belong.
	bool isMap = false;
	std::string island{}, file{};
	// Of its levels; none on islands.
	const XP* experience = nullptr;
	std::vector<AreaMap> areas{};

	// The main board is neither the map nor an island, so it has just those chains that name
	// neither.
	bool Has(const ItemContainer& chain) const { return chain.isOfMap == isMap && chain.island == island; }
};

// All items that the player can get, and all land that can be opened with them.
class Journey {
public:
	explicit Journey(std::vector<Board> all) : boards(std::move(all)) {
		// Dishes are cooked, and pixies come by themselves.
		for (const auto& [id, chain] : resources.Chains())
			if (chain.kind == "RecipeItem")
				Add({id, 0});
		// Nothing needs to name these tables, so they are opened here.
		for (const auto& [name, rules] : tables.items())
			if (name.find("pixie ") != std::string::npos)
				Give(name);
		// Whatever other files name counts as given from the start. Chains, rewards and boards are
		// left out, because what they name must first be reached.
		for (const std::string& file : ContentFileNames())
			if (!file.starts_with("chains") && !file.starts_with("rewards") && !file.starts_with("boards"))
				GiveAll(PlainContent(file), file);
		GoOn();
	}

	// One after another; the land behind each is told of only if it has a cause of its own.
	Sentences ClosedLand() {
		Sentences found;
		// One area is told of in each round, first those that no item could help. TellNext opens
		// it all the same and GoOn follows what that brings, so land that was merely behind it
		// isn't blamed.
		while (TellNext(found, &Journey::WhyNever) || TellNext(found, &Journey::WhatIsMissing))
			GoOn();
		return found;
	}

	Sentences ChainsThatNothingGives() const {
		const ContentFile file("chains.json");
		Sentences found;
		// Any level will do: lower_bound finds the lowest level that the player can get, or an
		// item of a later chain if there is none. Decorations needn't be given by anything.
		for (const auto& [id, chain] : resources.Chains())
			if (const auto first = items.lower_bound({id, 0}); (first == items.end() || first->first != id) && !chain.isDecoration)
				found.push_back(file.Located(resources.GetReportName(id) + ": nobody can reach these: nothing gives any"));
		return found;
	}

	Sentences TablesThatNothingOpens() const {
		const ContentFile file("rewards.json");
		Sentences found;
		for (const auto& [name, rules] : tables.items())
			if (!given.contains(name))
				found.push_back(file.Located(name + ": nobody can reach this table: nothing names it"));
		return found;
	}

private:
	using Land = std::pair<const Board*, int>;

	void GiveAll(const Json& json, const std::string& path) {
		ForEachText(json, path, [this](const std::string& text, const std::string& place) {
			if (!IsMention(place))
				Give(text);
		});
	}

	void Give(std::string text) {
		// Tables come first, under the name as it is written. The name is noted before the table
		// is gone through, so tables that name each other don't run in circles.
		if (tables.contains(text)) {
			if (given.insert(text).second)
				GiveAll(tables[text], "rewards.json");
			return;
		}
		// "~Eggs 0" lies in the fog, and "2 Eggs 0" are two.
		text.erase(0, text.starts_with('~'));
		// The first word goes if it is a number. A text that is nothing but a number stays whole,
		// since npos + 1 is 0 and nothing is erased.
		if (IntegerFromText(text.substr(0, text.find(' '))))
			text.erase(0, text.find(' ') + 1);
		// A chain without a level means level 0: "Eggs" is tried as it is, then as "Eggs 0". Text
		// that names no item, as most prose does, gives nothing.
		for (const std::string& name : {text, text + " 0"})
			if (const auto item = resources.FindItem(name))
				return Add({item->id, item->level});
	}

	void Add(Item item) {
		// Only what is new goes on the list, so each item is followed up once, even where chains
		// become one another.
		if (items.insert(item).second)
			fresh.push_back(item);
	}

	void UseFresh() {
		while (!fresh.empty()) {
			// This is a copy, as Add may make the list grow and move while the item is still in
			// use.
			const auto [id, level] = fresh.back();
			fresh.pop_back();
			const ItemContainer& chain = *resources.GetItemContainer(id);
			// Friends don't merge.
			if (chain.kind != "Character" && chain.GetItemConfig(level + 1))
				Add({id, level + 1});
			if (chain.becomes)
				Add({chain.becomes->id, chain.becomes->level});
			// A chain's table is called by its rewards and the level, as in "Eggs 2". Not every
			// level needs one.
			if (const std::string own = fmt::format("{} {}", chain.rewards, level); tables.contains(own))
				Give(own);
			// Only this level's settings count; what a higher level gives must wait until that
			// level is reached.
			GiveAll(chain.levels[size_t(level)].settings, "chains.json/levels/settings");
		}
	}

	// Opens land as long as there is any that can be opened.
	void GoOn() {
		// Land that opens may bring what an area passed over earlier was waiting for, so this goes
		// round until a whole round opens nothing. New items are followed up first each time, as
		// the tests below ask for them.
		for (bool isOn = true; std::exchange(isOn, false);) {
			UseFresh();
			// Land that is open at first needs no reason. Other land opens when nothing is
			// missing, nothing rules it out for ever and all land that it waits for is open.
			for (const Board& board : boards)
				for (const AreaMap& area : board.areas)
					if (!IsOpen(board, area.id) && (area.open || (WhatIsMissing(board, area).empty() && WhyNever(board, area).empty() && !WaitsForLand(board, area)))) {
						Open(board, area);
						isOn = true;
					}
		}
	}

	void Open(const Board& board, const AreaMap& area) {
		open.insert({&board, area.id});
		for (const auto& [sign, item] : area.items)
			Give(item);
		for (const auto& [sign, cell] : area.cells)
			GiveAll(cell, board.file);
	}

	bool IsOpen(const Board& board, int area) const { return open.contains({&board, area}); }

	static std::vector<int> Before(const AreaMap& area) { return Member<std::vector<int>>(area.unlock, "after"); }

	bool WaitsForLand(const Board& board, const AreaMap& area) const {
		return std::ranges::any_of(Before(area), [&](int before) { return !IsOpen(board, before); });
	}

	// Land that is to come says so.
	static bool IsToCome(const AreaMap& area) { return !area.open && Member(area.unlock, "character", 0) < 0; }

	// The names of the land on the way from there to an area that waits for it, too.
	std::string WayBack(const Board& board, int from, int to, std::set<int>& seen) const {
		const auto area = std::ranges::find(board.areas, from, &AreaMap::id);
		if (from == to)
			return area->name;
		// Open land holds nobody up, so the search ends there. The set of those seen stops it in
		// circles that don't lead to the area in question.
		if (!IsOpen(board, from) && seen.insert(from).second)
			for (const int before : Before(*area))
				if (const std::string rest = WayBack(board, before, to, seen); !rest.empty())
					return area->name + ", which waits for " + rest;
		return {};
	}

	// Whatever the player has; empty if there is no such cause.
	std::string WhyNever(const Board& board, const AreaMap& area) const {
		// A list of 29 steps leads to level 30, hence the 1. Without experience, as on islands,
		// the highest level is set to the one asked for, and so is never too low.
		const int level = Member<int>(area.unlock, "level"), top = board.experience ? int(board.experience->listOfXp.size()) + 1 : level;
		if (level > top)
			return fmt::format("it opens at level {}, and {} is the highest", level, top);
		for (const int before : Before(area)) {
			if (IsToCome(*std::ranges::find(board.areas, before, &AreaMap::id)))
				return fmt::format("it waits for area {}, which is still to come", before);
			std::set<int> seen;
			// If A waits for B, B for C and C for A, this gives for A: "it waits for B, which
			// waits for C, which waits for A".
			if (const std::string way = before == area.id ? "itself" : WayBack(board, before, area.id, seen); !way.empty())
				return "it waits for " + way;
		}
		return {};
	}

	// The friend, animal or thing that can't be had there.
	std::string WhatIsMissing(const Board& board, const AreaMap& area) const {
		// A friend's number is its level in the chain of characters. Land to come has a number
		// below 0, which no item has, so it stays closed.
		if (area.unlock.contains("character") && !items.contains({ItemIDConstant::Character, area.unlock["character"].get<int>()}))
			return fmt::format("nothing before it leads to {}", resources.GetItemName(ItemIDConstant::Character, area.unlock["character"]));
		// Having the thing isn't enough: its chain must also belong to this board, for what lies
		// on another can't be used here.
		for (const char* wish : {"item", "animal"})
			if (const auto name = Member<std::string>(area.unlock, wish); area.unlock.contains(wish) && !name.empty())
				if (const auto item = resources.FindItem(name); !item || !board.Has(*resources.GetItemContainer(item->id)) || !items.contains({item->id, item->level}))
					return fmt::format("it waits for {}, which nobody can get there", name);
		return {};
	}

	// Tells of the first closed area for which the given method finds a cause, and opens it. Areas
	// that only wait for other land give no cause and are left for later rounds.
	bool TellNext(Sentences& found, std::string (Journey::*why)(const Board&, const AreaMap&) const) {
		for (const Board& board : boards)
			for (const AreaMap& area : board.areas)
				if (!IsOpen(board, area.id) && !IsToCome(area))
					if (const std::string cause = (this->*why)(board, area); !cause.empty()) {
						found.push_back(fmt::format("{}: {}: nobody can reach this land: {}", board.file, area.name, cause));
						Open(board, area);
						return true;
					}
		return false;
	}

	const ResourceManager& resources = *ResourceManager::Instance();
	const Json tables = ContentFile("rewards.json").Root();
	const std::vector<Board> boards;
	// Land is known by the address of its board, so the list of boards must never change after it
	// is built; that is why it is const.
	std::set<Land> open;
	std::set<Item> items;
	std::set<std::string> given;
	// Items that are already in the set above, but whose consequences are still to be followed.
	std::vector<Item> fresh;
};

// ---- Quests and fog ----

static Sentences QuestsThatNobodyGives(const std::string& file) {
	const ContentFile content(file);
	const QuestBook book = QuestBook::Read(file);
	std::set<int> given;
	const auto give = [&](int id) {
		// Follows the quests from one to the next, and stops at an unknown id or at one that was
		// given before, so a circle ends, too.
		for (const QuestConfig* quest = book.Get(id); quest && given.insert(quest->questID).second;)
			quest = book.Get(quest->nextQuest);
	};
	give(book.firstQuest);
	give(book.loginQuest);
	std::ranges::for_each(book.commonQuest, give);
	std::ranges::for_each(book.dynamicQuest, give);
	Sentences found;
	for (const auto& [id, quest] : book.quests)
		if (!given.contains(id))
			found.push_back(content.Located(fmt::format("quests.{}: nobody can reach \"{}\": no other quest leads there, and no list names it", id, quest.title)));
	return found;
}

// Fog lifts beside what was cleared away, and over all that lies connected behind.
static Sentences FogThatNothingLifts(const std::string& board) {
	using Place = std::array<int, 2>;
	std::map<Place, std::string> fogged;
	std::vector<Place> cleared;
	for (const AreaMap& area : BoardMap::Read(board).areas)
		for (int row = 0; area.cellKind == "Cell" && row < int(area.map.size()); ++row)
			for (int column = 0; column < int(area.map[size_t(row)].size()); ++column) {
				const std::string sign(1, area.map[size_t(row)][size_t(column)]);
				const auto named = area.items.find(sign);
				// A sign without an entry is looked up as an item by itself.
				const std::string item = named == area.items.end() ? sign : named->second;
				const Place place{area.at[0] + column, area.at[1] + row};
				const auto first = ResourceManager::Instance()->FindItem(item);
				if (item.starts_with('~'))
					fogged[place] = fmt::format("{}, row {}, column {}", area.name, row + 1, column + 1);
				else if (first && ResourceManager::Instance()->GetItemContainer(first->id)->kind == "MapStaticBlockerItem")
					cleared.push_back(place);
			}
	// Each cleared place lifts the fog on its four sides, not across corners, and what was lifted
	// goes on in the same way. Erasing it from the fog means that no place comes twice. From {3,
	// 3}, fog at {4, 3} and {5, 3} lifts, but not at {7, 3}.
	while (!cleared.empty()) {
		const auto [x, y] = cleared.back();
		cleared.pop_back();
		for (const Place beside : {Place{x + 1, y}, {x - 1, y}, {x, y + 1}, {x, y - 1}})
			if (fogged.erase(beside))
				cleared.push_back(beside);
	}
	Sentences found;
	for (const auto& [place, name] : fogged)
		found.push_back(fmt::format("{}: {}: the fog never lifts there: nothing beside it can be cleared away", board, name));
	return found;
}

// ---- All of it ----

Sentences OutOfReach(const OrderedMap<std::string, ActiveEventRemoteAssetData>& islands) {
	std::vector<Board> boards{{.file = "boards/main.json", .experience = &DataManager::XP()}, {.isMap = true, .file = "boards/map.json", .experience = &MetaDataManager::MetaXP()}};
	std::vector<std::string> quests{"quests.json"};
	for (const auto& [name, island] : islands) {
		boards.push_back({.island = name, .file = "boards/" + island.board + ".json"});
		quests.push_back(island.quests);
	}
	Sentences found;
	const auto add = [&found](const Sentences& more) { found.insert(found.end(), more.begin(), more.end()); };
	for (Board& board : boards) {
		// The areas must be read before the boards are moved into the journey below, which can't
		// change them any more.
		board.areas = BoardMap::Read(board.file).areas;
		add(FogThatNothingLifts(board.file));
	}
	for (const std::string& file : quests)
		add(QuestsThatNobodyGives(file));
	Journey journey(std::move(boards));
	// This comes before the other two, because it opens the land that it tells of: chains and
	// tables that lie only behind such land aren't told of as well.
	add(journey.ClosedLand());
	add(journey.ChainsThatNothingGives());
	add(journey.TablesThatNothingOpens());
	return found;
}
