// The removal mode: the player takes the shovel from its button and lets go over an unwanted item, which goes after a
// question. While the shovel is out, everything that it can take away glows.
#pragma once

#include "engine/core/Vec.h"
#include "framework/Manager.h"

class BaseCell;
class BaseItem;

class ItemRemoveHelper : public Manager<ItemRemoveHelper> {
public:
	bool IsRemoveEnable() const { return isRemoveEnable; }
	// The shovel appears, or goes together with the glow.
	void SetEnableRemove(bool enable);
	// The button was pressed: the glow starts, and the shovel waits under the finger.
	void ResetShovelPosition();
	// It glides there, a part of the way in each frame.
	void SyncPosition(Vec3 position);

	// The shovel was let go there; none is beside the board. Ends the mode.
	void RemoveItemFormCell(BaseCell* cell);

	void OnCreate() override;
	void OnFrame() override;

private:
	static void SetGlow(bool glows);

	SceneObject* shovel = nullptr;
	bool isRemoveEnable = false;
};
