#include "app/CheckContent.h"

#include "app/PlayAlone.h"
#include "app/StartGame.h"
#include "board/cells/BoardMap.h"
#include "board/items/ResourceManager.h"
#include "engine/app/HeadlessGame.h"
#include "engine/core/ContentFolder.h"
#include "engine/core/Log.h"
#include "engine/store/ContentFile.h"
#include "island/events/ActiveEventRemoteAssetData.h"
#include "progression/quests/QuestConfig.h"

using Sentences = std::vector<std::string>;

// These speak of items, but nobody gets any from them. Texts, pictures and sounds neither.
static bool GivesItems(const std::string& file) {
	static const std::set<std::string> others{"chains", "collection", "quests", "daily-tasks", "recipes", "stories", "texts",
											  "pictures", "sounds", "sound-map", "effects", "animations", "item-animations"};
	return !others.contains(file.substr(0, file.find_first_of("/.")));
}

static void ForEachText(const Json& json, const std::function<void(const std::string&)>& visit) {
	if (json.is_string())
		visit(json.get<std::string>());
	else if (json.is_structured())
		for (const auto& [name, inside] : json.items()) {
			if (json.is_object())
				visit(name);
			ForEachText(inside, visit);
		}
}

static Sentences ChainsThatNothingGives() {
	std::set<std::string> named;
	for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder()))
		if (const std::string file = entry.path().lexically_relative(ContentFolder()).string();
			entry.path().extension() == ".json" && GivesItems(file))
			ForEachText(ContentFile(file).Root(), [&](std::string text) {
				// "~Eggs 0" lies in the fog.
				text.erase(0, text.starts_with('~'));
				named.insert(text);
				named.insert(text.substr(0, text.rfind(' ')));
			});
	// For an order, say.
	for (const auto& [id, chain] : ResourceManager::Instance()->Chains())
		for (const ItemConfig& level : chain.levels)
			ForEachText(level.settings, [&](const std::string& text) { named.insert(text.substr(0, text.rfind(' '))); });
	// They stand on the board, are cooked, or are found.
	static const std::set<std::string> ownWays{"CastleBeauty", "MineFactory", "RecipeItem", "Character"};
	Sentences found;
	for (const auto& [id, chain] : ResourceManager::Instance()->Chains())
		if (const std::string name = ResourceManager::Instance()->GetReportName(id);
			!ownWays.contains(chain.kind) && !chain.isDecoration && !named.contains(name))
			found.push_back(fmt::format("chains.json: {}: nobody can reach these: nothing gives any", name));
	return found;
}

static Sentences QuestsThatNobodyGives(const std::string& file) {
	const QuestBook book = QuestBook::Read(file);
	std::set<int> given;
	const auto give = [&](int id) {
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
			found.push_back(fmt::format("{}: quests.{}: nobody can reach \"{}\": no other quest leads there, and no list names it", file, id, quest.title));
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
				const std::string item = named == area.items.end() ? sign : named->second;
				const Place place{area.at[0] + column, area.at[1] + row};
				const auto first = ResourceManager::Instance()->FindItem(item);
				if (item.starts_with('~'))
					fogged[place] = fmt::format("{}, row {}, column {}", area.name, row + 1, column + 1);
				else if (first && ResourceManager::Instance()->GetItemContainer(first->id)->kind == "MapStaticBlockerItem")
					cleared.push_back(place);
			}
	while (!cleared.empty()) {
		const auto [x, y] = cleared.back();
		cleared.pop_back();
		for (const Place beside : {Place{x + 1, y}, {x - 1, y}, {x, y + 1}, {x, y - 1}})
			if (fogged.erase(beside))
				cleared.push_back(beside);
	}
	Sentences found;
	for (const auto& [place, name] : fogged)
		found.push_back(fmt::format("{}: {}: nobody can reach this: nothing beside it can be cleared away", board, name));
	return found;
}

// A file that can't be read at all, then what is wrong in one.
static bool IsWholeFile(const std::string& mistake) {
	return mistake.find("missing or empty") != std::string::npos || mistake.find(": expected") == std::string::npos;
}

Sentences CheckContent() {
	// Each mistake is told once, here.
	const auto usualSink = std::exchange(logSink, [](const std::string&, bool) {});
	Sentences found;
	try {
		HeadlessGame game(StartGame);
		WaitForBoard(game);
		for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder()))
			if (entry.path().extension() == ".json")
				ContentFile(entry.path().lexically_relative(ContentFolder()).string()).Root();
		found = ContentFile::Mistakes();
		std::ranges::stable_partition(found, IsWholeFile);
		// What is missing would make most of the rest unreachable.
		if (found.empty()) {
			std::vector<Sentences> all{ChainsThatNothingGives(), QuestsThatNobodyGives("quests.json"), FogThatNothingLifts("boards/main.json")};
			for (const auto& [name, island] : ContentFile("islands.json").Read<std::map<std::string, ActiveEventRemoteAssetData>>())
				all.insert(all.end(), {QuestsThatNobodyGives(island.quests), FogThatNothingLifts("boards/" + island.board + ".json")});
			for (const Sentences& more : all)
				found.insert(found.end(), more.begin(), more.end());
		}
	} catch (const std::exception& problem) {
		found = ContentFile::Mistakes();
		std::ranges::stable_partition(found, IsWholeFile);
		found.push_back(std::string("The game can't be started with this content: ") + problem.what());
	}
	logSink = usualSink;
	return found;
}
