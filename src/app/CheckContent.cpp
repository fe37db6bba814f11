#include "app/CheckContent.h"

#include "app/ContentWords.h"
#include "app/PlayAlone.h"
#include "app/StartGame.h"
#include "board/cells/BoardMap.h"
#include "board/items/ResourceManager.h"
#include "economy/energyshop/PremiumSpinWheelView.h"
#include "economy/gemshop/GemsShopView.h"
#include "economy/mailbox/MailConfig.h"
#include "economy/piggybank/PiggyBankManager.h"
#include "economy/purchases/IAPManager.h"
#include "economy/purchases/StorePack.h"
#include "engine/app/HeadlessGame.h"
#include "engine/core/ContentFolder.h"
#include "engine/core/Log.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/Image.h"
#include "engine/draw/Letters.h"
#include "engine/store/LaterContent.h"
#include "events/core/EventCalendar.h"
#include "framework/BuildInSceneName.h"
#include "framework/MergeLocalization.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "island/events/ActiveEventRemoteAssetData.h"
#include "progression/quests/QuestConfig.h"
#include "services/MaintenanceManager.h"
#include "services/ReviewAndHelpManager.h"
#include "services/ads/AdConfigManager.h"
#include "tutorial/TutorialBook.h"

using Sentences = std::vector<std::string>;

static Sentences AllFiles() {
	Sentences files;
	for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder()))
		if (entry.path().extension() == ".json")
			files.push_back(entry.path().lexically_relative(ContentFolder()).string());
	std::ranges::sort(files);
	return files;
}

// These speak of items, but nobody gets any from them. Texts, pictures and sounds neither.
static bool GivesItems(const std::string& file) {
	static const std::set<std::string> others{"chains", "collection", "quests", "daily-tasks", "recipes", "stories", "texts",
											  "pictures", "sounds", "sound-map", "effects", "animations", "item-animations"};
	return !others.contains(file.substr(0, file.find_first_of("/.")));
}

// With the path of members that leads there: "chains.json/Eggs/levels/settings".
static void ForEachText(const Json& json, const std::string& path, const std::function<void(const std::string&, const std::string&)>& visit) {
	if (json.is_string())
		visit(json.get<std::string>(), path);
	else if (json.is_structured())
		for (const auto& [name, inside] : json.items()) {
			if (json.is_object())
				visit(name, path);
			ForEachText(inside, json.is_object() ? path + "/" + name : path, visit);
		}
}

static Sentences ChainsThatNothingGives() {
	std::set<std::string> named;
	for (const std::string& file : AllFiles())
		ForEachText(PlainContent(file), file, [&](std::string text, const std::string& path) {
			// Of chains, what belongs to their kind: orders, say. Who wishes for something doesn't give it.
			if (file.starts_with("chains") ? path.find("/settings") == std::string::npos : !GivesItems(file))
				return;
			if (IsWish(path))
				return;
			// "~Eggs 0" lies in the fog, and "2 Eggs 0" are two.
			text.erase(0, text.starts_with('~'));
			if (IntegerFromText(text.substr(0, text.find(' '))))
				text.erase(0, text.find(' ') + 1);
			named.insert(text);
			named.insert(text.substr(0, text.rfind(' ')));
		});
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
		found.push_back(fmt::format("{}: {}: the fog never lifts there: nothing beside it can be cleared away", board, name));
	return found;
}

static Sentences LandsAboveTheTopLevel(const std::string& board, const XP& experience) {
	const int top = int(experience.listOfXp.size()) + 1;
	Sentences found;
	for (const AreaMap& area : BoardMap::Read(board).areas)
		if (const int level = Member<int>(area.unlock, "level"); level > top)
			found.push_back(fmt::format("{}: {}: nobody can reach this land: it opens at level {}, and {} is the highest", board, area.name, level, top));
	return found;
}

// ---- Boards ----

using Square = std::array<int, 2>;

