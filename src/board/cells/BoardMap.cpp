/*
 * Turns the map file of a board into its objects. Read parses the file and checks it across areas:
 * ids, overlapping land, and what refers to something else. Build then makes one child with the
 * manager, the sky and the ground, builds area after area from the signs of its map, and hands
 * each finished area to the ground. The manager gets the areas once all are there, and the hands
 * come after it. Columns and rows of all maps share one grid, which OnGround turns into places of
 * the world.
 */
#include "board/cells/BoardMap.h"

#include "board/cells/AreaManager.h"
#include "board/cells/BaseAreaUnlocker.h"
#include "board/cells/BoardGround.h"
#include "board/cells/BoardSky.h"
#include "board/cells/Cell.h"
#include "board/cells/CloudAnimation.h"
#include "board/cells/CellKinds.h"
#include "board/hands/Hands.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Log.h"
#include "engine/store/ContentFile.h"

// Rows go down the map but towards smaller z: column 3 in row 2 is (3, 0, -2).
static Vec3 OnGround(float column, float row) {
	return {column, 0, -row};
}

static void Include(Vec3 point, Vec3& low, Vec3& high) {
	low = {std::min(low.x, point.x), 0, std::min(low.z, point.z)};
	high = {std::max(high.x, point.x), 0, std::max(high.z, point.z)};
}

struct FirstItem {
	bool isFogged;
	DefalutDataConfig item;
};

// "~Brambles 0" is fogged, and of level 0. None if there is no such chain or level.
static std::optional<FirstItem> ReadItem(std::string text) {
	const bool isFogged = text.starts_with('~');
	// The flag serves as the number of signs to erase, 1 or 0.
	text.erase(0, isFogged);
	const auto found = ResourceManager::Instance()->FindItem(text);
	return found ? std::optional(FirstItem{isFogged, {found->id, found->level}}) : std::nullopt;
}

static BaseCell* AddCell(SceneObject& object, const std::string& kind) {
	if (const auto make = CellKinds::Find(kind))
		return make(object);
	// An unknown kind is logged and becomes a plain cell, so the area keeps its square and its
	// number.
	LogError("Nobody knows the cell {}", kind);
	return object.AddComponent<Cell>();
}

// One less each way, because a shore starts a column and a row before the map: for a map at (4, 2)
// its first sign is at (3, 0, -1).
static std::vector<Vec3> ShoreOf(const AreaMap& map) {
	std::vector<Vec3> shore;
	for (int row = 0; row < int(map.shore.size()); ++row)
		for (int column = 0; column < int(map.shore[size_t(row)].size()); ++column)
			if (map.shore[size_t(row)][size_t(column)] != ' ')
				shore.push_back(OnGround(float(map.at[0] + column - 1), float(map.at[1] + row - 1)));
	return shore;
}

static Area* BuildArea(SceneObject& board, const AreaMap& map) {
	struct Sign {
		int column, row;
		char sign;
	};
	// The signs are gathered first, because the area stands in the middle of its cells, and their
	// own places depend on that middle.
	std::vector<Sign> signs;
	// Low starts above and high below all places, so the first cell sets both.
	Vec3 low{1e6f, 0, 1e6f}, high{-1e6f, 0, -1e6f};
	for (int row = 0; row < int(map.map.size()); ++row)
		for (int column = 0; column < int(map.map[size_t(row)].size()); ++column)
			if (const char sign = map.map[size_t(row)][size_t(column)]; sign != ' ') {
				signs.push_back({column, row, sign});
				Include(OnGround(float(map.at[0] + column), float(map.at[1] + row)), low, high);
			}

	SceneObject& object = *board.AddChild(map.name);
	// Cells in columns 0 to 4 and rows 0 to 2 put the area at (2, 0, -1).
	object.position = (low + high) / 2;
	Area* area = object.AddComponent<Area>();
	area->areaId = map.id;
	area->areaName = map.name;
	area->isUnlocked = map.open;
	area->corner = OnGround(float(map.at[0]), float(map.at[1]));
	for (const Sign& sign : signs) {
		SceneObject& cellObject = *object.AddChild("Cell");
		// Relative to the area, whose own place is taken off again.
		cellObject.position = OnGround(float(map.at[0] + sign.column), float(map.at[1] + sign.row)) - object.position;
		const auto own = map.cells.find(std::string(1, sign.sign));
		const Json settings = own == map.cells.end() ? Json() : own->second;
		// The sign's own kind goes before that of the area.
		BaseCell* cell = AddCell(cellObject, Member(settings, "kind", map.cellKind));
		// With 100 columns, column 3 in row 2 is number 203. Saved games know this number, so
		// columns must not change once a board has been played.
		cell->cellId = sign.row * map.columns + sign.column;
		cell->myArea = area;
		cell->canBlockCell = sign.sign == '~';
		if (const auto text = map.items.find(std::string(1, sign.sign)); text != map.items.end())
			if (const std::optional<FirstItem> first = ReadItem(text->second)) {
				// The text of an item decides about the fog and overrules the sign.
				cell->canBlockCell = first->isFogged;
				cell->defaultData = first->item;
			}
		// After the number, the area and the default item, so that a kind finds them set.
		cell->SetUp(settings);
		area->cells.push_back(cell);
	}
	// Once all cells are in the area, since the unlocker builds on it.
	area->areaUnlocker = BaseAreaUnlocker::Create(map.kind, map.unlock);
	area->areaUnlocker->Build(*area);
	if (area->lockCloudObject)
		area->lockCloudObject->Spread(ShoreOf(map));
	return area;
}

