// The map game's own offer of the store: its button comes with the end of the lessons, and opens it that one time.
#pragma once

#include "framework/Manager.h"

class MetaIAPOfferManager : public Manager<MetaIAPOfferManager> {
public:
	static constexpr int offerId = 60;

	void OnStart() override;

private:
	void StartMetaStarterOffer();
};