// Where buildings that belong to a place stand. Nothing may lie under them at first, and each needs land of its own.
static void CheckBuildings(const std::string& board, const std::function<bool(const std::string& name, const ItemContainer& chain)>& isThere) {
	std::map<Square, std::string> land;
	for (const AreaMap& area : BoardMap::Read(board).areas)
		for (int row = 0; row < int(area.map.size()); ++row)
			for (int column = 0; column < int(area.map[size_t(row)].size()); ++column)
				if (const char sign = area.map[size_t(row)][size_t(column)]; sign != ' ') {
					const auto item = area.items.find({sign});
					land[{area.at[0] + column, area.at[1] + row}] = item == area.items.end() ? "" : item->second;
				}
	const Vec3 away = BoardCamera::Main().Forward();
	ContentFile chains("chains.json");
	for (const auto& [id, chain] : ResourceManager::Instance()->Chains()) {
		const std::string name = ResourceManager::Instance()->GetReportName(id);
		for (size_t level = 0; isThere(name, chain) && level < chain.levels.size(); ++level) {
			const Json& settings = chain.levels[level].settings;
			const Square at = Member<Square>(settings, "at");
			const int size = Member(settings, "size", 2);
			for (int i = 0; i < size * size; ++i) {
				const Square square{at[0] + (away.x < 0 ? -1 : 1) * (i / size), at[1] + (away.z < 0 ? 1 : -1) * (i % size)};
				const std::string where = fmt::format("column {}, row {} of {}", square[0], square[1], board);
				const auto under = land.find(square);
				const std::string place = fmt::format("{}.levels[{}].settings.at", name, level);
				chains.Expect(under != land.end(), place, "land under all of it, not the sky at " + where);
				if (under == land.end())
					continue;
				chains.Expect(under->second.empty(), place, fmt::format("free land, not {} at {}", under->second, where));
				under->second = chain.levels[level].name;
			}
		}
	}
}

// Where animals come to live and landmarks stand.
static void CheckCellsOfMap() {
	const std::vector<AreaMap> areas = BoardMap::Read("boards/map.json").areas;
	const auto isCell = [](const AreaMap& area, int cell) {
		const size_t row = size_t(cell / area.columns), column = size_t(cell % area.columns);
		return cell >= 0 && row < area.map.size() && column < area.map[row].size() && area.map[row][column] != ' ';
	};
	ContentFile board("boards/map.json"), landmarks("mapgame/landmarks.json");
	for (size_t i = 0; i < areas.size(); ++i)
		if (areas[i].unlock.is_object() && areas[i].unlock.contains("animalCell"))
			board.Expect(isCell(areas[i], areas[i].unlock["animalCell"]), fmt::format("areas[{}].unlock.animalCell", i), "the number of a cell there");
	const Json places = Member<Json>(landmarks.Root(), "places");
	for (size_t i = 0; i < places.size(); ++i) {
		const auto area = std::ranges::find(areas, Member<int>(places[i], "area"), &AreaMap::id);
		landmarks.Expect(area != areas.end() && isCell(*area, Member<int>(places[i], "cell")), fmt::format("places[{}].cell", i),
						 "an area of boards/map.json and the number of a cell there");
	}
}

// Without these lessons, what waits for them would never wait.
static void CheckLessons() {
	std::set<std::string> taught;
	ContentFile file("tutorials.json");
	for (const auto& [board, book] : file.Read<std::map<std::string, TutorialBook>>())
		for (const TutorialMono& tutorial : book.tutorials)
			for (const TutorialStep& step : tutorial.steps)
				taught.insert(step.teaches);
	for (const char* lesson : {"barn", "builders", "clouds", "cooking", "dishes", "energy shop", "first friend", "first quest", "flowers", "golden hammer", "hunger", "market", "second tower", "storage"})
		file.Expect(taught.contains(lesson), "tutorials", fmt::format("a step that teaches \"{}\": the game waits for it", lesson));
}