static void CheckArea(ContentFile& file, const AreaMap& area, const std::string& place) {
	file.Expect(BoardGround::Knows(area.ground), place + ".ground", "one of grounds.json, not " + area.ground);
	file.Expect(BaseAreaUnlocker::Knows(area.kind), place + ".kind", "a kind of area unlocker, not " + area.kind);
	file.CheckSettings(area.kind, area.unlock, place + ".unlock");
	file.Expect(area.open || !area.unlock.empty(), place + ".unlock", "what it takes to open this land");
	file.Expect(area.open || area.unlock.empty() || area.kind != "MainGameAreaUnlocker" || area.unlock.contains("character"), place + ".unlock.character",
				"the friend who has to be found first, or -1 for land that is still to come");
	for (const auto& [sign, item] : area.items)
		file.Expect(ReadItem(item).has_value(), place + ".items." + sign, "name and level of a chain, not " + item);
	// A set, so that a sign that is used often is checked and told once.
	std::set<char> signs;
	for (const std::string& row : area.map)
		signs.insert(row.begin(), row.end());
	signs.erase(' ');
	file.Expect(!signs.empty(), place + ".map", "at least one cell");
	// In a longer row, a cell would share its number with one in the next row: with 10 columns,
	// column 10 of row 0 and column 0 of row 1 are both 10.
	file.Expect(std::ranges::all_of(area.map, [&](const std::string& row) { return int(row.size()) <= area.columns; }), place + ".map",
				fmt::format("rows of at most {} cells", area.columns));
	for (const char sign : signs)
		file.Expect(sign == '.' || sign == '~' || area.items.contains({sign}) || area.cells.contains({sign}), place + ".map",
					fmt::format("signs that items or cells explains, not {}", sign));
}

BoardMap BoardMap::Read(const std::string& fileName) {
	ContentFile file(fileName);
	const auto map = file.Read<BoardMap>();
	file.Expect(BoardSky::Knows(map.sky), "sky", "one of the skies in grounds.json, not " + map.sky);
	std::map<int, const AreaMap*> areas;
	// The area that holds each square. Shores are not entered, so only cells are checked for
	// overlap.
	std::map<std::array<int, 2>, const AreaMap*> land;
	for (size_t i = 0; i < map.areas.size(); ++i) {
		const AreaMap& area = map.areas[i];
		const std::string place = fmt::format("areas[{}]", i);
		file.Expect(areas.emplace(area.id, &area).second, place + ".id", "a number of its own");
		CheckArea(file, area, place);
		for (int row = 0; row < int(area.map.size()); ++row)
			for (int column = 0; column < int(area.map[size_t(row)].size()); ++column)
				if (area.map[size_t(row)][size_t(column)] != ' ') {
					const auto [square, isFree] = land.try_emplace({area.at[0] + column, area.at[1] + row}, &area);
					file.Expect(isFree || square->second == &area, place + ".at", "a place where it doesn't cover " + square->second->name);
				}
	}
	// A pass of its own, because an area may name one that comes later in the list.
	for (size_t i = 0; i < map.areas.size(); ++i)
		for (const int before : Member<std::vector<int>>(map.areas[i].unlock, "after"))
			file.Expect(areas.contains(before), fmt::format("areas[{}].unlock.after", i), fmt::format("ids of other areas, not {}", before));
	file.Expect(std::any_of(map.areas.begin(), map.areas.end(), [](const AreaMap& area) { return area.open; }), "areas", "one that is open from the start");
	FindAction::Check(file, map.keyHelp.collect, "keyHelp.collect");
	FindAction::Check(file, map.keyHelp.make, "keyHelp.make");
	FindAction::Check(file, map.keyHelp.merge, "keyHelp.merge");
	return map;
}

void BoardMap::Build(SceneObject& parent, const std::string& boardName) {
	Build(parent, Read("boards/" + boardName + ".json"));
}

void BoardMap::Build(SceneObject& parent, const BoardMap& map) {
	parent.AddChild("Board", [&](SceneObject& board) {
		std::vector<Area*> areas;
		AreaManager* manager = board.AddComponent<AreaManager>();
		board.AddComponent<BoardSky>(map.sky);
		BoardGround* ground = board.AddComponent<BoardGround>();
		for (const AreaMap& area : map.areas) {
			areas.push_back(BuildArea(board, area));
			// Only now, as the ground copies the places of the cells.
			ground->Add(*areas.back(), area.ground, ShoreOf(area));
		}
		// Taken before the list of areas is moved to the manager, which leaves nothing here to
		// read.
		std::vector<Vec3> middles;
		for (const Area* area : areas)
			middles.push_back(area->Position());
		manager->SetAreas(std::move(areas));
		AddHands(board, OnGround(float(map.start[0]), float(map.start[1])), middles);
		manager->keyHelp = {FindAction::Create(map.keyHelp.collect),
							FindAction::Create(map.keyHelp.make),
							FindAction::Create(map.keyHelp.merge)};
	});
}
