// An area of the map that is sold for money, with a landscape around it like the others.
#pragma once

#include "economy/offers/IAPAreaUnlocker.h"
#include "mapgame/cells/AreaDecoration.h"

class MetaIAPAreaUnlocker : public IAPAreaUnlocker {
public:
	struct Needs {
		// As IAPAreaUnlocker has them.
		int offerId = 0, level = 1;
		std::vector<AreaDecoration::Thing> landscape;
	};

	explicit MetaIAPAreaUnlocker(Needs needs) : IAPAreaUnlocker({needs.offerId, needs.level}), things(std::move(needs.landscape)) {}

	void Build(Area& newArea) override;
	void OnAreaLoad() override;
	void UnlockArea(bool canDefaultCastleUnlock) override;

protected:
	void OpenArea() override;

private:
	const std::vector<AreaDecoration::Thing> things;
	AreaDecoration* landscape = nullptr;
};
JSON_FIELDS(MetaIAPAreaUnlocker::Needs, offerId, level, landscape)