template <class T> static void ReadRecord(const char* name) {
	ContentFile(fmt::format("remote/{}.json", name)).Read<T>();
}

// They come from a live service, or else from content; the game forgives mistakes there.
static void ReadRemoteRecords() {
	ReadRecord<AdsConfig>("AdsConfig");
	ReadRecord<AdsConfig>("AdsConfigPayer");
	ReadRecord<InterstitialAdConfig>("InterstitialAdConfig");
	ReadRecord<std::vector<StorePack>>("DecoyOffer");
	ReadRecord<std::vector<StorePack>>("PermanentOffer");
	ReadRecord<std::vector<GemShopConfig>>("GemShopConfig");
	ReadRecord<IapProductIdsConfig>("IapProductIds");
	ReadRecord<MailRemoteConfid>("MailConfig");
	ReadRecord<PiggyBankRemoteData>("PiggyBankConfig");
	ReadRecord<PremiumSpinWheelRemoteConfigData>("PremiumSpinConfig");
	ReadRecord<MaintenanceBreakConfig>("MaintenanceBreak");
	ReadRecord<ForceUpdateConfig>("ForceUpdate");
	ReadRecord<RateUsFeedbackConfig>("RateUsFeedback");
	ReadRecord<std::map<std::string, bool>>("Feature");
}

static void CheckDrawings() {
	for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder()))
		if (entry.path().extension() == ".svg" &&
			std::ranges::none_of(Image::ReadDrawing(entry.path(), 32).pixels, [](Pixel pixel) { return pixel.a > 0; }))
			ContentFile::Mistakes().push_back(entry.path().lexically_relative(ContentFolder()).string() + ": the drawing can't be read");
}

// ---- Texts ----

// "{0}" and "<sprite=3>" in alphabetical order.
static std::multiset<std::string> PlaceholdersOf(const std::string& text) {
	std::multiset<std::string> all;
	for (size_t at = text.find('{'); at != std::string::npos; at = text.find('{', at + 1))
		all.insert(text.substr(at, text.find('}', at) - at + 1));
	return all;
}

static void CheckTexts() {
	ContentFile file("texts.json");
	const Json terms = Member<Json>(file.Root(), "terms");
	for (const auto& [category, all] : terms.items())
		for (const auto& [term, translations] : all.items())
			for (const Language& language : MergeLocalization::Languages()) {
				const std::string place = fmt::format("terms.{}.{}", category, term), text = Member<std::string>(translations, language.code);
				file.Expect(!text.empty() || language.code == "en", place, "the text in " + language.name + ", too");
				const std::string& shown = text.empty() ? term : text;
				const std::string missing = MissingLetter(shown);
				file.Expect(missing.empty(), place, fmt::format("letters that every device has, not {} in {}", missing, language.name));
				file.Expect(text.empty() || PlaceholdersOf(text) == PlaceholdersOf(Member(translations, "en", term)), place,
							"the same {0} in " + language.name + " as in English");
			}
}

// ---- All of it ----

static Sentences logged;

using Islands = OrderedMap<std::string, ActiveEventRemoteAssetData>;

// Each board is opened once, and so reads what belongs to it. An island is there while its event runs.
static void OpenBoards(HeadlessGame& game, const Islands& islands) {
	WaitForBoard(game);
	DataManager::Level().SetValue(30);
	for (const auto& [name, island] : islands) {
		EventCalendar::Weeks()["island"] = {1, 1, {{"X", name}}, {"XXXXXX."}};
		SceneManager::SetCurrentScene(island.sceneName);
		game.Restart();
		WaitForBoard(game);
		if (SceneManager::Instance()->LoadedScene() != island.sceneName)
			ContentFile::Mistakes().push_back(fmt::format("islands.json: {}: this island can't be opened", name));
	}
	SceneManager::SetCurrentScene(BuildInSceneName::META_GAMEPLAY_SCENE);
	game.Restart();
	WaitForBoard(game);
	SceneManager::SetCurrentScene(BuildInSceneName::GAMEPLAY_SCENE);
	game.Restart();
	WaitForBoard(game);
}

