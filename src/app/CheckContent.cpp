/*
 * Gathers mistakes in content into one list of sentences, from what loaders note in
 * ContentFile::Mistakes, from error lines that the game logs, and from checks of buildings, cells,
 * lessons, texts and drawings. CheckContent first parses each file, and only if all can be read
 * does CheckReadable start a headless game, open the boards and run the checks. The sentences are
 * then sorted out, so that one mistake isn't told twice. Whether everything can be reached is
 * asked last, and only if nothing else was found.
 */
#include "app/CheckContent.h"

#include "app/ContentReach.h"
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
#include "services/MaintenanceManager.h"
#include "services/ReviewAndHelpManager.h"
#include "services/ads/AdConfigManager.h"
#include "tutorial/TutorialBook.h"

using Sentences = std::vector<std::string>;

// ---- Boards ----

using Square = std::array<int, 2>;

// Where buildings that belong to a place stand. Nothing may lie under them at first, and each needs land of its own.
static void CheckBuildings(const std::string& board, const std::function<bool(const std::string& name, const ItemContainer& chain)>& isThere) {
	// Each square of land with what lies on it, empty if it is free. The squares of an area are
	// counted from its corner: row 2, column 3 of an area at {10, 4} is {13, 6}.
	std::map<Square, std::string> land;
	for (const AreaMap& area : BoardMap::Read(board).areas)
		for (int row = 0; row < int(area.map.size()); ++row)
			for (int column = 0; column < int(area.map[size_t(row)].size()); ++column)
				if (const char sign = area.map[size_t(row)][size_t(column)]; sign != ' ') {
					// A sign for which the area names no item counts as free land.
					const auto item = area.items.find({sign});
					land[{area.at[0] + column, area.at[1] + row}] = item == area.items.end() ? "" : item->second;
				}
	// The camera's direction decides to which sides of "at" a building spreads.
	const Vec3 away = BoardCamera::Main().Forward();
	ContentFile chains("chains.json");
	for (const auto& [id, chain] : ResourceManager::Instance()->Chains()) {
		const std::string name = ResourceManager::Instance()->GetReportName(id);
		for (size_t level = 0; isThere(name, chain) && level < chain.levels.size(); ++level) {
			const Json& settings = chain.levels[level].settings;
			const Square at = Member<Square>(settings, "at");
			const int size = Member(settings, "size", 2);
			for (int i = 0; i < size * size; ++i) {
				// The quotient steps through columns and the remainder through rows. With size 2
				// at {5, 5}, and neither x nor z of the camera's direction below 0, these are {5,
				// 5}, {5, 4}, {6, 5} and {6, 4}.
				const Square square{at[0] + (away.x < 0 ? -1 : 1) * (i / size), at[1] + (away.z < 0 ? 1 : -1) * (i % size)};
				const std::string where = fmt::format("column {}, row {} of {}", square[0], square[1], board);
				const auto under = land.find(square);
				const std::string place = fmt::format("{}.levels[{}].settings.at", name, level);
				chains.Expect(under != land.end(), place, "land under all of it, not the sky at " + where);
				if (under == land.end())
					continue;
				chains.Expect(under->second.empty(), place, fmt::format("free land, not {} at {}", under->second, where));
				// From now on the square is taken, so that a later building, or another level of
				// this chain, is told of if it wants the same one.
				under->second = chain.levels[level].name;
			}
		}
	}
}

// Where animals come to live and landmarks stand.
static void CheckCellsOfMap() {
	const std::vector<AreaMap> areas = BoardMap::Read("boards/map.json").areas;
	// Cells are numbered row by row: with 5 columns, cell 13 is row 2, column 3. A negative number
	// makes no sensible row or column, so it is ruled out before either is used as an index. A
	// blank on the map is no cell.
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
		// Places name their area by id, not by its position in the list. An unknown id is told of
		// like a wrong cell, and must be ruled out before the area is looked into.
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
	// Each must be spelled exactly as in "teaches" of a step. One step is enough, in whichever
	// board's book it stands.
	for (const char* lesson : {"barn", "builders", "clouds", "cooking", "dishes", "energy shop", "first friend", "first quest", "flowers", "golden hammer", "hunger", "market", "second tower", "storage"})
		file.Expect(taught.contains(lesson), "tutorials", fmt::format("a step that teaches \"{}\": the game waits for it", lesson));
}

