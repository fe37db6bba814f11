// One line of the table that describes a saved record: a member of its JSON, and the row in which the player's account
// keeps a copy of it. The same line serves saving, the upload of a change, the full upload and the restore.
#pragma once

#include <vector>

struct DataSection {
	enum Form {
		Value,
		// A feature's own text, which travels as it is.
		Text,
		// A list that is split over several rows when it is long; their number follows the row key.
		List,
		// Area id -> cell id -> CellConfig. Each area has its row; its id follows the row key.
		Cells,
		// The same for boards whose cells don't heal: the saved cell has no healCount.
		PlainCells,
	};

	const char* field;
	Form form;
	// The JSON of a new record.
	const char* empty;
	// Not set: called like the section. All travel with the player's account; what belongs to the device lies in the store, see
	// PlayerPrefbsHelper::ofDevice.
	const char* row = nullptr;
	bool isQueuedOnChange = true;

	bool HasCells() const { return form == Cells || form == PlainCells; }
};

using DataSections = std::vector<DataSection>;
