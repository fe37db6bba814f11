// The saved record of a board: named sections in the order of its table. What a feature saves is a struct beside the
// feature; here it is JSON under a name, and what nobody asked for is written back as it was read.
//
// The record is written whole after every change, so the text of all that did not change is kept: changing one cell of
// 400 costs the text of that cell and one copy of the rest.
#pragma once

#include "framework/data/CellConfig.h"
#include "framework/data/DataSection.h"

#include <map>
#include <memory>

class PlayerData {
public:
	explicit PlayerData(const DataSections& sections);
	// A new record if the text is empty. Of damaged text, all that can be read, and isDamaged is set.
	PlayerData(const DataSections& sections, const std::string& text, bool& isDamaged);

	// Null for an unknown name.
	const Json& Get(std::string_view field) const;
	// For changes in place. None for an unknown name.
	Json* Change(std::string_view field);
	// False, and nothing changes, if the value is of another kind than the section. Not for cells.
	bool Set(std::string_view field, Json value);

	// None if there is no such cell.
	std::shared_ptr<CellConfig> GetCell(std::string_view field, int areaId, int cellId) const;
	// To be called after each change of the cell.
	void SetCell(std::string_view field, int areaId, int cellId, const std::shared_ptr<CellConfig>& config);
	// False, and nothing changes, if the value is no object of cells.
	bool SetArea(std::string_view field, int areaId, const Json& cells);
	std::vector<int> AreaIds(std::string_view field) const;
	std::string AreaText(std::string_view field, int areaId) const;

	std::string ToText() const;

private:
	struct Cell {
		std::shared_ptr<CellConfig> config;
		mutable std::string text;
	};
	struct Area {
		std::map<int, Cell> cells;
		mutable std::string text;
	};
	struct Section {
		std::string name;
		const DataSection* rule;
		Json value;
		std::map<int, Area> areas;
		// Empty while it has to be made again.
		mutable std::string text;
	};

	const Section* Find(std::string_view field) const;
	Section* Find(std::string_view field);
	static bool ReadCells(Area& area, const Json& cells);
	static const std::string& TextOf(const Section& section, const Area& area);

	std::vector<Section> sections;
	mutable size_t lastLength = 0;
};