template <class T> static void ReadRecord(const char* name) {
	// The record itself is dropped: it is read as T only for the mistakes that come to light.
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
	// A drawing counts as unreadable if no pixel of it has any alpha, so one that is left blank on
	// purpose is told of, too.
	for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder()))
		if (entry.path().extension() == ".svg" &&
			std::ranges::none_of(Image::ReadDrawing(entry.path(), 32).pixels, [](Pixel pixel) { return pixel.a > 0; }))
			ContentFile::Mistakes().push_back(entry.path().lexically_relative(ContentFolder()).string() + ": the drawing can't be read");
}

// ---- Texts ----

// "{0}" and "<sprite=3>" in alphabetical order.
static std::multiset<std::string> PlaceholdersOf(const std::string& text) {
	// Order doesn't matter but number does: "{0} {1}" equals "{1} {0}", but not "{0} {0} {1}".
	std::multiset<std::string> all;
	for (size_t at = text.find('{'); at != std::string::npos; at = text.find('{', at + 1))
		all.insert(text.substr(at, text.find('}', at) - at + 1));
	return all;
}

static void CheckTexts() {
	ContentFile file("texts.json");
	const Json terms = Member<Json>(file.Root(), "terms");
	for (const auto& [category, all] : terms.items())
		for (const auto& [term, translations] : all.items()) {
			const std::string place = fmt::format("terms.{}.{}", category, term);
			// This goes through the codes that the term has, to find languages that nobody knows;
			// the next loop goes through the known languages, to find those that the term lacks.
			for (const auto& [code, translation] : translations.items())
				file.Expect(std::ranges::count(MergeLocalization::Languages(), code, &Language::code) > 0, place, "languages that texts.json names, not " + code);
			for (const Language& language : MergeLocalization::Languages()) {
				const std::string text = Member<std::string>(translations, language.code);
				// English may be left out, as the term itself is then shown.
				file.Expect(!text.empty() || language.code == "en", place, "the text in " + language.name + ", too");
				// The letters are checked in what stands on the screen, and that is the term
				// wherever a translation is empty.
				const std::string& shown = text.empty() ? term : text;
				const std::string missing = MissingLetter(shown);
				file.Expect(missing.empty(), place, fmt::format("letters that every device has, not {} in {}", missing, language.name));
				// Without an English entry, the term is what the others are compared with. An
				// empty translation is told of above and needn't match as well.
				file.Expect(text.empty() || PlaceholdersOf(text) == PlaceholdersOf(Member(translations, "en", term)), place,
							"the same {0} in " + language.name + " as in English");
			}
		}
}

// ---- All of it ----

static Sentences logged;

using Islands = OrderedMap<std::string, ActiveEventRemoteAssetData>;