bool IsOutOfReach(const std::string& mistake) {
	return mistake.find("nobody can reach") != std::string::npos;
}

// A file that can't be read at all, then what is wrong in one.
static bool IsWholeFile(const std::string& mistake) {
	return mistake.find("missing or empty") != std::string::npos || mistake.find(": expected") == std::string::npos;
}

static Sentences Mistakes() {
	Sentences found = ContentFile::Mistakes();
	std::ranges::stable_partition(found, IsWholeFile);
	return found;
}

// What the game only logs, unless it is told with a better place already.
static void AddLogged(Sentences& found) {
	for (const std::string& line : std::exchange(logged, {})) {
		const size_t from = line.find('"'), to = line.rfind('"');
		const std::string name = from == to ? line : line.substr(from + 1, to - from - 1);
		if (std::ranges::none_of(found, [&](const std::string& mistake) { return mistake.find(name) != std::string::npos; }))
			found.push_back("The game says: " + line);
	}
}

Sentences CheckContent() {
	const auto usualSink = std::exchange(logSink, [](const std::string& line, bool isError) {
		if (isError)
			logged.push_back(line);
	});
	Sentences found;
	try {
		const Islands islands = ContentFile("islands.json").Read<Islands>();
		HeadlessGame game(StartGame);
		OpenBoards(game, islands);
		for (const LaterContent::Read read : LaterContent::All())
			read();
		for (const std::string& file : AllFiles())
			if (!file.starts_with("remote/") && !ContentFilesRead().contains(file))
				ContentFile::Mistakes().push_back(file + ": nothing in the game looks for a file of that name");
		CheckTexts();
		ReadRemoteRecords();
		CheckDrawings();
		CheckLessons();
		CheckCellsOfMap();
		CheckBuildings("boards/main.json", [](const std::string&, const ItemContainer& chain) {
			return chain.kind == "CastleBeauty" || chain.kind == "MineFactory";
		});
		ContentFile ofIslands("islands.json");
		for (const auto& [island, content] : islands)
			for (const std::string& table : {content.board + " pixie 0", content.board + " ad pixie 0"})
				ofIslands.Expect(ResourceManager::Instance()->GetRewardData(table), island + ".board",
								 fmt::format("a table \"{}\" in rewards.json: pixies fly there", table));
		for (const auto& [island, content] : islands)
			CheckBuildings("boards/" + content.board + ".json", [&content = content](const std::string& name, const ItemContainer&) {
				return std::ranges::count(content.tradingHouses, name) > 0;
			});
		found = Mistakes();
		const Sentences unknown = WrongWords(AllFiles());
		found.insert(found.end(), unknown.begin(), unknown.end());
		AddLogged(found);
		// What is missing would make most of the rest unreachable.
		if (found.empty()) {
			std::vector<Sentences> all{ChainsThatNothingGives(), QuestsThatNobodyGives("quests.json"), FogThatNothingLifts("boards/main.json"),
									   LandsAboveTheTopLevel("boards/main.json", DataManager::XP()), LandsAboveTheTopLevel("boards/map.json", MetaDataManager::MetaXP())};
			for (const auto& [name, island] : islands)
				all.insert(all.end(), {QuestsThatNobodyGives(island.quests), FogThatNothingLifts("boards/" + island.board + ".json")});
			for (const Sentences& more : all)
				found.insert(found.end(), more.begin(), more.end());
		}
	} catch (const std::exception& problem) {
		found = Mistakes();
		AddLogged(found);
		found.push_back(std::string("The game can't be started with this content: ") + problem.what());
	}
	logSink = usualSink;
	return found;
}
