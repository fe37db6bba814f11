// Has the keys of the land that lie on the map, and keeps them saved. Each habitat that is reached brings one.
#pragma once

#include "engine/core/Signal.h"
#include "engine/core/Vec.h"
#include "framework/Manager.h"

class MetaAreaUnlockerKey;
class MetaCell;

class MetaAreaUnlockerKeyHelper : public Manager<MetaAreaUnlockerKeyHelper> {
public:
	// One has opened cells.
	Signal<> onUse;

	// Hidden, but saved at once: whoever made it shows it when its moment comes.
	MetaAreaUnlockerKey* GetEmptyKeyObject(Vec3 position);
	// Opens the next cells, for which the key is gone; both are saved together. With nothing to open it stays.
	void Use(MetaAreaUnlockerKey& key);
	void Save() const;
	// To a key, or to the land that brings the next one.
	void ShowTheWay() const;
	// That the player sees now; none if there is none.
	MetaAreaUnlockerKey* Waiting() const;

	// In the first open area with mist, all cells that come next.
	static std::vector<MetaCell*> NextCells();
	const std::vector<MetaAreaUnlockerKey*>& Keys() const { return keys; }

	void OnStart() override;

private:
	std::vector<MetaAreaUnlockerKey*> keys;
};
