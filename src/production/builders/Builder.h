// The little builder who stands beside an item and works on it: at each blow the item shakes and chips fly.
#pragma once

#include "engine/core/SceneObject.h"

class BaseItem;

class Builder : public Component {
public:
	static Builder& Send(BaseItem& item);
	void Leave();

private:
	void Strike();
};