// Each board is opened once, and so reads what belongs to it. An island is there while its event runs.
static void OpenBoards(HeadlessGame& game, const Islands& islands) {
	WaitForBoard(game);
	// Far enough for all that the boards have.
	DataManager::Level().SetValue(30);
	MetaDataManager::MetaPlayerLevel().SetValue(10);
	for (const auto& [name, island] : islands) {
		// The calendar must name this island before the restart, for its board opens only while
		// its event runs. Each round overwrites the entry of the one before.
		EventCalendar::Weeks()["island"] = {1, 1, {{"X", name}}, {"XXXXXX."}};
		SceneManager::SetCurrentScene(island.sceneName);
		game.Restart();
		WaitForBoard(game);
		// If another scene was loaded instead, the island was refused. The sentence has the usual
		// form of file, place and problem, which PartsOf relies on.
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

// Nothing else can be judged then.
static Sentences UnreadableFiles() {
	Sentences found;
	for (const std::string& file : ContentFileNames())
		if (std::string problem; PlainContent(file, &problem).is_null())
			found.push_back(file + ": " + problem);
	return found;
}

static bool IsWholeFile(const std::string& mistake) {
	// This goes by the wording alone: "chains.json: expected an object" is about a whole file, but
	// "chains.json: Eggs: expected a number" is not, as a place stands between. Whoever words such
	// mistakes differently must change this, too.
	return mistake.ends_with("missing or empty") || mistake.find(".json: expected ") != std::string::npos;
}

// The words of a mistake: file, place and what is wrong there.
static std::array<std::string, 3> PartsOf(const std::string& mistake) {
	// Without any ": " the first search gives npos, and adding 1 makes it 0, so the second search
	// finds nothing either.
	const size_t file = mistake.find(": "), place = mistake.find(": ", file + 1);
	// A sentence with fewer than two ": " becomes the first part as a whole, and the others stay
	// empty.
	if (place == std::string::npos)
		return {mistake};
	// Only the first two ": " divide, so any later one stays in the last part.
	return {mistake.substr(0, file), mistake.substr(file + 2, place - file - 2), mistake.substr(place + 2)};
}

// What a loader has told already isn't told twice: the line that names the wrong word stays.
static void AddWrongWords(Sentences& found) {
	for (const std::string& wrong : WrongWords()) {
		const auto [file, place, what] = PartsOf(wrong);
		// The wrong word itself stands behind ", not ", which is 6 characters long: "an item, not
		// Egs" gives "Egs". Without it the name is empty, and no other sentence is removed below.
		const size_t no = what.find(", not ");
		const std::string name = no == std::string::npos ? "" : what.substr(no + 6);
		const bool isUnread = what.starts_with("ContentWords.cpp");
		bool isTold = false;
		// Besides removing sentences, this notes in isTold whether one that stays makes the wrong
		// word needless. Only sentences on the same file count, and only at the same place or one
		// around it.
		std::erase_if(found, [&, &file = file, &place = place, &what = what](const std::string& other) {
			const auto [otherFile, around, text] = PartsOf(other);
			if (otherFile != file || !place.starts_with(around))
				return false;
			// A sentence that has the same wrong word, or is just the beginning of this one, gives
			// way: "Eggs: an item, not Egs" goes when "Eggs.becomes: an item, not Egs" comes.
			const bool saysLess = !name.empty() && (text.find(name) != std::string::npos || what.starts_with(text));
			// A sentence that stays tells enough if it is about exactly this place. For a word
			// marked with ContentWords.cpp, one about a place around it is enough.
			isTold |= !saysLess && (isUnread || around == place);
			return saysLess;
		});
		if (!isTold)
			found.push_back(wrong);
	}
}

// What the game only logs, unless it is told with a better place already.
static void AddLogged(Sentences& found) {
	// The lines are taken out of the list as they are looked at, so none of them can be told again
	// later.
	for (const std::string& line : std::exchange(logged, {})) {
		// What stands between the first and the last quotation mark is taken for the name. With
		// one mark or none, both searches agree and the whole line is used.
		const size_t from = line.find('"'), to = line.rfind('"');
		const std::string name = from == to ? line : line.substr(from + 1, to - from - 1);
		// Mistakes is searched as well as found, because AddWrongWords may have removed the
		// sentence from found. Lines added here count, too, so a second line with the same name is
		// left out.
		if (std::ranges::count(ContentFile::Mistakes(), line) == 0 && std::ranges::none_of(found, [&](const std::string& mistake) { return mistake.find(name) != std::string::npos; }))
			found.push_back("The game says: " + line);
	}
}

static Sentences CheckReadable() {
	Sentences found;
	try {
		const Islands islands = ContentFile("islands.json").Read<Islands>();
		HeadlessGame game(StartGame);
		OpenBoards(game, islands);
		// These loaders must run before unread files are looked for, or their files would be told
		// of as unused.
		for (const LaterContent::Read read : LaterContent::All())
			read();
		// By now, boards and later content have read what they need. Files in remote/ are passed
		// over, as ReadRemoteRecords comes only afterwards.
		for (const std::string& file : ContentFileNames())
			if (!file.starts_with("remote/") && !ContentFilesRead().contains(file))
				ContentFile::Mistakes().push_back(file + ": nothing in the game looks for a file of that name");
		CheckTexts();
		ReadRemoteRecords();
		CheckDrawings();
		CheckLessons();
		CheckCellsOfMap();
		// On the main board, the kind of a chain tells that its buildings have a fixed place; on
		// islands, below, the list of trading houses does.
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
		// The order matters: wrong words first replace vaguer sentences, and only then are logged
		// lines compared with what remains.
		found = ContentFile::Mistakes();
		AddWrongWords(found);
		AddLogged(found);
		// What is missing would make most of the rest unreachable.
		if (found.empty())
			found = OutOfReach(islands);
	} catch (const std::exception& problem) {
		// What was noted before the exception is kept, since it may well be the cause, and the
		// exception's own words come last.
		found = ContentFile::Mistakes();
		AddLogged(found);
		found.push_back(std::string("The game can't be started with this content: ") + problem.what());
	}
	// All that it lacks would follow.
	if (std::ranges::any_of(found, IsWholeFile))
		std::erase_if(found, std::not_fn(IsWholeFile));
	return found;
}

Sentences CheckContent() {
	// While the check runs, errors are collected for AddLogged and all other lines are swallowed.
	// The usual sink is put back at the end.
	const auto usualSink = std::exchange(logSink, [](const std::string& line, bool isError) {
		if (isError)
			logged.push_back(line);
	});
	Sentences found = UnreadableFiles();
	if (found.empty())
		found = CheckReadable();
	logSink = usualSink;
	return found;
}
